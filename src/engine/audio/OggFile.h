#pragma once

#include <cstddef>
#include <cstdint>
#include <memory>
#include <string_view>

struct OggVorbis_File;

namespace engine {

// An Ogg Vorbis file in memory, which has to stay there, read from front to back.
class OggFile {
public:
    // Throws std::runtime_error where it is none.
    explicit OggFile(std::string_view bytes);
    ~OggFile();

    int Channels() const;
    int Rate() const;
    size_t Frames() const;

    // Up to `size` bytes of 16-bit samples, at least one frame of them; 0 at the end. Throws where it is damaged.
    size_t Read(int16_t* to, size_t size);
    void Rewind();

private:
    struct Source;
    std::unique_ptr<Source> source;
    std::unique_ptr<OggVorbis_File> file;
};

} // namespace engine
