#pragma once

#include "engine/scenes/Templates.h"
#include "engine/text/Text.h"
#include "engine/ui/Image.h"
#include "foundation/buttons/ButtonComponent.h"
#include "foundation/localization/ILocalizer.h"
#include "foundation/screens/ScreenAnimator.h"

namespace game {

// The list of the game's languages, four in a line.
class SettingsLanguagesScreen : public engine::Component {
public:
    void Awake();

    template <class V> static void Fields(V& v) {
        v("content", &SettingsLanguagesScreen::content);
        v("line", &SettingsLanguagesScreen::line);
        v("button", &SettingsLanguagesScreen::button);
    }

private:
    engine::Ref<engine::Object> content;
    engine::Template line;
    engine::Template button;
};

// One language, in its own words and letters. A click makes it the game's, and the list goes.
class SettingsLanguageButton : public ButtonComponent {
public:
    void Init(std::string_view language);
    void CheckSelection();
    void OnClick() override;

    template <class V> static void Fields(V& v) {
        v("languageText", &SettingsLanguageButton::languageText);
        v("checkmark", &SettingsLanguageButton::checkmark);
        v("defaultSprite", &SettingsLanguageButton::defaultSprite);
        v("selectedSprite", &SettingsLanguageButton::selectedSprite);
        v("defaultColor", &SettingsLanguageButton::defaultColor);
        v("selectedColor", &SettingsLanguageButton::selectedColor);
        v("defaultStyle", &SettingsLanguageButton::defaultStyle);
        v("selectedStyle", &SettingsLanguageButton::selectedStyle);
    }

private:
    void SetSelected(bool on);

    engine::Ref<engine::Text> languageText;
    engine::Ref<engine::Object> checkmark;
    engine::Sprite defaultSprite;
    engine::Sprite selectedSprite;
    engine::Color defaultColor{1, 1, 1, 1};
    engine::Color selectedColor{1, 1, 1, 1};
    std::string defaultStyle = "plain";
    std::string selectedStyle = "green";
    std::string language; // "PT-BR"
};

// Says which language it is now, and opens the list.
class SettingsShowLanguagesButton : public ButtonComponent, public ILocalizer {
public:
    void OnEnable() { Localize(); }
    void OnClick() override { screenAnimator->Show(); }
    void Localize() override;

    template <class V> static void Fields(V& v) { v("screenAnimator", &SettingsShowLanguagesButton::screenAnimator); }

private:
    engine::Ref<ScreenAnimator> screenAnimator;
};

} // namespace game
