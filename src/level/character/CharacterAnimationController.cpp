/*
 * Takes the goose with its balloons through a lost life, driven by events from the bus. Show fades
 * it in with the flight that fits the lives, BalloonExplosion plays the burst, and after a pause
 * OnBalloonDestroyed either opens the next screen or lets it fall and leaves for the map. The
 * lives are read at the burst and again after the pause, so they must not change in between if
 * picture and outcome are to agree.
 */
#include "level/character/CharacterAnimationController.h"

#include <algorithm>

#include "foundation/screens/Screens.h"
#include "foundation/sound/SoundSheduler.h"
#include "level/flow/LeaveForMap.h"
#include "playerdata/UserDataManager.h"
#include "server/client/CompetitionDataLoader.h"

namespace game {

static const engine::Register<CharacterAnimationController> known;

// By the number of lives.
static constexpr const char* livesState[] = {"5__fly 1_balloons_Goose", "3__fly 2_balloons_Goose",
                                             "2__fly 3_balloons_Goose", "2__fly 3_balloons_Goose"};
// Indexed by Lives(), which gives 0 to 3; 5 lives use the last entry.
static constexpr const char* livesLostState[] = {"6__explosion_3_and_down_Goose", "4__explosion_2_Goose",
                                                 "3__explosion_1_Goose", "3__explosion_1_Goose"};

// A start takes a life without asking whether there is one.
static int Lives() { return std::clamp(UserDataManager::UserData().userMetaGameData->lives, 0, 3); }

void CharacterAnimationController::Awake() {
    UniversalEventBus::EventBus().Subscribe<M3CharacterEvent>(*this, [this](const auto& event) { Listener(event); });
    // An offer may cover the window that it stands beside.
    UniversalEventBus::EventBus().Subscribe<ScreensEvent>(*this, [this](const ScreensEvent& event) {
        // Any screen event other than HidePopup makes it invisible, while its object stays active.
        characterAnimation->visible = event.eventType == ScreensEventType::HidePopup;
    });
    Deactivate();
}

void CharacterAnimationController::Listener(const M3CharacterEvent& event) {
    switch (event.eventType) {
        case M3CharacterEventType::Show:
            return Activate();
        case M3CharacterEventType::Hide:
            return Deactivate();
        case M3CharacterEventType::BalloonExplosion:
            return BalloonExplosion();
    }
}

void CharacterAnimationController::Activate() {
    constexpr float FadeTime = 0.5f;
    // Set before the early return, because an active goose may have been made invisible by a
    // screen event.
    characterAnimation->visible = true;
    engine::Object& goose = characterAnimation->Owner();
    if (goose.IsActiveSelf()) return;
    goose.SetActive(true);
    parent->SetLastSibling();
    characterAnimation->SetAlpha(0);
    Animate(FadeTime, [this](float t) { characterAnimation->SetAlpha(t); }).By(engine::Ease::QuadInOut);
    // After a burst, the animation set there and the one queued behind it are left to play.
    if (!afterLiveLost) characterAnimation->Set(livesState[Lives()], engine::SkeletonAnimation::Loop);
}

void CharacterAnimationController::Deactivate() { characterAnimation->Owner().SetActive(false); }

void CharacterAnimationController::BalloonExplosion() {
    // The animations hang in the air for a while before the balloon bursts.
    constexpr float BurstTime = 3.25f, LastBurstTime = 4, Pause = 0.5f;
    int lives = Lives();
    characterAnimation->Set(livesLostState[lives]).time = lives > 0 ? BurstTime : LastBurstTime;
    // With 2 lives the third entry of livesLostState plays, then the second of livesState loops.
    // With none left nothing is queued, as the fall comes next.
    if (lives > 0) characterAnimation->Add(livesState[lives - 1], engine::SkeletonAnimation::Loop);
    afterLiveLost = true;

    // 3 or 2 lives give index 0, 1 gives 1 and 0 gives 2; a short list just means no particles.
    size_t index = 2 - std::min(lives, 2);
    if (index < balloonParticles.size() && index < balloonsExplosionPoints.size())
        balloonParticles[index].Make(GetWorld(), balloonsExplosionPoints[index].Get());
    SoundSheduler::Play("r_m3_goose_balloon_explosion_snd");
    Invoke<&CharacterAnimationController::OnBalloonDestroyed>(Pause);
}

void CharacterAnimationController::OnBalloonDestroyed() {
    if (Lives() == 0) return Fall();
    CompetitionDataLoader::Instance().LoadOpponentsData();
    Screens::Instance().ShowScreen(ScreenType::PlayMeta, true);
}

void CharacterAnimationController::Fall() {
    constexpr float Depth = 6.5f, FallTime = 0.5f;
    SoundSheduler::Play("r_m3_goose_balloon_fall_clear_snd");
    engine::Object& goose = characterAnimation->Owner();
    engine::Vec2 from = goose.Position(), to = from - engine::Vec2{0, Depth};
    auto leave = [this] {
        LeaveForMap();
        Deactivate();
    };
    // Leaving for the map waits until the drop has ended.
    Animate(FallTime, [this, from, to](float t) { characterAnimation->Owner().SetPosition(Lerp(from, to, t)); })
        .By(engine::Ease::QuadInOut)
        .Then(leave);
}

} // namespace game
