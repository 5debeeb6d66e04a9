#pragma once

#include "engine/text/Text.h"
#include "engine/ui/widgets/ListView.h"
#include "engine/ui/widgets/Slider.h"
#include "foundation/localization/ILocalizer.h"
#include "playerdata/UserDataUpdateListener.h"

namespace game {

// The end of the track: what wands beyond the last step turn into. With the golden pass a full safe can be emptied.
class SeasonPassSafe : public engine::ListCell, public ILocalizer {
public:
    void UpdateProgress();
    void SetProgress(int currentCoins, int maxCoins);
    void TakeSafe();
    void Localize() override;

    void Awake() { barY = slider->Owner().AnchoredPosition().y; }
    void OnEnable();

    template <class V> static void Fields(V& v) {
        v("slider", &SeasonPassSafe::slider);
        v("sliderText", &SeasonPassSafe::sliderText);
        v("descText", &SeasonPassSafe::descText);
        v("color10", &SeasonPassSafe::color10);
        v("color100", &SeasonPassSafe::color100);
        v("takeSafeButton", &SeasonPassSafe::takeSafeButton);
    }
    template <class V> static void Operations(V& v) { v("TakeSafe", &SeasonPassSafe::TakeSafe); }

private:
    void UpdateTakeButton();

    engine::Ref<engine::Slider> slider;
    engine::Ref<engine::Text> sliderText;
    engine::Ref<engine::Text> descText;
    engine::Color color10{1, 0, 0, 1}; // of the two numbers in the description
    engine::Color color100{1, 0, 0, 1};
    engine::Ref<engine::Object> takeSafeButton;
    float barY = 0; // without the button
};

// The same coins on a bar of their own, wherever the pass is spoken of.
class SeasonsPassCoinsProgressBar : public UserDataUpdateListener {
public:
    void UserDataUpdated(const UserData&) override { UpdateSlider(); }
    void UpdateSlider();

    template <class V> static void Fields(V& v) {
        v("infoText", &SeasonsPassCoinsProgressBar::infoText);
        v("slider", &SeasonsPassCoinsProgressBar::slider);
    }

private:
    engine::Ref<engine::Text> infoText;
    engine::Ref<engine::Slider> slider;
};

} // namespace game
