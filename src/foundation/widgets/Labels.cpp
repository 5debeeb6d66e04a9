/*
 * Fills in and sizes small labels. The player's number and the version are written again on each
 * `Localize`, the letter count is checked in every update, and an index is written when it is set.
 */
#include "foundation/widgets/Labels.h"

#include "foundation/BuildConfiguration.h"
#include "foundation/localization/LocalizationService.h"
#include "foundation/ports/PlayerPort.h"

namespace game {

static const engine::Register<UserIdText, VersionText, FontSizeChanger, ItemIndexViewer> known;

void UserIdText::Localize() {
    int id = PlayerPort::Instance().userId(); // 0 until a far server gives one
    Say(*Get<engine::Text>(), id > 0 ? "UserId" : "You", id);
}

void VersionText::Localize() {
    const auto& build = BuildConfiguration::Instance();
    // A build number of 0 leaves the brackets out as well.
    std::string number = build.buildNumber > 0 ? "(" + std::to_string(build.buildNumber) + ")" : "";
    Say(*Get<engine::Text>(), "Version", build.gameVersion + number);
}

static size_t LetterCount(std::string_view utf8) {
    // Skips the continuation bytes of UTF-8, so an "é" of two bytes counts as one letter.
    return std::ranges::count_if(utf8, [](char byte) { return (byte & 0xC0) != 0x80; });
}

void FontSizeChanger::Update() {
    constexpr size_t LongText = 8;
    constexpr float Large = 60, Small = 50;
    if (LetterCount(text->text) < LongText)
        text->size = std::max(text->size, Large);
    else
        text->size = std::min(text->size, Small);
}

void ItemIndexViewer::SetIndex(int to) {
    active = true;
    index = to;
    indexText->text = std::to_string(to);
}

} // namespace game
