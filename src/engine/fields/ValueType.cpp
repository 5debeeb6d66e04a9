/*
 * Converts single-word values between memory, plain text and JSON, and finds the fields of a
 * record by name. Text is the common form: unless a type overrides them, reading JSON goes through
 * FromText, and writing it through ToText and escaping. Readers answer false for input that
 * doesn't fit and leave it to the caller to report; writers append to the string they are given.
 */
#include "engine/fields/ValueType.h"

#include <cmath>
#include <nlohmann/json.hpp>

#include "engine/fields/Values.h"

namespace engine {

bool TextType::FromJson(void* value, const Json& json) const {
    return json.is_string() && FromText(value, json.get_ref<const std::string&>());
}

void TextType::ToJson(const void* value, std::string& out, bool) const {
    std::string text;
    ToText(value, text);
    PrintJsonText(text, out);
}

const Field* RecordType::Search(std::string Field::*key, std::string_view name, size_t& hint) const {
    for (size_t i = 0; i < fields.size(); ++i) {
        // Goes round the table once from the hint: with three fields and a hint of 1 the order is
        // 1, 2, 0. A match sets the hint just behind it, so fields read in declared order are
        // found at the first try; a miss leaves it alone.
        size_t at = hint + i < fields.size() ? hint + i : hint + i - fields.size();
        if (fields[at].*key != name) continue;
        hint = at + 1 < fields.size() ? at + 1 : 0;
        return &fields[at];
    }
    return nullptr;
}

void PrintJsonText(std::string_view text, std::string& out) {
    out += '"';
    for (char c : text) {
        switch (c) {
            case '"':
                out += "\\\"";
                break;
            case '\\':
                out += "\\\\";
                break;
            case '\b':
                out += "\\b";
                break;
            case '\f':
                out += "\\f";
                break;
            case '\n':
                out += "\\n";
                break;
            case '\r':
                out += "\\r";
                break;
            case '\t':
                out += "\\t";
                break;
            default:
                // The cast matters where char is signed: bytes from 0x80 up would be negative
                // there and be taken for control characters. They pass unchanged, so UTF-8 stays
                // as it is.
                if (static_cast<unsigned char>(c) >= 0x20) {
                    out += c;
                } else {
                    constexpr char digits[] = "0123456789abcdef";
                    out += "\\u00";
                    out += digits[c >> 4];
                    out += digits[c & 15];
                }
        }
    }
    out += '"';
}

// For integers 3.0 is taken as 3, while 3.5 or a number out of the type's range is refused.
template <class Number> static bool NumberFromJson(Number& value, const Json& json) {
    if (!json.is_number()) return false;
    if constexpr (std::is_floating_point_v<Number>) {
        value = json.get<Number>();
        return true;
    } else {
        if (json.is_number_float()) {
            double number = json.get<double>();
            constexpr double Beyond = 9223372036854775808.0; // the first whole number that no integer holds
            // The range is checked before the cast, which is undefined for a double that long long
            // can't hold.
            if (number < -Beyond || number >= Beyond || number != std::trunc(number)) return false;
            auto whole = static_cast<long long>(number);
            value = static_cast<Number>(whole);
            return std::in_range<Number>(whole);
        }
        // Kept apart from the signed case, since a value above the greatest long long would turn
        // negative there.
        if (json.is_number_unsigned()) {
            auto number = json.get<unsigned long long>();
            value = static_cast<Number>(number);
            return std::in_range<Number>(number);
        }
        auto number = json.get<long long>();
        value = static_cast<Number>(number);
        return std::in_range<Number>(number);
    }
}

template <class Number> bool NumberType<Number>::FromText(void* value, std::string_view text) const {
    return ParseNumber(text, *static_cast<Number*>(value));
}

template <class Number> void NumberType<Number>::ToText(const void* value, std::string& out) const {
    PrintNumber(*static_cast<const Number*>(value), out);
}

template <class Number> bool NumberType<Number>::FromJson(void* value, const Json& json) const {
    // NumberFromJson stores its cast result even when it refuses a number, as with 3000000000 for
    // an int. The local keeps that out of the caller's value.
    Number number{};
    if (!NumberFromJson(number, json)) return false;
    *static_cast<Number*>(value) = number;
    return true;
}

template <class Number> void NumberType<Number>::ToJson(const void* value, std::string& out, bool) const {
    // The string may already hold other JSON, so only the part from here on is looked at.
    size_t start = out.size();
    ToText(value, out);
    if constexpr (std::is_floating_point_v<Number>) {
        // JSON has no infinity; and a whole number keeps its point, so that a reader sees what it was.
        std::string_view text = std::string_view(out).substr(start);
        // An i or n can only come from inf or nan. Below, 5 becomes 5.0, while 1e+20 stays, as its
        // e already marks it as floating.
        if (text.find_first_of("in") != std::string_view::npos) {
            out.resize(start);
            out += "0.0";
        } else if (text.find_first_of(".e") == std::string_view::npos) {
            out += ".0";
        }
    }
}

// The members are defined in this source, so other sources can link only with the number types
// listed here.
template class NumberType<int>;
template class NumberType<long>;
template class NumberType<long long>;
template class NumberType<unsigned>;
template class NumberType<float>;
template class NumberType<double>;

bool BoolType::FromText(void* value, std::string_view text) const {
    text = Trim(text);
    bool yes = text == "true" || text == "1";
    if (!yes && text != "false" && text != "0") return false;
    *static_cast<bool*>(value) = yes;
    return true;
}

void BoolType::ToText(const void* value, std::string& out) const {
    out += *static_cast<const bool*>(value) ? "true" : "false";
}

bool BoolType::FromJson(void* value, const Json& json) const {
    if (!json.is_boolean()) return false;
    *static_cast<bool*>(value) = json.get<bool>();
    return true;
}

void BoolType::ToJson(const void* value, std::string& out, bool) const { ToText(value, out); }

// Blanks around the text are kept, unlike for the other types here.
bool StringType::FromText(void* value, std::string_view text) const {
    *static_cast<std::string*>(value) = text;
    return true;
}

void StringType::ToText(const void* value, std::string& out) const { out += *static_cast<const std::string*>(value); }

bool StringType::FromJson(void* value, const Json& json) const {
    // Ids come as numbers from some senders.
    if (json.is_number()) {
        *static_cast<std::string*>(value) = json.dump();
        return true;
    }
    return TextType::FromJson(value, json);
}

void StringType::ToJson(const void* value, std::string& out, bool) const {
    PrintJsonText(*static_cast<const std::string*>(value), out);
}

bool EnumType::FromText(void* value, std::string_view text) const {
    auto found = names.ValueOf(Trim(text));
    if (!found) return false;
    *static_cast<int*>(value) = *found;
    return true;
}

void EnumType::ToText(const void* value, std::string& out) const {
    int number = *static_cast<const int*>(value);
    std::string_view name = names.NameOf(number);
    if (name.empty()) return PrintNumber(number, out);
    out += name;
}

bool EnumType::FromJson(void* value, const Json& json) const {
    // A number is taken whether or not a member has it, while a text must name one.
    if (json.is_number()) return NumberFromJson(*static_cast<int*>(value), json);
    return TextType::FromJson(value, json);
}

void EnumType::ToJson(const void* value, std::string& out, bool enumNames) const {
    // A number without a name comes out as quoted digits, such as "7", because ToText falls back
    // to them.
    if (enumNames) return TextType::ToJson(value, out, enumNames);
    PrintNumber(*static_cast<const int*>(value), out);
}

} // namespace engine
