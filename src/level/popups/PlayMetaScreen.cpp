/*
 * Runs the popup around a level, and whether a GameController exists decides which of its two
 * roles it plays: over the map before a level, or in a level after a loss. Show loads the goals
 * when the level has changed, then sets up the name, the tutorial, the bonuses and the event card.
 * Goals may arrive later, so their callback completes the picture. The card's place follows from
 * eventPanelOut, which a tween moves between 0 and 1 and PlaceEventPanel turns into positions.
 */
#include "level/popups/PlayMetaScreen.h"

#include <algorithm>

#include "board/level/LevelsDataManager.h"
#include "engine/platform/Log.h"
#include "foundation/events/Events.h"
#include "foundation/localization/LocalizationService.h"
#include "foundation/ports/AnalyticsPort.h"
#include "foundation/ports/TutorialPort.h"
#include "foundation/screens/Screens.h"
#include "foundation/tweens/TweenUtil.h"
#include "foundation/widgets/PortraitPlace.h"
#include "level/GameController.h"
#include "level/LevelHandover.h"
#include "level/flow/LeaveForMap.h"
#include "level/popups/StartBonusesUpdateListener.h"
#include "playerdata/UserDataManager.h"
#include "playerdata/apicore/LevelsUtils.h"
#include "playerdata/apicore/UserDataUtil.h"
#include "playerdata/apicore/api/GameConstants.h"

