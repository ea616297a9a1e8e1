#include "bake/music/Arranger.h"

#include "bake/kit/Chance.h"
#include "bake/music/Melody.h"

#include <algorithm>
#include <cctype>
#include <cmath>
#include <numbers>
#include <set>

namespace sod::bake {
namespace {

enum FixedChannel { kLead, kAnswer, kFirstPart };

/// From this fullness on, the instrument that does not have the tune plays a line under it.
constexpr int kCounterLineFullness = 3;
constexpr int kTuneVelocity = 97;
constexpr int kCounterLineVelocity = 62;
constexpr std::uint8_t kPartPans[] = {64, 40, 88, 52, 78, 30, 98, 46, 84};
constexpr int kBarsPerPhrase = 4;
/// How much stronger the middle of a phrase is than its ends.
constexpr int kSwell = 14;

/// General MIDI's keys for the letters of a `drums` line.
const std::map<std::string, int, std::less<>> kDrumKeys = {
    {"k", 36}, {"x", 37}, {"s", 38}, {"p", 39}, {"l", 41}, {"h", 42}, {"t", 45}, {"o", 46}, {"c", 49},
    {"r", 51}, {"m", 54}, {"e", 56}, {"q", 58}, {"g", 63}, {"G", 64}, {"a", 67}, {"A", 68}, {"z", 70},
    {"v", 75}, {"w", 76}, {"W", 77}, {"i", 81}, {"j", 83}, {"C", 85}, {"d", 86}, {"D", 87}};

/// The first key from `lowest` up that has the same name as `key`.
int Folded(int key, int lowest) {
    return lowest + ((key - lowest) % 12 + 12) % 12;
}

class Arranger {
public:
    Arranger(const Block& track, const Songbook& book)
        : book_(book), track_(track), mood_(book.Get("mood", track.heading.Word(1), track.heading)),
          mode_(book.Get("mode", track.heading.Word(3), track.heading)), settings_(track.heading),
          key_(KeyNumber(settings_.Word(2), settings_)), dice_(settings_.ToNumber(settings_.Word(0))) {
        settings_.options.insert(mood_.heading.options.begin(), mood_.heading.options.end());
        if (settings_.Has("after")) {
            std::ranges::copy_if(book.Get("track", settings_.Text("after"), settings_).lines,
                                 std::back_inserter(track_.lines),
                                 [](const Entry& line) { return line.name != "part" && line.name != "drums"; });
        }
        beats_ = settings_.Number("beats", 4);
        barSamples_ = 60.0 * Score::kSampleRate * beats_ / settings_.Number("tempo", 100);
    }

    Score Run() && {
        Seat(kLead, settings_.Text("lead"), 58, settings_);
        Seat(kAnswer, settings_.Text("answer"), 74, settings_);
        score_.header.channels[Score::kDrumChannel].reverb = 30;

        const Block& band = track_.Lines("part").empty() ? mood_ : track_;
        parts_ = band.Lines("part");
        drums_ = band.Lines("drums");
        const std::vector<const Entry*> forms = track_.Lines("form");
        if (forms.empty()) {
            settings_.Fail("the track has no form");
        }
        const Entry& form = *forms.front();
        for (const std::string& word : form.words) {
            const char name = static_cast<char>(std::toupper(word[0]));
            sectionName_ = name;
            section_ = SectionNamed(name);
            fullness_ = form.ToNumber(word.substr(1));
            PlaySection(word[0] != name);
            firstBar_ += BarCount();
        }

        score_.header.length = static_cast<int>(firstBar_ * barSamples_);
        score_.header.gain = static_cast<float>(settings_.Number("level", 100)) / 100;
        std::ranges::sort(score_.notes, {},
                          [](const Score::Note& note) { return std::tuple(note.start, note.channel, note.key); });
        return std::move(score_);
    }

private:
    int BarCount() const { return static_cast<int>(section_.chords.size()); }

    Section SectionNamed(char name) const {
        Section section;
        for (const Entry* line : track_.Lines("chords")) {
            if (line->Word(0)[0] == name) {
                section.chords = ReadChords(*line);
            }
        }
        if (section.chords.empty()) {
            settings_.Fail(std::string("there are no chords for section ") + name);
        }
        for (const Entry* line : track_.Lines("tune")) {
            if (line->Word(0)[0] == name) {
                const Bars bars = ReadBars(*line, 1, beats_);
                if (bars.count != std::ssize(section.chords)) {
                    line->Fail("the tune and its chords differ in their number of bars");
                }
                section.tune = ReadTune(bars, *line);
            }
        }
        return section;
    }

    void Seat(int channel, const std::string& instrumentName, std::uint8_t pan, const Entry& user) {
        const Entry& instrument = book_.Get("instrument", instrumentName, user).heading;
        score_.header.channels[channel] = {.program =
                                               static_cast<std::uint8_t>(instrument.ToNumber(instrument.Word(1))),
                                           .volume = static_cast<std::uint8_t>(instrument.Number("volume", 100)),
                                           .pan = pan,
                                           .reverb = static_cast<std::uint8_t>(settings_.Number("room", 60))};
        homes_[channel] = KeyNumber(instrument.Word(2), instrument);
    }

