/*
 * Shows the picture for an address, fetching it through NetworkHelper. LoadAvatar notes the
 * address and callback, and StartDownload runs at once or, for a widget that isn't live, from
 * OnEnable. The answer ends in AvatarLoaded.
 */
#include "server/avatars/AvatarLoader.h"

#include "server/client/NetworkHelper.h"

namespace game {

static const engine::Register<AvatarLoader> known;

void AvatarLoader::LoadAvatar(const std::string& avatarPath, Loaded avatarLoaded) {
    // Before the first call there is no address at all, so even an empty one is new and gets
    // loaded.
    if (avatarPath == avatarUrl) return;
    avatarImage->sprite = {};
    avatarUrl = avatarPath;
    avatarLoadingComplete = std::move(avatarLoaded);
    waitsForEnable = !IsLive();
    if (!waitsForEnable) StartDownload();
}

void AvatarLoader::OnEnable() {
    // The flag is cleared here, so switching the widget off and on again doesn't download twice.
    if (std::exchange(waitsForEnable, false)) StartDownload();
}

void AvatarLoader::StartDownload() {
    if (loadingIndicator) loadingIndicator->SetActive(true);
    avatarImage->SetEnabled(false);
    auto arrive = [self = engine::Ref(*this)](const std::string& path, engine::Sprite picture) {
        // The widget may be gone by now, or may want another address.
        if (self && path == self->avatarUrl) self->AvatarLoaded(std::move(picture));
    };
    NetworkHelper::Instance().LoadAvatarFile(*avatarUrl, arrive);
}

void AvatarLoader::AvatarLoaded(engine::Sprite picture) {
    if (loadingIndicator) loadingIndicator->SetActive(false);
    if (!avatarImage) return;
    avatarImage->SetEnabled(true);
    avatarImage->color = {1, 1, 1, 1};
    avatarImage->sprite = std::move(picture);
    if (avatarLoadingComplete) avatarLoadingComplete(avatarImage->sprite);
}

void AvatarLoader::SetAvatarTheme(bool goldenAvatar) {
    if (borderImage) borderImage->sprite = goldenAvatar ? goldBorder : silverBorder;
}

} // namespace game
