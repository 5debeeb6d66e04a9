/*
 * Plain records for three kinds of version file: a single number, numbers for locations and
 * bundles, and ids with folder paths. The types with a rootName stand for a whole file, and the
 * others are the elements of their lists. Fields hands a visitor each member with its name, and
 * Xml adds the name used in XML.
 */
#pragma once

#include <string>
#include <vector>

#include "engine/fields/Values.h"

// Lists of versions that earlier servers shipped as files. Nothing reads them now: versions come with the server's
// parameters.
namespace game {

struct XMLVersionsData {
    static constexpr const char* rootName = "Versions";
    int version = 0;

    template <class V> static void Fields(V& v) { v("Version", &XMLVersionsData::version); }
};

struct LocationVersion {
    // Goes by "levelId" in general but by "Id" in XML, so the two spellings can't be swapped.
    int levelId = 0;
    int version = 0;

    template <class V> static void Fields(V& v) {
        v("levelId", &LocationVersion::levelId).Xml("Id");
        v("version", &LocationVersion::version).Xml("Version");
    }
};

struct BundleInfo {
    std::string assetBundleName;
    int version = 0;

    template <class V> static void Fields(V& v) {
        v("AssetBundleName", &BundleInfo::assetBundleName);
        v("Version", &BundleInfo::version);
    }
};

// By location of the map, or by the name of the content pack.
struct BundleVersionsData {
    // A string apart from the type's name, and spelled differently: renaming the struct leaves the
    // file's root as it is.
    static constexpr const char* rootName = "BundlesVersions";
    std::vector<LocationVersion> locations;
    std::vector<BundleInfo> bundles;

    template <class V> static void Fields(V& v) {
        v("locations", &BundleVersionsData::locations).Xml("Location");
        v("bundles", &BundleVersionsData::bundles).Xml("BundleInfo");
    }
};

struct FileVersion {
    std::string id;
    std::string folderPath;

    template <class V> static void Fields(V& v) {
        v("Id", &FileVersion::id);
        v("FolderPath", &FileVersion::folderPath);
    }
};

struct FileVersionsData {
    // XMLVersionsData has the same root name, so the root alone does not tell which of the two a
    // file holds.
    static constexpr const char* rootName = "Versions";
    std::vector<FileVersion> versions;

    template <class V> static void Fields(V& v) { v("versions", &FileVersionsData::versions).Xml("Version"); }
};

} // namespace game

DESCRIBED_ELSEWHERE(game::XMLVersionsData)
DESCRIBED_ELSEWHERE(game::LocationVersion)
DESCRIBED_ELSEWHERE(game::BundleInfo)
DESCRIBED_ELSEWHERE(game::BundleVersionsData)
DESCRIBED_ELSEWHERE(game::FileVersion)
DESCRIBED_ELSEWHERE(game::FileVersionsData)
