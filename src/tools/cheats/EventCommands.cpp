/*
 * Gives the console its commands for events, treasure events and the season pass. Most hand their
 * words to CheatController, which asks the server; a few change an event on the device through
 * ChangeEvent, or feed the pending rewards and the level's counter directly. The three tables at
 * the end add the commands to the console's list when their static objects are built.
 * CheatController returns nothing, so an answer such as "Done" tells that the request was made,
 * not how it ended.
 */
#include "level/events/EventsController.h"
#include "meta/flow/MetaController.h"
#include "meta/rewards/RewardItemsAnimationController.h"
#include "playerdata/UserDataManager.h"
#include "playerdata/rewards/PendingRewards.h"
#include "server/client/NetworkHelper.h"
#include "tools/cheats/CheatController.h"
#include "tools/cheats/Console.h"
#include "tools/cheats/ConsoleCommands.h"

// Commands for live events, treasure events and the season pass.
namespace game {

using Words = CommandWords;

static CheatController& Cheats() { return CheatController::Instance(); }

// Commands take minutes, but the controller's methods that set a duration take milliseconds, so
// the words are multiplied by this.
static constexpr double MinuteInMilliseconds = 60 * 1000;
static constexpr double AtOnce = 5000; // enough to see the event end

// Changes an event on the device only.
template <class Change> static std::string ChangeEvent(const char* id, const Change& change) {
    // The changed event is put back into the record before the record is saved, and the listeners
    // are told last, when everything stands. SetUserData gets a copy made for it, not the
    // manager's own record. If the event isn't there, nothing is saved and the console stays open
    // to show the answer.
    auto& manager = UserDataManager::Instance();
    auto event = manager.userData.GetUserEvent(id);
    if (!event) return "Event doesn't exist";
    change(*event);
    manager.userData.SetUserEvent(*event);
    NetworkHelper::Instance().SaveLocalUserData(manager.userData);
    manager.SetUserData(UserData(manager.userData));
    manager.SendDataUpdatedEvent();
    Console::Instance().Close();
    return "done";
}

static std::string SetAristocratBlueRewardIndex(const Words& words) {
    // Without a word the index is 0, so the bare command goes back to the first reward. The event
    // it changes is "TreasureLibrary", whatever the command is called.
    int index = words.Int(0, 0);
    return ChangeEvent("TreasureLibrary", [index](UserEventData& event) { event.currentRewardIndex = index; });
}

static std::string AddProgress(const char* id, const Words& words) {
    int amount = words.Int(0, 1);
    return ChangeEvent(id, [amount](UserEventData& event) {
        // The second counter is set to the first, not raised by the same amount: with 4 and 2 and
        // an amount of 3, both end at 7. Without a word the amount is 1.
        event.shareCounter += amount;
        event.activeEventCounter = event.shareCounter;
    });
}

static std::string EventSetPlace(const Words& words) {
    const std::string& id = words.Text(0);
    // Place and scores go together: unless all three follow the id, zeros are sent for them. The
    // id itself is required, since Text(0) throws without it.
    if (words.Count() < 4)
        Cheats().EventSetPlace(id, 0, 0, 0);
    else
        Cheats().EventSetPlace(id, words.Int(1), words.Int(2), words.Int(3));
    return "Place in " + id + " set";
}

static std::string ShowMetaEventRewards(const Words& words) {
    int amount = words.Int(0, 1);
    // Replaces the pending event entities instead of adding to them, so the animation shows just
    // these. The player's record isn't touched: this is a show and gives nothing.
    PendingRewards::Instance().eventEntities = {
        {"ReadyToTravel", amount}, {"TreasureOfTheDeep", amount}, {"SeasonPass", amount}, {"FunTime", amount}};
    if (MetaController::Instance()) RewardItemsAnimationController::Instance().ShowReward(0.5f);
    // Closed so that the flight on the map can be seen.
    Console::Instance().Close();
    return {};
}

static std::string AddEventEntity(const Words& words) {
    auto type = words.Member<EventEntityType>(0);
    // A type can be given by name or by number. None is a member of the enum and would be found,
    // so it is refused separately.
    if (!type || *type == EventEntityType::None) return "EventEntityType " + words.Text(0) + " не действительный!";
    int amount = words.Int(1);
    if (amount <= 0) return "Требуется количество больше 0!";
    // The counter belongs to the EventsController; without one nothing is counted, and the answer
    // doesn't tell the difference.
    if (auto* events = EventsController::Instance()) events->eventsEntitiesCounter.CountEventEntity(*type, amount);
    return "Добавлен " + std::string(engine::EnumName(*type)) + ": " + std::to_string(amount);
}

static std::string AddSeasonPassSticks(const Words& words) {
    int amount = words.Int(0);
    // 32767 is the most that passes; 32768 ends the command before anything is sent.
    if (amount > INT16_MAX) throw CommandError("Too many sticks at once");
    if (amount <= 0) return "Требуется количество палочек больше 0.";
    // The flag is read before the call, so a word that is neither true nor false sends nothing.
    Cheats().AddSeasonPassSticks(amount, words.Flag(1));
    return "Палочки добавлены";
}

static constexpr std::string_view IdAndMinutes = "Event Id and duration in min required.";

// The comma in these lambdas makes the request first and then yields the text to print. Where that
// text is a plain literal, the return type is written out, because run points to a function that
// returns std::string and a deduced const char* wouldn't fit.
static const ConsoleCommands liveEvents{
    {"SetAristocratBlueRewardIndex", "", 0, "", SetAristocratBlueRewardIndex},
    {"AddAncientTreasureProgress", "", 0, "", [](const Words& words) { return AddProgress("AncientTreasure", words); }},
    {"AddDragonChestProgress", "", 0, "", [](const Words& words) { return AddProgress("DragonChest", words); }},
    {"AddWildWestAmount", "Добавить очки к HighSpeedExpress [Очки]", 0, "",
     [](const Words& words) -> std::string {
         // The id is fixed here and differs from the command's name. Without a word 0 points are
         // sent.
         return Cheats().AddEventPoints("HighSpeedExpress", words.Int(0, 0)), "Очки добавлены";
     }},
    {"AddRegattaAmount", "Добавить очки к PirateRace [Очки]", 0, "",
     [](const Words& words) -> std::string {
         return Cheats().AddEventPoints("PirateRace", words.Int(0, 0)), "Очки добавлены";
     }},
    {"AddEventAmount", "Добавить очки к Event [Очки]", 0, "",
     [](const Words& words) {
         // The table asks for no words, so a missing id is caught by Text(0), which throws before
         // the request is made.
         return Cheats().AddEventAmount(words.Text(0), words.Int(1, 0)), "Points added to " + words.Text(0);
     }},
    {"EventSetPlace", "Event set place", 0, "", EventSetPlace},
    {"ShowMetaEventRewards", "Тестовый показ прилета сущностей ивентов в мете", 0, "", ShowMetaEventRewards},
    {"StartEvent", "Начать ивент [ID_ивента] [Минуты]", 2, IdAndMinutes,
     [](const Words& words) -> std::string {
         // Passed on as minutes, without the factor that SetEventDuration needs.
         return Cheats().StartEvent(words.Text(0), words.Number(1)), "Event started";
     }},
    {"EventsUpdate", "Bring the events up to date", 0, "",
     [](const Words&) -> std::string { return Cheats().EventsUpdate(), "Events updated"; }},
    {"SetEventDuration", "Установить продолжительность ивента [ID_ивента] [Минуты]", 2, IdAndMinutes,
     [](const Words& words) -> std::string {
         // Fractions are allowed: 2.5 minutes become 150000 milliseconds.
         return Cheats().SetEventDuration(words.Text(0), words.Number(1) * MinuteInMilliseconds), "Done";
     }},
    {"CompleteEvent", "End an event in 5 seconds", 1, "Event Id need.",
     [](const Words& words) -> std::string { return Cheats().SetEventDuration(words.Text(0), AtOnce), "Done"; }},
    {"AddEventEntity", "Добавить сущность ивента к счетчику [EventEntityType] [Количество]", 2,
     "Требуется EventEntityType и количество!", AddEventEntity},
    {"ResetEvents", "Сброс данных ивентов", 0, "",
     [](const Words&) -> std::string { return Cheats().ResetEvents(), "done"; }},
};

static const ConsoleCommands moneyEvents{
    {"StartMoneyEvent", "Начать денежный ивент [ID_ивента] [Минуты]", 2, IdAndMinutes,
     [](const Words& words) { return Cheats().StartMoneyEvent(words.Text(0), words.Number(1)), std::string(); }},
    {"SetMoneyEventDuration", "Установить продолжительность маниивента [ID_ивента] [Минуты]", 2, IdAndMinutes,
     [](const Words& words) -> std::string {
         // Milliseconds as for live events: 10 minutes go out as 600000.
         return Cheats().SetMoneyEventDuration(words.Text(0), words.Number(1) * MinuteInMilliseconds), "Done";
     }},
    {"SetMoneyEventRewardIndex", "Choose the next reward of a treasure event", 2, "Event Id and reward index required",
     [](const Words& words) -> std::string {
         // Both words are read before the request, so an index that isn't a number leaves the
         // event alone.
         return Cheats().SetMoneyEventRewardIndex(words.Text(0), words.Int(1)), "Done";
     }},
    {"ResetMoneyEvents", "Сброс данных маниивентов", 0, "",
     [](const Words&) -> std::string { return Cheats().ResetMoneyEvents(), "done"; }},
};

static const ConsoleCommands seasonPass{
    {"StartSeasonPass", "Старт сизонпаса [Минуты (5 минут по умолчанию)]", 0, "",
     [](const Words& words) -> std::string {
         return Cheats().StartSeasonPass(words.Count() == 1 ? words.Number(0) : 300000), "Сизонпас начат";
     }},
    {"ChangeSeasonPassEndTime", "ChangeSeasonPassEndTime", 1, "arg need",
     [](const Words& words) -> std::string {
         // The word is taken as seconds, so 3600 stands for an hour.
         return Cheats().ChangeSeasonPassEndTime(words.Number(0)), "Season pass end changed";
     }},
    {"SeasonPassToggleGoldenPass", "SeasonPassToggleGoldenPass", 0, "",
     [](const Words&) -> std::string { return Cheats().SeasonPassToggleGoldenPass(), "Golden pass switched"; }},
    {"AddSeasonPassSticks", "Добавление волшебных палочек для сизонпаса [Количество]", 1,
     "Требуется количество палочек.", AddSeasonPassSticks},
};

} // namespace game
