#include <chrono>
#include <cstdlib>
#include <optional>
#include <unistd.h>

#include "Bench.h"
#include "engine/Platform.h"
#include "engine/Program.h"
#include "engine/graphics/Graphics.h"
#include "engine/scenes/Scenes.h"
#include "foundation/BuildConfiguration.h"
#include "level/flow/LevelStartRequestManager.h"
#include "playerdata/apicore/XMLUtil.h"
#include "server/loading/SceneLoaderCanvas.h"

// What the player waits for: the work of starting the game, and the longest frame between a map and a level. The waits
// that show something are not work, nor is what the graphics card does.

namespace {

using namespace engine;

double SecondsOf(const std::function<void()>& work) {
    auto start = std::chrono::steady_clock::now();
    work();
    return std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
}

// A new player, who leaves nothing behind.
class WholeGame {
public:
    WholeGame() {
        setenv("XDG_DATA_HOME", folder.c_str(), 1);
        work = SecondsOf([this] {
            program.emplace("Mirefold", Program::Unseen);
            World& world = program->GetWorld();
            world.Get<Graphics>().drawsFrames = false;
            world.Get<Platform>().preferences->SetInt("TermsWasAccept", 1);
            world.Get<game::BuildConfiguration>().buildMode = game::BuildMode::DEVELOPER;
            world.Get<Scenes>().Load("Launcher");
        });
        PlayUntil([this] { return !program->GetWorld().FindScene("Launcher") && IsOpen("MetaScene"); });
    }
    ~WholeGame() {
        program.reset();
        game::XMLUtil::ClearCache();
        Remove(folder);
    }

    void EnterLevel() {
        program->GetWorld().Find<game::LevelStartRequestManager>()->LevelStartRequest();
        PlayUntil([this] { return IsOpen("GameScene"); });
    }
    void GoToMap() {
        game::SceneLoaderCanvas::Instance().LoadScene(game::SceneName::Map);
        PlayUntil([this] { return IsOpen("MetaScene"); });
    }

    double work = 0;
    double longestFrame = 0;

private:
    bool IsOpen(std::string_view scene) {
        return program->GetWorld().FindScene(scene) && !game::SceneLoaderCanvas::Instance().IsClosed();
    }
    void PlayUntil(const std::function<bool()>& condition) {
        constexpr int Patience = 60 * 60;
        for (int i = 0; !condition(); ++i) {
            if (i == Patience) throw std::runtime_error("the game went nowhere");
            double frame = SecondsOf([this] { program->Frame(); });
            work += frame;
            longestFrame = std::max(longestFrame, frame);
        }
    }

    Path folder = std::filesystem::temp_directory_path() / ("mirefold-bench-" + std::to_string(getpid()));
    std::optional<Program> program;
};

const bench::Line start("start", [] { return bench::Result{"value", WholeGame().work, 0.5}; });

// The first visit to a level, when nothing of it was read before. The best of several games: a busy machine only makes
// frames longer.
const bench::Line change("scene-change", [] {
    double milliseconds = 1e9;
    for (int i = 0; i < 4; ++i) {
        WholeGame game;
        game.longestFrame = 0;
        game.EnterLevel();
        game.GoToMap();
        milliseconds = std::min(milliseconds, game.longestFrame * 1000);
    }
    return bench::Result{"value", milliseconds, 33};
});

} // namespace
