#pragma once

#include "engine/ui/Image.h"
#include "engine/ui/widgets/TextField.h"
#include "tools/panels/DeveloperTools.h"

// The windows that start, end and win live events.
namespace game {

// The names are the ids of the events; MagicPass is the season pass.
// clang-format off
ENUM(EventName, ChiefCompliment, MagicPass, FunTime, RainbowMood, TreasureOfTheDeep, AboveTheSkies, AirMail, RocketShow,
     HighSpeedExpress, PirateRace, AncientTreasure, DragonChest, ReadyToTravel, TreasureLibrary, EpicTreasure,
     GreatTreasure, Chests)

// What can be done to an event.
ENUM(EventSettingButtonType, Start, End, Reset, Restart, Disable, Add, Ad1Win, Enable, GoldenPass, OpenAllRewards,
     Take1Place, Take2Place, Take3Place, Take4Place, Take15Place, Win, Lose, GoToReward, SetChest, SetLevel,
     TextGoToReward, TextSetChest, TextSetLevel, MoveToStartTimeInfo, MoveToEndTimeInfo)
// clang-format on

// One event of the list: green while it runs for the player.
class EventCheatButton : public ButtonComponent {
public:
    EventName Event() const { return eventName; }
    void ShowOutline(bool on) const;
    void ShowState(const UserData& player);
    void OnClick() override;
    void OnEnable() { ShowOutline(false); }

    template <class V> static void Fields(V& v) {
        v("eventName", &EventCheatButton::eventName);
        v("buttonsNeed", &EventCheatButton::buttonsNeed);
        v("buttonOutline", &EventCheatButton::buttonOutline);
        v("plate", &EventCheatButton::plate);
    }

private:
    EventName eventName = EventName::ChiefCompliment;
    std::vector<EventSettingButtonType> buttonsNeed; // that make sense for it
    engine::Ref<engine::Object> buttonOutline;
    engine::Ref<engine::Image> plate; // takes the colour
};

class EventsWindow : public CheatWindow {
public:
    void UserDataUpdated(const UserData& userData) override;
};

// What can be done to the chosen event.
class EventSettingsWindow : public CheatWindow {
public:
    EventName Event() const { return eventName; }
    std::string EventId() const { return std::string(engine::EnumName(eventName)); }
    void UpdateData(EventName name, const std::vector<EventSettingButtonType>& buttonsNeed);

    void OnDisable();

    template <class V> static void Fields(V& v) {
        CheatWindow::Fields(v);
        v("eventNameText", &EventSettingsWindow::eventNameText);
    }

private:
    EventName eventName = EventName::ChiefCompliment;
    engine::Ref<engine::Text> eventNameText;
};

class EventSettingButton : public ButtonComponent {
public:
    EventSettingButtonType Kind() const { return eventSettingButtonType; }
    void OnClick() override;

    template <class V> static void Fields(V& v) {
        v("eventSettingButtonType", &EventSettingButton::eventSettingButtonType);
    }

protected:
    EventSettingsWindow& Window() const { return *Owner().GetInParents<EventSettingsWindow>(); }
    // A number that goes with it.
    virtual std::string ExternalValue() const { return {}; }

private:
    EventSettingButtonType eventSettingButtonType = EventSettingButtonType::Start;
};

// One with a field for its number.
class EventSettingAddButton : public EventSettingButton {
public:
    template <class V> static void Fields(V& v) {
        EventSettingButton::Fields(v);
        v("inputField", &EventSettingAddButton::inputField);
    }

protected:
    std::string ExternalValue() const override { return inputField->Text(); }

private:
    engine::Ref<engine::TextField> inputField;
};

ENUM(EnableButtonType, GoldenPass, StackBonus)

// A switch that says how it stands.
class EventSettingEnableButton : public EventSettingButton {
public:
    void OnClick() override;
    void OnEnable() { UpdateButton(); }

    template <class V> static void Fields(V& v) {
        EventSettingButton::Fields(v);
        v("textField", &EventSettingEnableButton::textField);
        v("buttonType", &EventSettingEnableButton::buttonType);
    }

private:
    bool IsOn() const;
    void UpdateButton();

    engine::Ref<engine::Text> textField;
    EnableButtonType buttonType = EnableButtonType::GoldenPass;
};

// Says to which moment the game's clock would go.
class EventSettingTextButton : public EventSettingButton {
public:
    void OnClick() override {}
    void Show(const UserData& player);

    template <class V> static void Fields(V& v) {
        EventSettingButton::Fields(v);
        v("textField", &EventSettingTextButton::textField);
    }

private:
    engine::Ref<engine::Text> textField;
};

} // namespace game
