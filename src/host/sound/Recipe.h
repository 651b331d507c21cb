#pragma once

#include "host/sound/Waveform.h"

#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace zolt::host {

enum class WaveShape
{
    Sine,
    Triangle,
    Square,
    Saw,
    Noise
};
std::span<const std::string_view> NamesOf(WaveShape);

/// How a note sounds: it swells, then dies away.
struct Instrument
{
    WaveShape wave = WaveShape::Sine;
    float gain = 0.5f;
    float attack = 0.005f; // seconds until it is loudest
    float ring = 0.3f;     // seconds until it is over, beside the beats for which it is held
    float glide = 0;       // semitones by which it rises meanwhile
    float overtone = 0;    // the share of the octave above
    float muffle = 8000;   // the frequency above which it is damped
};

/// What one instrument plays.
struct Track
{
    struct Note
    {
        float frequency;
        int beat;
        int heldBeats = 0;
    };

    Instrument instrument;
    std::vector<Note> notes;
    int beats = 0;

    /// A word a beat: a note (C4, Fs3, Bb5), a chord (C4+E4), "_" to hold the last, "." for a rest. Empty
    /// when a word is none of these.
    static std::optional<Track> Read(const Instrument& instrument, std::span<const std::string> words);
};

/// A sound that is made from notes.
struct Recipe
{
    float beat = 0.1f; // seconds
    std::vector<Track> tracks;

    // A loop is as long as its longest track: shorter ones repeat, and what rings on is heard at its start.

    double Seconds(bool isLoop) const;
    Waveform Synthesize(bool isLoop) const;
};

} // namespace zolt::host
