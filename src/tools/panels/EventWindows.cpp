/*
 * Lists the live events and carries out what a developer chooses to do to one of them. A click on
 * an EventCheatButton hands its event and its allowed actions to EventSettingsWindow, which shows
 * only the matching buttons. Those buttons go through Do, which picks a console command, a cheat
 * or a move of the game's clock, depending on the kind of event. Money events and the season pass
 * have ways of their own to start and end; the other events are started and ended by moving the
 * clock.
 */
#include "tools/panels/EventWindows.h"

#include "engine/platform/Log.h"
#include "foundation/screens/Screens.h"
#include "level/LevelHandover.h"
#include "playerdata/UserDataManager.h"
#include "playerdata/apicore/EventsSchedule.h"
#include "playerdata/apicore/EventsUtil.h"
#include "tools/cheats/CheatController.h"
#include "tools/cheats/ConsoleCommands.h"
#include "tools/panels/TimeLapse.h"

namespace game {

static const engine::Register<EventCheatButton, EventsWindow, EventSettingsWindow, EventSettingButton,
                              EventSettingAddButton, EventSettingEnableButton, EventSettingTextButton>
    known;

using enum EventName;

// These two are started with a duration and not by the schedule, so Start and End treat them apart
// and the text buttons give them no date.
static bool IsMoneyEvent(EventName event) { return event == EpicTreasure || event == GreatTreasure; }

// --- list of events

void EventCheatButton::ShowOutline(bool on) const {
    if (buttonOutline) buttonOutline->SetActive(on);
}

// The first record found decides: a user event that is over shows as waiting without a look at the
// others. The end itself no longer counts as running, since now must be less than endTime.
void EventCheatButton::ShowState(const UserData& player) {
    constexpr engine::Color Running{0.78f, 0.94f, 0.69f, 1}, Waiting{1, 0.91f, 0.68f, 1};
    std::string_view id = engine::EnumName(eventName);
    int64_t now = TimeUtil::TimeNow(player);
    bool on = false;
    if (auto event = player.GetUserEvent(id))
        on = event->state == EventState::Active && now < event->endTime;
    else if (auto treasure = player.GetUserMoneyEvent(id))
        on = now < treasure->endTime;
    else if (const auto& pass = player.userSeasonPass; pass && eventName == MagicPass)
        on = pass->state == SeasonPassState::Active && now < pass->endTime;
    plate->color = on ? Running : Waiting;
}

// A second click closes the settings; a click on another event while they are open only changes them.
void EventCheatButton::OnClick() {
    auto& tools = *Owner().GetInParents<DeveloperTools>();
    auto& settings = static_cast<EventSettingsWindow&>(*tools.Window(WindowName::EventSettings));
    bool open = tools.IsWindowActive(WindowName::EventSettings);
    // While the window is closed, the event it still holds doesn't matter; the click opens it.
    // While it is open, only a click on the same event toggles it, and then the next line finds it
    // closed and leaves its data alone.
    if (!open || settings.Event() == eventName) tools.ToggleWindowTool(WindowName::EventSettings);
    if (tools.IsWindowActive(WindowName::EventSettings)) settings.UpdateData(eventName, buttonsNeed);
    // ToggleWindowTool has already drawn the outlines, but before UpdateData set the new event,
    // and it may not have run at all. So they are drawn once more.
    tools.ButtonSelectableUpdate();
}

void EventsWindow::UserDataUpdated(const UserData& userData) {
    for (auto* button : Owner().GetAllBelow<EventCheatButton>(true)) button->ShowState(userData);
}

// --- settings of one event

void EventSettingsWindow::UpdateData(EventName name, const std::vector<EventSettingButtonType>& buttonsNeed) {
    // Set first, because EventId and the text buttons below read the event from this window.
    eventName = name;
    eventNameText->text = EventId();
    for (auto* button : Owner().GetAllBelow<EventSettingButton>(true)) {
        // Climbs from the button to the direct child of this window, so that a button and the
        // field beside it are shown or hidden together. The button must lie below the window's
        // object, or the climb never meets it.
        engine::Object* member = &button->Owner(); // with its field, where it has one
        while (member->Parent() != &Owner()) member = member->Parent();
        member->SetActive(std::ranges::find(buttonsNeed, button->Kind()) != buttonsNeed.end());
        if (auto* text = button->As<EventSettingTextButton>()) text->Show(UserDataManager::UserData());
    }
}

void EventSettingsWindow::OnDisable() {
    CheatWindow::OnDisable();
    eventName = ChiefCompliment;
}

// The game's clock goes to where the schedule has the event begin, and the events follow it.
static void MoveToStart(const std::string& event) {
    const UserData& player = UserDataManager::UserData();
    UtcTime start = EventsSchedule::FindNearestEventTime(EventsUtil::EventsData(), event, player);
    MoveClockTo(TimeUtil::TotalSeconds(start));
    ConsoleCommands::Run("EventsUpdate");
}

// An event that the player doesn't have leaves the clock where it is. endTime is in milliseconds
// and the clock takes seconds: 90000 becomes 90 + 5 = 95, just after the end.
static void MovePastEnd(const std::string& event) {
    constexpr int SecondsAfter = 5;
    if (auto known = UserDataManager::UserData().GetUserEvent(event)) MoveClockTo(known->endTime / 1000 + SecondsAfter);
}

static void Start(EventName event, const std::string& id) {
    // 7 days * 24 hours * 60 minutes.
    constexpr const char* WeekInMinutes = "10080";
    if (IsMoneyEvent(event))
        ConsoleCommands::Run("StartMoneyEvent", {id, WeekInMinutes});
    else if (event == MagicPass)
        ConsoleCommands::Run("StartSeasonPass", {"0"});
    else
        MoveToStart(id);
    // Reached only when nothing above threw; after an exception the panel stays open and the
    // button logs the error.
    Screens::Instance().HidePopup(ScreenType::DeveloperToolsScreen);
}

static void End(EventName event, const std::string& id) {
    if (IsMoneyEvent(event))
        CheatController::Instance().SetMoneyEventDuration(id, 5000);
    else if (event == MagicPass)
        ConsoleCommands::Run("ChangeSeasonPassEndTime", {"5"});
    else
        MovePastEnd(id);
    Screens::Instance().HidePopup(ScreenType::DeveloperToolsScreen);
}

static void Add(EventName event, const std::string& id, const std::string& amount) {
    if (event == MagicPass)
        ConsoleCommands::Run("AddSeasonPassSticks", {amount, "false"});
    else
        ConsoleCommands::Run("AddEventAmount", {id, amount});
}

// The last two arguments depend on the place and on the kind of event. Place 4 in PirateRace sends
// "4", "0", "15"; place 1 in an event that is no race sends "1", "15", "300".
static void SetPlace(EventName event, const std::string& id, int place) {
    bool race = event == HighSpeedExpress || event == PirateRace;
    ConsoleCommands::Run("EventSetPlace", {id, std::to_string(place), place <= 3 ? "15" : "0", race ? "15" : "300"});
}

static void TakePlace(EventName event, const std::string& id, int place) {
    // The place must be set while the event still runs, before the clock passes its end.
    SetPlace(event, id, place);
    MovePastEnd(id);
}

static void Finish(EventName event, const std::string& id, int place) {
    SetPlace(event, id, place);
    ConsoleCommands::Run("CompleteEvent", {id});
}

static void AddWin() {
    int wins = UserDataManager::UserData().boosters->winStack;
    // Raises the stack by one up to 4: from 3 it goes to 4, and from 4 on nothing is sent.
    if (wins <= 3) ConsoleCommands::Run("SetWinStack", {std::to_string(wins + 1)});
}

// Inside this function the enumerators Start, End and Add hide the free functions of the same
// names, which are therefore called through game::. Kinds without a case, such as Restart or
// SetChest, end in the logged error.
static void Do(EventSettingButtonType what, EventName event, const std::string& id, const std::string& value) {
    using enum EventSettingButtonType;
    switch (what) {
        case EventSettingButtonType::Start:
            return game::Start(event, id);
        case EventSettingButtonType::End:
            return game::End(event, id);
        case EventSettingButtonType::Add:
            return game::Add(event, id, value);
        case Reset:
            ConsoleCommands::Run("SetWinStack", {"0"});
            return;
        case Ad1Win:
            return AddWin();
        case OpenAllRewards:
            ConsoleCommands::Run("AddSeasonPassSticks", {"560", "true"});
            return;
        case Take1Place:
            return TakePlace(event, id, 1);
        case Take2Place:
            return TakePlace(event, id, 2);
        case Take3Place:
            return TakePlace(event, id, 3);
        case Take4Place:
            return TakePlace(event, id, 4);
        case Take15Place:
            return TakePlace(event, id, 15);
        case Win:
            return Finish(event, id, 1);
        case Lose:
            return Finish(event, id, 2);
        case GoToReward:
            ConsoleCommands::Run("SetMoneyEventRewardIndex", {id, value});
            return;
        case Enable:
        // EventSettingEnableButton::OnClick calls the base class first and so passes through here
        // before it switches.
        case GoldenPass:
            return; // switches, which act by themselves
        default:
            engine::LogError("Nothing is known to do for ", engine::EnumName(what));
    }
}

void EventSettingButton::OnClick() {
    // Exceptions from the commands, the schedule or the parsing of numbers end here, so a bad
    // entry costs a line in the log and not the game.
    try {
        Do(eventSettingButtonType, Window().Event(), Window().EventId(), ExternalValue());
    } catch (const std::exception& error) {
        engine::LogError(error.what()); // no number, or an event without a schedule
    }
}

// --- switches

bool EventSettingEnableButton::IsOn() const {
    const UserData& player = UserDataManager::UserData();
    if (buttonType == EnableButtonType::StackBonus) return LevelHandover::Instance().StackBonusesAvailable(player);
    // A player without a season pass counts as off.
    return player.userSeasonPass && player.userSeasonPass->purchased;
}

void EventSettingEnableButton::UpdateButton() {
    std::string name = buttonType == EnableButtonType::StackBonus ? "Enable" : "GoldenPass";
    textField->text = name + " :" + (IsOn() ? "<color=green>ON</color>" : "<color=red>OFF</color>");
}

void EventSettingEnableButton::OnClick() {
    EventSettingButton::OnClick();
    if (buttonType == EnableButtonType::StackBonus) {
        auto& level = LevelHandover::Instance();
        // IsOn is read before the override is set, so it still tells the state before the click:
        // on now means disabled next, and off now means enabled.
        level.stackBonusDisableByCheat = IsOn();
        level.stackBonusOverrideByCheat = true;
    } else {
        ConsoleCommands::Run("SeasonPassToggleGoldenPass");
    }
    // Reads the state anew, so the label follows what is stored and not what the click intended.
    UpdateButton();
}

void EventSettingTextButton::Show(const UserData& player) {
    const EventSettingsWindow& window = Window();
    // For these events the text stays as it was.
    if (EventName event = window.Event();
        IsMoneyEvent(event) || event == MagicPass || event == ChiefCompliment || event == Chests)
        return;
    int64_t moment = 0;
    if (Kind() == EventSettingButtonType::MoveToEndTimeInfo) {
        auto event = player.GetUserEvent(window.EventId());
        if (!event) {
            textField->text = "Event not started";
            return;
        }
        // The player's own end time, without the seconds that MovePastEnd adds. Both branches give
        // milliseconds, as LocalTimeText gets the one or the other.
        moment = event->endTime;
    } else {
        UtcTime start = EventsSchedule::FindNearestEventTime(EventsUtil::EventsData(), window.EventId(), player);
        moment = TimeUtil::TimeToMilliseconds(start);
    }
    textField->text = "Move to date: \n" + LocalTimeText(moment);
}

} // namespace game
