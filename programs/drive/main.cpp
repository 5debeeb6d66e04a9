/*
 * Runs scripts against the game without a visible window, all in one program and with one
 * temporary player. It returns 0 if all went through, 1 after the first error, whose text goes to
 * stderr, and 2 if no script was named.
 */
#include <cstdio>

#include "Driver.h"
#include "NewPlayer.h"
#include "engine/graphics/Graphics.h"
#include "engine/scenes/Scenes.h"
#include "engine/storage/Files.h"
#include "foundation/BuildConfiguration.h"

// drive SCRIPT... [options of the game]: plays each script from the first screen on. Without one it lists the steps.
int main(int count, char** words) {
    std::vector<std::string> scripts;
    // Stops at the first word with a dash, so scripts must stand before options: of `a.txt -x
    // b.txt` only a.txt is played.
    for (int i = 1; i < count && words[i][0] != '-'; ++i) scripts.emplace_back(words[i]);
    if (scripts.empty()) {
        std::puts("drive SCRIPT... plays the game unseen. A script has one step a line:");
        drive::PrintCommands();
        return 2;
    }
    // Must be made before the program and outlive it: the data folder is set before the game
    // starts, and removed only after the game has been destroyed.
    drive::NewPlayer player;
    try {
        engine::Program program("Mirefold", engine::Program::Unseen);
        program.GetWorld().Get<engine::Graphics>().drawsFrames = false;
        // As developers see it.
        program.GetWorld().Get<game::BuildConfiguration>().buildMode = game::BuildMode::DEVELOPER;
        drive::Driver driver(program);
        for (const auto& file : scripts) {
            auto script = engine::ReadTextFile(file);
            if (!script) throw drive::Failure(file + " can't be read");
            // Each script begins at the first screen, but the player stays the same, so later
            // scripts find what earlier ones left.
            program.GetWorld().Get<engine::Scenes>().Load("Launcher");
            driver.Run(*script, file);
        }
        return 0;
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        return 1;
    }
}
