#pragma once

#include "engine/scenes/Templates.h"
#include "engine/text/Text.h"
#include "engine/ui/widgets/ScrollView.h"
#include "foundation/buttons/ButtonComponent.h"
#include "foundation/tuning/GameParameters.h"

namespace game {

class GameParametersTab;

// The panel in which developers turn the numbers of `GameParameters` while the game runs. It is made from their table:
// a tab for each heading, an editor for each field, chosen by the type of its value. Every change counts at once and is
// saved.
class GamePrametersUI : public engine::Component {
public:
    static constexpr const char* LastTabKey = "GameParameters_LastSelectedTab";
    using FieldList = std::vector<const engine::Field*>;

    void Show();
    void Hide() { panel->SetActive(false); }
    void Reset();
    void SelectParametersTab(const GameParametersTab& selectedTab);

    // One of them is in sight and keeps the keys for itself.
    static bool IsShown();

    template <class V> static void Fields(V& v) {
        v("panel", &GamePrametersUI::panel);
        v("title", &GamePrametersUI::title);
        v("tabsContainer", &GamePrametersUI::tabsContainer);
        v("fieldsContainer", &GamePrametersUI::fieldsContainer);
        v("fieldsView", &GamePrametersUI::fieldsView);
        v("tabTemplate", &GamePrametersUI::tabTemplate);
        v("floatParameterTemplate", &GamePrametersUI::floatParameterTemplate);
        v("boolParameterTemplate", &GamePrametersUI::boolParameterTemplate);
        v("floatArrayParameterTemplate", &GamePrametersUI::floatArrayParameterTemplate);
        v("dictParameterTemplate", &GamePrametersUI::dictParameterTemplate);
    }
    template <class V> static void Operations(V& v) {
        v("Show", &GamePrametersUI::Show);
        v("Hide", &GamePrametersUI::Hide);
        v("Reset", &GamePrametersUI::Reset);
    }

private:
    void CreateTabs();
    void CreateFields(const FieldList& fields);
    const engine::Template* GetParameterTemplate(const engine::ValueType& type) const;

    engine::Ref<engine::Object> panel;
    engine::Ref<engine::Text> title;
    engine::Ref<engine::Object> tabsContainer;
    engine::Ref<engine::Object> fieldsContainer;
    engine::Ref<engine::ScrollView> fieldsView;
    engine::Template tabTemplate;
    engine::Template floatParameterTemplate;
    engine::Template boolParameterTemplate;
    engine::Template floatArrayParameterTemplate;
    engine::Template dictParameterTemplate;
};

// The fields below one heading.
class GameParametersTab : public ButtonComponent {
public:
    void Init(const std::string& header, std::vector<const engine::Field*> its);
    const std::string& Header() const { return text->text; }
    const std::vector<const engine::Field*>& Its() const { return fields; }
    void SetSelected(bool on) const { selectedImage->SetActive(on); }
    void OnClick() override;

    template <class V> static void Fields(V& v) {
        v("text", &GameParametersTab::text);
        v("count", &GameParametersTab::count);
        v("selectedImage", &GameParametersTab::selectedImage);
    }

private:
    engine::Ref<engine::Text> text;
    engine::Ref<engine::Text> count;
    engine::Ref<engine::Object> selectedImage;
    std::vector<const engine::Field*> fields;
};

} // namespace game
