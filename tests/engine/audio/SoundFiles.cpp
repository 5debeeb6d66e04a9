/*
 * Builds complete sound files in memory from single-channel samples, so tests need none on disk.
 * MakeWav writes the header and the samples byte by byte. MakeOgg runs libvorbis from setup
 * through headers and audio to cleanup, and the order of those calls matters.
 */
#include "engine/audio/SoundFiles.h"

#include <algorithm>
#include <cstring>
#include <vorbis/vorbisenc.h>

namespace engine {

std::string MakeWav(const std::vector<short>& samples, int rate) {
    std::string out;
    // Writes the lowest byte first, as WAV wants it, whatever the machine's own order.
    auto number = [&](unsigned value, int bytes) {
        for (int i = 0; i < bytes; ++i) out += static_cast<char>(value >> (8 * i));
    };
    auto length = static_cast<unsigned>(samples.size() * 2);
    out = "RIFF";
    // Counts what follows this field: 4 bytes of "WAVE", 24 of the format part and 8 of the data
    // head, then the samples. 4410 samples give 8820 + 36 = 8856.
    number(36 + length, 4);
    out += "WAVEfmt ";
    number(16, 4);
    number(1, 2); // plain samples
    number(1, 2); // one channel
    number(rate, 4);
    // Bytes per second, then bytes per frame, then bits per sample.
    number(rate * 2, 4);
    number(2, 2);
    number(16, 2);
    out += "data";
    number(length, 4);
    for (short sample : samples) number(static_cast<unsigned short>(sample), 2);
    return out;
}

std::string MakeOgg(const std::vector<float>& samples, int rate) {
    std::string out;
    vorbis_info info;
    vorbis_comment comment;
    vorbis_dsp_state dsp;
    vorbis_block block;
    ogg_stream_state stream;
    vorbis_info_init(&info);
    vorbis_encode_init_vbr(&info, 1, rate, 0.5f);
    vorbis_comment_init(&comment);
    vorbis_analysis_init(&dsp, &info);
    vorbis_block_init(&dsp, &block);
    ogg_stream_init(&stream, 1);

    ogg_page page;
    // A page points into the stream's own memory, so its bytes are copied before the next one is
    // asked for.
    auto write = [&](auto next) {
        while (next(&stream, &page)) {
            out.append(reinterpret_cast<char*>(page.header), page.header_len);
            out.append(reinterpret_cast<char*>(page.body), page.body_len);
        }
    };
    ogg_packet heads[3];
    vorbis_analysis_headerout(&dsp, &comment, &heads[0], &heads[1], &heads[2]);
    for (ogg_packet& head : heads) ogg_stream_packetin(&stream, &head);
    // Vorbis wants the audio to begin on a new page, so the headers are flushed out first.
    write(ogg_stream_flush);

    std::copy(samples.begin(), samples.end(), vorbis_analysis_buffer(&dsp, static_cast<int>(samples.size()))[0]);
    vorbis_analysis_wrote(&dsp, static_cast<int>(samples.size()));
    // Zero samples mark the end; without it the last blocks would never come out.
    vorbis_analysis_wrote(&dsp, 0);
    ogg_packet packet;
    while (vorbis_analysis_blockout(&dsp, &block) == 1) {
        vorbis_analysis(&block, nullptr);
        vorbis_bitrate_addblock(&block);
        while (vorbis_bitrate_flushpacket(&dsp, &packet)) ogg_stream_packetin(&stream, &packet);
    }
    write(ogg_stream_flush);

    // Taken down in the reverse order of the setup, the info last because the dsp state refers to
    // it.
    ogg_stream_clear(&stream);
    vorbis_block_clear(&block);
    vorbis_dsp_clear(&dsp);
    vorbis_comment_clear(&comment);
    vorbis_info_clear(&info);
    return out;
}

} // namespace engine
