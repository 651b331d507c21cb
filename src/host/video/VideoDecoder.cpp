#include "host/video/VideoDecoder.h"

#include "base/Error.h"
#include "host/video/FFmpeg.h"

#include <memory>
#include <utility>

namespace zolt::host {

namespace {

constexpr const char* kTimeOutMicroseconds = "15000000";
constexpr int64_t kMostPixels = 4096 * 4096;
constexpr int64_t kMostBytesWithoutPacket = 16 << 20;

const FFmpeg& Av() { return FFmpeg::Get(); }

struct Free
{
    void operator()(AVFormatContext* file) const { Av().avformat_close_input(&file); }
    void operator()(AVCodecContext* codec) const { Av().avcodec_free_context(&codec); }
    void operator()(AVPacket* packet) const { Av().av_packet_free(&packet); }
    void operator()(AVFrame* frame) const { Av().av_frame_free(&frame); }
    void operator()(SwsContext* scaler) const { Av().sws_freeContext(scaler); }
    void operator()(SwrContext* resampler) const { Av().swr_free(&resampler); }
};
template<class T>
using Owned = std::unique_ptr<T, Free>;

int Check(int result)
{
    if (result >= 0) return result;
    char reason[AV_ERROR_MAX_STRING_SIZE] = "";
    Av().av_strerror(result, reason, sizeof reason);
    throw FormatError(reason);
}

/// The bytes of a file. Reading ends when a stop is requested, or after so many bytes without a packet that
/// there may never be one.
class Input
{
public:
    Input(const std::string& url, std::stop_token stop) : m_stop(std::move(stop))
    {
        const bool isRemote = url.starts_with("http://") || url.starts_with("https://");
        AVDictionary* options = nullptr;
        Av().av_dict_set(&options, "protocol_whitelist", isRemote ? "http,https,tcp,tls" : "file", 0);
        Av().av_dict_set(&options, "tls_verify", "1", 0);
        Av().av_dict_set(&options, "rw_timeout", kTimeOutMicroseconds, 0);
        const AVIOInterruptCB interrupt = {
            [](void* input) { return int(static_cast<Input*>(input)->IsOver()); }, this};
        AVIOContext* bytes = nullptr;
        const int result = Av().avio_open2(&bytes, url.c_str(), AVIO_FLAG_READ, &interrupt, &options);
        Av().av_dict_free(&options);
        Check(result);
        m_bytes = bytes;
    }
    ~Input()
    {
        AVIOContext* bytes = std::exchange(m_bytes, nullptr); // closing a link asks IsOver after it is freed
        Av().avio_closep(&bytes);
    }
    Input(const Input&) = delete;
    Input& operator=(const Input&) = delete;

    AVIOContext* Bytes() { return m_bytes; }
    void OnPacket() { m_lastPacket = m_bytes->bytes_read; }

private:
    bool IsOver() const
    {
        return m_stop.stop_requested() ||
               (m_bytes && m_bytes->bytes_read - m_lastPacket > kMostBytesWithoutPacket);
    }

    const std::stop_token m_stop;
    AVIOContext* m_bytes = nullptr;
    int64_t m_lastPacket = 0; // the bytes read until then
};

Owned<AVFormatContext> OpenFile(const std::string& url, Input& input)
{
    AVFormatContext* file = &need(Av().avformat_alloc_context(), "memory for a video");
    file->pb = input.Bytes();
    AVDictionary* options = nullptr;
    // A playlist could be endless, and could name files of this device and servers without a certificate.
    Av().av_dict_set(&options, "format_whitelist", "mov,matroska", 0);
    const int result = Av().avformat_open_input(&file, url.c_str(), nullptr, &options);
    Av().av_dict_free(&options);
    if (result == AVERROR(EINVAL) || result == AVERROR_INVALIDDATA)
        throw FormatError("only whole .mp4, .mov and .webm files can be played");
    Check(result);

    Owned<AVFormatContext> opened(file);
    Check(Av().avformat_find_stream_info(file, nullptr));
    return opened;
}

/// The decoder of a file's best stream of one kind, if it has one.
class Track
{
public:
    Track(AVFormatContext& file, AVMediaType kind) : m_frame(Av().av_frame_alloc())
    {
        const AVCodec* codec = nullptr;
        m_index = Av().av_find_best_stream(&file, kind, -1, -1, &codec, 0);
        if (m_index < 0) return;
        const AVStream& stream = *file.streams[m_index];
        m_tick = av_q2d(stream.time_base);
        m_start = file.start_time == AV_NOPTS_VALUE ? 0 : static_cast<double>(file.start_time) / AV_TIME_BASE;
        m_codec.reset(&need(Av().avcodec_alloc_context3(codec), "memory for a video"));
        Check(Av().avcodec_parameters_to_context(m_codec.get(), stream.codecpar));
        m_codec->max_pixels = kMostPixels;
        Check(Av().avcodec_open2(m_codec.get(), codec, nullptr));
    }

