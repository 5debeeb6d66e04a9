/*
 * Lets a test play the page around the game: what the game calls is only noted by name, and the
 * test answers by itself through page.Receive.
 */
#pragma once

#include "commerce/accounts/APISController.h"
#include "commerce/host/HostPage.h"
#include "foundation/BuildConfiguration.h"
#include "meta/MetaGame.h"
#include "server/startup/StartupPort.h"

namespace game {

// The screens of the map in a page that the test plays.
struct HostPageGame : MetaGame {
    std::vector<std::string> called; // of the page
    HostPage& page = HostPage::Instance();

    HostPageGame() {
        page.call = [this](const std::string& function, const auto&) { called.push_back(function); };
    }
    void Begin(PlatformMode platform) {
        // The mode is set before the controller is added and the startup begins, so that both find
        // the platform under test.
        BuildConfiguration::Instance().platformMode = platform;
        world.Create("Accounts").Add<APISController>();
        StartupPort::Instance().begin();
    }
    static PlayerAccount Account() { return AccountPort::Instance().current(); }
    std::vector<std::string> Asked() const {
        std::vector<std::string> names;
        for (const Request& request : requests) names.push_back(request.name);
        return names;
    }
};

} // namespace game
