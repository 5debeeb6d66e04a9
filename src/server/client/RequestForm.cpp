/*
 * Puts together what a request says when it leaves the device: its door, who is asking, and the
 * form. FillPostData adds the device, the account and the player to the request's own fields;
 * FillRequestData has to come after it and turns them all into form parts, so empty texts that
 * were put along the way don't go out.
 */
#include "server/client/RequestForm.h"

#include "playerdata/UserDataManager.h"

namespace game {

static bool IsPhone(PlatformMode platform) {
    return platform == PlatformMode::MOBILE || platform == PlatformMode::AMAZON_ANDROID;
}

std::string GetApiPath(PlatformMode platform, const PlayerAccount& account) {
    // asid wins: a phone with both an asid and an appleId uses FBMire, one with neither uses
    // Default.
    if (IsPhone(platform)) return !account.asid.empty() ? "FBMire" : !account.appleId.empty() ? "Apple" : "Default";
    return platform == PlatformMode::PC ? "Default" : std::string(engine::EnumName(platform));
}

static void PutIfAny(Request& request, std::string_view field, const std::string& text) {
    if (!text.empty()) request.Put(field, text);
}

static void PutDevice(Request& request, const BuildConfiguration& build, const engine::Device& device) {
    std::string id = device.UniqueId();
    if (id != "n/a") return request.Put("user_id", id);
    if (build.buildMode == BuildMode::DEVELOPER && build.platformMode == PlatformMode::PC)
        request.Put("user_id", "123");
}

static void PutAccount(Request& request, const PlayerAccount& account, PlatformMode platform) {
    using enum PlatformMode;
    if (platform == PC) return;
    // At most one of the two is true. On a phone asid goes before appleId, as in GetApiPath, so
    // the door and the fields speak of the same account.
    bool withFacebook = platform == FB || (IsPhone(platform) && !account.asid.empty());
    bool withApple = IsPhone(platform) && !withFacebook && !account.appleId.empty();

    if (!IsPhone(platform)) request.Put("user_id", account.id);
    if (withFacebook) request.Put("asid", account.asid);
    if (withApple) request.Put("apple_id", account.appleId);
    if (platform == YA) request.Put("oldYaId", account.oldId);
    // A phone with neither sends no name or picture address, even where the account has them.
    if (IsPhone(platform) && !withFacebook && !withApple) return;

    PutIfAny(request, "userName", account.name);
    if (!withApple) PutIfAny(request, "avatarUrl", account.avatarUrl);
    if (platform != FB || account.adCampaignId.empty()) return;
    request.Put("AdCampaignId", account.adCampaignId);
    request.Put("AdGroupId", account.adGroupId);
    request.Put("AdId", account.adId);
}

void FillPostData(Request& request, const PlayerAccount& account, const BuildConfiguration& build,
                  const engine::Device& device) {
    PutDevice(request, build, device);
    PutAccount(request, account, build.platformMode);
    const auto& manager = UserDataManager::Instance();
    PutIfAny(request, "userHash", manager.UserHash());
    if (manager.userData.id != 0) request.Put("id", manager.userData.id);
    request.Put("platform", UserDataManager::Platform());
}

std::vector<engine::HttpPart> FillRequestData(const Request& request) {
    std::vector<engine::HttpPart> form;
    for (const auto& [name, value] : request.fields)
        if (!value.Text().empty()) form.push_back({name, value.Text(), value.IsPicture()});
    return form;
}

} // namespace game
