/*
 * Encodes pictures and mono sound into one movie file through FFmpeg, as VP9 and Vorbis.
 * WriteMovie opens the container and builds both tracks on it before the header is written, since
 * the header describes the streams. It then takes turns: one picture, then sound until that has
 * caught up with the pictures' clock. Each track counts time in the ticks of its own codec, and
 * Send turns them into the stream's. At the end both codecs are drained before the trailer.
 */
#include "tools/content/art/MovieWriter.h"

#include <cstring>
#include <memory>
#include <stdexcept>

extern "C" {
#include <libavcodec/avcodec.h>
#include <libavformat/avformat.h>
#include <libavutil/opt.h>
#include <libswscale/swscale.h>
}

namespace art {

namespace {

// FFmpeg reports failure as a negative number; zero and above are success.
void Check(int result, const char* what) {
    if (result < 0) throw std::runtime_error(std::string("the movie's ") + what + " cannot be written");
}

struct Free {
    void operator()(AVCodecContext* p) const { avcodec_free_context(&p); }
    void operator()(AVPacket* p) const { av_packet_free(&p); }
    void operator()(AVFrame* p) const { av_frame_free(&p); }
    void operator()(SwsContext* p) const { sws_freeContext(p); }
    // The file must be closed while the context that holds its handle still exists. The handle is
    // null if an error came before the file was opened, and avio_closep accepts that.
    void operator()(AVFormatContext* p) const {
        avio_closep(&p->pb);
        avformat_free_context(p);
    }
};
template <class T>
using Held = std::unique_ptr<T, Free>;

// One stream: its codec, and the frame that is filled anew each time.
class Track {
  public:
    // `set` must fill in the codec before avcodec_open2, and the stream copies its parameters only
    // afterwards, when the encoder has completed them.
    Track(AVFormatContext& f, const char* codecName, const std::function<void(AVCodecContext&)>& set) : format(f) {
        const AVCodec* known = avcodec_find_encoder_by_name(codecName);
        if (!known) throw std::runtime_error(std::string("there is no codec ") + codecName);
        codec.reset(avcodec_alloc_context3(known));
        set(*codec);
        if (format.oformat->flags & AVFMT_GLOBALHEADER) codec->flags |= AV_CODEC_FLAG_GLOBAL_HEADER;
        Check(avcodec_open2(codec.get(), known, nullptr), "codec");
        stream = avformat_new_stream(&format, nullptr);
        // Only a wish: writing the header may choose another time base, which is why Send
        // rescales.
        stream->time_base = codec->time_base;
        Check(avcodec_parameters_from_context(stream->codecpar, codec.get()), "stream");
    }
    // None ends it.
    void Send(AVFrame* next) {
        if (next) next->pts = time;
        Check(avcodec_send_frame(codec.get(), next), "frame");
        // An encoder may hold frames back, so one frame can yield no packet or several.
        while (avcodec_receive_packet(codec.get(), packet.get()) >= 0) {
            packet->stream_index = stream->index;
            // At 25 pictures a second, picture 50 has time 50; in a stream that counts
            // milliseconds it becomes 2000.
            av_packet_rescale_ts(packet.get(), codec->time_base, stream->time_base);
            Check(av_interleaved_write_frame(&format, packet.get()), "part");
        }
    }
    // Where the next frame begins, as `time` counts what has already been sent.
    double Second() const { return double(time) * av_q2d(codec->time_base); }

