#pragma once

#include "board/GameField.h"
#include "engine/graphics/Camera.h"
#include "engine/storage/Files.h"
#include "engine/ui/dialogs/FileDialog.h"
#include "engine/ui/widgets/Slider.h"

namespace game {

// Turns a folder of level files into pictures, in a folder "Screen" beside them. Each level is built as the game builds
// it, far away from the editor's table, and seen by a camera of its own.
class ScreenshotTool : public engine::Component {
public:
    void StartScreenshoting();
    // Takes back what this run has made.
    void Cancel();

    template <class V> static void Fields(V& v) {
        v("studio", &ScreenshotTool::studio);
        v("camera", &ScreenshotTool::camera);
        v("backdrop", &ScreenshotTool::backdrop);
        v("progressBar", &ScreenshotTool::progressBar);
        v("slider", &ScreenshotTool::slider);
    }
    template <class V> static void Operations(V& v) {
        v("StartScreenshoting", &ScreenshotTool::StartScreenshoting);
        v("Cancel", &ScreenshotTool::Cancel);
    }

private:
    struct Level {
        std::string name;
        GameFieldSaveData data;
    };

    void Begin(const engine::Path& chosen);
    engine::Routine TakePictures();
    void Build(const GameFieldSaveData& level);
    bool IsBuilt() const;
    // Throws std::runtime_error for a picture that can't be written.
    void Shoot(const Level& level);
    void Finish(std::string_view message);

    engine::Ref<engine::Object> studio;
    engine::Ref<engine::Camera> camera;
    engine::Ref<engine::Object> backdrop; // behind levels of one part
    engine::Ref<engine::Object> progressBar;
    engine::Ref<engine::Slider> slider;

    std::vector<Level> levels;
    std::vector<engine::Ref<GameField>> fields;
    engine::Path folder;
    bool madeFolder = false;
    std::vector<engine::Path> pictures; // of this run
    float usualSpeed = 0;               // at which boards appear
};

} // namespace game