    int ScaleKey(int degree) const {
        const int octave = static_cast<int>(std::floor(1.0 * degree / kDegreesPerOctave));
        return key_ + 12 * octave + mode_.heading.ToNumber(mode_.heading.Word(1 + degree - octave * kDegreesPerOctave));
    }

    /// A chord that has a third of its own bends the scale with it.
    int KeyOver(const Chord& chord, int degree) const {
        const bool bent = chord.third && (degree - chord.root - 2) % kDegreesPerOctave == 0;
        return bent ? ScaleKey(degree - 2) + *chord.third : ScaleKey(degree);
    }

    const Chord& ChordAt(double time) const {
        return section_.chords[static_cast<std::size_t>(time) % section_.chords.size()];
    }

    /// Swing delays the second half of each beat.
    int SampleAt(double time) const {
        const double beat = (firstBar_ + time) * beats_;
        const double within = beat - std::floor(beat);
        const double delay = settings_.Number("swing", 0) / 100.0 * std::min(within, 1 - within) * 2;
        return static_cast<int>((beat + delay) / beats_ * barSamples_);
    }

    /// Each phrase swells and fades, and nobody plays quite on the beat.
    void AddNote(int channel, double start, double length, int key, int velocity) {
        constexpr int kBreath = Score::kSampleRate / 50;
        const int stress = start == std::floor(start) ? 5 : 0;
        const double inPhrase = std::fmod(start, kBarsPerPhrase) / kBarsPerPhrase;
        const int swell = static_cast<int>(kSwell * (std::sin(std::numbers::pi * std::pow(inPhrase, 0.8)) - 0.6));
        velocity += stress + swell + 3 * (fullness_ - 2) + dice_.Roll(-5, 5);

        const int looseness = settings_.Number("loose", 8) * Score::kSampleRate / 1000;
        const int late = dice_.Roll(-looseness, looseness) / (channel == Score::kDrumChannel ? 2 : 1);
        score_.notes.push_back({.start = std::max(SampleAt(start) + late, 0),
                                .end = SampleAt(start + length) - kBreath,
                                .channel = static_cast<std::uint8_t>(channel),
                                .key = static_cast<std::uint8_t>(key),
                                .velocity = static_cast<std::uint16_t>(std::clamp(velocity, 1, 127))});
    }

    void PlaySection(bool answered) {
        PlayTune(answered ? kAnswer : kLead);
        if (fullness_ >= kCounterLineFullness) {
            PlayCounterLine(answered ? kLead : kAnswer);
        }

        for (const Entry* part : parts_) {
            PlayPart(*part, ChannelOf(*part));
        }
        for (const Entry* drums : drums_) {
            PlayDrums(*drums);
        }
    }

    /// Parts of one instrument are played by the same hands.
    int ChannelOf(const Entry& part) {
        const auto [found, isNew] =
            partChannels_.try_emplace(part.Word(0), static_cast<int>(kFirstPart + std::ssize(partChannels_)));
        const int place = found->second - kFirstPart;
        if (place >= std::ssize(kPartPans)) {
            part.Fail("there are too many instruments");
        }
        const int channel = found->second + (found->second >= Score::kDrumChannel ? 1 : 0);
        if (isNew) {
            Seat(channel, part.Word(0), kPartPans[place], part);
        }
        return channel;
    }

    void PlayTune(int channel) {
        const int octaves = Folded(key_, homes_[channel]) - key_;
        tuneKeys_.clear();
        for (const TuneNote& note : section_.tune) {
            const int key = note.accidental != 0 ? ScaleKey(note.degree) + note.accidental
                                                 : KeyOver(ChordAt(note.start), note.degree);
            AddNote(channel, note.start, note.length, key + octaves, kTuneVelocity + note.degree);
            tuneKeys_.emplace(note.start, key + octaves);
        }
    }

    /// The chord's third or fifth, whichever is the smaller step. Where the tune stands still, this line moves on.
    void PlayCounterLine(int channel) {
        const int lowest = homes_[channel] - 3;
        const double beat = 1.0 / beats_;
        int key = lowest + 6;
        for (int bar = 0; bar < BarCount(); ++bar) {
            const Chord& chord = ChordAt(bar);
            const int third = Folded(KeyOver(chord, chord.root + 2), lowest);
            const int fifth = Folded(KeyOver(chord, chord.root + 4), lowest);
            key = std::abs(fifth - key) < std::abs(third - key) ? fifth : third;

            double lastOnset = bar;
            for (const TuneNote& note : section_.tune) {
                lastOnset = note.start < bar + 1 ? std::max(lastOnset, note.start) : lastOnset;
            }
            const double answer = bar + 1 - lastOnset >= 0.5 ? lastOnset + beat : bar + 1;
            AddNote(channel, bar, answer - bar, key, kCounterLineVelocity);
            const int steps[] = {key == third ? fifth : third, Folded(KeyOver(chord, chord.root), key), key};
            for (int step = 0; answer + step * beat < bar + 1 - beat / 2; ++step) {
                AddNote(channel, answer + step * beat, beat, steps[step % std::size(steps)], kCounterLineVelocity + 6);
            }
        }
    }

