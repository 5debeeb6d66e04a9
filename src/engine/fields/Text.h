#pragma once

#include <charconv>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

std::string_view Trim(std::string_view text);
std::vector<std::string_view> Split(std::string_view text, char separator);

// Whole-text numbers: surrounding blanks are fine, anything else left over is an error.
template <class Number> bool ParseNumber(std::string_view text, Number& value) {
    text = Trim(text);
    if (text.size() > 1 && text.front() == '+' && text[1] != '-') text.remove_prefix(1);
    Number parsed{};
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), parsed);
    if (error != std::errc{} || end != text.data() + text.size() || text.empty()) return false;
    value = parsed;
    return true;
}

// The shortest text that reads back as the same number: 1.99, 0.001, and 1 for whole values.
template <class Number> void PrintNumber(Number value, std::string& out) {
    char buffer[64];
    auto end = std::to_chars(buffer, buffer + sizeof buffer, value).ptr;
    out.append(buffer, end);
}

// Text of a file by its byte-order mark (UTF-16 of both orders, UTF-8), without the mark; none means UTF-8.
std::string DecodeText(std::string_view bytes);
// Little-endian with its byte-order mark.
std::string EncodeUtf16(std::string_view utf8);

// Appends one character as UTF-8.
void AppendUtf8(char32_t character, std::string& out);
// Takes the next character off the front; a broken sequence reads as U+FFFD, one byte at a time.
char32_t NextUtf8(std::string_view& text);

} // namespace engine
