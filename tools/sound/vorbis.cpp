/*
 * Turns audio into an Ogg Vorbis file held in a string, and such a string back into audio. To
 * encode, the headers go out first, then samples pass in blocks through analysis into packets, and
 * packets into pages that are appended to the string. To decode, vorbisfile pulls bytes from the
 * string through a read callback and hands back float samples. Both ways keep to the one
 * sample_rate.
 */
#include "tools/sound/vorbis.h"

#include <vorbis/vorbisenc.h>
#include <vorbis/vorbisfile.h>
#include <algorithm>
#include <cstring>
#include <memory>
#include <stdexcept>

namespace content {
namespace {

void append(std::string& file, const ogg_page& page) {
    file.append(reinterpret_cast<const char*>(page.header), static_cast<std::size_t>(page.header_len));
    file.append(reinterpret_cast<const char*>(page.body), static_cast<std::size_t>(page.body_len));
}

/// The encoder's parts, which have to be made and cleared in this order.
struct Encoder {
    vorbis_info info;
    vorbis_comment comment;
    vorbis_dsp_state dsp;
    vorbis_block block;
    ogg_stream_state stream;

    Encoder(int channels, float quality) {
        vorbis_info_init(&info);
        if (vorbis_encode_init_vbr(&info, channels, sample_rate, quality) != 0)
            throw std::runtime_error("the sound encoder refuses this quality");
        vorbis_comment_init(&comment);
        vorbis_analysis_init(&dsp, &info);
        vorbis_block_init(&dsp, &block);
        // The serial number tells apart streams within one file, and here there is one.
        ogg_stream_init(&stream, 1);
    }
    // Clears in reverse, since the block refers to the dsp state and that to the info.
    ~Encoder() {
        ogg_stream_clear(&stream);
        vorbis_block_clear(&block);
        vorbis_dsp_clear(&dsp);
        vorbis_comment_clear(&comment);
        vorbis_info_clear(&info);
    }
    // A copy would clear the same library memory a second time.
    Encoder(const Encoder&) = delete;
    Encoder& operator=(const Encoder&) = delete;

    // Flushing forces out even a page that is not full, so that the audio packets start on a fresh
    // page, as the format demands.
    void write_head(std::string& file) {
        ogg_packet head, comments, code;
        vorbis_analysis_headerout(&dsp, &comment, &head, &comments, &code);
        for (ogg_packet* packet : {&head, &comments, &code}) ogg_stream_packetin(&stream, packet);
        ogg_page page;
        while (ogg_stream_flush(&stream, &page) != 0) append(file, page);
    }

    // Drains what the encoder can give so far. Samples too few for a block and packets too few for
    // a page stay inside until a later call.
    void write_ready(std::string& file) {
        ogg_packet packet;
        ogg_page page;
        while (vorbis_analysis_blockout(&dsp, &block) == 1) {
            vorbis_analysis(&block, nullptr);
            vorbis_bitrate_addblock(&block);
            while (vorbis_bitrate_flushpacket(&dsp, &packet) != 0) ogg_stream_packetin(&stream, &packet);
        }
        while (ogg_stream_pageout(&stream, &page) != 0) append(file, page);
    }
};

struct Memory {
    const std::string& file;
    std::size_t at = 0;

    // Works like fread: it counts whole items, and 0 at the end of the string tells vorbisfile
    // that the data is over.
    static std::size_t read(void* to, std::size_t size, std::size_t count, void* source) {
        auto& memory = *static_cast<Memory*>(source);
        const std::size_t bytes = std::min(size * count, memory.file.size() - memory.at);
        std::memcpy(to, memory.file.data() + memory.at, bytes);
        memory.at += bytes;
        return bytes / size;
    }
};

}  // namespace

std::string encode_vorbis(const Audio& audio, float quality) {
    const int channels = audio.mono() ? 1 : 2;
    Encoder encoder(channels, quality);
    std::string file;
    encoder.write_head(file);
    constexpr std::size_t block = 4096;
    for (std::size_t at = 0; at < audio.size(); at += block) {
        // The last block may be shorter: 10000 samples go in as 4096, 4096 and 1808.
        const std::size_t count = std::min(block, audio.size() - at);
        float** buffer = vorbis_analysis_buffer(&encoder.dsp, static_cast<int>(count));
        std::copy_n(audio.left.data() + at, count, buffer[0]);
        if (channels == 2) std::copy_n(audio.right.data() + at, count, buffer[1]);
        vorbis_analysis_wrote(&encoder.dsp, static_cast<int>(count));
        encoder.write_ready(file);
    }
    // A count of 0 marks the end of the stream, so the call after it gets the remaining blocks and
    // the last page.
    vorbis_analysis_wrote(&encoder.dsp, 0);
    encoder.write_ready(file);
    return file;
}

Audio decode_vorbis(const std::string& file) {
    Memory memory{file};
    OggVorbis_File vorbis;
    // With no seek callback, the string is read once from front to back.
    if (ov_open_callbacks(&memory, &vorbis, nullptr, 0, {Memory::read, nullptr, nullptr, nullptr}) != 0)
        throw std::runtime_error("no Ogg Vorbis file");
    const std::unique_ptr<OggVorbis_File, int (*)(OggVorbis_File*)> closer(&vorbis, ov_clear);
    if (ov_info(&vorbis, -1)->rate != sample_rate)
        throw std::runtime_error("a recording needs " + std::to_string(sample_rate) + " samples a second");
    const bool stereo = ov_info(&vorbis, -1)->channels == 2;
    Audio audio;
    float** channels = nullptr;
    int section = 0;
    for (long count; (count = ov_read_float(&vorbis, &channels, 4096, &section)) > 0;) {
        audio.left.insert(audio.left.end(), channels[0], channels[0] + count);
        // As an index, stereo is 0 or 1, so a mono file fills both sides from its one channel. The
        // library reuses these buffers, hence the copying on each pass.
        audio.right.insert(audio.right.end(), channels[stereo], channels[stereo] + count);
    }
    return audio;
}

}  // namespace content