    /// Ignores packets of other streams. A null packet makes the decoder return the frames that it still
    /// holds.
    template<class Take>
    void Decode(const AVPacket* packet, Take take)
    {
        if (!m_codec || (packet && packet->stream_index != m_index)) return;
        Check(Av().avcodec_send_packet(m_codec.get(), packet));
        while (Av().avcodec_receive_frame(m_codec.get(), m_frame.get()) >= 0) {
            const int64_t ticks = m_frame->best_effort_timestamp;
            if (ticks != AV_NOPTS_VALUE) m_time = static_cast<double>(ticks) * m_tick - m_start;
            take(*m_frame, m_time);
        }
    }

private:
    int m_index = -1;
    double m_tick = 0, m_start = 0, m_time = 0; // seconds
    Owned<AVCodecContext> m_codec;
    Owned<AVFrame> m_frame;
};

VideoPicture ToPicture(const AVFrame& frame, double time, Owned<SwsContext>& scaler)
{
    scaler.reset(Av().sws_getCachedContext(
        scaler.release(), frame.width, frame.height, static_cast<AVPixelFormat>(frame.format), frame.width,
        frame.height, AV_PIX_FMT_RGBA, SWS_BILINEAR, nullptr, nullptr, nullptr));
    SwsContext& converter = need(scaler.get(), "converter for the video's colours");
    constexpr int kUnchanged = 1 << 16;
    Av().sws_setColorspaceDetails(&converter, Av().sws_getCoefficients(frame.colorspace),
                                  frame.color_range == AVCOL_RANGE_JPEG,
                                  Av().sws_getCoefficients(SWS_CS_DEFAULT), 1, 0, kUnchanged, kUnchanged);
    // The scaler writes whole blocks of pixels, beyond the end of a row.
    const auto rowBytes = static_cast<size_t>(4 * frame.width);
    const size_t stride = (rowBytes + 127) / 64 * 64;
    std::vector<uint8_t> scaled(stride * static_cast<size_t>(frame.height));
    uint8_t* const planes[4] = {scaled.data()};
    const int strides[4] = {static_cast<int>(stride)};
    Check(Av().sws_scale(&converter, frame.data, frame.linesize, 0, frame.height, planes, strides));

    VideoPicture picture{time, frame.width, frame.height, {}};
    picture.pixels.reserve(rowBytes * static_cast<size_t>(frame.height));
    for (size_t row = static_cast<size_t>(frame.height); row-- > 0;)
        picture.pixels.insert(picture.pixels.end(), &scaled[row * stride], &scaled[row * stride] + rowBytes);
    return picture;
}

/// Converts sound to the format of VideoSound, also when the stream changes its own format.
class Resampler
{
public:
    VideoSound Convert(AVFrame& frame, double time)
    {
        const std::tuple form(frame.format, frame.sample_rate, frame.ch_layout.nb_channels);
        if (!m_context || form != m_form) Prepare(frame);
        m_form = form;

        const int room = Check(Av().swr_get_out_samples(m_context.get(), frame.nb_samples));
        VideoSound sound{time, std::vector<int16_t>(static_cast<size_t>(room * VideoSound::kChannels))};
        auto* out = reinterpret_cast<uint8_t*>(sound.samples.data());
        const int count = Check(Av().swr_convert(
            m_context.get(), &out, room, const_cast<const uint8_t**>(frame.extended_data), frame.nb_samples));
        sound.samples.resize(static_cast<size_t>(count * VideoSound::kChannels));
        return sound;
    }

private:
    void Prepare(AVFrame& frame)
    {
        AVChannelLayout stereo{
            AV_CHANNEL_ORDER_NATIVE, VideoSound::kChannels, {AV_CH_LAYOUT_STEREO}, nullptr};
        SwrContext* context = nullptr;
        Check(Av().swr_alloc_set_opts2(&context, &stereo, AV_SAMPLE_FMT_S16, VideoSound::kRate,
                                       &frame.ch_layout, static_cast<AVSampleFormat>(frame.format),
                                       frame.sample_rate, 0, nullptr));
        m_context.reset(context);
        Check(Av().swr_init(context));
    }

    Owned<SwrContext> m_context;
    std::tuple<int, int, int> m_form;
};

} // namespace

void DecodeVideo(const std::string& url, std::stop_token stop,
                 const std::function<void(VideoPicture)>& onPicture,
                 const std::function<void(VideoSound)>& onSound)
{
    Input input(url, stop);
    const Owned<AVFormatContext> file = OpenFile(url, input);
    Track pictures(*file, AVMEDIA_TYPE_VIDEO);
    Track sound(*file, AVMEDIA_TYPE_AUDIO);
    Owned<SwsContext> scaler;
    Resampler resampler;
    bool hasPicture = false;
    const auto decode = [&](const AVPacket* packet) {
        pictures.Decode(packet, [&](const AVFrame& frame, double time) {
            hasPicture = true;
            onPicture(ToPicture(frame, time, scaler));
        });
        sound.Decode(packet, [&](AVFrame& frame, double time) { onSound(resampler.Convert(frame, time)); });
    };

    const Owned<AVPacket> packet(Av().av_packet_alloc());
    for (int result;
         !stop.stop_requested() && (result = Av().av_read_frame(file.get(), packet.get())) != AVERROR_EOF;) {
        Check(result);
        input.OnPacket();
        decode(packet.get());
        Av().av_packet_unref(packet.get());
    }
    decode(nullptr);
    if (!hasPicture) throw FormatError("it has no picture");
}

} // namespace zolt::host
