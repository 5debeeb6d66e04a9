/*
 * Connects the game with the Yandex Games page and lets a guest become a signed-in player. Page
 * messages fill `account`, and the two stored actions carry the outcome of `SignIn` back to its
 * caller. The account from before the sign-in is kept in `guest`, so that `StayGuest` can bring it
 * back.
 */
#include "commerce/accounts/YAAPI.h"

#include "commerce/host/HostPage.h"

namespace game {

static const engine::Register<YAAPI> known;

struct YAAPI::YAProfileInfoData {
    bool playerLite = true;
    std::string id;
    std::string photo;
    std::string name;

    template <class V> static void Fields(V& v) {
        v("playerLite", &YAProfileInfoData::playerLite);
        v("id", &YAProfileInfoData::id);
        v("photo", &YAProfileInfoData::photo);
        v("name", &YAProfileInfoData::name);
    }
};

void YAAPI::Awake() {
    auto& page = HostPage::Instance();
    page.On<YAProfileInfoData>("YAAPI.UserInfoLoaded", *this, [this](const YAProfileInfoData& player) {
        Take(player);
        UserInfoLoad();
    });
    page.OnText("YAAPI.UserInfoLoadError", *this, [this](const std::string& why) { UserInfoLoadError(why); });
    page.On<YAProfileInfoData>("YAAPI.UserSignedIn", *this, [this](const YAProfileInfoData& player) {
        // The copy has to be made before `Take` writes the new id, name and photo over the old
        // ones. `Take` leaves `oldId` alone, so the link to the guest survives it.
        guest = account;
        account.oldId = guest.id; // the server brings the guest's progress along
        Take(player);
        if (signInComplete) signInComplete();
    });
    page.OnText("YAAPI.UserSignInError", *this, [this](const std::string&) {
        if (signInError) signInError();
    });
    page.OnText("YAAPI.IdEntered", *this, [this](const std::string& id) { IdEntered(id); });
    page.OnText("YAAPI.Focus", *this, [](const std::string&) { engine::Log("!!! Focus app"); });
}

void YAAPI::Init() { HostPage::Instance().Call("YAAPI.Init"); }

void YAAPI::Take(const YAProfileInfoData& player) {
    playerLite = player.playerLite;
    account.id = player.id;
    account.name = player.name;
    account.avatarUrl = player.photo;
}

void YAAPI::SignIn(Action signInComplete, Action signInError) {
    // The parameters hide the members of the same name, hence `this->`. Both are stored before the
    // page is called, since the answer arrives through the handlers in `Awake`.
    this->signInComplete = std::move(signInComplete);
    this->signInError = std::move(signInError);
    if (!HostPage::Instance().Call("YAAPI.SignIn")) this->signInError();
}

void YAAPI::StayGuest() {
    // `guest` is filled when the page reports a sign-in, so this only makes sense after one.
    account = guest;
    playerLite = true;
}

} // namespace game
