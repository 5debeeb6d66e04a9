#pragma once

#include <map>

#include "engine/Signal.h"
#include "engine/World.h"
#include "engine/fields/JsonFields.h"
#include "engine/platform/Log.h"

namespace game {

// The page of a social network that the game runs in. The game calls functions of the page; the page answers, sooner or
// later, by calling one of the operations in a fixed table (see HostPage.cpp) with a single text:
//
//     auto& page = HostPage::Instance();
//     page.On<OkResponseData>("OKAPI.APICallback", *this, [this](const OkResponseData& answer) { ... });
//     page.Call("OKAPI.ShowRewardedAd");
//
// Nothing else of the game can be reached from there. What isn't in the table or can't be read is dropped.
class HostPage : public engine::Service {
public:
    using Arguments = std::vector<std::string>;

    HostPage();
    static HostPage& Instance() { return engine::World::Current().Get<HostPage>(); }

    // --- out
    // Whoever embeds the game in a page puts its own function here.
    std::function<void(const std::string& function, const Arguments& arguments)> call;
    // False where there is no page: no answer will come.
    bool Call(const std::string& function, const Arguments& arguments = {}) const;
    // While the game fills the whole screen, nobody sees what the page asks or plays.
    void ComeToFront();
    // The game has the screen as before.
    void StepBack();

    // --- in
    void Receive(std::string_view operation, const std::string& text) const;

    // With the text as it came. Throws std::invalid_argument for an operation that isn't in the table.
    void OnText(std::string_view operation, engine::Living& owner, std::function<void(const std::string&)> handler);
    // With the record, list or number that the text holds as JSON. Who waits for it hears of nonsense too.
    template <class Data>
    void On(std::string_view operation, engine::Living& owner, std::function<void(const Data&)> handler,
            std::function<void()> unreadable = {}) {
        OnText(operation, owner, [=, name = std::string(operation)](const std::string& text) {
            std::optional<Data> data;
            try {
                data = engine::ReadJson<Data>(text, name);
            } catch (const engine::DataError&) {
                engine::LogError("The page sent something unreadable with ", name); // it may hold a secret
            }
            if (data)
                handler(*data);
            else if (unreadable)
                unreadable();
        });
    }

private:
    bool fullScreenWasEnable = false;
    std::map<std::string, engine::Signal<const std::string&>, std::less<>> operations;
};

} // namespace game
