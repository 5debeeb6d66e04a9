/*
 * Lets libvorbisfile decode bytes in memory by giving it read, seek and tell functions that work
 * on a Source. The constructor opens the file, Read hands out samples until the end, and Rewind
 * goes back to the first. The bytes are looked at and not copied, so they must outlive the object.
 */
#include "engine/audio/OggFile.h"

#include <SDL_endian.h>
#define OV_EXCLUDE_STATIC_CALLBACKS
#include <algorithm>
#include <cstring>
#include <stdexcept>
#include <vorbis/vorbisfile.h>

namespace engine {

// A file in memory, as libvorbisfile wants to read it.
struct OggFile::Source {
    std::string_view bytes;
    size_t position = 0;

    static size_t Read(void* to, size_t size, size_t count, void* source) {
        auto& file = *static_cast<Source*>(source);
        // Stops at the last byte; from there on it gives 0, as fread does.
        size_t length = std::min(size * count, file.bytes.size() - file.position);
        std::memcpy(to, file.bytes.data() + file.position, length);
        file.position += length;
        return size ? length / size : 0;
    }
    static int Seek(void* source, ogg_int64_t offset, int from) {
        auto& file = *static_cast<Source*>(source);
        auto start = from == SEEK_SET ? 0 : from == SEEK_CUR ? file.position : file.bytes.size();
        auto target = static_cast<ogg_int64_t>(start) + offset;
        // Refusing this keeps position within the bytes, which the subtraction in Read relies on.
        if (target < 0 || target > static_cast<ogg_int64_t>(file.bytes.size())) return -1;
        file.position = target;
        return 0;
    }
    static long Tell(void* source) { return static_cast<long>(static_cast<Source*>(source)->position); }
};

OggFile::OggFile(std::string_view bytes)
    : source(std::make_unique<Source>(Source{bytes})), file(std::make_unique<OggVorbis_File>()) {
    // There is no close function, as the bytes belong to somebody else.
    if (ov_open_callbacks(source.get(), file.get(), nullptr, 0, {Source::Read, Source::Seek, nullptr, Source::Tell}))
        throw std::runtime_error("it is no Ogg Vorbis file");
}

OggFile::~OggFile() { ov_clear(file.get()); }

int OggFile::Channels() const { return ov_info(file.get(), -1)->channels; }
int OggFile::Rate() const { return static_cast<int>(ov_info(file.get(), -1)->rate); }
// Errors come as negative numbers and count as no frames.
size_t OggFile::Frames() const { return static_cast<size_t>(std::max<ogg_int64_t>(ov_pcm_total(file.get(), -1), 0)); }

size_t OggFile::Read(int16_t* to, size_t size) {
    for (;;) {
        int section = 0;
        long count = ov_read(file.get(), reinterpret_cast<char*>(to), static_cast<int>(size),
                             SDL_BYTEORDER == SDL_BIG_ENDIAN, sizeof(int16_t), 1, &section);
        if (count >= 0) return static_cast<size_t>(count);
        // A hole is a gap in the data, and reading goes on behind it.
        if (count != OV_HOLE) throw std::runtime_error("it is damaged");
    }
}

void OggFile::Rewind() { ov_pcm_seek(file.get(), 0); }

} // namespace engine
