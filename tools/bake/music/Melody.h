// Tunes and chords in degrees of a scale.
#pragma once

#include "bake/music/Songbook.h"

namespace sod::bake {

constexpr int kDegreesPerOctave = 7;

/// Degrees count from 0, the key note. Times are in bars.
struct TuneNote {
    double start = 0;
    double length = 0;
    int degree = 0;
    int accidental = 0;
};

using Tune = std::vector<TuneNote>;

struct Chord {
    int root = 0;
    /// Semitones up to the third, where that is not left to the scale.
    std::optional<int> third;
};

/// A strain of a track: a chord for each bar, and the tune over them.
struct Section {
    std::vector<Chord> chords;
    Tune tune;
};

Tune ReadTune(const Bars& bars, const Entry& line);
/// The chords of a line whose first word names the section.
std::vector<Chord> ReadChords(const Entry& line);

} // namespace sod::bake
