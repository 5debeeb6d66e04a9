/*
 * Builds a panel for editing the game's parameters from their table of fields. CreateTabs groups
 * the fields by heading and makes a tab for each group; selecting a tab remembers it in the
 * preferences and makes an editor for each of its fields whose type has one. Show and Reset both
 * go through CreateTabs, so tabs and editors are made anew each time.
 */
#include "tools/panels/GamePrametersUI.h"

#include "engine/Platform.h"
#include "engine/platform/Log.h"
#include "engine/ui/layout/Layouts.h"
#include "tools/panels/ParameterEditors.h"

namespace game {

static const engine::Register<GamePrametersUI, GameParametersTab> known;

// --- panel

bool GamePrametersUI::IsShown() {
    auto all = engine::World::Current().FindAll<GamePrametersUI>();
    // Without an instance, or with none whose panel is active, the answer is no.
    return std::ranges::any_of(all, [](const auto* one) { return one->panel && one->panel->IsActive(); });
}

void GamePrametersUI::Show() {
    panel->SetActive(true);
    CreateTabs();
}

void GamePrametersUI::Reset() {
    GameParameters::Reset();
    CreateTabs();
}

void GamePrametersUI::CreateTabs() {
    // A heading holds until the next one; one that comes back goes on where it was.
    std::vector<std::pair<std::string, FieldList>> groups;
    std::string heading;
    for (const engine::Field& field : GameParameters::Table().Fields()) {
        if (!field.heading.empty()) heading = field.heading;
        // Groups keep the order in which their headings first appear. Headings A, none, B, A give
        // A three fields and B one. Fields before the first heading share a group with an empty
        // name.
        auto group = std::ranges::find(groups, heading, &std::pair<std::string, FieldList>::first);
        if (group == groups.end()) group = groups.insert(groups.end(), {heading, {}});
        // Only the address is kept, here and later in the tabs, so the table's fields must stay in
        // place as long as the tabs live.
        group->second.push_back(&field);
    }

    // The old tabs must be gone at once, because below a tab is found by its index among the
    // children.
    tabsContainer->DestroyChildrenNow();
    for (auto& [header, fields] : groups)
        tabTemplate.Make(GetWorld(), tabsContainer.Get())->Get<GameParametersTab>()->Init(header, std::move(fields));

    int last = GetWorld().Get<engine::Platform>().preferences->GetInt(LastTabKey);
    // The table may have changed since the index was saved: a 5 with only four groups falls back
    // to the first tab.
    if (last < 0 || last >= std::ssize(groups)) last = 0;
    SelectParametersTab(*tabsContainer->Child(last).Get<GameParametersTab>());
}

void GamePrametersUI::SelectParametersTab(const GameParametersTab& selectedTab) {
    auto& preferences = *GetWorld().Get<engine::Platform>().preferences;
    // The index among the siblings is what CreateTabs later passes to Child, so the container must
    // hold nothing but tabs.
    preferences.SetInt(LastTabKey, selectedTab.Owner().SiblingIndex());
    preferences.Save();
    for (auto* tab : tabsContainer->GetAllBelow<GameParametersTab>(true)) tab->SetSelected(tab == &selectedTab);
    title->text = selectedTab.Header();
    CreateFields(selectedTab.Its());
}

void GamePrametersUI::CreateFields(const FieldList& fields) {
    fieldsContainer->DestroyChildrenNow();
    for (const engine::Field* field : fields) {
        // A field of a type without an editor is logged and left out; the rest still appear.
        if (const engine::Template* original = GetParameterTemplate(field->type()))
            original->Make(GetWorld(), fieldsContainer.Get())->Get<GameParameterUI>()->Init(*field);
        else
            engine::LogError("No editor for the type of ", field->name);
    }
    // The order matters: a normalized position is relative to the size of the content, which is
    // right only after the layout is rebuilt with the new editors.
    fieldsView->Stop();
    engine::RebuildNow(fieldsView->Owner());
    fieldsView->SetNormalizedPosition({0, 1});
}

const engine::Template* GamePrametersUI::GetParameterTemplate(const engine::ValueType& type) const {
    const std::pair<const engine::ValueType*, const engine::Template*> editors[] = {
        {&engine::TypeOf<float>(), &floatParameterTemplate},
        {&engine::TypeOf<bool>(), &boolParameterTemplate},
        {&engine::TypeOf<std::vector<float>>(), &floatArrayParameterTemplate},
        {&engine::TypeOf<std::map<std::string, float>>(), &dictParameterTemplate}};
    // Types are compared by address, which relies on TypeOf giving the same object for a type each
    // time.
    for (const auto& [known, editor] : editors)
        if (known == &type) return editor;
    return nullptr;
}

// --- tabs

void GameParametersTab::Init(const std::string& header, std::vector<const engine::Field*> its) {
    Owner().name = text->text = header;
    fields = std::move(its);
    // Counted from fields, since its has been moved from.
    count->text = std::to_string(fields.size());
}

void GameParametersTab::OnClick() { Owner().GetInParents<GamePrametersUI>()->SelectParametersTab(*this); }

} // namespace game
