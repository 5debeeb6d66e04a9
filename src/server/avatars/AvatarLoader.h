#pragma once

#include <functional>

#include "engine/ui/Image.h"

namespace game {

// The picture of a player in its frame. The address may lead into the network; until the picture is there an indicator
// turns, and who has none gets the game's own. What arrives late, for an address that is no longer wanted, is dropped.
class AvatarLoader : public engine::Component {
public:
    using Loaded = std::function<void(engine::Sprite picture)>;

    // While the widget is switched off it waits.
    void LoadAvatar(const std::string& avatarPath, Loaded avatarLoaded = {});
    // Players who bought the season pass have a golden frame.
    void SetAvatarTheme(bool goldenAvatar);
    void AvatarLoaded(engine::Sprite picture);

    void OnEnable();

    template <class V> static void Fields(V& v) {
        v("avatarImage", &AvatarLoader::avatarImage);
        v("loadingIndicator", &AvatarLoader::loadingIndicator);
        v("borderImage", &AvatarLoader::borderImage);
        v("silverBorder", &AvatarLoader::silverBorder);
        v("goldBorder", &AvatarLoader::goldBorder);
    }

private:
    void StartDownload();

    engine::Ref<engine::Image> avatarImage;
    engine::Ref<engine::Object> loadingIndicator;
    engine::Ref<engine::Image> borderImage;
    engine::Sprite silverBorder;
    engine::Sprite goldBorder;

    std::optional<std::string> avatarUrl; // none before the first
    bool waitsForEnable = false;
    Loaded avatarLoadingComplete;
};

} // namespace game
