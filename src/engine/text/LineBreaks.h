#pragma once

#include <string_view>
#include <vector>

namespace engine {

// The places at which a line may end, as character numbers: after a blank or a hyphen, between words in Thai, which
// writes none, and between signs in Chinese.
std::vector<size_t> FindLineBreaks(std::u32string_view text);

} // namespace engine
