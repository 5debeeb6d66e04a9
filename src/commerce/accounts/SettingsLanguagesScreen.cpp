#include "commerce/accounts/SettingsLanguagesScreen.h"

#include "foundation/localization/LocalizationService.h"

namespace game {

static const engine::Register<SettingsLanguagesScreen, SettingsLanguageButton, SettingsShowLanguagesButton> known;

void SettingsLanguagesScreen::Awake() {
    constexpr size_t ButtonsInLine = 4;
    engine::Object* row = nullptr;
    for (std::string_view language : LocalizationService::availableLanguages) {
        if (!row || row->ChildCount() == ButtonsInLine) row = line.Make(GetWorld(), content.Get());
        button.Make(GetWorld(), row)->Get<SettingsLanguageButton>()->Init(language);
    }
}

static void ShowName(engine::Text& label, const std::string& language) {
    const auto& service = LocalizationService::Instance();
    label.text = service.GetLanguageName(language);
    service.SetFont(label, language);
}

// --- one language

void SettingsLanguageButton::Init(std::string_view language) {
    this->language = language;
    ShowName(*languageText, this->language);
    CheckSelection();
}

void SettingsLanguageButton::CheckSelection() {
    SetSelected(LocalizationService::Instance().CurrentLanguage() == language);
}

// The name moves aside for the tick.
void SettingsLanguageButton::SetSelected(bool on) {
    constexpr float Inset = 20, InsetBesideTick = 60;
    Get<engine::Image>()->sprite = on ? selectedSprite : defaultSprite;
    languageText->color = on ? selectedColor : defaultColor;
    languageText->style = on ? selectedStyle : defaultStyle;
    checkmark->SetActive(on);

    engine::Anchors place = languageText->Owner().GetAnchors();
    float left = place.position.x - place.size.x * place.pivot.x;
    float moved = (on ? InsetBesideTick : Inset) - left;
    place.size.x -= moved;
    place.position.x += moved * (1 - place.pivot.x);
    languageText->Owner().SetAnchors(place);
}

void SettingsLanguageButton::OnClick() {
    LocalizationService::Instance().SetCurrentLanguage(language);
    auto* list = Owner().GetInParents<SettingsLanguagesScreen>();
    for (auto* button : list->Owner().GetAllBelow<SettingsLanguageButton>()) button->CheckSelection();
    Owner().GetInParents<ScreenAnimator>()->Hide();
}

// --- the way to the list

void SettingsShowLanguagesButton::Localize() {
    ShowName(*Owner().GetBelow<engine::Text>(), LocalizationService::Instance().CurrentLanguage());
}

} // namespace game