    AVFormatContext& format;
    Held<AVCodecContext> codec;
    // Belongs to the format and is freed with it.
    AVStream* stream = nullptr;
    Held<AVPacket> packet{av_packet_alloc()};
    Held<AVFrame> frame{av_frame_alloc()};
    std::int64_t time = 0;
};

class Pictures : public Track {
  public:
    // The base is built before the member `plan`, so the codec's settings are taken from `p`.
    Pictures(AVFormatContext& f, const MoviePlan& p)
        : Track(f, "libvpx-vp9",
                [&](AVCodecContext& c) {
                    c.width = p.width, c.height = p.height;
                    c.pix_fmt = AV_PIX_FMT_YUV420P;
                    c.time_base = {1, p.rate}, c.framerate = {p.rate, 1};
                    c.gop_size = p.rate * 4;
                    c.thread_count = 4;
                    for (auto [name, value] :
                         {std::pair("deadline", "realtime"), {"cpu-used", "6"}, {"crf", "33"}, {"row-mt", "1"}})
                        Check(av_opt_set(c.priv_data, name, value, 0), name);
                }),
          plan(p),
          scaler(sws_getContext(p.width, p.height, AV_PIX_FMT_RGBA, p.width, p.height, AV_PIX_FMT_YUV420P, SWS_BILINEAR,
                                nullptr, nullptr, nullptr)) {
        frame->format = AV_PIX_FMT_YUV420P, frame->width = p.width, frame->height = p.height;
        Check(av_frame_get_buffer(frame.get(), 0), "picture");
    }
    void Next() {
        const auto& pixels = plan.picture(Second());
        const std::uint8_t* const from[] = {reinterpret_cast<const std::uint8_t*>(pixels.data()), nullptr, nullptr,
                                            nullptr};
        const int pitch[] = {plan.width * 4, 0, 0, 0};
        // The encoder may still refer to the last picture's buffer; this gives the frame a fresh
        // one if so.
        Check(av_frame_make_writable(frame.get()), "picture");
        sws_scale(scaler.get(), from, pitch, 0, plan.height, frame->data, frame->linesize);
        Send(frame.get());
        ++time;
    }

  private:
    const MoviePlan& plan;
    Held<SwsContext> scaler;
};

class Sound : public Track {
  public:
    Sound(AVFormatContext& f, const MoviePlan& p)
        : Track(f, "libvorbis",
                [&](AVCodecContext& c) {
                    c.sample_rate = p.soundRate, c.time_base = {1, p.soundRate};
                    c.sample_fmt = AV_SAMPLE_FMT_FLTP;
                    c.ch_layout = AV_CHANNEL_LAYOUT_MONO;
                    c.bit_rate = 64000;
                }),
          plan(p) {}
    // Sends whole frames only, so the sound may run ahead of `second` by less than one frame. Past
    // the end of the plan's samples it sends silence.
    void Until(double second) {
        while (Second() < second) {
            const int count = codec->frame_size;
            // Lets go of the old buffer and clears the frame's fields, so format, length and
            // layout have to be set again each time.
            av_frame_unref(frame.get());
            frame->format = AV_SAMPLE_FMT_FLTP, frame->nb_samples = count, frame->sample_rate = plan.soundRate;
            frame->ch_layout = AV_CHANNEL_LAYOUT_MONO;
            Check(av_frame_get_buffer(frame.get(), 0), "sound");
            auto* to = reinterpret_cast<float*>(frame->data[0]);
            for (int i = 0; i < count; ++i) {
                const auto at = std::size_t(time + i);
                to[i] = at < plan.sound.size() ? plan.sound[at] : 0;
            }
            Send(frame.get());
            time += count;
        }
    }

  private:
    const MoviePlan& plan;
};

}  // namespace

void WriteMovie(const std::string& file, const MoviePlan& plan) {
    av_log_set_level(AV_LOG_ERROR);
    AVFormatContext* made = nullptr;
    Check(avformat_alloc_output_context2(&made, nullptr, nullptr, file.c_str()), "kind");
    // Declared before the tracks and so destroyed after them, as they refer to it.
    const Held<AVFormatContext> format(made);
    format->flags |= AVFMT_FLAG_BITEXACT;  // the same movie gives the same file
    Pictures pictures(*format, plan);
    Sound sound(*format, plan);
    // The prefix keeps FFmpeg from taking a colon in the path for the end of a protocol's name.
    Check(avio_open(&format->pb, ("file:" + file).c_str(), AVIO_FLAG_WRITE), "file");
    Check(avformat_write_header(format.get(), nullptr), "head");
    // Two seconds at 25 a second make 50 pictures; 2.01 seconds make 51.
    while (pictures.Second() < plan.seconds) {
        pictures.Next();
        sound.Until(pictures.Second());
    }
    pictures.Send(nullptr);
    sound.Send(nullptr);
    Check(av_write_trailer(format.get()), "end");
}

}  // namespace art
