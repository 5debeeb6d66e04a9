/*
 * Carries calls out through the function in call, and texts in through a map of signals, one for
 * each name in the table. The constructor fills that map, and neither Receive nor OnText adds to
 * it, so the table bounds both what the page can reach and what the game can listen to. A wrong
 * name from the page is only logged, while one from the game throws. ComeToFront and StepBack
 * belong around whatever the player must see on the page, and share fullScreenWasEnable.
 */
#include "commerce/host/HostPage.h"

#include <stdexcept>

#include "engine/graphics/Display.h"
#include "engine/graphics/Window.h"

namespace game {

// All that a page may call.
static constexpr const char* allOperations[] = {
    "FBAPI.UserInfoLoaded",
    "FBAPI.AsidLoaded",
    "FBAPI.PaymentsCatalogReady",
    "FBAPI.UnconsumedUserPurchasesLoaded",
    "FBAPI.PurchaseSuccess",
    "FBAPI.PurchaseError",
    "FBAPI.RewardedAdPreloaded",
    "FBAPI.RewardedAdPreloadError",
    "FBAPI.RewardedAdShowed",
    "FBAPI.RewardedAdError",
    "FBAPI.InterstitialShowed",
    "FBAPI.InterstitialShowError",

    "OKAPI.UserInfoLoaded",
    "OKAPI.UserInfoLoadError",
    "OKAPI.IdEntered",
    "OKAPI.FriendsLoaded",
    "OKAPI.APICallback",
    "OKAPI.PurchaseSuccess",
    "OKAPI.PurchaseCancel",
    "OKAPI.PurchaseFail",
    "OKAPI.ConsoleWrite",

    "VKAPI.InitComplete",
    "VKAPI.InitError",
    "VKAPI.VkProfileInfoResponse",
    "VKAPI.VkGetFriendsResponse",
    "VKAPI.IdEntered",
    "VKAPI.PurchaseSuccess",
    "VKAPI.PurchaseCancel",
    "VKAPI.PurchaseFail",

    "YAAPI.UserInfoLoaded",
    "YAAPI.UserInfoLoadError",
    "YAAPI.UserSignedIn",
    "YAAPI.UserSignInError",
    "YAAPI.IdEntered",
    "YAAPI.PaymentsCatalogReady",
    "YAAPI.UnconsumedUserPurchasesLoaded",
    "YAAPI.PurchaseSuccess",
    "YAAPI.PurchaseError",
    "YAAPI.RewardedAdShowed",
    "YAAPI.RewardedAdError",
    "YAAPI.InterstitialShowed",
    "YAAPI.InterstitialShowError",
    "YAAPI.Focus",
};

HostPage::HostPage() {
    // The bare index puts an empty signal under the name, so Receive knows it even before anybody
    // listens.
    for (const char* operation : allOperations) operations[operation];
}

bool HostPage::Call(const std::string& function, const Arguments& arguments) const {
    if (call)
        call(function, arguments);
    else
        engine::LogError("There is no page around the game to call ", function);
    return call != nullptr;
}

static engine::Window* GameWindow() { return engine::World::Current().Get<engine::Display>().GetWindow(); }

void HostPage::ComeToFront() {
    auto* window = call ? GameWindow() : nullptr;
    // A second call before StepBack ends here, since the window is no longer full, and leaves the
    // flag as the first call set it.
    if (!window || !window->FullScreen()) return;
    fullScreenWasEnable = true;
    window->SetFullScreen(false);
}

void HostPage::StepBack() {
    // Clearing the flag in the same step keeps a repeated StepBack from forcing a full screen on a
    // player who has since left it.
    if (std::exchange(fullScreenWasEnable, false)) GameWindow()->SetFullScreen(true);
}

void HostPage::Receive(std::string_view operation, const std::string& text) const {
    auto known = operations.find(operation);
    if (known == operations.end()) return engine::LogError("The page called an operation that it may not call");
    known->second(text);
}

void HostPage::OnText(std::string_view operation, engine::Living& owner,
                      std::function<void(const std::string&)> handler) {
    auto known = operations.find(operation);
    if (known == operations.end()) throw std::invalid_argument("No page calls " + std::string(operation));
    known->second.Connect(owner, std::move(handler));
}

} // namespace game
