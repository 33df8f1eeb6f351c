/*
 * Decodes movie files with FFmpeg. A Decoder opens the file for one kind of stream and hands out
 * its frames one by one; Read turns video frames into RGBA pictures with their times, and
 * ReadSound turns a whole audio stream into 16-bit stereo. Failures of the library become
 * exceptions through Check, and Held frees what was opened when one is thrown.
 */
#include "engine/media/MovieFile.h"

#include <stdexcept>

extern "C" {
#include <libavcodec/avcodec.h>
#include <libavformat/avformat.h>
#include <libswresample/swresample.h>
#include <libswscale/swscale.h>
}

namespace engine {

namespace {

// Most of these functions take the address of a pointer and set it to null; here that is only the
// parameter, which is gone right after.
struct Free {
    void operator()(AVFormatContext* p) const { avformat_close_input(&p); }
    void operator()(AVCodecContext* p) const { avcodec_free_context(&p); }
    void operator()(AVPacket* p) const { av_packet_free(&p); }
    void operator()(AVFrame* p) const { av_frame_free(&p); }
    void operator()(SwsContext* p) const { sws_freeContext(p); }
    void operator()(SwrContext* p) const { swr_free(&p); }
};
template <class T>
using Held = std::unique_ptr<T, Free>;

// The library reports failure as a negative number. Other results pass through, so a call that
// returns a count can be wrapped as well.
int Check(int result, const char* what) {
    if (result >= 0) return result;
    char why[AV_ERROR_MAX_STRING_SIZE] = {};
    av_strerror(result, why, sizeof why);
    throw std::runtime_error(std::string(what) + ": " + why);
}

}  // namespace

// One stream of a file, as it comes out of its codec.
struct MovieFile::Decoder {
    Decoder(const std::string& path, AVMediaType kind) {
        av_log_set_level(AV_LOG_QUIET);  // what is wrong is thrown
        AVFormatContext* opened = nullptr;
        // The prefix has the path taken as a file even if it holds a colon, which could otherwise
        // pass for the name of a protocol. On failure the library frees the context itself, so it
        // is owned only from the next line on.
        Check(avformat_open_input(&opened, ("file:" + path).c_str(), nullptr, nullptr), "it cannot be opened");
        format.reset(opened);
        Check(avformat_find_stream_info(opened, nullptr), "it is no movie");
        const AVCodec* known = nullptr;
        index = av_find_best_stream(opened, kind, -1, -1, &known, 0);
        // A missing stream is no error here: `codec` stays empty, and the caller must look at
        // `index` before it calls Next.
        if (index < 0) return;
        codec.reset(avcodec_alloc_context3(known));
        Check(avcodec_parameters_to_context(codec.get(), Stream().codecpar), "its codec");
        codec->pkt_timebase = Stream().time_base;
        codec->thread_count = 2;
        Check(avcodec_open2(codec.get(), known, nullptr), "its codec");
    }
    AVStream& Stream() const { return *format->streams[index]; }
    // Stream times are counted in units of its time base: 180000 at 1/90000 is second 2.
    double Seconds(std::int64_t time) const { return double(time) * av_q2d(Stream().time_base); }

    // The next one in `frame`; false at the end.
    bool Next() {
        // A codec may want several packets before it gives a frame, or give several frames for one
        // packet. So it is asked for a frame first and fed only when it wants more.
        while (true) {
            const int got = avcodec_receive_frame(codec.get(), frame.get());
            if (got == AVERROR_EOF) return false;
            if (got != AVERROR(EAGAIN)) return Check(got, "a part of it") >= 0;
            Feed();
        }
    }
    void Feed() {
        const int read = av_read_frame(format.get(), packet.get());
        if (read != AVERROR_EOF) Check(read, "it breaks off");
        // An empty packet tells the codec that nothing follows. It then gives out the frames it
        // still holds, and only after them does Next see the end.
        if (read == AVERROR_EOF)
            Check(avcodec_send_packet(codec.get(), nullptr), "its end");
        else if (packet->stream_index == index)
            Check(avcodec_send_packet(codec.get(), packet.get()), "a part of it");
        av_packet_unref(packet.get());
    }

    std::vector<Picture::Pixel> Pixels(int width, int height) {
        // The library returns the old scaler if it still fits, or frees it and makes another. The
        // pointer is released first, or it would be freed twice.
        scaler.reset(sws_getCachedContext(scaler.release(), frame->width, frame->height, AVPixelFormat(frame->format),
                                          width, height, AV_PIX_FMT_RGBA, SWS_BILINEAR, nullptr, nullptr, nullptr));
        if (!scaler) throw std::runtime_error("its colours are unknown");
        std::vector<Picture::Pixel> pixels(std::size_t(width) * std::size_t(height));
        std::uint8_t* const to[] = {reinterpret_cast<std::uint8_t*>(pixels.data()), nullptr, nullptr, nullptr};
        // Rows lie close together, without padding, which lets Movie::Show copy a picture in one
        // go.
        const int pitch[] = {width * 4, 0, 0, 0};
        Check(sws_scale(scaler.get(), frame->data, frame->linesize, 0, frame->height, to, pitch), "its colours");
        return pixels;
    }

