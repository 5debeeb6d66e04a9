/*
 * Lets tests play the map's screens against a server running in the same process. Every request
 * the game posts is executed at once on stored, and its answer is handed back within the same
 * call. Open starts an event on the server, passes it to the game and shows its popup; Collect and
 * Press then play it on. A test that changes stored itself has to hand the change to
 * UserDataManager too, so that both sides agree.
 */
#pragma once

#include "engine/scenes/Scenes.h"
#include "engine/storage/Files.h"
#include "events/live/EventPopup.h"
#include "meta/MetaGame.h"
#include "playerdata/apicore/EventsUtil.h"
#include "playerdata/apicore/api/APIPaths.h"
#include "playerdata/rewards/FlightTarget.h"
#include "playerdata/rewards/PendingRewards.h"
#include "server/local/RequestMethods.h"

namespace game {

// The screens of the map with the game's own server behind them. The test holds the clock, and may lose answers.
struct EventGame : MetaGame {
    // Static, so that the time source can read it without capturing the fixture.
    static inline int64_t time;
    // In milliseconds, like time itself.
    static constexpr int64_t hour = 3'600'000;

    UserData stored; // what the server knows
    std::vector<std::string> asked;
    std::string lost; // the answer to this request never arrives

    EventGame() {
        time = now;
        TimeUtil::SetUtcSource([] { return time; });
        for (const engine::Path& file : engine::ListFolder("content/rules"))
            XMLUtil::AddToCache(file.stem(), *engine::ReadTextFile(file));
        stored.gameLevel = 30;
        UserDataManager::Instance().SetUserData(stored);
        // Captures this fixture, so each new one has to set the port again.
        PlayerDataPorts::Instance().post = [this](const Request& request, const PlayerDataPorts::Answer& answer) {
            // Noted before the request is carried out, so requests whose answer gets lost are
            // counted as well.
            asked.push_back(request.name);
            // The request works on a copy. Only save writes to stored, so whatever a request
            // changes without saving is dropped.
            UserData loaded = stored;
            RequestCall call{
                .request = request, .player = loaded, .onPhone = false, .save = [&](const UserData& changed) {
                    stored = changed;
                }};
            std::string reply = Execute(call);
            // The answer is replaced after Execute, so a lost request has still done its work on
            // the server.
            answer(request.name == lost ? R"({"Code":515})" : reply);
        };
    }

    // The event runs for a day, and its popup is open.
    EventPopup& Open(const std::string& id) {
        EventsUtil::StartEvent(stored, id, time + 24 * hour);
        UserDataManager::Instance().SetUserEvents(stored.userEvents, true);
        return Show(id);
    }
    EventPopup& Show(const std::string& id) {
        auto& scenes = world.Get<engine::Scenes>();
        std::string scene = "Events/" + id + "Popup";
        // Loaded once only, so a popup reference kept by a test still means the popup shown later.
        if (!scenes.IsLoaded(scene)) scenes.LoadBeside(scene);
        // Every id needs a screen type of its name: FunTime leads to FunTimePopup.
        auto type = *engine::EnumFromName<ScreenType>(id + "Popup");
        Screens::Instance().ShowPopup(type);
        Run(1);
        return *Screens::Instance().GetScreen<EventPopup>(type);
    }
    // As a level would.
    void Collect(const std::string& id, int points) {
        // Changes a copy and puts it back. The event must have been started, as the result is used
        // unchecked.
        auto event = *stored.GetUserEvent(id);
        event.activeEventCounter += points;
        stored.SetUserEvent(event);
        UserDataManager::Instance().SetUserEvents(stored.userEvents, true);
    }
    void Press(EventPopup& popup, std::string_view button) {
        engine::Object* object = popup.Owner().FindBelow(button);
        // A failure here leaves only Press; the calling test goes on.
        ASSERT_TRUE(object && object->IsActive()) << button;
        object->Get<engine::Button>()->Click();
        Run(1);
    }
    std::vector<std::string> Errors() const {
        std::vector<std::string> errors;
        for (const auto& line : log.Lines())
            if (line.level == engine::LogLevel::Error) errors.push_back(line.message);
        return errors;
    }
    // The server's balance, not the number on screen.
    int Coins() const { return stored.wallet->moneyAmount; }
    long Asked(std::string_view request) const { return std::ranges::count(asked, request); }
};

} // namespace game
