/*
 * Starts the engine, loads the first scene and runs until the game ends. A request for help is
 * answered before the engine's program is made, so it needs no more than the console. An exception
 * from any of this is shown to the player and gives the exit code 1.
 */
#include <iostream>

#include "engine/Platform.h"
#include "engine/Program.h"
#include "engine/scenes/Scenes.h"
#include "foundation/BuildConfiguration.h"

constexpr const char* OwnOptions = R"(  -buildMode DEVELOPER      with the tools of developers
  -editor                   make levels
)";

int main() {
    try {
        if (std::string help = engine::Program::HelpAskedFor(OwnOptions); !help.empty()) {
            std::cout << "Mirefold, a puzzle to play.\n\n" << help;
            return 0;
        }
        engine::Program program("Mirefold");
        bool editor = program.GetWorld().Get<engine::Platform>().arguments.Has("-editor");
        // Set before the scene is loaded, so that what the scene makes finds the mode already in
        // place.
        if (editor) game::BuildConfiguration::Instance().buildMode = game::BuildMode::DEVELOPER;
        // Scene files say what happens next: scenes/Launcher.xml makes a `Launcher`, which leads to the map.
        if (!program.GetWorld().Get<engine::Scenes>().Load(editor ? "EditorScene" : "Launcher"))
            throw std::runtime_error("The game is damaged: please install it again");
        program.Run();
        return 0;
    } catch (const std::exception& error) {
        engine::Program::ShowFailure("Mirefold", error.what());
        return 1;
    }
}