    Held<AVFormatContext> format;
    Held<AVCodecContext> codec;
    Held<AVPacket> packet{av_packet_alloc()};
    Held<AVFrame> frame{av_frame_alloc()};
    Held<SwsContext> scaler;
    int index = -1;
};

MovieFile::MovieFile(const std::string& path) : decoder(std::make_unique<Decoder>(path, AVMEDIA_TYPE_VIDEO)) {
    if (decoder->index < 0) throw std::runtime_error("it has no pictures");
    width = decoder->codec->width;
    height = decoder->codec->height;
    // At 4096 by 4096 one picture takes 64 MB, and Movie keeps up to six of them.
    if (width <= 0 || height <= 0 || width > 4096 || height > 4096) throw std::runtime_error("its size is wrong");
    // An unknown duration is a negative number in the library and becomes 0 here.
    duration = std::max(0.0, double(decoder->format->duration) / AV_TIME_BASE);
}

// Stands here because Decoder is complete only in this file, and unique_ptr needs that to delete
// it.
MovieFile::~MovieFile() = default;

std::vector<MoviePicture> MovieFile::Read(std::size_t count, double second) {
    std::vector<MoviePicture> pictures;
    // An unknown rate comes as 0; the lower bound avoids a division by it and lets such pictures
    // last a second.
    const double rate = std::max(1.0, av_q2d(av_guess_frame_rate(decoder->format.get(), &decoder->Stream(), nullptr)));
    while (pictures.size() < count && decoder->Next()) {
        const double from = decoder->Seconds(decoder->frame->best_effort_timestamp);
        // At 25 pictures a second, one from 2.00 lasts until 2.04: it is kept for second 2.03 and
        // skipped for 2.05. A skipped one is decoded, since later ones may build on it, but it is
        // not converted and does not count.
        if (from + 1 / rate >= second) pictures.push_back({from, from + 1 / rate, decoder->Pixels(width, height)});
    }
    return pictures;
}

void MovieFile::Rewind() {
    Check(av_seek_frame(decoder->format.get(), -1, 0, AVSEEK_FLAG_BACKWARD), "it cannot begin again");
    // After the end the codec would go on reporting the end; the flush also drops frames from
    // before the jump.
    avcodec_flush_buffers(decoder->codec.get());
}

std::shared_ptr<const SoundSheet> MovieFile::ReadSound(const std::string& path) {
    // A decoder of its own, so reading the sound does not move the place of the pictures.
    Decoder decoder(path, AVMEDIA_TYPE_AUDIO);
    if (decoder.index < 0) return nullptr;
    auto sheet = std::make_shared<SoundSheet>();
    sheet->channels = 2;
    AVChannelLayout stereo = AV_CHANNEL_LAYOUT_STEREO;
    Held<SwrContext> converter;
    const auto convert = [&](const std::uint8_t** data, int count) {
        // An upper estimate in samples per channel. The buffer grows by that much, times two
        // channels, and is cut back to what really came.
        const int room = swr_get_out_samples(converter.get(), count);
        const std::size_t before = sheet->samples.size();
        sheet->samples.resize(before + std::size_t(std::max(room, 0)) * 2);
        auto* to = reinterpret_cast<std::uint8_t*>(sheet->samples.data() + before);
        const int got = Check(swr_convert(converter.get(), &to, room, data, count), "its sound");
        sheet->samples.resize(before + std::size_t(got) * 2);
    };
    while (decoder.Next()) {
        const AVFrame& frame = *decoder.frame;
        if (!converter) {
            SwrContext* made = nullptr;
            Check(swr_alloc_set_opts2(&made, &stereo, AV_SAMPLE_FMT_S16, SoundSheet::Rate, &decoder.frame->ch_layout,
                                      AVSampleFormat(frame.format), frame.sample_rate, 0, nullptr),
                  "its sound");
            // Owned before it is initialised, so it is freed if that fails.
            converter.reset(made);
            Check(swr_init(made), "its sound");
        }
        convert(const_cast<const std::uint8_t**>(frame.extended_data), frame.nb_samples);
    }
    // Without new input the converter gives out the samples it has held back while changing the
    // rate.
    if (converter) convert(nullptr, 0);
    sheet->cues[""] = {0, sheet->samples.size() / 2};
    return sheet;
}

}  // namespace engine
