#pragma once

#include "engine/storage/Files.h"
#include "playerdata/apicore/RulesFixture.h"
#include "playerdata/apicore/api/APIPaths.h"
#include "server/local/methods/Methods.h"

namespace game {

// The methods of the server with the game's own rule files, a stored player and a clock of the test's own. Thursday.
class ServerFixture : public RulesFixture {
protected:
    ServerFixture() {
        for (const engine::Path& file : engine::ListFolder("content/rules"))
            XMLUtil::AddToCache(file.stem(), *engine::ReadTextFile(file));
        At("2025-03-06T13:00:00");
    }

    template <class Reply = APIMessage> Reply Ask(const Request& request) {
        UserData loaded = player;
        RequestCall call{.request = request,
                         .player = loaded,
                         .onPhone = onPhone,
                         .forDevelopers = forDevelopers,
                         .save = [this](const UserData& changed) { player = changed; }};
        return engine::ReadJson<Reply>(Execute(call), request.name);
    }

    bool onPhone = false;
    bool forDevelopers = true;
};

} // namespace game
