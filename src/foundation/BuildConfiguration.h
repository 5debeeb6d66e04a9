#pragma once

#include "engine/fields/Xml.h"
#include "engine/scenes/Content.h"

namespace game {

ENUM(BuildMode, DEVELOPER, RELEASE)
ENUM(ServerMode, None, Local, Test, Prod)
ENUM(PlatformMode, PC, MOBILE, VK, FB, OK, AMAZON_ANDROID, YA)

// What this build was made for, as the content file of this name says. The running game only reads it, except that
// developers may start a build in another mode.
struct BuildConfiguration : engine::Service {
    static constexpr const char* rootName = "BuildConfiguration";

    std::string gameVersion; // "1.2"
    int buildNumber = 0;
    BuildMode buildMode = BuildMode::DEVELOPER;
    ServerMode serverMode = ServerMode::None;
    PlatformMode platformMode = PlatformMode::PC;
    std::vector<std::string> streamingAssetsBundlesList; // content packs that ship inside the app
    std::vector<std::string> includingConfigsList;       // and the rule files: "eventsData.xml"

    BuildConfiguration() = default;
    explicit BuildConfiguration(engine::World& world) {
        auto& content = world.Get<engine::Content>();
        if (!content.Has(rootName)) return;
        engine::XmlSource file(content.ReadText(rootName), rootName, engine::UnknownNames::Refuse);
        file.ReadRecord(file.Root(), engine::RecordOf<BuildConfiguration>(), this);
    }
    static BuildConfiguration& Instance() { return engine::World::Current().Get<BuildConfiguration>(); }

    // "1.2.7", as stores number it.
    std::string FullVersion() const { return gameVersion + "." + std::to_string(buildNumber); }

    template <class V> static void Fields(V& v) {
        v("GameVersion", &BuildConfiguration::gameVersion);
        v("buildNumber", &BuildConfiguration::buildNumber);
        v("buildMode", &BuildConfiguration::buildMode);
        v("serverMode", &BuildConfiguration::serverMode);
        v("platformMode", &BuildConfiguration::platformMode);
        v("streamingAssetsBundlesList", &BuildConfiguration::streamingAssetsBundlesList).Xml("StreamingAssetsBundle");
        v("includingConfigsList", &BuildConfiguration::includingConfigsList).Xml("IncludingConfig");
    }
};

} // namespace game
