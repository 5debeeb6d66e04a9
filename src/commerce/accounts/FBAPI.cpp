#include "commerce/accounts/FBAPI.h"

#include "commerce/host/HostPage.h"

namespace game {

static const engine::Register<FBAPI> known;

namespace {

// The advert that the player came from.
struct FBEntryData {
    std::string fb_instant_game_campaign_id;
    std::string fb_instant_game_adset_id;
    std::string fb_instant_game_ad_id;

    template <class V> static void Fields(V& v) {
        v("fb_instant_game_campaign_id", &FBEntryData::fb_instant_game_campaign_id);
        v("fb_instant_game_adset_id", &FBEntryData::fb_instant_game_adset_id);
        v("fb_instant_game_ad_id", &FBEntryData::fb_instant_game_ad_id);
    }
};

struct FBProfileInfoData {
    std::string id;
    std::string name;
    std::string photo;
    std::string platform;
    std::optional<FBEntryData> entryPointData;

    template <class V> static void Fields(V& v) {
        v("id", &FBProfileInfoData::id);
        v("name", &FBProfileInfoData::name);
        v("photo", &FBProfileInfoData::photo);
        v("platform", &FBProfileInfoData::platform);
        v("entryPointData", &FBProfileInfoData::entryPointData);
    }
};

struct FBAsidData {
    std::string asid;
    template <class V> static void Fields(V& v) { v("asid", &FBAsidData::asid); }
};

void PutEntry(const FBEntryData& entry, PlayerAccount& account) {
    account.adCampaignId = entry.fb_instant_game_campaign_id;
    account.adGroupId = entry.fb_instant_game_adset_id;
    account.adId = entry.fb_instant_game_ad_id;
}

} // namespace

void FBAPI::Awake() {
    auto& page = HostPage::Instance();
    page.On<FBProfileInfoData>("FBAPI.UserInfoLoaded", *this, [this](const FBProfileInfoData& player) {
        account.id = player.id;
        account.name = player.name;
        account.avatarUrl = player.photo;
        platform = player.platform;
        if (player.entryPointData) PutEntry(*player.entryPointData, account);
        TellWhenAllIsKnown();
    });
    page.On<FBAsidData>("FBAPI.AsidLoaded", *this, [this](const FBAsidData& player) {
        account.asid = player.asid;
        TellWhenAllIsKnown();
    });
}

// The page may have told before anybody asked.
void FBAPI::Init() {
    HostPage::Instance().Call("FBAPI.Init");
    TellWhenAllIsKnown();
}

void FBAPI::TellWhenAllIsKnown() {
    if (!account.id.empty() && !account.asid.empty()) UserInfoLoad();
}

} // namespace game
