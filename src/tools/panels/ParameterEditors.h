#pragma once

#include "engine/scenes/Templates.h"
#include "engine/ui/widgets/TextField.h"
#include "engine/ui/widgets/Toggle.h"
#include "foundation/tuning/GameParameters.h"

// The editors of the parameters panel, one for each type of value.
namespace game {

// Its name, what it is for, and the value. A change is saved at once.
class GameParameterUI : public engine::Component {
public:
    void Init(const engine::Field& field);
    // Shows what the field holds now.
    virtual void GetValue() {}

    template <class V> static void Fields(V& v) {
        v("paramName", &GameParameterUI::paramName);
        v("description", &GameParameterUI::description);
    }

protected:
    template <class Value> Value& Live() const {
        return *static_cast<Value*>(fieldInfo->In(static_cast<void*>(&GameParameters::Instance())));
    }
    template <class Value> void SetValue(const Value& value) {
        Live<Value>() = value;
        GameParameters::Instance().Save();
    }

private:
    engine::Ref<engine::Text> paramName;
    engine::Ref<engine::Text> description;
    const engine::Field* fieldInfo = nullptr;
};

class BoolParameter : public GameParameterUI {
public:
    void GetValue() override { toggle->Set(Live<bool>()); }
    void Awake();

    template <class V> static void Fields(V& v) {
        GameParameterUI::Fields(v);
        v("toggle", &BoolParameter::toggle);
    }

private:
    engine::Ref<engine::Toggle> toggle;
};

class FloatParameter : public GameParameterUI {
public:
    void GetValue() override;
    void Awake();

    template <class V> static void Fields(V& v) {
        GameParameterUI::Fields(v);
        v("inputField", &FloatParameter::inputField);
    }

private:
    engine::Ref<engine::TextField> inputField;
};

// One number of a row or of a list.
class ParameterValueItem : public engine::Component {
public:
    // `name` only in a list.
    void Init(const std::string& name, float value, std::function<void(float)> changed);
    const std::string& Name() const { return Owner().name; }
    void Remove();

    template <class V> static void Fields(V& v) {
        v("nameText", &ParameterValueItem::nameText);
        v("inputField", &ParameterValueItem::inputField);
    }
    template <class V> static void Operations(V& v) { v("Remove", &ParameterValueItem::Remove); }

private:
    engine::Ref<engine::Text> nameText;
    engine::Ref<engine::TextField> inputField;
};

// A row of numbers, which can grow and shrink.
class FloatArrayParameter : public GameParameterUI {
public:
    void GetValue() override;
    // Repeats the last one.
    void AddValue();
    void RemoveValue(const ParameterValueItem& item);

    template <class V> static void Fields(V& v) {
        GameParameterUI::Fields(v);
        v("valuesContainer", &FloatArrayParameter::valuesContainer);
        v("addButton", &FloatArrayParameter::addButton);
        v("valueTemplate", &FloatArrayParameter::valueTemplate);
    }
    template <class V> static void Operations(V& v) { v("AddValue", &FloatArrayParameter::AddValue); }

private:
    engine::Ref<engine::Object> valuesContainer;
    engine::Ref<engine::Object> addButton; // stands behind the last number
    engine::Template valueTemplate;
    std::vector<engine::Ref<ParameterValueItem>> items;
};

// A long list of numbers by name, with a field to search it.
class DictParameter : public GameParameterUI {
public:
    void GetValue() override;
    // Begins anew with every sound of the game.
    void ListSounds();
    void Awake();

    template <class V> static void Fields(V& v) {
        GameParameterUI::Fields(v);
        v("valuesContainer", &DictParameter::valuesContainer);
        v("valueTemplate", &DictParameter::valueTemplate);
        v("filterInputField", &DictParameter::filterInputField);
    }
    template <class V> static void Operations(V& v) { v("ListSounds", &DictParameter::ListSounds); }

private:
    void OnFilterTextChanged(const std::string& filter);
    void Scroll();

    engine::Ref<engine::Object> valuesContainer;
    engine::Template valueTemplate;
    engine::Ref<engine::TextField> filterInputField;
};

} // namespace game
