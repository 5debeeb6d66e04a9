/*
 * Runs the show of a won chest as a chain of delayed calls, moved on by taps. ShowChestReward
 * starts the flight while the screen is still closed and opens it half a second later, which
 * brings the rewards through Fill; the landing then makes the items. From there a tap leads to
 * OpenChest or Close, and timers lead on to ItemsShown and Closed. currentState holds how far the
 * show has come, interactable whether a tap may move it on. Fill has to run before ChestArrived,
 * as it resets what the landing sets.
 */
#include "meta/rewards/RewardScreen.h"

#include "engine/animation/Animator.h"
#include "engine/input/Input.h"
#include "foundation/ports/TutorialPort.h"
#include "foundation/sound/AnySound.h"
#include "foundation/sound/SoundSheduler.h"
#include "foundation/tuning/GameParameters.h"
#include "foundation/widgets/PortraitPlace.h"
#include "meta/flow/MetaController.h"
#include "playerdata/RewardsResources.h"
#include "playerdata/UserDataManager.h"

namespace game {

static const engine::Register<RewardScreen> known;

// --- the chest arrives

void RewardScreen::ShowChestReward(std::vector<RewardData> rewards, std::string chestId, engine::Vec2 chestPosition) {
    // Both delays end within the one second of the flight: the other screens close at 0.1, this
    // one opens at 0.5.
    constexpr float CloseDelay = 0.1f, OpenDelay = 0.5f;
    auto& screens = Screens::Instance();
    auto* screen = screens.GetScreen<RewardScreen>(ScreenType::RewardScreen);
    if (!screen) return;
    // The remains of an earlier show go first, for ShowChestFly overwrites chestView and Clean
    // could no longer reach the old chest.
    screen->Clean();
    screen->ShowChestFly(chestId, chestPosition);
    screens.After(CloseDelay, [&screens] { screens.CloseAll(); });
    screens.After(OpenDelay,
                  [&screens, rewards = std::move(rewards)] { screens.ShowScreen(ChestRewards{rewards}, true); });
}

void RewardScreen::ShowChestFly(const std::string& id, engine::Vec2 from) {
    constexpr float FlyTime = 1, SmallScale = 0.3f;
    SoundSheduler::Play("m3_chest_fly_snd");
    // It flies while the screen itself is still closed.
    engine::Object& above = *Owner().Parent();
    engine::Template look = ChestsResources::Instance().GetChest(id);
    engine::Object* chest = look.IsSet() ? look.Make(GetWorld(), &above) : nullptr;
    chestView = chest ? chest->Get<ChestView>() : nullptr;
    // With no view to move, the landing still comes after the same second, so the rewards are
    // shown without a chest. The capture copies id, which is only a reference here and may be gone
    // by then.
    if (!chestView) return After(FlyTime, [this, id] { ChestArrived(id); }), void();

    chestView->Init(id);
    chest->SetPosition(from);
    chest->SetLocalScale(SmallScale);
    // start is read after SetPosition, so it is the same point in anchored coordinates. chestPlace
    // is read anew at each step, so the flight still ends there if the layout changes on the way.
    auto fly = [this, chest, start = chest->AnchoredPosition()](float t) {
        chest->SetAnchoredPosition(Lerp(start, chestPlace->AnchoredPosition(), t));
        chest->SetLocalScale(engine::Lerp(SmallScale, 1, t));
    };
    chestView->Animate(FlyTime, fly).By(engine::Ease::CubicOut).Then([this, id] { ChestArrived(id); });
}

void RewardScreen::Fill(const ChestRewards& data) {
    constexpr float PromptDelay = 0.5f;
    HidePrompt();
    rewardsData = data.rewards;
    currentState = State::None;
    interactable = isClosing = false;
    chestId.clear();
    // Opened at 0.5 and waiting 0.5 more, the prompt is due at about 1 second, when the chest
    // lands.
    Invoke<&RewardScreen::ShowChest>(PromptDelay);
}

void RewardScreen::ChestArrived(const std::string& id) {
    chestId = id;
    currentState = State::ChestOpen;
    interactable = true;
    MakeItems();
}

void RewardScreen::MakeItems() {
    constexpr size_t Few = 5;
    // 5 rewards still get 1.5, 6 get 1.3.
    const float scale = rewardsData.size() > Few ? 1.3f : 1.5f;
    for (const RewardData& reward : rewardsData) {
        engine::Template look = RewardsResources::Instance().GetRewardTemplate(reward.reward);
        engine::Object* made = look.IsSet() ? look.Make(GetWorld(), &Owner()) : nullptr;
        auto* item = made ? made->Get<ChestRewardItem>() : nullptr;
        if (!item) {
            engine::LogError("Wrong chest reward type: ", engine::EnumName(reward.reward));
            // Each skipped reward leaves the list of items shorter than rewardsData; PlaceholderOf
            // goes by the shorter one.
            continue;
        }
        item->Init(reward, {scale, scale});
        made->SetPosition(chestView ? chestView->Owner().Position() : chestPlace->Position());
        rewards.emplace_back(*item);
    }
}

// --- taps

// Switched off and on, the prompt takes its new text and appears again.
void RewardScreen::ShowPrompt(std::string_view key) {
    engine::Object& prompt = *tapToOpenText->Owner().Parent();
    tapTextIsOpen = true;
    tapToOpenText->key = key;
    prompt.SetActive(false);
    prompt.SetActive(true);
    if (auto* animator = prompt.Get<engine::Animator>()) animator->SetBool("Show", true);
    // A hurry that Tap has begun ends here, with the next prompt.
    SetPace(1);
}

void RewardScreen::HidePrompt() {
    tapTextIsOpen = false;
    // A tap can come after the landing but before the prompt; left waiting, it would ask to open a
    // chest that is open already.
    CancelInvoke<&RewardScreen::ShowChest>();
    if (auto* animator = tapToOpenText->Owner().Parent()->Get<engine::Animator>()) animator->SetBool("Show", false);
}

// The time scale is shared by the whole game, so Close and Hide both have to put it back to 1.
void RewardScreen::SetPace(float pace) { GameParameters::Instance().timeScale = pace; }

void RewardScreen::Update() {
    bool tall = PortraitPlace::IsPortrait(GetWorld());
    // The exchange stores the new shape and compares the old one, so a turn is handled once.
    // isTall starts as false: a window that is tall from the beginning counts as turned too.
    if (std::exchange(isTall, tall) != tall) Invoke<&RewardScreen::Rearrange>(0);
    bool pressed = GetWorld().Get<engine::Input>().Primary().Button().pressed;
    if (pressed && IsShow() && !isClosing && !TutorialPort::Instance().isActive()) Tap();
}

// One tap can do two things: without a prompt it doubles the pace, and if interactable it also
// takes the next step. During the flight it does only the first.
void RewardScreen::Tap() {
    constexpr float Hurry = 2;
    if (!tapTextIsOpen) SetPace(Hurry);
    if (!interactable) return;
    // Keeps a second tap from opening or closing again; ItemsShown allows the next one.
    interactable = false;
    HidePrompt();
    // A chest with nothing in it, or nothing that can be shown, is left at once.
    if (currentState == State::ChestOpen && !rewards.empty())
        OpenChest();
    else
        Close();
}

// --- the rewards

void RewardScreen::OpenChest() {
    constexpr float ConfettiDelay = 0.2f;
    SoundSheduler::Play(chestView ? "m3_chest_open_snd" : "map_reward_box_snd");
    if (chestView) chestView->Open();
    // Set before the items start, as Rearrange moves them only in this state.
    currentState = State::RewardsShow;
    ShowItems();
    After(ConfettiDelay, [this] {
        if (confetti) confetti->Show();
    });
}

void RewardScreen::ShowItems() {
    constexpr float FirstDelay = 1, NextDelay = 0.15f, Rest = 1.5f;
    for (size_t i = 0; i < rewards.size(); ++i)
        rewards[i]->Show(PlaceholderOf(i), FirstDelay + NextDelay * static_cast<float>(i), "m3_item_fly_in_0{0}_snd");
    // For 3 items the shows start at 1, 1.15 and 1.3, and this comes at 0.45 + 1.5 = 1.95. It is
    // 0.65 after the last start for any number of items.
    Invoke<&RewardScreen::ItemsShown>(NextDelay * static_cast<float>(rewards.size()) + Rest);
}

void RewardScreen::ItemsShown() {
    interactable = true;
    ShowPrompt("TapToContinue");
}

engine::Object& RewardScreen::PlaceholderOf(size_t index) {
    engine::Object& layout = PortraitPlace::IsPortrait(GetWorld()) ? *tallItemsLayout : *itemsLayout;
    // Only a group with exactly as many places as there are items fits: 4 items take the group of
    // 4 children.
    for (const auto& group : layout.Children())
        if (group->ChildCount() == rewards.size()) return group->Child(index);
    engine::LogError("Can't find placeholder for index ", index);
    // Otherwise the first group has to do, and items beyond its last place share that place. It
    // needs at least one.
    engine::Object& first = layout.Child(0);
    return first.Child(std::min(index, first.ChildCount() - 1));
}

// The window was turned.
void RewardScreen::Rearrange() {
    // During the flight the state is None, and the flight follows chestPlace by itself.
    if (currentState == State::None) return;
    if (chestView) chestView->Owner().SetAnchoredPosition(chestPlace->AnchoredPosition());
    if (currentState != State::RewardsShow) return;
    for (size_t i = 0; i < rewards.size(); ++i) rewards[i]->MoveTo(PlaceholderOf(i));
}

// --- the way back

void RewardScreen::Close() {
    constexpr float NextDelay = 0.1f, Empty = 0.5f, ChestTime = 0.5f;
    isClosing = true;
    SetPace(1);
    for (size_t i = 0; i < rewards.size(); ++i)
        rewards[i]->Hide(NextDelay * static_cast<float>(i), "m3_item_fly_out_0{0}_snd");
    // With 3 items shown, the chest hides at 0.3 and Closed comes at 0.8; with none shown, at 0.5
    // and 1.
    float time = currentState == State::RewardsShow ? NextDelay * static_cast<float>(rewards.size()) : Empty;
    After(time, [this] {
        if (chestView) chestView->Hide();
    });
    Invoke<&RewardScreen::Closed>(time + ChestTime);
}

void RewardScreen::RewardGiveComplete(bool openFortuneWheel) {
    UserDataManager::Instance().SendDataUpdatedEvent();
    auto& screens = Screens::Instance();
    // The end of a land has more to show.
    if (!openFortuneWheel && chestId == "LocationComplete") return screens.ShowScreen(ScreenType::None, false);
    bool toWheel = openFortuneWheel && UserDataManager::UserData().fortuneWheel->spinsAmount > 0;
    screens.ShowScreen(toWheel ? ScreenType::FortuneWheelPopup : ScreenType::MainMeta, true);
    if (auto* map = MetaController::Instance()) {
        map->ClearEventInteractableCache();
        map->ShowRewardsEventsOffers();
    }
}

void RewardScreen::Hide() {
    // A closed screen must stay untouched: the chest of the next show may be flying already, and
    // Clean would destroy it.
    if (!IsShow()) return;
    SetPace(1);
    // A waiting ItemsShown or Closed would otherwise act on a screen that has been emptied.
    CancelInvokes();
    Clean();
    ScreenWith::Hide();
}

void RewardScreen::Clean() {
    for (const auto& item : rewards)
        if (item) item->Owner().DestroyNow();
    rewards.clear();
    if (chestView) chestView->Owner().Destroy();
}

} // namespace game
