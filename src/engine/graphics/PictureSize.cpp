/*
 * Finds width and height in the headers of PNG, JPEG and WebP files. ReadPictureSize picks the
 * reader by the first bytes, and the reader walks the file's parts or looks at fixed offsets.
 * Numbers are read through Byte, which makes reading past the end harmless; `substr` has no such
 * help and needs its offset checked before.
 */
#include "engine/graphics/PictureSize.h"

namespace engine {

namespace {

// Numbers of several bytes; what lies behind the end of the file counts as 0.
uint32_t Byte(std::string_view file, size_t at) { return at < file.size() ? static_cast<uint8_t>(file[at]) : 0; }
uint32_t BigEndian(std::string_view file, size_t at, int bytes) {
    uint32_t value = 0;
    for (int i = 0; i < bytes; ++i) value = value << 8 | Byte(file, at + i);
    return value;
}
uint32_t LittleEndian(std::string_view file, size_t at, int bytes) {
    uint32_t value = 0;
    for (int i = bytes; i-- > 0;) value = value << 8 | Byte(file, at + i);
    return value;
}

std::optional<PictureSize> SizeOfPng(std::string_view file) {
    constexpr size_t Signature = 8, Frame = 12; // each part has a length, a name and a checksum around it
    PictureSize size;
    for (size_t at = Signature; at + Frame <= file.size();) {
        size_t length = BigEndian(file, at, 4);
        std::string_view name = file.substr(at + 4, 4);
        // The loop's condition keeps this subtraction from going below zero.
        if (length > file.size() - at - Frame) return std::nullopt;
        if (name == "IHDR") size = {BigEndian(file, at + 8, 4), BigEndian(file, at + 12, 4)};
        // The size is only given once the end part is reached, so a file that was cut short gives
        // nothing.
        if (name == "IEND") return size;
        at += length + Frame;
    }
    return std::nullopt;
}

std::optional<PictureSize> SizeOfJpeg(std::string_view file) {
    for (size_t at = 2; at + 4 <= file.size();) {
        if (Byte(file, at) != 0xFF) return std::nullopt;
        uint32_t marker = Byte(file, at + 1);
        if (marker == 0xFF) { // padding
            ++at;
            continue;
        }
        // These three lie among the frame markers but carry no size.
        bool isTable = marker == 0xC4 || marker == 0xC8 || marker == 0xCC;
        // A frame header has its height at 5, before the width at 7.
        if (marker >= 0xC0 && marker <= 0xCF && !isTable)
            return PictureSize{BigEndian(file, at + 7, 2), BigEndian(file, at + 5, 2)};
        // The length counts its own two bytes but not the marker's: 16 moves on by 18.
        at += 2 + BigEndian(file, at + 2, 2);
    }
    return std::nullopt;
}

std::optional<PictureSize> SizeOfWebp(std::string_view file) {
    // The caller made sure of more than 16 bytes, so neither this subtraction nor the `substr`
    // below can fail.
    if (LittleEndian(file, 4, 4) > file.size() - 8) return std::nullopt;
    std::string_view kind = file.substr(12, 4);
    if (kind == "VP8X") return PictureSize{LittleEndian(file, 24, 3) + 1, LittleEndian(file, 27, 3) + 1};
    // The upper two bits of each side are a scale, not part of the size.
    if (kind == "VP8 ") return PictureSize{LittleEndian(file, 26, 2) & 0x3FFF, LittleEndian(file, 28, 2) & 0x3FFF};
    if (kind != "VP8L") return std::nullopt;
    // Two sides of 14 bits, each stored less one: 0x4AC18F holds 399 and 299, so 400 x 300.
    uint32_t sides = LittleEndian(file, 21, 4);
    return PictureSize{(sides & 0x3FFF) + 1, (sides >> 14 & 0x3FFF) + 1};
}

} // namespace

std::optional<PictureSize> ReadPictureSize(std::string_view file) {
    if (file.starts_with("\x89PNG\r\n\x1A\n")) return SizeOfPng(file);
    if (file.starts_with("\xFF\xD8")) return SizeOfJpeg(file);
    if (file.starts_with("RIFF") && file.size() > 16 && file.substr(8, 4) == "WEBP") return SizeOfWebp(file);
    return std::nullopt;
}

} // namespace engine
