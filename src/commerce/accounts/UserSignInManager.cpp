/*
 * Moves the device from one player to another. A sign-in or sign-out first sends the leaving
 * player's unsaved state, then goes to the service of the chosen mode, and last asks the server
 * for the player who now belongs here. `signInProcess` is held across all these callbacks, and
 * every path that ends without a new player has to clear it, or later requests would be dropped.
 */
#include "commerce/accounts/UserSignInManager.h"

#include "foundation/screens/Screens.h"
#include "playerdata/PlayerDataPorts.h"
#include "playerdata/apicore/api/APIPaths.h"
#include "playerdata/apicore/api/SessionReplies.h"
#include "playerdata/requests/Ask.h"
#include "server/client/UserStateKeeper.h"
#include "server/startup/InstallPlayer.h"

namespace game {

// The order must follow `UserSignInMode`, because `Service` uses the mode as the index: Facebook
// 0, Apple 1, Yandex 2.
UserSignInManager::UserSignInManager()
    : services{std::make_unique<FacebookSignInService>(), std::make_unique<AppleSignInService>(),
               std::make_unique<YandexSignInService>()} {}

// The player of the new account comes from far away: a phone only knows the one who played until now.
static void LoginRequest(std::function<void()> complete, std::function<void()> refused) {
    Screens::Instance().CloseAll();
    Request login(APIPaths::LOGIN);
    login.fromServer = true;
    auto fail = [refused](const APIReply& reply) {
        ShowFailure(reply);
        refused();
    };
    auto take = [complete, fail](const APILoginMessage& reply) {
        try {
            InstallPlayer(reply.ReadContent<UserData>());
        } catch (const engine::DataError& error) {
            // An answer that can't be read as a player ends like a refusal: the failure is shown
            // and `refused` runs.
            engine::LogError("The server sent no player: ", error.what());
            return fail({APIMessageCodes::BAD_REQUEST});
        }
        complete();
    };
    Ask<APILoginMessage>(login, take, fail);
}

// What was played on this device and isn't stored anywhere else belongs to the player who leaves.
static void Leave(UserSignInManager::Action leave, UserSignInManager::Action stay) {
    UserStateKeeper::Instance().SendStateIfNeed(std::move(leave), [stay] {
        PlayerDataPorts::Instance().showNoInternetConnection();
        stay();
    });
}

void UserSignInManager::SignIn(UserSignInMode mode, Action signInComplete, Action signInError) {
    if (signInProcess) return;
    signInProcess = true;
    auto finish = [this, signInComplete] {
        if (signInComplete) signInComplete();
        signInProcess = false;
    };
    auto fail = [this, signInError] {
        signInProcess = false;
        if (signInError) signInError();
    };
    auto refused = [this, mode, finish] {
        // The account goes back before the caller hears of the end, so `signInComplete` doesn't
        // run with the refused one still in place.
        Service(mode).TakeBack();
        finish();
    };
    auto login = [finish, refused] { LoginRequest(finish, refused); };
    Leave([this, mode, login, fail] { Service(mode).SignIn(login, fail); }, fail);
}

void UserSignInManager::SignOut(UserSignInMode mode, Action signOutComplete) {
    if (signInProcess) return;
    signInProcess = true;
    auto finish = [this, signOutComplete] {
        signInProcess = false;
        if (signOutComplete) signOutComplete();
    };
    auto leave = [this, mode, finish] {
        // False means that the callback will not come, so the flag has to be cleared here.
        if (!Service(mode).SignOut([finish] { LoginRequest(finish, finish); })) signInProcess = false;
    };
    Leave(leave, [this] { signInProcess = false; });
}

void UserSignInManager::SignOut(Action signOutComplete) {
    // Facebook's turn starts in Apple's callback, so `signOutComplete` can't come before both are
    // done.
    Service(UserSignInMode::Apple).SignOut([this, signOutComplete] {
        Service(UserSignInMode::Facebook).SignOut(signOutComplete);
    });
}

} // namespace game
