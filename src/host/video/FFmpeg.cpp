#include "host/video/FFmpeg.h"

#include "base/Error.h"

#include <dlfcn.h>
#include <span>

namespace zolt::host {

namespace {

void* Open(const char* library)
{
    void* handle = dlopen(library, RTLD_LAZY | RTLD_LOCAL);
    if (!handle) throw MissingObject(library);
    return handle;
}

void* Find(std::span<void* const> libraries, const char* name)
{
    for (void* library : libraries)
        if (void* function = dlsym(library, name)) return function;
    throw MissingObject(name);
}

FFmpeg Load()
{
    void* const libraries[] = {Open("libavformat.so." AV_STRINGIFY(LIBAVFORMAT_VERSION_MAJOR)),
                               Open("libswscale.so." AV_STRINGIFY(LIBSWSCALE_VERSION_MAJOR)),
                               Open("libswresample.so." AV_STRINGIFY(LIBSWRESAMPLE_VERSION_MAJOR))};
    FFmpeg ffmpeg;
#define FFMPEG_FIND(name) ffmpeg.name = reinterpret_cast<decltype(&::name)>(Find(libraries, #name));
    FFMPEG_FUNCTIONS(FFMPEG_FIND)
#undef FFMPEG_FIND
    ffmpeg.av_log_set_level(AV_LOG_QUIET);
    return ffmpeg;
}

} // namespace

const FFmpeg& FFmpeg::Get()
{
    static const FFmpeg kFunctions = Load();
    return kFunctions;
}

} // namespace zolt::host
