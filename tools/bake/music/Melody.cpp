#include "bake/music/Melody.h"

namespace sod::bake {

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

} // namespace sod::bake
