/*
 * Cuts text into pieces and converts it between UTF-8 and UTF-16. Characters pass between the
 * encodings as single code points: decoding UTF-16 joins units into one and appends it as UTF-8,
 * encoding takes one off the front of the UTF-8 and writes one or two units. Trim and Split return
 * views into the caller's text, which must outlive them.
 */
#include "engine/fields/Text.h"

namespace engine {

static bool IsBlank(char c) { return c == ' ' || c == '\t' || c == '\r' || c == '\n'; }

std::string_view Trim(std::string_view text) {
    while (!text.empty() && IsBlank(text.front())) text.remove_prefix(1);
    while (!text.empty() && IsBlank(text.back())) text.remove_suffix(1);
    return text;
}

std::vector<std::string_view> Split(std::string_view text, char separator) {
    std::vector<std::string_view> parts;
    for (size_t start = 0;;) {
        size_t end = text.find(separator, start);
        // Empty pieces are kept: "a,,b" gives three, and an empty text gives one. For the last
        // piece end is npos, and substr cuts the length to what is left.
        parts.push_back(text.substr(start, end - start));
        if (end == std::string_view::npos) return parts;
        start = end + 1;
    }
}

void AppendUtf8(char32_t c, std::string& out) {
    if (c < 0x80) {
        out += static_cast<char>(c);
    } else if (c < 0x800) {
        out += static_cast<char>(0xC0 | (c >> 6));
        out += static_cast<char>(0x80 | (c & 0x3F));
    } else if (c < 0x10000) {
        out += static_cast<char>(0xE0 | (c >> 12));
        out += static_cast<char>(0x80 | ((c >> 6) & 0x3F));
        out += static_cast<char>(0x80 | (c & 0x3F));
    } else {
        out += static_cast<char>(0xF0 | (c >> 18));
        out += static_cast<char>(0x80 | ((c >> 12) & 0x3F));
        out += static_cast<char>(0x80 | ((c >> 6) & 0x3F));
        out += static_cast<char>(0x80 | (c & 0x3F));
    }
}

// The text must not be empty, as its first byte is read at once.
char32_t NextUtf8(std::string_view& text) {
    constexpr char32_t broken = 0xFFFD;
    auto first = static_cast<unsigned char>(text.front());
    // How many bytes follow the first: 0xE2 asks for two. Continuation bytes and 0xC0 or 0xC1
    // can't start a character and give -1; 0xF5 and up are caught by the next line.
    int more = first < 0x80 ? 0 : first >= 0xF0 && first < 0xF5 ? 3 : first >= 0xE0 ? 2 : first >= 0xC2 ? 1 : -1;
    if (more < 0 || first >= 0xF5 || text.size() <= static_cast<size_t>(more)) {
        text.remove_prefix(1);
        return broken;
    }
    char32_t c = more == 0 ? first : first & (0x3F >> more);
    for (int i = 1; i <= more; ++i) {
        auto next = static_cast<unsigned char>(text[i]);
        if ((next & 0xC0) != 0x80) {
            text.remove_prefix(1);
            return broken;
        }
        c = (c << 6) | (next & 0x3F);
    }
    text.remove_prefix(more + 1);
    return c;
}

// `low` is the place of the low byte within a unit: 0 for little-endian, 1 for big-endian. An odd
// byte at the end is dropped.
static std::string DecodeUtf16(std::string_view bytes, int low) {
    std::string out;
    auto unit = [&](size_t i) {
        return static_cast<char32_t>(static_cast<unsigned char>(bytes[i + low]) |
                                     static_cast<unsigned char>(bytes[i + 1 - low]) << 8);
    };
    for (size_t i = 0; i + 1 < bytes.size(); i += 2) {
        char32_t c = unit(i);
        bool high = c >= 0xD800 && c < 0xDC00;
        if (high && i + 3 < bytes.size() && unit(i + 2) >= 0xDC00 && unit(i + 2) < 0xE000) {
            // 0xD83D and 0xDE00 give 0x10000 + 0xF400 + 0x200 = 0x1F600.
            c = 0x10000 + ((c - 0xD800) << 10) + (unit(i + 2) - 0xDC00);
            i += 2;
        } else if (c >= 0xD800 && c < 0xE000) {
            c = 0xFFFD;
        }
        AppendUtf8(c, out);
    }
    return out;
}

std::string DecodeText(std::string_view bytes) {
    if (bytes.starts_with("\xEF\xBB\xBF")) return std::string(bytes.substr(3));
    if (bytes.starts_with("\xFF\xFE")) return DecodeUtf16(bytes.substr(2), 0);
    if (bytes.starts_with("\xFE\xFF")) return DecodeUtf16(bytes.substr(2), 1);
    return std::string(bytes);
}

std::string EncodeUtf16(std::string_view utf8) {
    std::string out = "\xFF\xFE";
    auto unit = [&](char32_t c) {
        out += static_cast<char>(c & 0xFF);
        out += static_cast<char>(c >> 8);
    };
    while (!utf8.empty()) {
        char32_t c = NextUtf8(utf8);
        if (c < 0x10000) {
            unit(c);
            continue;
        }
        // The way back: 0x1F600 less 0x10000 is 0xF600, whose top bits give 0xD83D and whose low
        // ten give 0xDE00.
        unit(0xD800 + ((c - 0x10000) >> 10));
        unit(0xDC00 + ((c - 0x10000) & 0x3FF));
    }
    return out;
}

} // namespace engine