namespace game {

static const engine::Register<PlayMetaScreen> known;

static bool InLevel() { return GameController::Instance() != nullptr; }

// Its animation starts anew.
static void ShowAgain(engine::Object& hint) {
    // Switching off first matters when the hint is still showing: switching on alone would change
    // nothing.
    hint.SetActive(false);
    hint.SetActive(true);
}

void PlayMetaScreen::Show() {
    ScreenBase::Show();
    const std::string levelId = UserDataUtil::GetLevelIdToRun(UserDataManager::UserData());
    // The same level shown again keeps its goals and isn't loaded twice.
    if (levelId != goalsLevelId) LoadLevelGoals(levelId);
    ShowLevelName();
    levelType->ChangeImages(LevelsUtils::LevelIsHard(levelId, LevelsUtils::MovesData()));

    auto& tutorial = TutorialPort::Instance();
    tutorial.showTutorial(TutorialType::PlayScreen);
    // Asked only after showTutorial, which may just have started one; without a tutorial the locks
    // aren't animated.
    if (tutorial.isActive()) ShowStartBonusesUnlockAnimation();
    ShowBonuses();
    ShowEventPanel();
}

void PlayMetaScreen::Hide() {
    // Read before the base class hides the screen, so that the card slides back only if the popup
    // was really open.
    bool shown = IsShow();
    ScreenBase::Hide();
    if (shown) HideEventPanel();
    endlessBoosterHint->SetActive(false);
}

// Otherwise the hint would still be there when the popup is switched on again.
void PlayMetaScreen::OnDisable() { boosterUnavailableHint->SetActive(false); }

// --- the level

void PlayMetaScreen::LoadLevelGoals(const std::string& levelId) {
    // Noted before the request starts, because the callback compares against it.
    goalsLevelId = levelId;
    auto loaded = [self = engine::Ref(*this), levelId](const GameFieldSaveData& level) {
        // The popup may be gone, or another level asked for meanwhile; late goals must not replace
        // the newer ones.
        if (!self || self->goalsLevelId != levelId) return;
        self->goalsList->SetupGoals(level);
        self->bonusLevel = level.levelGoals.IsBonusLevel();
        // Whether it is a bonus level is known only now, so the header written by Show may have to
        // change.
        self->ShowLevelName();
    };
    auto failed = [self = engine::Ref(*this)](const std::string& reason) {
        engine::LogError("The goals of the level can't be shown: ", reason);
        if (self) self->goalsLevelId.clear(); // the next time it may work
    };
    LevelsDataManager::GetLevelData(levelId, loaded, failed);
}

void PlayMetaScreen::ShowLevelName() {
    Say(*levelNumberText, bonusLevel ? "BonusLevelHeader" : "LevelLabel", UserDataManager::UserData().gameLevel);
}

// The gifts for a streak belong to the map; in a level the player wants to know what was missing.
void PlayMetaScreen::ShowBonuses() {
    bool inLevel = InLevel();
    bool streak = !inLevel && LevelHandover::Instance().StackBonusesAvailable(UserDataManager::UserData());
    winStackBonuses->SetActive(streak);
    goalsList->Owner().SetActive(!streak);
    // The lost life is shown once for each popup object: the first time in a level exchange
    // returns false and sets the flag, later it returns true. Over the map the && stops before
    // exchange, so the flag isn't used up there.
    minusLive->SetActive(inLevel && !std::exchange(lostLifeShown, true));
    collectionsButton->SetActive(!inLevel && Screens::Instance().GetScreen(ScreenType::Collections));
    if (streak) ExplainWinStack();
}

void PlayMetaScreen::ExplainWinStack() {
    constexpr const char* ExplainedKey = "WinStackShowed";
    auto& preferences = *GetWorld().Get<engine::Platform>().preferences;
    // Only at the very level that unlocks the gifts; a player already past it gets no explanation.
    bool isNew = UserDataManager::UserData().gameLevel == GameConstants::stackUnlockLevel;
    if (!isNew || preferences.Has(ExplainedKey)) return;
    // Stored before the screen opens, so coming back to this popup doesn't open it again.
    preferences.SetInt(ExplainedKey, 1);
    Screens::Instance().ShowScreen(ScreenType::StackBonusScreen, true);
}

// --- start bonuses

void PlayMetaScreen::ShowStartBonusesUnlockAnimation() {
    constexpr float FirstDelay = 1, Step = 0.25f;
    float delay = FirstDelay;
    // The locks open in turn: three of them start after 1, 1.25 and 1.5 seconds.
    for (auto* lock : Owner().GetAllBelow<StartBonusesUnlockAnimationController>(true)) {
        lock->AnimateUnlock(delay);
        delay += Step;
    }
}

void PlayMetaScreen::ShowBoosterUnavailableHint(int openLevel) {
    Say(*boosterUnavailableHint->GetBelow<engine::Text>(true), "BoosterUnavailableHint116", openLevel);
    // The two hints exclude each other, so each one switches the other off first.
    endlessBoosterHint->SetActive(false);
    ShowAgain(*boosterUnavailableHint);
}

void PlayMetaScreen::ShowBoosterEndlessHint() {
    boosterUnavailableHint->SetActive(false);
    ShowAgain(*endlessBoosterHint);
}

// --- the card of a running event

void PlayMetaScreen::ShowEventPanel() {
    constexpr std::array<std::string_view, 4> races{"FunTime", "HighSpeedExpress", "PirateRace", "RainbowMood"};
    const engine::Template& look = EventCardLook::Instance().card;
    // The card is made once and reused; a panel that already has a child gets no second one.
    if (eventPanel->ChildCount() == 0 && look.IsSet()) look.Make(GetWorld(), eventPanel.Get());
    auto* card = eventPanel->GetBelow<EventCard>(true);
    if (!card) return;
    const auto events = UserDataManager::Instance().GetActiveAndNotEndEvents();
    // The order of the running events decides, not that of races: with PirateRace before FunTime
    // in events, PirateRace is shown.
    auto event = std::ranges::find_first_of(events, races);
    if (event == events.end()) return card->Hide();
    // Starts from behind the popup, even if an earlier slide was broken off halfway.
    eventPanelOut = 0;
    eventPanel->SetActive(true);
    card->Show(*event);
    MoveEventPanel(1, 0.25f);
}

void PlayMetaScreen::HideEventPanel() {
    // The panel is switched off only once it has slid back, or the movement wouldn't be seen.
    if (eventPanel->IsActiveSelf()) MoveEventPanel(0, 0, [this] { eventPanel->SetActive(false); });
}

void PlayMetaScreen::MoveEventPanel(float to, float delay, std::function<void()> then) {
    constexpr float Duration = 0.25f;
    if (eventPanelMoveTween) eventPanelMoveTween->Stop();
    // Starts from where the card is now, so turning round halfway makes no jump: from 0.6 to 0,
    // half the way is 0.3. The earlier tween is stopped first, since both would write
    // eventPanelOut.
    auto move = [this, from = eventPanelOut, to](float t) {
        eventPanelOut = from + (to - from) * t;
        PlaceEventPanel();
    };
    eventPanelMoveTween = Animate(Duration, move).Delay(delay).By(engine::Ease::QuadInOut).Then(std::move(then));
}

// The popup makes room, so that the two together stay in the middle. In a level the goose needs that room, and in a tall
// window the room of the card too.
void PlayMetaScreen::PlaceEventPanel() {
    bool gooseAbove = InLevel() && PortraitPlace::IsPortrait(GetWorld());
    float size = gooseAbove ? 0 : content->LocalScale().x;
    engine::Vec2 way = eventPanelPlace->AnchoredPosition();
    // The place must not lie at the popup's own centre, since this divides by its distance.
    // Example: popup 600 wide, card 300, way (400, 0). longer.x is 300 / 800 = 0.375, and aside.x
    // is 400 * 0.625 * -0.5 = -125. The popup then spans -425 to 175 and the card, centred at 275,
    // 125 to 425: together they are centred on 0.
    engine::Vec2 longer = (content->Size() - eventPanelPlace->Size()) / (2 * way.Length());
    engine::Vec2 aside = InLevel() ? engine::Vec2{} : way * (engine::Vec2{1, 1} - longer) * -0.5f;
    // At eventPanelOut 0 both stand in the middle, the card hidden behind the popup; at 1 they are
    // fully apart.
    content->SetAnchoredPosition(aside * (eventPanelOut * size));
    eventPanel->SetAnchoredPosition((aside + way) * (eventPanelOut * size));
    eventPanel->SetLocalScale(size); // it comes and goes with the popup
}

// --- buttons

void PlayMetaScreen::ClosePopup() {
    // A running tutorial keeps the popup open.
    if (TutorialPort::Instance().isActive()) return;
    UniversalEventBus::EventBus().Post(M3CharacterEvent(M3CharacterEventType::Hide));
    if (!InLevel()) return Screens::Instance().CloseCurrentScreen();
    // Closing after a lost level means declining another try, so the level is reported as failed
    // before leaving.
    AnalyticsPort::Instance().levelFinish("fail");
    LeaveForMap();
}

void PlayMetaScreen::BgClick() {
    // In a level a tap beside the popup does nothing; leaving goes through ClosePopup, which
    // reports the result.
    if (!InLevel() && !TutorialPort::Instance().isActive()) Screens::Instance().ShowScreen(ScreenType::MainMeta, true);
}

void PlayMetaScreen::ShowCollectionsScreen() {
    // Holds the same rule as ShowBonuses, which hides the button in a level.
    if (!InLevel()) Screens::Instance().ShowScreen(ScreenType::Collections, true);
}

} // namespace game
