#pragma once

#include <concepts>
#include <string>
#include <string_view>
#include <vector>

namespace game {

// A value that travels with a request. Servers read every kind as text; only a picture goes as a file.
class RequestValue {
public:
    RequestValue(std::string text) : text(std::move(text)) {}
    RequestValue(std::string_view text) : text(text) {}
    RequestValue(const char* text) : text(text) {}
    RequestValue(std::same_as<bool> auto on) : text(on ? "True" : "False") {}
    template <class Number>
    requires(std::is_arithmetic_v<Number> && !std::same_as<Number, bool>) RequestValue(Number number);
    static RequestValue Picture(std::string bytes);

    const std::string& Text() const { return text; }
    bool IsPicture() const { return isPicture; }

private:
    std::string text;
    bool isPicture = false;
};

// What is asked of the server: a name of `APIPaths` and what goes with it.
//
//     Request{APIPaths::BUY_BOOSTER, {{"booster", 1}}}
//
// The order of the fields is the order in which they travel.
struct Request {
    using Fields = std::vector<std::pair<std::string, RequestValue>>;

    Request(std::string_view name, Fields fields = {}) : name(name), fields(std::move(fields)) {}

    // In place of a field of the same name.
    void Put(std::string_view field, RequestValue value);

    // --- for whoever answers; a field that is missing or can't be read is empty, 0, false
    bool Has(std::string_view field) const;
    const std::string& Text(std::string_view field) const;
    int Int(std::string_view field) const;
    int64_t Long(std::string_view field) const;
    double Double(std::string_view field) const;
    bool Bool(std::string_view field) const;

    std::string name;
    Fields fields;
    std::string door;        // of the server; empty: the one of the platform
    std::string key;         // servers do once what comes with one key, however often; empty: each asking is a new one
    bool fromServer = false; // the device can't answer this one itself
    bool onDevice = false;   // the far server doesn't know enough to answer it, wherever the device can
};

} // namespace game
