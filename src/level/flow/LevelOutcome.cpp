/*
 * Shows how a level ended, then clears the field and requests the next start. Won and Lost set the
 * rays and the sound and choose text and mood; ShowAndGoOn does the rest for both.
 */
#include "level/flow/LevelOutcome.h"

#include "foundation/localization/LocalizationService.h"
#include "foundation/sound/SoundSheduler.h"
#include "level/GameController.h"
#include "level/flow/LevelStartRequestManager.h"
#include "playerdata/apicore/api/APIPaths.h"
#include "playerdata/apicore/api/LevelReplies.h"
#include "playerdata/requests/Ask.h"

namespace game {

static const engine::Register<LevelOutcome> known;

void LevelOutcome::Won() {
    rays->SetActive(true);
    // Nothing here waits for the answer; the start request follows about 2.5 seconds later.
    Ask<APILevelCompleteMessage>({APIPaths::LEVEL_COMPLETE});
    SoundSheduler::Play("r_m3_victory_jingle_snd");
    Run(ShowAndGoOn(Localize("LevelCompleteHeader"), "happy"));
}

void LevelOutcome::Lost(bool shuffleLose) {
    rays->SetActive(false);
    SoundSheduler::Play("r_m3_goose_balloon_explosion_snd");
    Run(ShowAndGoOn(Localize(shuffleLose ? "GameOverHeader" : "OutOfMoves"), "sad"));
}

// Text and mood are taken by value: the routine outlives the call that started it, and references
// could dangle after the first wait.
engine::Routine LevelOutcome::ShowAndGoOn(std::string text, std::string mood) {
    constexpr float ReadingTime = 2;
    constexpr float LeavingTime = 0.5f;
    title->text = text;
    banner->SetActive(true);
    goose->Set(mood, goose->Loop);
    co_await engine::Seconds(ReadingTime);
    GameController::Instance()->FieldDisappear();
    co_await engine::Seconds(LeavingTime);
    GetWorld().Find<LevelStartRequestManager>()->LevelStartRequest();
}

} // namespace game
