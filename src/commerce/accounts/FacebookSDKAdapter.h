#pragma once

#include <memory>

#include "engine/World.h"
#include "server/client/AccountPort.h"

namespace game {

// What the game needs of Facebook's library on a phone. A port to a phone derives its own from it.
class FacebookLibrary {
public:
    using Answer = std::function<void(const std::string& json, const std::string& error)>;

    virtual ~FacebookLibrary() = default;
    virtual bool IsInitialized() const = 0;
    virtual bool IsLoggedIn() const = 0;
    virtual void Init(std::function<void()> done) = 0;
    virtual void ActivateApp() = 0;
    virtual void LogIn(const std::vector<std::string>& permissions, std::function<void(const std::string& error)>) = 0;
    virtual void LogOut() = 0;
    // Asks for something about the player: "/me/friends".
    virtual void Get(const std::string& path, Answer answer) = 0;
    virtual void ShareLink(const std::string& url, const std::string& title, const std::string& description) = 0;
};

// The player's Facebook account on a phone. Where there is no library nobody is logged in and nobody can be.
class FacebookSDKAdapter : public engine::Service {
public:
    static FacebookSDKAdapter& Instance() { return engine::World::Current().Get<FacebookSDKAdapter>(); }

    std::unique_ptr<FacebookLibrary> library;

    // As far as `GetUserInfo` brought it; kept after a log-out, when it counts no more.
    const PlayerAccount& Account() const { return account; }

    bool IsInitialized() const { return library && library->IsInitialized(); }
    bool IsLoggedIn() const { return library && library->IsLoggedIn(); }
    void Init(std::function<void()> done);
    void ActivateApp();
    // The error is empty where all went well.
    void LogInWithReadPermissions(const std::vector<std::string>& permissions,
                                  std::function<void(const std::string& error)> answer);
    void LogOut();
    // The player's name and face, then their friends. Goes on with what it has when Facebook doesn't tell.
    void GetUserInfo(std::function<void()> getUserInfoComplete);
    void GetFriends();
    void ShareLink(const std::string& contentUrl, const std::string& contentTitle,
                   const std::string& contentDescription);

private:
    PlayerAccount account;
};

} // namespace game
