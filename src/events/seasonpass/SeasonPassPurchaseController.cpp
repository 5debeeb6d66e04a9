/*
 * Sells the golden pass on its offer screen and celebrates once it is owned. Buying only starts
 * the payment; the outcome arrives through UserDataUpdated, which runs Celebrate, and that ends by
 * showing the popup again. Opening the offer also marks the tutorial as watched, both in the local
 * record and with a request to the server. A second component lists the total goods of the golden
 * track.
 */
#include "events/seasonpass/SeasonPassPurchaseController.h"

#include "events/seasonpass/SeasonPassPopup.h"
#include "events/seasonpass/SeasonPassTrack.h"
#include "foundation/dialogs/InfoWindow.h"
#include "foundation/ports/StorePort.h"
#include "foundation/sound/SoundSheduler.h"
#include "meta/flow/MetaController.h"
#include "meta/rewards/ChestRewardItem.h"
#include "playerdata/DataLoaders.h"
#include "playerdata/RewardsResources.h"
#include "playerdata/UserDataManager.h"
#include "playerdata/apicore/api/APIPaths.h"
#include "playerdata/requests/Ask.h"

namespace game {

static const engine::Register<SeasonPassPurchaseController, GoldenPassContents> known;

static constexpr const char* fanfare = "map_seasonPass_snd";
static constexpr float FadeTime = 0.15f;

static std::string ProductId() {
    using Controller = SeasonPassPurchaseController;
    const bool isFirst = !SeasonPassOf(UserDataManager::UserData()).firstPurchased;
    return isFirst ? Controller::firstSeasonPassItemId : Controller::otherSeasonPassItemId;
}

void SeasonPassPurchaseController::Start() {
    // The price is written right away and again when the store reports a connection, so a text set
    // before that gets replaced.
    StorePort::Instance().connected.Connect(*this, [this] { ShowPrice(); });
    ShowPrice();
}

void SeasonPassPurchaseController::ShowPrice() { priceText->text = StorePort::Instance().priceText(ProductId()); }

void SeasonPassPurchaseController::BuySeasonPass() {
    if (!StorePort::Instance().isPaying()) StorePort::Instance().buy(ProductId(), {});
}

// --- the offer has been seen

void SeasonPassPurchaseController::OnEnable() {
    // Celebrate leaves the group locked and the ticket shrunk but still active, so each opening
    // sets them back.
    Get<engine::CanvasGroup>()->interactable = true;
    goldenTicketBuyEffect->SetActive(false);
    buyEffectOverlay->color.a = 0;
    UserDataUpdateListener::OnEnable();
    if (!SeasonPassOf(UserDataManager::UserData()).tutorialWatched) Run(TellTutorialWatched());
}

// Nobody reads the answer, so the shown record changes by itself.
engine::Routine SeasonPassPurchaseController::TellTutorialWatched() {
    auto& pass = UserDataManager::UserData().userSeasonPass;
    if (!pass) co_return;
    pass->tutorialWatched = true;
    // Only Available moves on to Active; a pass in another state keeps it.
    if (pass->state == SeasonPassState::Available) pass->state = SeasonPassState::Active;
    Ask<APIReply>({APIPaths::SEASON_PASS_TUTORIAL_WATCHED}, {}, IgnoreFailure);
    co_await engine::EndOfFrame();
    if (auto* map = MetaController::Instance()) map->ShowEventsOffers();
}

// --- it has been bought

void SeasonPassPurchaseController::UserDataUpdated(const UserData& userData) {
    const auto* screen = Owner().GetInParents<ScreenBase>();
    if (!screen || !screen->IsShow()) return;
    const bool purchased = SeasonPassOf(userData).purchased;
    priceText->Owner().Parent()->SetActive(!purchased);
    // More updates may follow the purchase; while a job is held here, no second celebration
    // starts.
    if (purchased && !celebration) celebration = Run(Celebrate());
}

// The waits add up to 5 seconds, plus the time an info window stays open before the fanfare. The
// last wait of 0.25 outlasts the 0.15 fade, so the effect is gone before the track returns.
engine::Routine SeasonPassPurchaseController::Celebrate() {
    constexpr float Rest = 0.5f, Fanfare = 0.25f, Look = 4, End = 0.25f;
    Get<engine::CanvasGroup>()->interactable = false;
    co_await engine::Seconds(Rest);
    while (InfoWindow::Instance().IsShow()) co_await engine::EndOfFrame();
    SoundSheduler::Play(fanfare);
    co_await engine::Seconds(Fanfare);
    ShowBuyEffect();
    co_await engine::Seconds(Look);
    HideBuyEffect();
    co_await engine::Seconds(End);
    Owner().GetInParents<SeasonPassPopup>()->Show();
}

void SeasonPassPurchaseController::ShowBuyEffect() {
    goldenTicketBuyEffect->SetLocalScale(1);
    goldenTicketBuyEffect->SetActive(true);
    Darken(0.5f);
}

void SeasonPassPurchaseController::HideBuyEffect() {
    SoundSheduler::Instance().StopSound(fanfare);
    Animate(FadeTime, [this](float t) { goldenTicketBuyEffect->SetLocalScale(1 - t); }).By(engine::Ease::QuadInOut);
    Darken(0);
}

// Starting from the current alpha lets the same method darken to 0.5 and clear to 0 without a
// jump.
void SeasonPassPurchaseController::Darken(float to) {
    auto fade = [this, from = buyEffectOverlay->color.a, to](float t) {
        buyEffectOverlay->color.a = engine::Lerp(from, to, t);
    };
    Animate(FadeTime, fade).By(engine::Ease::QuadInOut);
}

// --- what it brings

void GoldenPassContents::Start() {
    // One item for each entry, in the order of goods, with the amounts of all steps added up.
    for (RewardType type : goods)
        ChestRewardItem::Make(RewardsResources::Instance().GetSeasonPassRewardTemplate(type), Owner(),
                              GoldenTotal(SeasonPassDataLoader::SeasonPassData(), type));
}

} // namespace game
