#pragma once

#include "engine/World.h"
#include "server/client/AccountPort.h"

namespace game {

// The page or phone that the game runs on, as far as it knows who plays. There is one, made when the game starts (see
// `APISController`); a computer has none.
class PlatformApi : public engine::Component {
public:
    using Action = std::function<void()>;
    using Failed = std::function<void(const std::string& header, const std::string& message)>;

    // What the requests to the game's server say of the player.
    virtual PlayerAccount Account() const { return account; }

    // Asks who plays. One of the two is called, when the answer comes.
    void FindPlayer(Action known, Failed failed);

protected:
    virtual void Init() = 0;
    void UserInfoLoad();
    void UserInfoLoadError(const std::string& message) { Fail("Get user info error", message); }
    void Fail(const std::string& header, const std::string& message);
    // For trying out another player; the page's word counts in players' builds.
    void IdEntered(const std::string& id);

    PlayerAccount account;

private:
    Action known;
    Failed failed;
};

} // namespace game
