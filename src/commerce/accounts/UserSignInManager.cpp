#include "commerce/accounts/UserSignInManager.h"

#include "foundation/screens/Screens.h"
#include "playerdata/apicore/api/APIPaths.h"
#include "playerdata/apicore/api/SessionReplies.h"
#include "playerdata/requests/Ask.h"
#include "server/startup/InstallPlayer.h"

namespace game {

UserSignInManager::UserSignInManager()
    : services{std::make_unique<FacebookSignInService>(), std::make_unique<AppleSignInService>(),
               std::make_unique<YandexSignInService>()} {}

// The player of the new account comes from far away: a phone only knows the one who played until now.
static void LoginRequest(std::function<void()> complete) {
    Screens::Instance().CloseAll();
    Request login(APIPaths::LOGIN);
    login.fromServer = true;
    auto fail = [complete](const APIReply& reply) {
        ShowFailure(reply);
        complete();
    };
    auto take = [complete, fail](const APILoginMessage& reply) {
        try {
            InstallPlayer(reply.ReadContent<UserData>());
        } catch (const engine::DataError& error) {
            engine::LogError("The server sent no player: ", error.what());
            return fail({APIMessageCodes::BAD_REQUEST});
        }
        complete();
    };
    Ask<APILoginMessage>(login, take, fail);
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
    Service(mode).SignIn([finish] { LoginRequest(finish); }, fail);
}

void UserSignInManager::SignOut(UserSignInMode mode, Action signOutComplete) {
    if (signInProcess) return;
    signInProcess = true;
    auto finish = [this, signOutComplete] {
        signInProcess = false;
        if (signOutComplete) signOutComplete();
    };
    if (!Service(mode).SignOut([finish] { LoginRequest(finish); })) signInProcess = false;
}

void UserSignInManager::SignOut(Action signOutComplete) {
    Service(UserSignInMode::Apple).SignOut([this, signOutComplete] {
        Service(UserSignInMode::Facebook).SignOut(signOutComplete);
    });
}

} // namespace game
