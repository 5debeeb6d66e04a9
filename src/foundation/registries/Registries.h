#pragma once

#include "foundation/base/ConfigAssets.h"
#include "foundation/registries/TemplateEntry.h"

// Which template shows what: sheets that designers fill in, and the game looks up by the ids of its data.
namespace game {

class BankResources : public ResourcesManager<BankResources> {
public:
    static constexpr const char* sheet = "config/BankPacks";

    // By the icon that a pack of the bank names.
    engine::Template GetPackIcon(const std::string& packIconName) const {
        return FindTemplate(packIconsElements, packIconName, "bank pack icon", packIconName);
    }

    template <class V> static void Fields(V& v) { v("packIcon", &BankResources::packIconsElements); }

private:
    TemplateTable<std::string> packIconsElements;
};

class ChestsResources : public ResourcesManager<ChestsResources> {
public:
    static constexpr const char* sheet = "config/Chests";

    engine::Template GetChest(const std::string& chestId) const {
        return FindTemplate(chestsElements, chestId, "chest", chestId);
    }
    engine::Template GetChestIcon(const std::string& chestId) const {
        return FindTemplate(chestsIconsElements, chestId, "chest icon", chestId);
    }

    template <class V> static void Fields(V& v) {
        v("chest", &ChestsResources::chestsElements);
        v("chestIcon", &ChestsResources::chestsIconsElements);
    }

private:
    TemplateTable<std::string> chestsElements;
    TemplateTable<std::string> chestsIconsElements;
};

// What is collected for a live event, as it flies over the map.
class EventResources : public ResourcesManager<EventResources> {
public:
    static constexpr const char* sheet = "config/EventEntities";

    engine::Template GetMetaEntityTemplate(const std::string& eventId) const {
        return FindTemplate(metaEntityTemplates, eventId, "event entity", eventId);
    }

    template <class V> static void Fields(V& v) { v("metaEntity", &EventResources::metaEntityTemplates); }

private:
    TemplateTable<std::string> metaEntityTemplates;
};

// One location of the map.
struct MetaBackgroundData {
    int backgroundViewNumber = 0;
    int startFromLevel = 0;
    int completeOnLevel = 0;   // 0: it has no end
    int restrictFromLevel = 0; // from here on the map can't be scrolled any further

    template <class V> static void Fields(V& v) {
        v("backgroundViewNumber", &MetaBackgroundData::backgroundViewNumber);
        v("startFromLevel", &MetaBackgroundData::startFromLevel);
        v("completeOnLevel", &MetaBackgroundData::completeOnLevel);
        v("restrictFromLevel", &MetaBackgroundData::restrictFromLevel);
    }
};

class MetaBackgroundsResources : public ResourcesManager<MetaBackgroundsResources> {
public:
    // Throws std::invalid_argument for a level without a location. Without any locations the whole map is the first.
    const MetaBackgroundData& GetBackGroundDataByLevel(int currentLevel) const;

    template <class V> static void Fields(V& v) {
        v("location", &MetaBackgroundsResources::metaBackgroundData).Xml("Location");
    }

private:
    std::vector<MetaBackgroundData> metaBackgroundData;
};

// The scenes that hold the screens of the interface.
class ScenesLoadResources : public ResourcesManager<ScenesLoadResources> {
public:
    const std::vector<std::string>& ScenesNames() const { return scenesNames; }
    // Only in a developer's build.
    const std::vector<std::string>& DebugScenesNames() const { return debugScenesNames; }

    template <class V> static void Fields(V& v) {
        v("scenesNames", &ScenesLoadResources::scenesNames);
        v("debugScenesNames", &ScenesLoadResources::debugScenesNames);
    }

private:
    std::vector<std::string> scenesNames;
    std::vector<std::string> debugScenesNames;
};

} // namespace game
