/*
 * Runs the season pass popup: its opening and closing, the change between the track and the offer,
 * and the requests for gifts and the safe. Show sets up everything from the player's record and is
 * also used to come back from the offer after a purchase. Each request locks the popup, and both
 * of its callbacks have to unlock it again. A gift is shown as taken before the answer, the safe's
 * gold only after it.
 */
#include "events/seasonpass/SeasonPassPopup.h"

#include "events/seasonpass/SeasonPassTrack.h"
#include "foundation/localization/LocalizationService.h"
#include "foundation/ports/TutorialPort.h"
#include "foundation/screens/Screens.h"
#include "level/tutorial/TutorialManager.h"
#include "meta/rewards/RewardItemsAnimationController.h"
#include "playerdata/UserDataManager.h"
#include "playerdata/apicore/api/APIPaths.h"
#include "playerdata/apicore/api/GameConstants.h"
#include "playerdata/apicore/api/RewardReplies.h"
#include "playerdata/requests/Ask.h"

namespace game {

static const engine::Register<SeasonPassPopup, SeasonPassPopupShowBuyButton> known;

static constexpr engine::Vec2 defaultSpinePosition{0, 199.23f}, hideSpinePosition{0, -674};

// --- it opens and closes

void SeasonPassPopup::Show() {
    constexpr float SlideTime = 0.35f;
    const UserSeasonPass& pass = SeasonPassOf(UserDataManager::UserData());
    timer->SetEndTime(pass.endTime);
    timerBuyWindow->SetEndTime(pass.endTime);
    ShowView(false);
    ScreenBase::Show();
    Lock(false);
    if (!pass.tutorialWatched) TutorialManager::Instance().ShowTutorial(TutorialManager::seasonPass2id, true);
    // The bar starts before the scroller, which waits for it to be done before the band can be
    // dragged.
    progressBar->InvokeAnimateProgress();
    scroller->Initiate();
    goldenTicketButton->SetActive(!pass.purchased);
    goldenTicketExistText->SetActive(pass.purchased);
    Say(*ticketBuyTextField, "GoldenPassDescButton", "<color=yellow>", "</color>");
    // SlideCharacter starts from wherever the character is, so it has to be put out of sight
    // first.
    spineRect->SetAnchoredPosition(hideSpinePosition);
    SlideCharacter(defaultSpinePosition, SlideTime);
}

void SeasonPassPopup::Hide() {
    constexpr float SlideTime = 0.2f;
    ScreenBase::Hide();
    SlideCharacter(hideSpinePosition, SlideTime);
}

// Leaves the character at its hidden place however far the slide of Hide has come.
void SeasonPassPopup::OnDisable() { spineRect->SetAnchoredPosition(hideSpinePosition); }

void SeasonPassPopup::SlideCharacter(engine::Vec2 to, float time) {
    // Only one slide may move the character. The new one starts at the present position, so
    // closing in the middle of the opening slide makes no jump.
    if (spineAnimationTween) spineAnimationTween->Stop();
    auto slide = [this, from = spineRect->AnchoredPosition(), to](float t) {
        spineRect->SetAnchoredPosition(engine::Lerp(from, to, t));
    };
    spineAnimationTween = Animate(time, slide).By(engine::Ease::QuadInOut);
}

void SeasonPassPopup::ShowView(bool buy) {
    generalContent->SetActive(!buy);
    buyContent->SetActive(buy);
}

void SeasonPassPopup::OnBuyClick() { ShowView(true); }

void SeasonPassPopup::CloseButton() {
    if (TutorialPort::Instance().isActive()) return;
    // Who leaves the offer before the fanfare is over has the golden pass all the same.
    const bool bought = SeasonPassOf(UserDataManager::UserData()).purchased;
    // After a purchase the whole popup is set up again, so that the ticket button gives way to the
    // text; without one it is enough to switch back to the track. Only a tap outside the offer
    // closes the popup.
    if (buyContent->IsActiveSelf()) return bought ? Show() : ShowView(false);
    Screens::Instance().ClosePopup();
}

void SeasonPassPopupShowBuyButton::OnClick() {
    auto* popup = Owner().GetInParents<SeasonPassPopup>();
    if (popup && TutorialPort::Instance().AllowsContinue(Owner())) popup->OnBuyClick();
}

// --- what the player takes

void SeasonPassPopup::TakeReward(int rewardIndex, bool freeReward) {
    Lock(true);
    const Request request{APIPaths::SEASON_PASS_TAKE_REWARD,
                          {{"rewardIndex", rewardIndex}, {"freeReward", freeReward}}};
    // Nothing else to do on success, as the gift already looks taken.
    auto taken = [this](const APITakeSeasonPassRewardMessage&) { Lock(false); };
    // The gift counted as taken at once; now it lies there again, unless an earlier answer was lost on the way.
    Ask<APITakeSeasonPassRewardMessage>(request, *this, taken, [=, this](const APIReply& reply) {
        Lock(false);
        auto& pass = UserDataManager::UserData().userSeasonPass;
        // Has to come before the refresh, which fills the gifts from this record: a gift noted
        // here stays taken, any other refusal brings it back. NoteGiftTaken gets the golden flag,
        // hence the negation.
        if (reply.code == APIMessageCodes::REWARD_ALREADY_TAKEN && pass) NoteGiftTaken(*pass, rewardIndex, !freeReward);
        scroller->Refresh();
        ShowFailure(reply);
    });
}

void SeasonPassPopup::TakeSafe() {
    constexpr float Delay = 0.5f;
    Lock(true);
    auto taken = [this](const APITakeSeasonPassRewardMessage&) {
        Lock(false);
        // The amount is the constant, not something from the answer. It is added before ShowReward
        // is called, and the popup closes in between.
        PendingRewards::Instance().AddReward(RewardType::Gold, GameConstants::maxSeasonPassCoinsCount);
        Screens::Instance().ClosePopup();
        RewardItemsAnimationController::Instance().ShowReward(Delay);
    };
    // On failure the popup stays open and no gold is added, so the player can try again.
    Ask<APITakeSeasonPassRewardMessage>({APIPaths::SEASON_PASS_TAKE_SAFE}, *this, taken, [this](const APIReply& reply) {
        Lock(false);
        ShowFailure(reply);
    });
}

} // namespace game
