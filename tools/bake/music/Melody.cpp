#include "bake/music/Melody.h"

#include <algorithm>
#include <cmath>

namespace sod::bake {
namespace {

/// A note as long as this, in bars, is heard as part of the harmony rather than as passing.
constexpr double kLongNote = 0.3;

bool IsStressed(const TuneNote& note) {
    return note.start == 0 || note.length > kLongNote;
}

/// The notes that begin in one bar, timed from its start and cut off at its end.
Tune BarOf(const Tune& tune, int bar) {
    Tune notes;
    for (TuneNote note : tune) {
        if (static_cast<int>(note.start) == bar) {
            note.start -= bar;
            note.length = std::min(note.length, 1 - note.start);
            notes.push_back(note);
        }
    }
    return notes;
}

/// Moves a figure along the scale to where it suits the chord, as near to `wantedShift` as may be.
Tune FittedTo(const Chord& chord, Tune figure, int wantedShift) {
    const auto discord = [&](int offset) {
        double cost = 0.16 * std::abs(offset);
        for (const TuneNote& note : figure) {
            cost += chord.Holds(note.degree + wantedShift + offset) ? 0 : note.length * (IsStressed(note) ? 2 : 1);
        }
        return cost;
    };
    const int shift = wantedShift + std::ranges::min({0, 1, -1, 2, -2}, {}, discord);

    for (TuneNote& note : figure) {
        note.degree += shift;
        if (IsStressed(note)) {
            note.degree = NearestChordTone(note.degree, chord);
        }
    }
    return figure;
}

/// A bar that comes to rest: on the root at the end of a section, half way on any tone of the chord, and then on the
/// next.
Tune Cadence(const Chord& chord, int previousDegree, bool final) {
    const int octaves = static_cast<int>(std::lround(1.0 * (previousDegree - chord.root) / kDegreesPerOctave));
    if (final) {
        return {{.length = 0.8, .degree = chord.root + octaves * kDegreesPerOctave}};
    }
    const int resting = NearestChordTone(previousDegree - 1, chord);
    return {{.length = 0.5, .degree = resting},
            {.start = 0.5, .length = 0.35, .degree = NearestChordTone(resting + 2, chord)}};
}

Tune Inverted(Tune tune) {
    const auto [lowest, highest] = std::ranges::minmax(tune, {}, &TuneNote::degree);
    for (TuneNote& note : tune) {
        note.degree = lowest.degree + highest.degree - note.degree;
    }
    return tune;
}

Tune Slowed(Tune tune) {
    for (TuneNote& note : tune) {
        note.start *= 2;
        note.length *= 2;
    }
    return tune;
}

} // namespace

bool Chord::Holds(int degree) const {
    const int above = ((degree - root) % kDegreesPerOctave + kDegreesPerOctave) % kDegreesPerOctave;
    return above == 0 || above == 2 || above == 4;
}

Tune ReadTune(const Bars& bars, const Entry& line) {
    Tune tune;
    for (const Stroke& stroke : bars.strokes) {
        TuneNote& note = tune.emplace_back(TuneNote{stroke.start, stroke.length});
        for (const char sign : stroke.mark) {
            if (sign >= '1' && sign <= '7') {
                note.degree = sign - '1';
            } else if (sign == '\'' || sign == ',') {
                note.degree += sign == ',' ? -kDegreesPerOctave : kDegreesPerOctave;
            } else if (sign == '#' || sign == 'b') {
                note.accidental = sign == '#' ? 1 : -1;
            } else {
                line.Fail("'" + stroke.mark + "' is no degree of the scale");
            }
        }
    }
    return tune;
}

std::vector<Chord> ReadChords(const Entry& line) {
    std::vector<Chord> chords;
    for (int index = 1; index < line.WordCount(); ++index) {
        const std::string& word = line.Word(index);
        const std::string quality = word.substr(1);
        if (word[0] < '1' || word[0] > '7' || !(quality.empty() || quality == "M" || quality == "m")) {
            line.Fail("'" + word + "' is no chord");
        }
        chords.push_back({word[0] - '1', quality.empty() ? std::nullopt : std::optional(quality == "M" ? 4 : 3)});
    }
    return chords;
}

int NearestChordTone(int degree, const Chord& chord) {
    if (chord.Holds(degree)) {
        return degree;
    }
    return chord.Holds(degree - 1) ? degree - 1 : degree + 1;
}

Tune DevelopMotif(const Tune& motif, char section, const std::vector<Chord>& chords) {
    // For each bar, the bar of the source that it takes and how far it leans up the scale.
    struct Step {
        int source;
        int shift;
    };
    constexpr Step kRest{-1, 0};
    constexpr Step kStated[] = {{0, 0}, {1, 0}, {0, 1}, kRest, {0, 0}, {1, 1}, {1, -1}, kRest};
    constexpr Step kTurned[] = {{0, 1}, {1, 1}, {0, 0}, {1, 0}, {0, 2}, {0, 1}, {1, 1}, kRest};
    constexpr Step kBroad[] = {{0, 0}, {1, 0}, {2, 0}, kRest, {0, 1}, {1, 1}, {2, 0}, kRest};
    const auto& plan = section == 'A' ? kStated : section == 'B' ? kTurned : kBroad;
    const Tune source = section == 'A' ? motif : section == 'B' ? Inverted(motif) : Slowed(motif);

    Tune tune;
    for (int bar = 0; bar < std::ssize(chords); ++bar) {
        const Step step = plan[bar % std::size(plan)];
        const int previous = tune.empty() ? 0 : tune.back().degree;
        const Tune figure = step.source == kRest.source ? Cadence(chords[bar], previous, bar + 1 == std::ssize(chords))
                                                        : FittedTo(chords[bar], BarOf(source, step.source), step.shift);
        for (TuneNote note : figure) {
            note.start += bar;
            tune.push_back(note);
        }
    }
    return tune;
}

} // namespace sod::bake
