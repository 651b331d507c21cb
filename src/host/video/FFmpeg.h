#pragma once

extern "C" {
#include <libavcodec/avcodec.h>
#include <libavformat/avformat.h>
#include <libswresample/swresample.h>
#include <libswscale/swscale.h>
}

namespace zolt::host {

#define FFMPEG_FUNCTIONS(F)                                                                                  \
    F(av_log_set_level)                                                                                      \
    F(av_strerror)                                                                                           \
    F(av_dict_set)                                                                                           \
    F(av_dict_free)                                                                                          \
    F(av_frame_alloc)                                                                                        \
    F(av_frame_free)                                                                                         \
    F(av_packet_alloc)                                                                                       \
    F(av_packet_free)                                                                                        \
    F(av_packet_unref)                                                                                       \
    F(avcodec_alloc_context3)                                                                                \
    F(avcodec_free_context)                                                                                  \
    F(avcodec_parameters_to_context)                                                                         \
    F(avcodec_open2)                                                                                         \
    F(avcodec_send_packet)                                                                                   \
    F(avcodec_receive_frame)                                                                                 \
    F(avio_open2)                                                                                            \
    F(avio_closep)                                                                                           \
    F(avformat_alloc_context)                                                                                \
    F(avformat_open_input)                                                                                   \
    F(avformat_find_stream_info)                                                                             \
    F(avformat_close_input)                                                                                  \
    F(av_find_best_stream)                                                                                   \
    F(av_read_frame)                                                                                         \
    F(sws_getCachedContext)                                                                                  \
    F(sws_scale)                                                                                             \
    F(sws_getCoefficients)                                                                                   \
    F(sws_setColorspaceDetails)                                                                              \
    F(sws_freeContext) F(swr_alloc_set_opts2) F(swr_init) F(swr_get_out_samples) F(swr_convert) F(swr_free)

/// The functions of FFmpeg that videos need. Its libraries load more than a hundred others, so they are
/// opened with the first video and not at the program's start.
struct FFmpeg
{
    /// May be called from any thread. Throws when the libraries are missing.
    static const FFmpeg& Get();

#define FFMPEG_POINTER(name) decltype(&::name) name;
    FFMPEG_FUNCTIONS(FFMPEG_POINTER)
#undef FFMPEG_POINTER
};

} // namespace zolt::host
