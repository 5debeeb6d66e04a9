#pragma once

#include <memory>
#include <string>
#include <typeindex>
#include <typeinfo>

#include "engine/fields/Xml.h"

namespace game {

// The configuration files of this run by their keys ("eventsData"), as text and as records. Loaders put the texts in;
// the rules ask for records. A text is parsed once for each kind of record that is asked for.
class XMLUtil {
public:
    // Replaces an earlier text: records read from that one end here.
    static void AddToCache(const std::string& fileName, std::string xml);
    static bool ExistInCache(const std::string& fileName);
    static void ClearCache();

    // Throws for a file that was never loaded, and DataError for one that does not fit `T`.
    template <engine::HasFields T> static const T& LoadXmlData(const std::string& fileName) {
        std::shared_ptr<const void>& parsed = Parsed(fileName, typeid(T));
        if (!parsed) parsed = std::make_shared<T>(GetDataFromXml<T>(Text(fileName), fileName));
        return *static_cast<const T*>(parsed.get());
    }

    // Any root other than the one the record names is an error; names it does not know are skipped. A record with an
    // AfterReading completes itself there.
    template <engine::HasFields T> static T GetDataFromXml(std::string xml, const std::string& fileName = "xml") {
        T record = engine::ReadXml<T>(std::move(xml), fileName, T::rootName);
        if constexpr (requires { record.AfterReading(); }) record.AfterReading();
        return record;
    }

private:
    static const std::string& Text(const std::string& fileName);
    static std::shared_ptr<const void>& Parsed(const std::string& fileName, std::type_index type);
};

} // namespace game
