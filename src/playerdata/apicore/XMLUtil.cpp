/*
 * Keeps each file's text together with the records parsed from it, so that replacing or clearing a
 * text drops its records too.
 */
#include "playerdata/apicore/XMLUtil.h"

#include <stdexcept>

namespace game {

struct CachedFile {
    std::string text;
    // The pointer remembers how to destroy the real type, even as `const void`.
    std::map<std::type_index, std::shared_ptr<const void>> parsed;
};

static std::map<std::string, CachedFile>& Cache() {
    static std::map<std::string, CachedFile> files;
    return files;
}

static CachedFile& Find(const std::string& fileName) {
    auto found = Cache().find(fileName);
    if (found == Cache().end()) throw std::runtime_error("XML " + fileName + " doesn't exist in cache!");
    return found->second;
}

void XMLUtil::AddToCache(const std::string& fileName, std::string xml) { Cache()[fileName] = {std::move(xml), {}}; }

bool XMLUtil::ExistInCache(const std::string& fileName) { return Cache().contains(fileName); }

void XMLUtil::ClearCache() { Cache().clear(); }

const std::string& XMLUtil::Text(const std::string& fileName) { return Find(fileName).text; }

std::shared_ptr<const void>& XMLUtil::Parsed(const std::string& fileName, std::type_index type) {
    // The first request for a type creates an empty slot, which LoadXmlData fills. If parsing
    // throws, it stays empty and the next call tries again.
    return Find(fileName).parsed[type];
}

} // namespace game
