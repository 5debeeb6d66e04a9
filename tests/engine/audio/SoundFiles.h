#pragma once

#include <string>
#include <vector>

namespace engine {

// Sound files for tests, made on the spot.
std::string MakeWav(const std::vector<short>& samples, int rate);
std::string MakeOgg(const std::vector<float>& samples, int rate);

} // namespace engine
