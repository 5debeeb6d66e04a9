/*
 * Connects the game with the VK page through named messages. `Awake` registers the handlers and
 * `Init` calls the page's start function; the answers come back later as messages. A profile fills
 * `account` and then reports success or failure to the base class, while friends go straight into
 * the player's data.
 */
#include "commerce/accounts/VKAPI.h"

#include "commerce/host/HostPage.h"
#include "foundation/localization/LocalizationService.h"
#include "playerdata/UserDataManager.h"

namespace game {

static const engine::Register<VKAPI> known;

namespace {

struct VKError {
    int error_code = 0;
    std::string error_msg;

    // The names in quotes are those of VK's answer and have to stay as VK spells them; the same
    // holds for the structures below.
    template <class V> static void Fields(V& v) {
        v("error_code", &VKError::error_code);
        v("error_msg", &VKError::error_msg);
    }
};

// The player or a friend.
struct VKProfileInfoData {
    std::string first_name;
    std::string last_name;
    std::string id;
    std::string photo_100;

    template <class V> static void Fields(V& v) {
        v("first_name", &VKProfileInfoData::first_name);
        v("last_name", &VKProfileInfoData::last_name);
        v("id", &VKProfileInfoData::id);
        v("photo_100", &VKProfileInfoData::photo_100);
    }
};

struct VKFriendsResponseData {
    std::vector<VKProfileInfoData> items;
    template <class V> static void Fields(V& v) { v("items", &VKFriendsResponseData::items); }
};

// How VK answers everything: with what was asked for, or with an error.
template <class Content> struct VKResponse {
    // Both are optional, so a reader has to look at `error` first and then still check that
    // `response` is there.
    std::optional<Content> response;
    std::optional<VKError> error;

    template <class V> static void Fields(V& v) {
        v("response", &VKResponse::response);
        v("error", &VKResponse::error);
    }
};
using VKProfileInfoResponse = VKResponse<std::vector<VKProfileInfoData>>;
using VKFriendsResponse = VKResponse<VKFriendsResponseData>;

void LogTrouble(const char* what, const VKError& error) {
    engine::LogError(what, error.error_code, ". ", error.error_msg);
}

// The old list is emptied before the answer is looked at. After an error the player therefore has
// no friends in the list rather than those of an earlier answer.
void TakeFriends(const VKFriendsResponse& reply) {
    auto& friends = UserDataManager::Instance().friends;
    friends.clear();
    if (reply.error) return LogTrouble("Get vk friends error: ", *reply.error);
    if (!reply.response) return engine::LogError("Get vk friends unknown error");
    for (const auto& known : reply.response->items) friends.push_back({known.id, known.first_name, known.photo_100});
}

} // namespace

void VKAPI::Awake() {
    auto& page = HostPage::Instance();
    page.On<VKProfileInfoResponse>("VKAPI.VkProfileInfoResponse", *this, [this](const VKProfileInfoResponse& reply) {
        if (reply.error) {
            UserInfoLoadError(reply.error->error_msg);
            return LogTrouble("Profile response error: ", *reply.error);
        }
        // The profile comes as a list, and an empty one counts as no answer; without this check
        // `front` would read from an empty vector.
        if (!reply.response || reply.response->empty()) return UserInfoLoadError("No response");
        const VKProfileInfoData& player = reply.response->front();
        // The account has to be complete before `UserInfoLoad`, which tells the base class that it
        // can be used.
        account.id = player.id;
        account.name = player.first_name;
        account.avatarUrl = player.photo_100;
        UserInfoLoad();
    });
    page.On<VKFriendsResponse>("VKAPI.VkGetFriendsResponse", *this, TakeFriends);
    page.OnText("VKAPI.InitError", *this, [this](const std::string& why) {
        // The reason goes on a line of its own, and only if there is one: an empty `why` gives
        // just "VK SDK Init error." with no line break after it.
        Fail(Localize("Error"), "VK SDK Init error." + (why.empty() ? "" : "\n" + why));
    });
    page.OnText("VKAPI.IdEntered", *this, [this](const std::string& id) { IdEntered(id); });
}

void VKAPI::Init() { HostPage::Instance().Call("VKAPI.Init"); }

} // namespace game
