#include "commerce/accounts/OKAPI.h"

#include "commerce/host/HostPage.h"
#include "engine/fields/Text.h"
#include "playerdata/UserDataManager.h"

namespace game {

static const engine::Register<OKAPI> known;

namespace {

struct OKProfileInfoData {
    std::string id;
    std::string photo;
    std::string name;

    template <class V> static void Fields(V& v) {
        v("id", &OKProfileInfoData::id);
        v("photo", &OKProfileInfoData::photo);
        v("name", &OKProfileInfoData::name);
    }
};

} // namespace

void OKAPI::Awake() {
    auto& page = HostPage::Instance();
    page.On<OKProfileInfoData>("OKAPI.UserInfoLoaded", *this, [this](const OKProfileInfoData& player) {
        account.id = player.id;
        account.name = player.name;
        account.avatarUrl = player.photo;
        UserInfoLoad();
    });
    page.OnText("OKAPI.UserInfoLoadError", *this, [this](const std::string& why) { UserInfoLoadError(why); });
    page.OnText("OKAPI.IdEntered", *this, [this](const std::string& id) { IdEntered(id); });
    page.On<std::vector<std::string>>("OKAPI.FriendsLoaded", *this, [this](const auto& ids) { FriendsLoaded(ids); });
}

void OKAPI::Init() { HostPage::Instance().Call("OKAPI.Init"); }

void OKAPI::FriendsLoaded(const std::vector<std::string>& ids) {
    for (const std::string& id : ids) UserDataManager::Instance().friends.push_back({.id = id});
}

// --- the address that the game was started with

static std::map<std::string, std::string, std::less<>> ParseUrlParams(std::string_view paramsString) {
    std::map<std::string, std::string, std::less<>> all;
    for (std::string_view param : engine::Split(paramsString, '&')) {
        auto parts = engine::Split(param, '=');
        if (parts.size() > 1) all.emplace(parts[0], parts[1]);
    }
    return all;
}

OKAPISettings::OKAPISettings(std::string_view applicationUrl) {
    auto parts = engine::Split(applicationUrl, '?');
    if (parts.size() < 2) return;
    auto all = ParseUrlParams(parts[1]);
    std::pair<const char*, std::string*> fields[] = {{"api_url", &apiUrl},
                                                     {"api_id", &apiId},
                                                     {"api_settings", &apiSettings},
                                                     {"viewer_id", &viewerId},
                                                     {"viewer_type", &viewerType},
                                                     {"sid", &sid},
                                                     {"secret", &secret},
                                                     {"access_token", &accessToken}};
    for (auto [key, field] : fields)
        if (auto found = all.find(key); found != all.end()) *field = found->second;
}

} // namespace game
