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

/// How a note sounds: it swells, then fades.
struct Instrument
{
    WaveShape wave = WaveShape::Sine;
    float gain = 0.5f;
    float attack = 0.005f; // seconds until it is loudest
    float ring = 0.3f;     // seconds for which a note sounds, on top of the beats for which it is held
    float glide = 0;       // semitones by which the note rises while it sounds
    float overtone = 0;    // volume of the octave above, as a share of the note's
    float muffle = 8000;   // hertz; higher frequencies are damped
};

/// The notes of one instrument.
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

    /// Each word is a beat: a note (C4, Fs3, Bb5), a chord (C4+E4), "_" to hold the last note, "." for a
    /// rest. Returns nothing when a word is none of these.
    static std::optional<Track> Read(const Instrument& instrument, std::span<const std::string> words);
};

/// A sound that is made from notes.
struct Recipe
{
    float beat = 0.1f; // seconds
    std::vector<Track> tracks;

    // A loop is as long as its longest track. Shorter tracks repeat, and the last notes fade out over the
    // start.

    double Seconds(bool isLoop) const;
    Waveform Synthesize(bool isLoop) const;
};

} // namespace zolt::host
