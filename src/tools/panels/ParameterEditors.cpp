/*
 * Shows and edits the fields of the live `GameParameters`. `Init` ties an editor to its field and
 * calls `GetValue`, which fills the widgets; a finished edit goes through `SetValue`, which writes
 * the field and saves. The row and the list change a copy of their container and store it whole.
 * When a row changes its length, its items are built again from the live values.
 */
#include "tools/panels/ParameterEditors.h"

#include "engine/ui/widgets/ScrollView.h"
#include "foundation/sound/SoundsResources.h"

namespace game {

static const engine::Register<GameParameterUI, BoolParameter, FloatParameter, ParameterValueItem, FloatArrayParameter,
                              DictParameter>
    known;

static std::string NumberText(float number) {
    std::string text;
    engine::PrintNumber(number, text);
    return text;
}

// With a point or a comma. What is no number shows as 0 and changes nothing.
static std::optional<float> ReadNumber(engine::TextField& field) {
    std::string text = field.Text();
    std::ranges::replace(text, ',', '.');
    float number = 0;
    if (engine::ParseNumber(text, number) && std::isfinite(number)) return number;
    field.SetText("0");
    return std::nullopt;
}

void GameParameterUI::Init(const engine::Field& field) {
    // Must precede `GetValue`, since `Live` reaches the value through this pointer. The field is
    // not copied, so it has to outlive the editor.
    fieldInfo = &field;
    paramName->text = field.name;
    description->text = field.description;
    GetValue();
}

// --- switch, number

void BoolParameter::Awake() {
    toggle->changed.Connect(*this, [this](bool on) {
        // `GetValue` sets the toggle to the live value; should that raise `changed`, the
        // comparison keeps it from saving again.
        if (on != Live<bool>()) SetValue(on);
    });
}

void FloatParameter::Awake() {
    inputField->ended.Connect(*this, [this](const std::string&) {
        if (auto number = ReadNumber(*inputField)) SetValue(*number);
    });
}

void FloatParameter::GetValue() { inputField->SetText(NumberText(Live<float>())); }

// --- row of numbers

void ParameterValueItem::Init(const std::string& name, float value, std::function<void(float)> changed) {
    // Names the object too, because the filter of `DictParameter` searches by that name.
    if (nameText) Owner().name = nameText->text = name;
    inputField->SetText(NumberText(value));
    inputField->ended.Connect(*this, [this, changed = std::move(changed)](const std::string&) {
        if (auto number = ReadNumber(*inputField)) changed(*number);
    });
}

void ParameterValueItem::Remove() { Owner().GetInParents<FloatArrayParameter>()->RemoveValue(*this); }

void FloatArrayParameter::GetValue() {
    // May run while one of these items is still inside its own `Remove`, which leads here by way
    // of `RemoveValue`.
    for (const auto& item : items)
        if (item) item->Owner().Destroy(), item->Owner().SetActive(false);
    items.clear();
    const auto& values = Live<std::vector<float>>();
    for (size_t i = 0; i < values.size(); ++i) {
        auto& item = *valueTemplate.Make(GetWorld(), valuesContainer.Get())->Get<ParameterValueItem>();
        // The handler remembers a position, which holds only while the row keeps its length; hence
        // `AddValue` and `RemoveValue` end with `GetValue`.
        item.Init("", values[i], [this, i](float number) {
            auto changed = Live<std::vector<float>>();
            changed[i] = number;
            SetValue(changed);
        });
        items.emplace_back(item);
    }
    addButton->SetLastSibling();
}

void FloatArrayParameter::AddValue() {
    auto values = Live<std::vector<float>>();
    // 1, 2.5 grows to 1, 2.5, 2.5; an empty row begins with 0.
    values.push_back(values.empty() ? 0 : values.back());
    SetValue(values);
    GetValue();
}

void FloatArrayParameter::RemoveValue(const ParameterValueItem& item) {
    auto values = Live<std::vector<float>>();
    // An item that is not in the row gives the length of `items`: with three numbers that is 3,
    // and the next line leaves them alone.
    auto place = std::ranges::find_if(items, [&](const auto& one) { return one.Get() == &item; }) - items.begin();
    if (place >= std::ssize(values)) return;
    values.erase(values.begin() + place);
    SetValue(values);
    GetValue();
}

// --- list of numbers by name

void DictParameter::Awake() {
    filterInputField->changed.Connect(*this, [this](const std::string& filter) { OnFilterTextChanged(filter); });
}

void DictParameter::GetValue() {
    using Map = std::map<std::string, float>;
    valuesContainer->DestroyChildrenNow();
    filterInputField->SetText("");
    for (const auto& [name, value] : Live<Map>()) {
        auto& item = *valueTemplate.Make(GetWorld(), valuesContainer.Get())->Get<ParameterValueItem>();
        item.Init(name, value, [this, name](float number) {
            Map changed = Live<Map>();
            changed[name] = number;
            SetValue(changed);
        });
    }
}

void DictParameter::ListSounds() {
    SoundsResources::Instance().SetParameters();
    GetValue();
}

void DictParameter::OnFilterTextChanged(const std::string& filter) {
    // Upper and lower case differ: `bell` finds `doorbell` but not `Bell`.
    for (auto* item : valuesContainer->GetAllBelow<ParameterValueItem>(true))
        item->Owner().SetActive(item->Name().find(filter) != std::string::npos);
    Invoke<&DictParameter::Scroll>(0.1f); // once the list has its new length
}

void DictParameter::Scroll() {
    if (auto* view = Owner().GetInParents<engine::ScrollView>()) view->SetNormalizedPosition({0, 1});
}

} // namespace game
