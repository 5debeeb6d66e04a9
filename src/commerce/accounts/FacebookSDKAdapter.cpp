#include "commerce/accounts/FacebookSDKAdapter.h"

#include "engine/fields/JsonFields.h"
#include "engine/platform/Log.h"
#include "playerdata/UserDataManager.h"

namespace game {

namespace {

struct FacebookPictureData {
    std::string url;
    template <class V> static void Fields(V& v) { v("url", &FacebookPictureData::url); }
};

struct FacebookPicture {
    FacebookPictureData data;
    template <class V> static void Fields(V& v) { v("data", &FacebookPicture::data); }
};

struct FacebookUser {
    std::string id;
    std::string first_name;
    std::string name;
    FacebookPicture picture;

    template <class V> static void Fields(V& v) {
        v("id", &FacebookUser::id);
        v("first_name", &FacebookUser::first_name);
        v("name", &FacebookUser::name);
        v("picture", &FacebookUser::picture);
    }
};

struct FacebookFriends {
    std::vector<FacebookUser> data;
    template <class V> static void Fields(V& v) { v("data", &FacebookFriends::data); }
};

// False, and a line in the log, where Facebook tells an error or nothing that can be read.
template <class Data> bool Read(const std::string& json, const std::string& error, const char* trouble, Data& data) {
    if (!error.empty()) {
        engine::LogError(trouble, error);
        return false;
    }
    try {
        data = engine::ReadJson<Data>(json, "the answer");
        return true;
    } catch (const engine::DataError&) {
        engine::LogError(trouble, "it can't be read"); // and may hold what nobody else should see
        return false;
    }
}

} // namespace

void FacebookSDKAdapter::Init(std::function<void()> done) {
    if (library)
        library->Init(std::move(done));
    else
        done();
}

void FacebookSDKAdapter::ActivateApp() {
    if (library) library->ActivateApp();
}

void FacebookSDKAdapter::LogInWithReadPermissions(const std::vector<std::string>& permissions,
                                                  std::function<void(const std::string& error)> answer) {
    if (library)
        library->LogIn(permissions, std::move(answer));
    else
        answer("there is no Facebook here");
}

void FacebookSDKAdapter::LogOut() {
    if (library) library->LogOut();
}

void FacebookSDKAdapter::GetUserInfo(std::function<void()> getUserInfoComplete) {
    if (!library) return getUserInfoComplete();
    auto take = [this, getUserInfoComplete](const std::string& json, const std::string& error) {
        FacebookUser user;
        if (Read(json, error, "Get user error: ", user)) {
            account.asid = user.id;
            account.name = user.first_name;
            account.avatarUrl = user.picture.data.url;
        }
        GetFriends();
        getUserInfoComplete();
    };
    library->Get("/me?fields=first_name,picture", take);
}

void FacebookSDKAdapter::GetFriends() {
    if (!library) return;
    library->Get("/me/friends", [](const std::string& json, const std::string& error) {
        FacebookFriends found;
        if (!Read(json, error, "Get friends error: ", found)) return;
        for (const FacebookUser& user : found.data)
            UserDataManager::Instance().friends.push_back({user.id, user.name, user.picture.data.url});
    });
}

void FacebookSDKAdapter::ShareLink(const std::string& contentUrl, const std::string& contentTitle,
                                   const std::string& contentDescription) {
    if (library) library->ShareLink(contentUrl, contentTitle, contentDescription);
}

} // namespace game
