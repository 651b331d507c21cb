#include "host/sound/Waveform.h"

#include "base/Error.h"
#include "base/text/Format.h"
#include "host/store/Files.h"

#include <SDL_audio.h>
#define STB_VORBIS_HEADER_ONLY
#include <stb_vorbis.h>

#include <cstdlib>
#include <cstring>
#include <memory>
#include <optional>

namespace zolt::host {

namespace {

std::optional<Waveform> DecodeOgg(const std::string& bytes)
{
    Waveform wave;
    short* decoded = nullptr;
    const int length =
        stb_vorbis_decode_memory(reinterpret_cast<const unsigned char*>(bytes.data()),
                                 static_cast<int>(bytes.size()), &wave.channels, &wave.rate, &decoded);
    if (length < 0) return std::nullopt;
    const std::unique_ptr<short, decltype(&std::free)> owner(decoded, &std::free);
    wave.samples.assign(decoded, decoded + static_cast<size_t>(length) * static_cast<size_t>(wave.channels));
    return wave;
}

std::optional<Waveform> DecodeWav(const std::string& bytes)
{
    SDL_AudioSpec format;
    Uint8* data = nullptr;
    Uint32 size = 0;
    SDL_RWops* source = SDL_RWFromConstMem(bytes.data(), static_cast<int>(bytes.size()));
    if (!SDL_LoadWAV_RW(source, SDL_TRUE, &format, &data, &size)) return std::nullopt;
    const std::unique_ptr<Uint8, decltype(&SDL_FreeWAV)> owner(data, &SDL_FreeWAV);

    SDL_AudioCVT conversion;
    if (SDL_BuildAudioCVT(&conversion, format.format, format.channels, format.freq, AUDIO_S16SYS,
                          format.channels, format.freq) < 0)
        return std::nullopt;
    Waveform wave{format.freq, format.channels, {}};
    wave.samples.resize(size * static_cast<size_t>(conversion.len_mult) / sizeof(int16_t) + 1);
    conversion.buf = reinterpret_cast<Uint8*>(wave.samples.data());
    conversion.len = static_cast<int>(size);
    std::memcpy(conversion.buf, data, size);
    if (SDL_ConvertAudio(&conversion) < 0) return std::nullopt;
    wave.samples.resize(static_cast<size_t>(conversion.len_cvt) / sizeof(int16_t));
    return wave;
}

} // namespace

void Waveform::MixToMono()
{
    if (channels == 1) return;
    for (size_t i = 0; i < samples.size() / 2; ++i)
        samples[i] = static_cast<int16_t>((samples[2 * i] + samples[2 * i + 1]) / 2);
    samples.resize(samples.size() / 2);
    channels = 1;
}

Waveform ReadSoundFile(const std::string& path)
{
    const std::string bytes = Files::Read(path);
    std::optional<Waveform> wave = bytes.starts_with("OggS") ? DecodeOgg(bytes) : DecodeWav(bytes);
    if (!wave || wave->rate <= 0 || wave->channels < 1 || wave->channels > 2)
        throw FormatError(Format("{0}: expected a WAV or Ogg Vorbis file of one or two channels", path));
    return std::move(*wave);
}

} // namespace zolt::host
