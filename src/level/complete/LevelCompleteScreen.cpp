/*
 * Shows what a won level has brought while the result of the final blast is sent to the server.
 * Show builds the row of rewards, sends the request and schedules the cup and the button; the
 * button needs both its delay and an answer, be it a failure. The cup's steps run on timers and a
 * callback from the race. HideScreen cancels what is still scheduled, lets the row shrink and
 * leaves for the map. Three flags keep these paths apart: addBonusInProcess, readyToContinue and
 * hideInProcess.
 */
#include "level/complete/LevelCompleteScreen.h"

#include "engine/graphics/SpriteCatalogue.h"
#include "foundation/localization/LocalizationService.h"
#include "foundation/screens/Screens.h"
#include "foundation/sound/SoundSheduler.h"
#include "items/config/GameConfiguration.h"
#include "level/GameController.h"
#include "level/complete/LevelBonus.h"
#include "level/flow/LeaveForMap.h"
#include "playerdata/PlayerDataPorts.h"
#include "playerdata/UserDataManager.h"
#include "playerdata/apicore/EventsUtil.h"
#include "playerdata/requests/Ask.h"
#include "playerdata/rewards/FlightTarget.h"
#include "playerdata/rewards/PendingRewards.h"

namespace game {

static const engine::Register<LevelCompleteScreen> known;

static const LevelCompleteController& Won() { return *LevelCompleteController::Instance(); }
static EventsEntitiesCounter& Collected() { return EventsController::Instance()->eventsEntitiesCounter; }
static int TargetScore() { return LevelRace::Opponent().opponentTargetScore; }
static int Score() { return GameController::Instance()->progress.score.CurrentScore(); }

void LevelCompleteScreen::Show() {
    ScreenBase::Show();
    // A second Show must not build the row again or send another bonus request.
    if (std::exchange(showed, true)) return;
    LevelCompleteController::Instance()->StopFinalBlastMusic();
    SoundSheduler::Play("m3_jingle_level_complete_snd");
    SoundSheduler::Play("m3_end_level_bigStarAppear_snd", 0.2f);
    Say(*title, "LevelLabel", Won().WonLevel());
    // The row has to be built before the request is sent: its answer adds the blast's event
    // entities to PendingRewards, and EntitiesOfLevel would then count them twice. It also sets
    // fakeCupItem, which the cup's steps test.
    CreateLevelRewards();
    AddBonusRequest();
    for (auto* card : eventCards->GetAllBelow<LevelCompleteCard>(true)) card->Show();
    Invoke<&LevelCompleteScreen::ShowCupResults>(0.1f);
    Invoke<&LevelCompleteScreen::EnableInteractable>(1);
}

// --- what the level has brought

// By event: what the server has counted, and what the final blast has added, each without the doubling that is shown
// on the map.
static std::vector<EventEntitiesData> EntitiesOfLevel() {
    auto& pending = PendingRewards::Instance();
    const int times = pending.x2WasActive ? 2 : 1;
    std::vector<EventEntitiesData> shown, added;
    EventsUtil::Count(EventsUtil::EventsData(), UserDataManager::UserData(), Collected().Counter(), added,
                      pending.x2WasActive, false);
    auto add = [&](const std::vector<EventEntitiesData>& entities) {
        for (const EventEntitiesData& entity : entities) {
            auto known = std::ranges::find(shown, entity.eventId, &EventEntitiesData::eventId);
            // Inserting may move the vector's contents, so the iterator is taken anew from insert.
            if (known == shown.end()) known = shown.insert(known, {entity.eventId, 0});
            // With doubling active, 6 from the server and 4 from the blast are shown as 3 + 2 = 5.
            known->amount += entity.amount / times;
        }
    };
    add(pending.eventEntities);
    add(added);
    return shown;
}

LevelCompleteScreenRewardItem* LevelCompleteScreen::AddItem(engine::Sprite picture, std::string amount) {
    engine::Object* made = itemPrefab.Make(GetWorld(), itemsLayout.Get());
    auto* item = made ? made->Get<LevelCompleteScreenRewardItem>() : nullptr;
    // Null means that the template made nothing or lacks the component. Callers check for it, and
    // the row goes on without that item.
    if (!item) return nullptr;
    item->Fill(std::move(picture), std::move(amount));
    items.emplace_back(item);
    return item;
}

void LevelCompleteScreen::CreateLevelRewards() {
    constexpr float CoinsDelay = 0.5f, Interval = 0.1f;
    auto& sprites = engine::Sprites();
    // The coins go in first because HideEverything starts the coin flight from the front item.
    if (auto* coins = AddItem(sprites.Find("icons/coin"), std::to_string(Won().LevelReward()))) coins->Show(CoinsDelay);
    float delay = CoinsDelay;
    for (const EventEntitiesData& entity : EntitiesOfLevel()) {
        auto* item = AddItem(sprites.Find("events/entity/" + entity.eventId), "x" + std::to_string(entity.amount));
        // The coins appear after 0.5 seconds, the first event after 0.6, the second after 0.7. An
        // item that could not be made takes no step.
        if (item) item->Show(delay += Interval);
    }
    if (!LevelRace::IsWon(Score(), TargetScore())) return;
    // The cup's place is in the row from the start but has no width, so nothing shifts until
    // ShowCup opens it.
    fakeCupItem = AddItem(sprites.Find("icons/trophy"), "x1");
    if (fakeCupItem) fakeCupItem->ShowAsGap();
}

// --- the second half of the win

void LevelCompleteScreen::AddBonusRequest() {
    // Set before asking, so that LetContinue has the last word however soon the answer comes.
    addBonusInProcess = true;
    Ask<APILevelCompleteMessage>(
        OweLevelBonus(Won().BonusCoinsAmount(), Score()), *this,
        [this](const auto& reply) { LevelBonusResponse(reply); },
        [this](const APIReply& reply) {
            // A failure frees the button too, or the player could not leave this screen.
            LetContinue();
            ShowFailure(reply);
        });
}

void LevelCompleteScreen::LevelBonusResponse(const APILevelCompleteMessage& reply) {
    auto& pending = PendingRewards::Instance();
    pending.AddEventEntities(reply.eventEntitiesAmount);
    pending.AddReward(RewardType::Gold, Won().BonusCoinsAmount());
    for (const EventRewardsData& rewards : reply.eventRewards) pending.AddReward(rewards);
    PlayerDataPorts::Instance().reportGold(Won().BonusCoinsAmount(), UserDataManager::UserData().wallet->moneyAmount,
                                           "final_blast");
    // Comes last, so that the rewards are in PendingRewards before leaving is possible;
    // AnimateCount looks there for the gold.
    LetContinue();
}

// The button comes when it can be pressed.
void LevelCompleteScreen::LetContinue() {
    addBonusInProcess = false;
    // Whichever comes later shows the button. If the answer takes 3 seconds, the timer has set
    // readyToContinue after 1, and this call does the rest.
    if (readyToContinue) EnableInteractable();
}

void LevelCompleteScreen::EnableInteractable() {
    readyToContinue = true;
    if (addBonusInProcess || hideInProcess) return;
    tapToContinue->SetActive(true);
    SoundSheduler::Play("map_reward_appear_01_snd");
}

// --- the cup

void LevelCompleteScreen::ShowCupResults() {
    constexpr float CupDelay = 1, WinTextDelay = 1.2f;
    race->Begin(Score(), TargetScore(), [this] {
        // The race may report back after HideScreen has cancelled the timers, and must not start
        // new ones then. Without fakeCupItem there is no cup to show.
        if (!fakeCupItem || hideInProcess) return;
        Invoke<&LevelCompleteScreen::ShowCup>(CupDelay);
        Invoke<&LevelCompleteScreen::ShowWinText>(WinTextDelay);
    });
}

// It jumps out of the ring into the row, which makes room.
void LevelCompleteScreen::ShowCup() {
    race->HideRing();
    SoundSheduler::Play("fortune_wheel_start_spin_magic_snd");
    constexpr float Duration = 1;
    cup->SetParent(&Owner());
    auto fly = [this, start = cup->Position(), size = cup->LocalScale()](float t) {
        constexpr float Height = 1.2f, SmallSize = 0.42f;
        // The gap is widened before the target is read, since the row shifts with it. That is why
        // the target is asked for at each step, while start and size stay as they were.
        fakeCupItem->OpenGap(t);
        engine::Vec2 way = Lerp(start, fakeCupItem->IconPosition(), t);
        // The arc adds 0 at both ends and the full 1.2 halfway; at t = 0.25 it is 1.2 * 4 * 0.25 *
        // 0.75 = 0.9.
        cup->SetPosition(way + engine::Vec2{0, Height * 4 * t * (1 - t)});
        cup->SetLocalScale(Lerp(size, size * SmallSize, t));
    };
    Animate(Duration, fly).By(engine::Ease::QuadInOut).Then([this] {
        // The flying cup gives way to the item's own picture, which has been invisible until now.
        cup->SetActive(false);
        fakeCupItem->FillGap();
    });
}

void LevelCompleteScreen::ShowWinText() {
    title->Owner().Parent()->SetActive(false);
    winText->SetActive(true);
    SoundSheduler::Play("r_m3_victory_jingle_snd");
}

// --- leaving

void LevelCompleteScreen::HideScreen() {
    constexpr float CountDelay = 1, LeaveDelay = 1.7f;
    // The order matters: a press during the request returns before hideInProcess is set, so a
    // later press still works.
    if (addBonusInProcess || std::exchange(hideInProcess, true)) return;
    // Drops cup steps that are still due. It has to come before the two calls scheduled below.
    CancelInvokes();
    tapToContinue->SetActive(false);
    HideEverything();
    SoundSheduler::Play("m3_end_level_bigStarFlyOut_snd");
    Invoke<&LevelCompleteScreen::AnimateCount>(CountDelay);
    Invoke<&LevelCompleteScreen::LoadMeta>(LeaveDelay);
}

void LevelCompleteScreen::HideEverything() {
    constexpr float Interval = 0.1f;
    if (!items.empty() && items.front()) {
        coinFly->Owner().SetActive(true);
        // The start is read before the loop below begins to shrink the item.
        coinFly->Fly(items.front()->IconPosition(), coinTargetRect->Center(), {1, 1});
    }
    float delay = 0;
    for (const auto& item : items) {
        if (item) item->Hide(delay);
        delay += Interval;
    }
}

void LevelCompleteScreen::AnimateCount() {
    SoundSheduler::Play("m3_end_level_coin_snd");
    const RewardElement* gold = PendingRewards::Instance().GetGoldReward();
    if (!gold) return;
    // A copy, so that the values stay valid whatever TellLanded causes to happen to the pending
    // rewards.
    const RewardElement landed = *gold;
    constexpr float EffectTime = 0.8f;
    FlightTarget::TellLanded("Gold", landed.rewardAmount, landed.rewardId);
    if (auto* animator = coinTargetRect->Get<engine::Animator>()) animator->SetTrigger("Pick");
    if (engine::Object* effect = Look().rewardFlyDoneEffect.Make(GetWorld(), coinTargetRect.Get()))
        effect->Destroy(EffectTime);
}

void LevelCompleteScreen::LoadMeta() { LeaveForMap(); }

} // namespace game
