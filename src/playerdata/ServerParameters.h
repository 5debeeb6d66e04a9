#pragma once

#include "engine/World.h"

namespace game {

// What a server announces at the start of the game.
struct ServerParameters {
    int maxMetaLevel = 0; // 0 when it leaves that to the file
    int xMLVersion = 0;
    std::map<std::string, int> assetBundlesVersions;

    template <class V> static void Fields(V& v) {
        v("MaxMetaLevel", &ServerParameters::maxMetaLevel);
        v("XMLVersion", &ServerParameters::xMLVersion);
        v("AssetBundlesVersions", &ServerParameters::assetBundlesVersions);
    }
};

// The announced version of the rule and level files. Copies on the device that were stored for another are old.
struct XMLVersions : engine::Service {
    int version = 0;

    static XMLVersions& Instance() { return engine::World::Current().Get<XMLVersions>(); }
};

// The announced versions of the content packs.
struct BundleVersions : engine::Service {
    static constexpr int defaultBundlesVersion = 1;
    std::map<std::string, int> bundlesVersions;

    static BundleVersions& Instance() { return engine::World::Current().Get<BundleVersions>(); }

    int GetBundlesVersion(const std::string& bundlesName) const {
        auto found = bundlesVersions.find(bundlesName);
        return found == bundlesVersions.end() ? defaultBundlesVersion : found->second;
    }
};

} // namespace game
