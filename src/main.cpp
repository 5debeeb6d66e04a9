#include <iostream>

#include "engine/Platform.h"
#include "engine/Program.h"
#include "engine/scenes/Scenes.h"
#include "foundation/BuildConfiguration.h"

int main() {
    try {
        if (std::string help = engine::Program::HelpAskedFor(); !help.empty()) {
            std::cout << "Mirefold, a puzzle to play.\n\n" << help << "  -editor                   make levels\n";
            return 0;
        }
        engine::Program program("Mirefold");
        const auto& arguments = program.GetWorld().Get<engine::Platform>().arguments;
        bool editor = arguments.Has("-editor") || arguments.Has("--editor");
        if (editor) game::BuildConfiguration::Instance().buildMode = game::BuildMode::DEVELOPER;
        if (!program.GetWorld().Get<engine::Scenes>().Load(editor ? "EditorScene" : "Launcher"))
            throw std::runtime_error("The game is damaged: please install it again");
        program.Run();
        return 0;
    } catch (const std::exception& error) {
        engine::Program::ShowFailure("Mirefold", error.what());
        return 1;
    }
}
