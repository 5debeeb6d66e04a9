/*
 * Shows the coins saved in the safe and offers to empty it once it is full and the golden pass is
 * owned. Bar, number and button are derived from the player's record at each update, so
 * UpdateProgress must run after the coins change. The actual taking is left to the popup above.
 */
#include "events/seasonpass/SeasonPassSafe.h"

#include "events/seasonpass/SeasonPassPopup.h"
#include "events/seasonpass/SeasonPassTrack.h"
#include "foundation/localization/LocalizationService.h"
#include "playerdata/UserDataManager.h"
#include "playerdata/apicore/api/GameConstants.h"

namespace game {

static const engine::Register<SeasonPassSafe, SeasonsPassCoinsProgressBar> known;

static constexpr int FullSafe = GameConstants::maxSeasonPassCoinsCount;

static const UserSeasonPass& Pass() { return SeasonPassOf(UserDataManager::UserData()); }

static void ShowCoins(engine::Slider& slider, engine::Text& text, int coins, int most) {
    slider.SetValue(static_cast<float>(coins) / static_cast<float>(most));
    text.text = std::to_string(coins) + "/" + std::to_string(most);
}

void SeasonPassSafe::OnEnable() {
    UpdateProgress();
    Localize();
}

void SeasonPassSafe::UpdateProgress() {
    const int coins = Pass().coins;
    // Without the golden pass the count stops at full. If full were 100, 130 coins would read
    // 100/100, and 130/100 once the pass is bought.
    SetProgress(Pass().purchased ? coins : std::min(coins, FullSafe), FullSafe);
    UpdateTakeButton();
}

void SeasonPassSafe::SetProgress(int currentCoins, int maxCoins) {
    ShowCoins(*slider, *sliderText, currentCoins, maxCoins);
}

// The bar rises to make room for it.
void SeasonPassSafe::UpdateTakeButton() {
    constexpr float BarAbove = 160;
    const bool canTake = Pass().purchased && Pass().coins >= FullSafe;
    takeSafeButton->SetActive(canTake);
    // The height barY was noted in Awake, before this method moves the bar, so the bar can return
    // when the button goes.
    slider->Owner().SetAnchoredPosition({slider->Owner().AnchoredPosition().x, canTake ? BarAbove : barY});
}

// The numbers stand between spaces in every language.
static void Paint(std::string& text, const std::string& number, const engine::Color& color) {
    // The spaces keep 10 from matching inside 100. They stay outside the tags, and a number that
    // is not found leaves the text as it was.
    const size_t at = text.find(" " + number + " ");
    if (at == std::string::npos) return;
    std::string hex;
    ToText(color, hex);
    text.replace(at + 1, number.size(), "<color=" + hex + ">" + number + "</color>");
}

void SeasonPassSafe::Localize() {
    std::string text = game::Localize("SeasonPassSafeDesc");
    Paint(text, std::to_string(GameConstants::seasonPassCoinsToGoldPack), color10);
    Paint(text, std::to_string(GameConstants::seasonPassCoinsCountInGoldPack), color100);
    descText->text = std::move(text);
}

void SeasonPassSafe::TakeSafe() {
    if (auto* popup = Owner().GetInParents<SeasonPassPopup>()) popup->TakeSafe();
}

void SeasonsPassCoinsProgressBar::UpdateSlider() { ShowCoins(*slider, *infoText, Pass().coins, FullSafe); }

} // namespace game
