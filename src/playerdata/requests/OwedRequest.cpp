/*
 * Keeps one request as JSON text under a single entry of the engine's memory. Keep writes it, Find
 * builds it again, and Settle removes it once its key has been dealt with. Name, key and fields
 * are stored; the other members of a found request have their defaults.
 */
#include "playerdata/requests/OwedRequest.h"

#include "engine/Platform.h"
#include "engine/fields/JsonFields.h"
#include "engine/platform/Log.h"

namespace game {

static constexpr const char* Place = "OwedRequest";

struct StoredRequest {
    std::string name;
    std::string key;
    std::map<std::string, std::string> fields;

    template <class V> static void Fields(V& v) {
        v("name", &StoredRequest::name);
        v("key", &StoredRequest::key);
        v("fields", &StoredRequest::fields);
    }
};

void OwedRequest::Keep(const Request& request) {
    StoredRequest stored{request.name, request.key, {}};
    // Each value is kept as its text, and the map sorts by name, so a found request has its fields
    // in alphabetical order.
    for (const auto& [name, value] : request.fields) stored.fields[name] = value.Text();
    engine::Memory().SetText(Place, engine::WriteJson(stored));
    engine::Memory().Save();
}

std::optional<Request> OwedRequest::Find() {
    std::string text = engine::Memory().GetText(Place);
    if (text.empty()) return std::nullopt;
    try {
        auto stored = engine::ReadJson<StoredRequest>(text, Place);
        Request request(stored.name);
        request.key = stored.key;
        for (const auto& [name, value] : stored.fields) request.Put(name, value);
        return request;
    } catch (const engine::DataError& error) {
        // An unreadable entry counts as no debt; it stays until the next Keep overwrites it.
        engine::LogError(error.what());
        return std::nullopt;
    }
}

void OwedRequest::Settle(const std::string& key) {
    // A newer request may have taken the place meanwhile; its key differs, so it stays.
    if (auto owed = Find(); owed && owed->key == key) engine::Memory().Delete(Place);
}

} // namespace game
