#include "host/sound/Recipe.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace zolt::host {

namespace {

constexpr int kRate = 32000;
constexpr float kTurn = 2 * std::numbers::pi_v<float>;

std::optional<float> FrequencyOf(std::string_view note)
{
    constexpr std::string_view kScale = "C D EF G A B";
    constexpr int kConcertPitch = 57; // A4, 440 Hz
    if (note.size() < 2 || note.size() > 3 || note.back() < '0' || note.back() > '8') return std::nullopt;
    const size_t step = kScale.find(note.front());
    if (step == kScale.npos) return std::nullopt;
    int semitone = static_cast<int>(step) + 12 * (note.back() - '0');
    if (note.size() == 3) {
        if (note[1] != 's' && note[1] != 'b') return std::nullopt;
        semitone += note[1] == 's' ? 1 : -1;
    }
    return 440 * std::exp2(static_cast<float>(semitone - kConcertPitch) / 12);
}

/// Returns the same number from -1 to 1 for the same seed, so that a sound is the same in every run.
float Noise(uint32_t seed)
{
    seed = (seed ^ (seed >> 16)) * 0x45d9f3bu;
    seed = (seed ^ (seed >> 16)) * 0x45d9f3bu;
    return static_cast<float>(seed >> 16) / 32768 - 1;
}

float WaveAt(WaveShape shape, double periods)
{
    constexpr int kNoiseStepsPerPeriod = 8;
    const float phase = static_cast<float>(periods - std::floor(periods));
    switch (shape) {
    case WaveShape::Sine:
        return std::sin(kTurn * phase);
    case WaveShape::Triangle:
        return 1 - 4 * std::abs(phase - 0.5f);
    case WaveShape::Square:
        return phase < 0.5f ? 1.f : -1.f;
    case WaveShape::Saw:
        return 2 * phase - 1;
    case WaveShape::Noise:
        return Noise(static_cast<uint32_t>(static_cast<uint64_t>(periods * kNoiseStepsPerPeriod)));
    }
    return 0;
}

size_t SamplesOf(double seconds) { return static_cast<size_t>(seconds * kRate); }

double SecondsOf(const Track& track, const Track::Note& note, double beat)
{
    return note.heldBeats * beat + track.instrument.ring;
}

void AddNote(std::vector<float>& mix, size_t start, size_t length, float frequency,
             const Instrument& instrument)
{
    const float attack = std::max(1.f, instrument.attack * kRate);
    const float smoothing = 1 - std::exp(-kTurn * instrument.muffle / kRate);
    const double rise = std::exp2(instrument.glide / 12.0 / static_cast<double>(length));
    double step = frequency / kRate;
    double periods = 0;
    float level = 0;
    for (size_t i = 0; i < length; ++i) {
        float value = WaveAt(instrument.wave, periods);
        if (instrument.overtone > 0) value += instrument.overtone * WaveAt(instrument.wave, 2 * periods);
        level += smoothing * (value - level);
        const float left = 1 - static_cast<float>(i) / static_cast<float>(length);
        const float swell = std::min(1.f, static_cast<float>(i) / attack);
        mix[(start + i) % mix.size()] += level * instrument.gain * swell * left * left;
        periods += step;
        step *= rise;
    }
}

int LongestTrack(const Recipe& recipe)
{
    int beats = 0;
    for (const Track& track : recipe.tracks)
        beats = std::max(beats, track.beats);
    return beats;
}

} // namespace

std::span<const std::string_view> NamesOf(WaveShape)
{
    static constexpr std::string_view kNames[] = {"Sine", "Triangle", "Square", "Saw", "Noise"};
    return kNames;
}

std::optional<Track> Track::Read(const Instrument& instrument, std::span<const std::string> words)
{
    Track track{instrument, {}, 0};
    for (std::string_view word : words) {
        const int beat = track.beats++;
        if (word == ".") continue;
        if (word == "_") {
            for (Note& note : track.notes)
                if (note.beat + note.heldBeats + 1 == beat) ++note.heldBeats;
            continue;
        }
        for (size_t start = 0, end = 0; end != word.npos; start = end + 1) {
            end = word.find('+', start);
            const std::optional<float> frequency = FrequencyOf(word.substr(start, end - start));
            if (!frequency) return std::nullopt;
            track.notes.push_back({*frequency, beat});
        }
    }
    if (track.beats == 0) return std::nullopt;
    return track;
}

double Recipe::Seconds(bool isLoop) const
{
    double seconds = LongestTrack(*this) * static_cast<double>(beat);
    if (isLoop) return seconds;
    for (const Track& track : tracks)
        for (const Track::Note& note : track.notes)
            seconds = std::max(seconds, note.beat * static_cast<double>(beat) + SecondsOf(track, note, beat));
    return seconds;
}

Waveform Recipe::Synthesize(bool isLoop) const
{
    std::vector<float> mix(SamplesOf(Seconds(isLoop)) + 1);
    for (const Track& track : tracks) {
        const int beats = isLoop ? LongestTrack(*this) : track.beats;
        for (int first = 0; first < beats; first += track.beats)
            for (const Track::Note& note : track.notes)
                if (first + note.beat < beats)
                    AddNote(mix, SamplesOf((first + note.beat) * static_cast<double>(beat)),
                            SamplesOf(SecondsOf(track, note, beat)), note.frequency, track.instrument);
    }
    Waveform wave{kRate, 1, std::vector<int16_t>(mix.size())};
    std::ranges::transform(mix, wave.samples.begin(), [](float level) {
        return static_cast<int16_t>(std::tanh(level) * INT16_MAX); // limits loud sums softly
    });
    return wave;
}

} // namespace zolt::host
