/*
 * Turns values into the text that travels and reads them back for whoever answers. Fields are a
 * plain list searched from the front, which keeps their order. All the readers go through Text, so
 * a missing field reaches them as an empty string.
 */
#include "playerdata/requests/Request.h"

#include <algorithm>
#include <cmath>

#include "engine/fields/Text.h"

namespace game {

template <class Number>
requires(std::is_arithmetic_v<Number> && !std::same_as<Number, bool>) RequestValue::RequestValue(Number number) {
    // Never as 3e+05: not every server reads that.
    if (std::floor(number) == number && std::abs(static_cast<double>(number)) < 1e15)
        engine::PrintNumber(static_cast<int64_t>(number), text);
    else
        engine::PrintNumber(number, text);
}
// The template's body is visible only here, so a number type without a line in this list compiles
// elsewhere but doesn't link.
template RequestValue::RequestValue(int);
template RequestValue::RequestValue(long);
template RequestValue::RequestValue(float);
template RequestValue::RequestValue(double);

RequestValue RequestValue::Picture(std::string bytes) {
    RequestValue value(std::move(bytes));
    value.isPicture = true;
    return value;
}

// Takes the list as const or not, and gives back an iterator of the same kind.
static auto Find(auto& fields, std::string_view name) {
    return std::ranges::find(fields, name, [](const auto& field) -> std::string_view { return field.first; });
}

void Request::Put(std::string_view field, RequestValue value) {
    auto known = Find(fields, field);
    if (known == fields.end())
        fields.emplace_back(field, std::move(value));
    else
        known->second = std::move(value);
}

bool Request::Has(std::string_view field) const { return Find(fields, field) != fields.end(); }

const std::string& Request::Text(std::string_view field) const {
    // Static, because the caller gets a reference that must outlive the call.
    static const std::string nothing;
    auto known = Find(fields, field);
    return known == fields.end() ? nothing : known->second.Text();
}

template <class Number> static Number ReadNumber(const std::string& text) {
    Number number = 0;
    engine::ParseNumber(text, number);
    return number;
}
int Request::Int(std::string_view field) const { return ReadNumber<int>(Text(field)); }
int64_t Request::Long(std::string_view field) const { return ReadNumber<int64_t>(Text(field)); }
double Request::Double(std::string_view field) const { return ReadNumber<double>(Text(field)); }

// "True" is what a bool is sent as; "true" is accepted too. Anything else, even "1", is false.
bool Request::Bool(std::string_view field) const { return Text(field) == "True" || Text(field) == "true"; }

} // namespace game
