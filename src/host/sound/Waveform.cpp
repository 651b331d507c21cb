#include "host/sound/Waveform.h"

#include "base/Error.h"
#include "base/text/Format.h"
#include "host/store/Files.h"

#include <SDL_audio.h>
#include <vorbis/vorbisfile.h>

#include <algorithm>
#include <array>
#include <memory>
#include <optional>

namespace zolt::host {

namespace {

constexpr size_t kMostSamples = 10 * 60 * 2 * 48000; // ten minutes of two channels

/// Copies the next bytes of a file in memory, for the decoder.
size_t TakeBytes(void* target, size_t, size_t count, void* file)
{
    std::string_view& rest = *static_cast<std::string_view*>(file);
    const size_t taken = rest.copy(static_cast<char*>(target), count);
    rest.remove_prefix(taken);
    return taken;
}

std::optional<Waveform> DecodeOgg(std::string_view bytes)
{
    OggVorbis_File file;
    if (ov_open_callbacks(&bytes, &file, nullptr, 0, {.read_func = TakeBytes}) != 0) return std::nullopt;
    const std::unique_ptr<OggVorbis_File, decltype(&ov_clear)> owner(&file, &ov_clear);
    const vorbis_info& first = *ov_info(&file, -1);
    Waveform wave{static_cast<int>(first.rate), first.channels, {}};
    std::array<int16_t, 4096> part;
    int stream = 0;
    while (const long size = ov_read(&file, reinterpret_cast<char*>(part.data()), sizeof part, 0,
                                     sizeof(int16_t), true, &stream)) {
        if (size == OV_HOLE) continue; // where a page is damaged, and between two streams
        const vorbis_info& current = *ov_info(&file, -1);
        const bool hasChanged = current.rate != wave.rate || current.channels != wave.channels;
        if (size < 0 || hasChanged || wave.samples.size() > kMostSamples) return std::nullopt;
        wave.samples.insert(wave.samples.end(), part.begin(), part.begin() + size / 2);
    }
    return wave;
}

std::optional<Waveform> DecodeWav(std::string_view bytes)
{
    SDL_AudioSpec format;
    Uint8* data = nullptr;
    Uint32 size = 0;
    SDL_RWops* source = SDL_RWFromConstMem(bytes.data(), static_cast<int>(bytes.size()));
    if (!SDL_LoadWAV_RW(source, SDL_TRUE, &format, &data, &size)) return std::nullopt;
    const std::unique_ptr<Uint8, decltype(&SDL_FreeWAV)> owner(data, &SDL_FreeWAV);
    if (size / (SDL_AUDIO_BITSIZE(format.format) / 8) > kMostSamples) return std::nullopt;

    SDL_AudioCVT conversion;
    if (SDL_BuildAudioCVT(&conversion, format.format, format.channels, format.freq, AUDIO_S16SYS,
                          format.channels, format.freq) < 0)
        return std::nullopt;
    Waveform wave{format.freq, format.channels, {}};
    wave.samples.resize(size * static_cast<size_t>(conversion.len_mult) / sizeof(int16_t) + 1);
    conversion.buf = reinterpret_cast<Uint8*>(wave.samples.data());
    conversion.len = static_cast<int>(size);
    std::copy_n(data, size, conversion.buf);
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
        throw FormatError(Format(
            "{0}: expected a WAV or Ogg Vorbis file of one or two channels and up to ten minutes", path));
    return std::move(*wave);
}

} // namespace zolt::host