    /// The pattern of a `part` or `drums` line, repeated through the section if the line plays in it. What stands
    /// behind a slash takes turns at the end of each phrase.
    std::vector<Stroke> Repeated(const Entry& line, int firstWord) const {
        std::vector<Stroke> strokes;
        const std::string sections = line.Text("in");
        if (fullness_ < line.Number("from", 0) ||
            (!sections.empty() && sections.find(sectionName_) == std::string::npos)) {
            return strokes;
        }

        const auto slash = std::ranges::find(line.words, "/");
        Entry usual = line;
        usual.words.assign(line.words.begin(), slash);
        const Bars pattern = ReadBars(usual, firstWord, beats_);
        const Bars ending = slash == line.words.end()
                                ? Bars{}
                                : ReadBars(line, static_cast<int>(slash - line.words.begin()) + 1, beats_);
        for (int bar = 0; bar < BarCount(); ++bar) {
            const bool ends = ending.count > 0 && bar % kBarsPerPhrase == kBarsPerPhrase - 1;
            const Bars& source = ends ? ending : pattern;
            const int wanted = (ends ? bar / kBarsPerPhrase : bar) % source.count;
            for (Stroke stroke : source.strokes) {
                if (static_cast<int>(stroke.start) == wanted) {
                    stroke.start += bar - wanted;
                    strokes.push_back(stroke);
                }
            }
        }
        return strokes;
    }

    /// Whether the tune then begins that note, or one a semitone off. A chord leaves it to the tune.
    bool TuneIsAt(double time, int key) const {
        const auto near = tuneKeys_.lower_bound({time, key - 1});
        return near != tuneKeys_.end() && *near <= std::pair(time, key + 1);
    }

    void PlayPart(const Entry& part, int channel) {
        constexpr std::string_view kByDegreeAboveRoot = "rnt_f_sRNT_F";
        const int lowest = KeyNumber(part.Word(1), part);
        const int velocity = part.ToNumber(part.Word(2));
        for (const Stroke& stroke : Repeated(part, 3)) {
            const Chord& chord = ChordAt(stroke.start);
            const auto keyOf = [&](int above) { return KeyOver(chord, chord.root + above); };
            const auto play = [&](int key) { AddNote(channel, stroke.start, stroke.length, key, velocity); };

            if (stroke.mark == "c") {
                for (const int above : {0, 2, 4}) {
                    if (const int key = Folded(keyOf(above), lowest); !TuneIsAt(stroke.start, key)) {
                        play(key);
                    }
                }
            } else if (stroke.mark == ">") {
                play(StepTowards(ChordAt(stroke.start + 1), Folded(keyOf(0), lowest), lowest));
            } else if (const std::size_t above = kByDegreeAboveRoot.find(stroke.mark); above != std::string::npos) {
                play(Folded(keyOf(0), lowest) + keyOf(static_cast<int>(above)) - keyOf(0));
            } else {
                part.Fail("'" + stroke.mark + "' is no tone of a chord");
            }
        }
    }

    /// The note of the scale beside the next chord's root, on the side of `key`.
    int StepTowards(const Chord& next, int key, int lowest) const {
        const int root = Folded(ScaleKey(next.root), lowest);
        const int side = key > root ? 1 : -1;
        return root + ScaleKey(next.root + side) - ScaleKey(next.root);
    }

    void PlayDrums(const Entry& drums) {
        for (const Stroke& stroke : Repeated(drums, 1)) {
            const auto drum = kDrumKeys.find(stroke.mark);
            if (drum == kDrumKeys.end()) {
                drums.Fail("'" + stroke.mark + "' is no drum");
            }
            AddNote(Score::kDrumChannel, stroke.start, stroke.length, drum->second, drums.ToNumber(drums.Word(0)));
        }
    }

    const Songbook& book_;
    Block track_;
    const Block& mood_;
    const Block& mode_;
    /// The track's heading, with its mood's options behind its own.
    Entry settings_;
    int key_;
    Dice dice_;
    int beats_ = 0;
    double barSamples_ = 0;
    /// For each channel, the lowest key on which its instrument takes the key note of a tune.
    std::array<int, Score::kChannelCount> homes_{};

    std::vector<const Entry*> parts_;
    std::vector<const Entry*> drums_;
    std::map<std::string, int> partChannels_;

    char sectionName_ = 0;
    Section section_;
    /// Where the notes of the section's tune begin.
    std::set<std::pair<double, int>> tuneKeys_;
    int fullness_ = 0;
    int firstBar_ = 0;
    Score score_;
};

} // namespace

Score Arrange(const Block& track, const Songbook& book) {
    return Arranger(track, book).Run();
}

} // namespace sod::bake
