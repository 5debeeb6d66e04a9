/*
 * Renders each level of a chosen folder into a PNG with a camera and studio of its own. Begin
 * reads the files and sets up the run; the routine TakePictures then builds a level, waits until
 * its boards have appeared, shoots it and moves the slider. Both the normal end and Cancel pass
 * through Finish, which restores the shared speed and empties the studio. `pictures` and
 * `madeFolder` record what the run made, so that Cancel can take it back.
 */
#include "tools/editor/ScreenshotTool.h"

#include "board/level/LevelFile.h"
#include "engine/fields/DataError.h"
#include "engine/graphics/Graphics.h"
#include "engine/graphics/PictureFile.h"
#include "engine/graphics/Window.h"
#include "foundation/dialogs/InfoWindow.h"
#include "foundation/localization/LocalizationService.h"
#include "foundation/tuning/GameParameters.h"
#include "items/board/FieldAppearanceController.h"

namespace game {

using engine::Path;

static const engine::Register<ScreenshotTool> known;

static constexpr std::string_view Ending = ".xml";
static constexpr int Width = 1280, Height = 720; // of a picture of one part

void ScreenshotTool::StartScreenshoting() {
    engine::FileQuestion question{engine::FileWish::ChooseFolder, "Select XML files folder"};
    GetWorld().Get<engine::FileDialogs>().ask(question, [self = engine::Ref(*this)](const Path& chosen) {
        if (self && !chosen.empty()) self->Begin(chosen);
    });
}

static std::string NameOf(const Path& file) {
    std::string name = file.filename().string();
    // Erases the ending wherever it stands: "Level_5.xml.xml" becomes "Level_5", and "a.xml.bak",
    // which Begin also accepts, becomes "a.bak".
    for (size_t at; (at = name.find(Ending)) != std::string::npos;) name.erase(at, Ending.size());
    return name;
}

// All files are read before anything else happens.
void ScreenshotTool::Begin(const Path& chosen) {
    levels.clear();
    pictures.clear();
    try {
        for (const Path& file : engine::ListFolder(chosen)) {
            // Files without the ending in their name aren't read, and those that give no text are
            // passed over without a message.
            auto text =
                file.filename().string().find(Ending) == std::string::npos ? std::nullopt : engine::ReadTextFile(file);
            if (text) levels.push_back({NameOf(file), ReadLevel(*text, file.string())});
        }
    } catch (const engine::DataError& error) {
        // One level with bad data ends the run here, before the speed, the studio or the disk is
        // touched.
        return InfoWindow::Instance().Show(Localize("Error"), error.what());
    }
    if (levels.empty())
        return InfoWindow::Instance().Show(Localize("Editor_Pictures"),
                                           Localize("По указанной директории отсутствуют фалы XML"));

    folder = chosen / "Screen";
    // Has to be asked now, because Shoot creates the folder and it would exist from then on.
    madeFolder = !std::filesystem::exists(folder);
    // Boards appear almost at once, which keeps the wait for each level short. The old value must
    // come back through Finish, as the parameters are shared with the game.
    usualSpeed = std::exchange(GameParameters::Instance().cellAppearanceSpeed, 1000);
    progressBar->SetActive(true);
    studio->SetActive(true);
    // The backdrop follows the shape of the pictures, not that of the window.
    if (GetWorld().Get<engine::Graphics>().CanDraw())
        camera->target = std::make_shared<engine::RenderTarget>(Width, Height);
    Run(TakePictures());
}

engine::Routine ScreenshotTool::TakePictures() {
    std::string outcome = "Создание скриншотов завершено";
    for (size_t i = 0; i < levels.size(); ++i) {
        Build(levels[i].data);
        co_await engine::Until([this] { return IsBuilt(); });
        co_await engine::Seconds(0.1f);
        try {
            Shoot(levels[i]);
        } catch (const std::runtime_error& trouble) {
            // The first picture that fails ends the run, and its error becomes the closing
            // message. Pictures already written stay.
            outcome = trouble.what();
            break;
        }
        // With four levels the slider stands at 0.25 after the first and at 1 after the last.
        slider->SetValue(static_cast<float>(i + 1) / static_cast<float>(levels.size()));
    }
    Finish(outcome);
}

void ScreenshotTool::Build(const GameFieldSaveData& level) {
    // Destroyed at once, so that the boards of the level before aren't in sight of the camera with
    // the new ones.
    for (const auto& old : fields) old->Owner().DestroyNow();
    fields.clear();
    for (const FieldPart& part : SplitIntoParts(level)) {
        engine::Object& made = *engine::Template("level/GameField").Make(GetWorld(), studio.Get());
        GameField& field = *fields.emplace_back(made.Get<GameField>());
        field.GenerateField(part, level.availableColors);
        field.CenterField();
        field.FieldAppearance(true);
        field.SetEnabled(false); // nothing falls while it is looked at
    }
}

bool ScreenshotTool::IsBuilt() const {
    return std::ranges::all_of(
        fields, [](const auto& field) { return field->template Get<FieldAppearanceController>()->IsComplete(); });
}

// One part lies in a landscape, several stand on top of each other in an upright picture.
void ScreenshotTool::Shoot(const Level& level) {
    constexpr float PartDistance = 12, Close = 7.6f, Wide = 13, Larger = 1.5f;
    bool single = fields.size() == 1;
    // Centres the stack on the origin: three boards have their middle at 1 and stand at 12, 0 and
    // -12, two have it at 0.5 and stand at 6 and -6.
    auto middle = static_cast<float>(fields.size() - 1) / 2;
    for (size_t i = 0; i < fields.size(); ++i) {
        engine::Object& board = fields[i]->Owner();
        board.Get<FieldAppearanceController>()->SetEnabled(false); // else it fades where a level doesn't show it
        board.SetLocalScale(single ? Larger : 1);
        if (!single) board.SetLocalPosition({0, PartDistance * (middle - static_cast<float>(i))});
    }
    // The view grows with the stack, to 13 for two boards and 19.5 for three.
    camera->size = single ? Close : Wide * static_cast<float>(fields.size()) / 2;
    backdrop->SetActive(single);
    engine::Picture picture =
        GetWorld().Get<engine::Graphics>().TakePicture(*camera, single ? Width : Height, single ? Height : Width);
    engine::CreateFolder(folder);
    // Noted before it is written, so that Cancel also removes a picture that was only begun.
    pictures.push_back(folder / (level.name + ".png"));
    engine::WritePng(picture, pictures.back());
}

void ScreenshotTool::Finish(std::string_view message) {
    GameParameters::Instance().cellAppearanceSpeed = usualSpeed;
    for (const auto& field : fields) field->Owner().Destroy();
    fields.clear();
    studio->SetActive(false);
    progressBar->SetActive(false);
    InfoWindow::Instance().Show(Localize("Editor_Pictures"), Localize(message));
}

void ScreenshotTool::Cancel() {
    // The routine stops first, so no picture is added while they are removed. The pictures go
    // before their folder, which can't be removed while something is in it; the error code keeps
    // that case from throwing.
    StopRoutines();
    for (const Path& picture : pictures) engine::Remove(picture);
    std::error_code error;
    if (madeFolder) std::filesystem::remove(folder, error); // only an empty one goes
    Finish("Создание скриншотов отменено");
}

} // namespace game
