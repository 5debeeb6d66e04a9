/*
 * Joins the tutorial machine to the game. Update feeds it time and presses, and steps aside while
 * another screen or a popup covers the tutorial. The machine in turn asks here whether a tutorial
 * or step suits the player and the board, and has its steps shown through the canvas and through
 * markers added to the objects concerned. MakesSense has to run before ShowStep, because it sets
 * `fallen`, by which the step's cells are then found; EndStep undoes markers and the additional
 * object.
 */
#include "level/tutorial/TutorialManager.h"

#include "engine/Platform.h"
#include "engine/input/Input.h"
#include "engine/platform/Log.h"
#include "engine/ui/pointer/PointerEvents.h"
#include "foundation/BuildConfiguration.h"
#include "foundation/ports/AnalyticsPort.h"
#include "foundation/screens/Screens.h"
#include "foundation/sound/SoundSheduler.h"
#include "level/GameController.h"
#include "level/LevelHandover.h"
#include "level/boosters/GameBoostersController.h"
#include "playerdata/UserDataManager.h"
#include "server/startup/StartupPort.h"

namespace game {

using engine::Vec2;

static const engine::Register<TutorialManager> known;

void TutorialManager::Awake() {
    Singleton::Awake();
    // Only the manager that Instance returns fills the port, so another copy can't take over its
    // callbacks.
    if (&Instance() == this) FillPort();
}

void TutorialManager::FillPort() {
    auto& port = TutorialPort::Instance();
    // Scenes that end with the program still ask.
    engine::Ref self(*this);
    port.showTutorial = [self](TutorialType type) {
        if (self) self->ShowTutorial(type);
    };
    port.cancelTutorial = [self] {
        if (self) self->CancelTutorial();
    };
    port.isActive = [self] { return self && self->TutorialIsActive(); };
    // With the manager gone, tutorials count as off.
    StartupPort::Instance().tutorsIsOff = [self] { return !self || self->TutorsIsOff(); };
    // These two need no manager: the marker component on the object is itself the answer.
    port.isHighlighted = [](const engine::Object& object) { return object.Get<TutorialHighlightedUI>() != nullptr; };
    port.isContinue = [](const engine::Object& object) { return object.Get<TutorialContinueUI>() != nullptr; };
}

// --- while it runs

void TutorialManager::Update() {
    // Comes first: once the tutorial is cancelled nothing counts as covered, so the next line also
    // brings back a canvas that was set aside.
    if (IsOver()) CancelTutorial();
    if (IsCovered() != aside) StepAside(!aside);
    // Neither countdowns nor presses reach the machine while it is covered, so the step goes on
    // where it stood.
    if (aside) return;
    machine.Update(GetWorld().clock.delta);

    const engine::Pointer& pointer = GetWorld().Get<engine::Input>().Primary();
    if (!pointer.Button().pressed || !machine.Step()) return;
    // A message above everything is not for us.
    const engine::Object* hit = GetWorld().Get<engine::PointerEvents>().ElementAt(pointer.position);
    auto* sheet = hit ? hit->GetInParents<engine::Canvas>() : nullptr;
    if (sheet && sheet->GetSorting().layer > engine::SortingLayer::UI) return;
    // Read before Tap, which moves the machine on: afterwards Step is the next step, or null at
    // the end.
    bool asksForTap = machine.Step()->showTapToContinue; // else it is for a button, which has its own sound
    if (machine.Tap() && asksForTap) SoundSheduler::Play("map_button_snd");
}

// Hides the canvas and lowers the marked objects without ending the step, so that coming back only
// has to undo both.
void TutorialManager::StepAside(bool on) {
    aside = on;
    canvas->Owner().SetActive(!on);
    for (const auto& marker : markers) {
        if (!marker) continue;
        if (on)
            marker->Lower();
        else
            marker->Lift();
    }
}

static ScreenType HomeOf(TutorialType type) {
    switch (type) {
        case TutorialType::Game:
            return ScreenType::MainGame;
        case TutorialType::PlayScreen:
            return ScreenType::PlayMeta;
        case TutorialType::Meta:
            return ScreenType::MainMeta;
        default:
            return ScreenType::None;
    }
}

// A tutorial is covered by any popup, or by a current screen other than its home. One of type Meta
// is covered on PlayMeta, but not while the current screen is None, which names no other screen.
bool TutorialManager::IsCovered() const {
    const Tutorial* tutorial = machine.ActiveTutorial();
    ScreenType home = tutorial ? HomeOf(tutorial->type) : ScreenType::None;
    if (home == ScreenType::None) return false; // it leads from screen to screen
    const Screens& screens = Screens::Instance();
    ScreenType current = screens.CurrentScreen();
    return screens.ActivePopupsCount() > 0 || (current != home && current != ScreenType::None);
}

// A lucky cascade may win the level before the last lesson.
bool TutorialManager::IsOver() const {
    // Only a tutorial of type Game ends with the level; others run on whatever the level does.
    const Tutorial* tutorial = machine.ActiveTutorial();
    const GameController* level = GameController::Instance();
    return tutorial && tutorial->type == TutorialType::Game && level && level->progress.GameOver();
}

// --- for whom

static std::string CompleteKey(const Tutorial& tutorial) {
    // Id 7 gives "Tutorial7Complete". The id is part of what is saved, so a tutorial whose id
    // changes counts as not yet seen.
    return "Tutorial" + std::to_string(tutorial.id) + "Complete";
}

bool TutorialManager::TutorsIsOff() const {
    bool developer = BuildConfiguration::Instance().buildMode == BuildMode::DEVELOPER;
    // A developer build passes 1 as the fallback, so tutorials are off there unless the setting
    // says otherwise. Play from the editor turns them off whatever the setting.
    return engine::Memory().GetInt(TutorialIsOffKey, developer) == 1 || LevelHandover::Instance().editorPlayMode;
}

bool TutorialManager::TutorialComplete(const Tutorial& tutorial) const {
    // Finishing a repeating tutorial stores its key as well, but here the key is not asked for.
    return !tutorial.repeats && engine::Memory().Has(CompleteKey(tutorial));
}

void TutorialManager::SetComplete(const Tutorial& tutorial) { engine::Memory().SetInt(CompleteKey(tutorial), 1); }

static bool IsWithin(int level, int exactly, int least, int most) {
    // A 0 sets no condition. With 0, 5, 8 the levels 5 to 8 pass and 9 fails; with 3, 0, 0 only
    // level 3 does.
    return (!exactly || level == exactly) && (!least || level >= least) && (!most || level <= most);
}

static bool IsOpen(ScreenType type) {
    const ScreenBase* screen = Screens::Instance().GetScreen(type);
    return screen && screen->IsShow();
}

bool TutorialManager::IsValid(const Tutorial& tutorial) const {
    const UserData& player = UserDataManager::UserData();
    // There is no least meta level among a tutorial's conditions, hence the 0.
    if (!IsWithin(player.metaLevel, tutorial.metaLevel, 0, tutorial.maxMetaLevel)) return false;
    if (!IsWithin(player.gameLevel, tutorial.gameLevel, tutorial.minGameLevel, tutorial.maxGameLevel)) return false;
    if (tutorial.currentScreen != ScreenType::None && !IsOpen(tutorial.currentScreen)) return false;
    // Refused here, such a tutorial can't start by its type, only by its id, which skips this
    // check.
    if (tutorial.type == TutorialType::ManualActivation) return false;
    if (tutorial.needsBooster != BoosterType::None &&
        UserDataManager::Instance().boosters.GetBoosterAmount(tutorial.needsBooster) <= 0)
        return false;
    if (!tutorial.needsCups) return true;
    const auto& cups = player.userCupsData;
    // Enough cups alone won't do: a single reward already taken rules the tutorial out. Without
    // cup data it isn't valid either.
    return cups && cups->cupsCount >= tutorial.needsCups && cups->GetTakenRewardsList().empty();
}

// --- a step

// In a level, once its entrance is over. What is done to the board also needs the last move to be over: else this one
// would be lost.
bool TutorialManager::CanPlay(const TutorialStep& step) const {
    // The machine asks only while a tutorial is active, so there is one to look at.
    if (machine.ActiveTutorial()->type != TutorialType::Game) return true;
    const GameController* level = GameController::Instance();
    if (!level || !level->LevelAppearanceComplete()) return false;
    const engine::Object* next = step.uiContinue.empty() ? nullptr : GetWorld().FindByName(step.uiContinue);
    // A button that activates a booster counts as a move on the board too, though the step names
    // no cells.
    bool needsBoard = step.IsPlayedOnBoard() || (next && next->Get<GameBoosterActivationButton>());
    return !needsBoard || GameBoostersController::CanUseBoosters();
}

CellData* TutorialManager::FindCell(BoardCell cell) const {
    GameField* field = GameController::ActiveGameField();
    // Steps name cells as they lay at first; `fallen` shifts them to where the pieces are now.
    // With fallen at 2, cell 3 4 is looked up as 3 6. Null without a field.
    return field ? field->Data().GetCellByCoords(cell.x, cell.y + fallen) : nullptr;
}

// The reverse of FindCell's shift: with fallen at 2, board cell 3 6 is named 3 4.
BoardCell TutorialManager::NamedAs(const CellData& cell) const { return {cell.x, cell.y - fallen}; }

// Looks for the step's bonus, which may have moved along y since the step was written. It tries
// one shift after another and keeps the first at which all swipe cells can move and at least one
// holds a wanted kind. That shift stays in `fallen` for pointing and for cutting windows.
bool TutorialManager::MakesSense(const TutorialStep& step) {
    // A shift found for an earlier step must not carry over to this one.
    fallen = 0;
    if (step.usesBonus.empty()) return true;
    auto canMove = [this](BoardCell named) {
        const CellData* cell = FindCell(named);
        return cell && !cell->Blocked() && cell->itemData && cell->itemData->Movable();
    };
    auto isMeant = [&](BoardCell named) {
        // FindCell isn't null here, because canMove has passed for all of these cells at the same
        // shift.
        return std::ranges::any_of(step.usesBonus, [&](GameItem kind) { return FindCell(named)->Holds(kind); });
    };
    for (GameField* field = GameController::ActiveGameField(); fallen < field->Data().fieldHeight; ++fallen)
        if (std::ranges::all_of(step.swipeCells, canMove) && std::ranges::any_of(step.swipeCells, isMeant)) return true;
    // The search leaves the field's height behind; cells have to be found as named again.
    fallen = 0;
    return false;
}

bool TutorialManager::ShowStep(const TutorialStep& step) {
    // Has to come before CutWindows, since it closes all windows.
    if (step.showOverlay) canvas->ShowOverlay();
    if (step.text.empty())
        canvas->HideText();
    else
        canvas->ShowText(step.text, {step.textX, step.textY}, step.pivotOnCenter);
    Highlight(step);
    bool waitsForPress = MarkContinue(step);
    ShowAdditional(step.additional);
    ShowPointer(step);
    CutWindows(step);
    // False tells the machine that no button will end this step, so a tap may.
    return waitsForPress;
}

void TutorialManager::Highlight(const TutorialStep& step) {
    for (const std::string& name : step.highlightedObjects) {
        // MarkContinue gives this one its own marker; it would be marked twice otherwise.
        if (name == step.uiContinue) continue;
        engine::Object* object = GetWorld().FindByName(name);
        if (!object) return engine::LogError(name, " is NULL!");
        markers.emplace_back(object->Add<TutorialHighlightedUI>())->Begin();
    }
}

bool TutorialManager::MarkContinue(const TutorialStep& step) {
    engine::Object* object = step.uiContinue.empty() ? nullptr : GetWorld().FindByName(step.uiContinue);
    // Whether no button is named or it can't be found, the step must not wait for a press that
    // can't come.
    if (!object) return false;
    auto& marker = object->Add<TutorialContinueUI>();
    // Set before Begin, so that the marker starts with its delay known.
    marker.interactionDelay = step.uiContinueInteractableDelay;
    markers.emplace_back(marker)->Begin();
    return true;
}

void TutorialManager::ShowAdditional(const std::string& name) {
    if (name.empty()) return;
    const engine::Object* object = canvas->Owner().Find(name);
    // Kept in the member, so that EndStep can hide it again.
    additional = object ? object->Get<AnimatedUI>() : nullptr;
    if (!additional) return engine::LogError("Additional: ", name, " is NULL!");
    additional->Show();
}

void TutorialManager::EndStep() {
    // The list is emptied first, so a second EndStep, as when a cancelled tutorial resumes, finds
    // nothing to undo.
    for (const auto& marker : std::exchange(markers, {})) {
        if (!marker) continue; // gone with its screen
        marker->End();
        // Removed at once, because isHighlighted and isContinue go by the component being there,
        // and the next step may mark the same object.
        DestroyNow(*marker);
    }
    if (additional) additional->Hide();
    additional = nullptr;
}

void TutorialManager::HideAll() {
    if (canvas) canvas->HideAll();
}

void TutorialManager::ShowTapToContinue(bool on) { canvas->ShowTapToContinue(on); }

void TutorialManager::Report(std::string_view event, const Tutorial& tutorial, int step) {
    AnalyticsPort::Instance().tutorial(event, tutorial.id, step);
}

// --- the pointer

void TutorialManager::ShowPointer(const TutorialStep& step) {
    // A step shows at most one of the two; whichever the step before used has to go.
    canvas->Hand().Hide();
    canvas->Arrow().Hide();
    if (step.pointerObject.empty()) {
        if (!step.invisibleHand) PointAtMove(step);
        return;
    }
    engine::Object* object = GetWorld().FindByName(step.pointerObject);
    if (!object) return engine::LogError("Hand game object: ", step.pointerObject, " is NULL!");
    auto place = [target = engine::Ref(*object), last = Vec2()]() mutable {
        // Asked every frame, so the hand follows a moving object. When the object is gone, `last`
        // keeps the hand where it was.
        if (target) last = target->HasRect() ? target->Center() : target->Position();
        return last;
    };
    if (step.pointerAsArrow)
        canvas->Arrow().Show(place, {TutorialPointerMode::Pointer, step.pointerRotation}, step.pointerShowDelay);
    else
        canvas->Hand().Show(place, {step.pointerMode, step.pointerRotation, step.pointerMirror}, step.pointerShowDelay);
}

static TutorialPointerMode WayOf(Vec2 from, Vec2 to) {
    using enum TutorialPointerMode;
    // Sideways is looked at first, so a move that differs in both directions counts as sideways.
    // From x 2 to x 1 is SwipeLeft; equal places give Click, which is how a single cell gets its
    // tap.
    if (from.x != to.x) return from.x > to.x ? SwipeLeft : SwipeRight;
    if (from.y != to.y) return from.y > to.y ? SwipeDown : SwipeUp;
    return Click;
}

std::optional<Vec2> TutorialManager::PlaceOf(BoardCell named) const {
    const CellData* cell = FindCell(named);
    if (!cell) return {};
    // There is a field here, since FindCell found a cell in it.
    return GameController::ActiveGameField()->ToWorld(cell->position);
}

// A tap on one cell, or a swipe from the first to the second.
void TutorialManager::PointAtMove(const TutorialStep& step) {
    if (!step.IsPlayedOnBoard()) return;
    bool twice = step.pointerMode == TutorialPointerMode::DoubleClick;
    bool tap = twice || step.swipeCells.size() == 1;
    // The second cell is read only for a swipe, and a swipe has at least two: no cells returned
    // above, one cell is a tap.
    auto from = PlaceOf(step.swipeCells.front()), to = tap ? from : PlaceOf(step.swipeCells[1]);
    if (!from || !to) return;
    TutorialPointerMode mode = twice ? step.pointerMode : WayOf(*from, *to);
    // The hand stands halfway, at x 140 for a swipe from 100 to 180; for a tap both ends are the
    // same and so is the middle.
    canvas->Hand().Show([middle = (*from + *to) * 0.5f] { return middle; },
                        {mode, step.pointerRotation, step.pointerMirror}, 0);
}

void TutorialManager::CutWindows(const TutorialStep& step) {
    std::vector<TutorialWindows::Window> windows;
    // PlaceOf applies `fallen`, so windows shift along with the move. A mask whose cell isn't on
    // the board is left out.
    for (const CellMaskData& mask : step.masks)
        if (auto place = PlaceOf(mask.cell)) windows.push_back({*place, mask});
    if (!windows.empty()) canvas->Windows().HighlightCells(windows);
}

} // namespace game
