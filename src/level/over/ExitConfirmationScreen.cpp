/*
 * Works out what leaving would cost before choosing the warning, since the text depends on it,
 * then lets either the character or the cards appear. Stay and Leave are the two answers, and the
 * first accepted Leave locks both until the screen is filled again. The button at the end opens
 * this question from within a level.
 */
#include "level/over/ExitConfirmationScreen.h"

#include "engine/graphics/SpriteCatalogue.h"
#include "foundation/events/Events.h"
#include "foundation/localization/LocalizationService.h"
#include "foundation/screens/Screens.h"
#include "foundation/sound/SoundSheduler.h"
#include "level/GameController.h"
#include "level/LevelHandover.h"
#include "playerdata/UserDataManager.h"
#include "playerdata/apicore/MetaDataUtils.h"

namespace game {

static const engine::Register<ExitConfirmationScreen, TryExitToMetaButton> known;

static void TellCharacter(M3CharacterEventType what) { UniversalEventBus::EventBus().Post(M3CharacterEvent(what)); }

void ExitConfirmationScreen::Fill(const ExitConfirmationData& data) {
    fromLevel = data.fromLevel;
    leaving = false;
    // Both results are fetched before they are combined: inside the || a lost stack would skip the
    // second call and leave the event display as it was.
    bool losesStack = ShowWinStack();
    bool losesEntities = ShowEventEntities();
    lostCommonContainer->SetActive(losesStack || losesEntities);
    Say(*title, fromLevel ? "ExitConfirmationHeader" : "ExitQuestion");
    Warn(losesStack);
    if (fromLevel)
        TellCharacter(M3CharacterEventType::Show);
    else
        PopIn();
}

void ExitConfirmationScreen::Warn(bool losesStack) {
    const UserData& player = UserDataManager::UserData();
    int checkPoint = MetaDataUtils::GetCurrentCheckPoint(player.gameLevel);
    // With no lives left, a player at level 27 whose checkpoint is 20 is told of the fall to 20.
    // Someone standing on the checkpoint gets the ordinary text.
    bool falls = player.userMetaGameData->lives <= 0 && checkPoint < player.gameLevel;
    if (falls)
        Say(*message, "ExitConfirmationFall", checkPoint);
    else
        Say(*message, losesStack ? "ExitConfirmationText" : "ExitConfirmationLife");
}

bool ExitConfirmationScreen::ShowWinStack() {
    int wins = UserDataManager::UserData().boosters->lastWinStack;
    winStack->SetActive(wins > 0);
    winStackText->text = "x" + std::to_string(wins);
    // The first entry needs no win, so 2 wins show entries 0, 1 and 2.
    for (size_t i = 0; i < winStackBonuses.size(); ++i) winStackBonuses[i]->SetActive(static_cast<int>(i) <= wins);
    return wins > 0;
}

// One event is enough to make the player think.
bool ExitConfirmationScreen::ShowEventEntities() {
    eventEntity->SetActive(false);
    const auto active = UserDataManager::Instance().GetActiveEvents();
    const auto* events = EventsController::Instance();
    for (const std::string id : {"AirMail", "ReadyToTravel"}) {
        int collected = events ? events->eventsEntitiesCounter.GetEventEntityAmount(id) : 0;
        // Something must have been collected and the event must still be running. The order of the
        // list decides when both events qualify.
        if (collected <= 0 || std::ranges::find(active, id) == active.end()) continue;
        eventEntity->SetActive(true);
        eventEntityIcon->sprite = engine::Sprites().Find("events/entity/" + id);
        eventEntityAmount->text = "-" + std::to_string(collected);
        return true;
    }
    return false;
}

void ExitConfirmationScreen::PopIn() {
    constexpr float Duration = 0.5f;
    static const engine::Curve Size("0:0 0.6:1.1 1:1");
    Animate(Duration, [this](float t) { cards->SetLocalScale(Size.At(t)); }).By(engine::Ease::QuadInOut);
}

void ExitConfirmationScreen::Stay() {
    if (leaving) return;
    // The offer of more moves has to be shown again; a question asked during play only needs
    // closing.
    if (!fromLevel) return Screens::Instance().ShowScreen(ScreenType::GameOver, true);
    TellCharacter(M3CharacterEventType::Hide);
    Screens::Instance().CloseCurrentScreen();
}

// The leaving flag is set last in the condition, so a refused Leave doesn't block Stay. Once set,
// a second press can't give up the level twice.
void ExitConfirmationScreen::Leave() {
    GameController* level = GameController::Instance();
    // It may have been won behind this question.
    if (!level || level->progress.GetOutcome() == LevelProgress::Outcome::Won || std::exchange(leaving, true)) return;
    TellCharacter(M3CharacterEventType::BalloonExplosion);
    if (fromLevel) SoundSheduler::Play("r_m3_end_moves_snd");
    level->GiveUp();
}

void TryExitToMetaButton::OnClick() {
    GameController* level = GameController::Instance();
    if (!level || level->progress.GameOver()) return;
    if (LevelHandover::Instance().editorPlayMode) return level->GiveUp(); // there is nothing to lose
    // Default data means the question comes from the level, so Stay will simply close it.
    Screens::Instance().ShowScreen(ExitConfirmationData{}, true);
}

} // namespace game
