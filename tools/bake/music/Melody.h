// Tunes and chords in degrees of a scale, and the growing of a tune from a motif.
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
    /// Whether a degree is its root, third or fifth, in any octave.
    bool Holds(int degree) const;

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

/// The degree of the chord that is closest, the lower of two.
int NearestChordTone(int degree, const Chord& chord);

/// Grows a motif of two bars into a tune over eight chords: section 'A' states it, 'B' turns it upside down a little
/// higher, and any other takes it at half speed.
Tune DevelopMotif(const Tune& motif, char section, const std::vector<Chord>& chords);

} // namespace sod::bake
