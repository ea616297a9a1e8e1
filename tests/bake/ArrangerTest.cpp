#include "bake/music/Arranger.h"

namespace sod::bake {
namespace {

constexpr int kFlute = 73;
constexpr int kCello = 42;
constexpr int kBass = 33;
constexpr int kReed = 70;

constexpr std::string_view kPlayers = R"(
instrument harp  46 A3
instrument flute 73 C4 swell=18
instrument cello 42 A2 swell=22
instrument bass  33 C2
instrument reed  70 C4 swell=18 uneven=D4:6,F4:0
mode major 0 2 4 5 7 9 11
mood plain tempo=60 answer=flute
)";

Score Arranged(std::string_view track) {
    Songbook book;
    book.Parse(kPlayers, "players");
    book.Parse(track, "track");
    return Arrange(book.Get("track", "1", book.blocks().front().heading), book);
}

/// One thing about each of an instrument's notes, in the order of their starts.
template <typename T>
std::vector<int> OfNotes(std::string_view track, int program, T Score::Note::* what) {
    const Score score = Arranged(track);
    std::vector<int> found;
    for (const Score::Note& note : score.notes) {
        if (score.header.channels[note.channel].program == program) {
            found.push_back(note.*what);
        }
    }
    return found;
}

std::vector<int> KeysOf(std::string_view track, int program) {
    return OfNotes(track, program, &Score::Note::key);
}

/// How strongly each note is played.
std::vector<int> VelocitiesOf(std::string_view track, int program) {
    return OfNotes(track, program, &Score::Note::velocity);
}

TEST(Arranger, SomebodyHoldsTheLongNotesOfAPluckedTune) {
    const std::string rest = " held=cello\n  form A1\n  chords A 1\n  tune A 1--- 2345\n";
    EXPECT_EQ(KeysOf("track 1 plain C major lead=harp" + rest, kCello), std::vector{60});
    EXPECT_TRUE(KeysOf("track 1 plain C major lead=flute" + rest, kCello).empty());
}

TEST(Arranger, WhereAllPlayTheSecondPlayerJoinsInTheTuneUnlessBusy) {
    const std::string track = "track 1 plain C major lead=harp\n  chords A 1\n  tune A 1-3-\n";
    EXPECT_TRUE(KeysOf(track + "  form A2\n", kFlute).empty());
    EXPECT_EQ(KeysOf(track + "  form A3\n", kFlute), (std::vector{60, 64}));
    EXPECT_EQ(KeysOf(track + "  form A3\n  under A 5---\n", kFlute), std::vector{67});
}

TEST(Arranger, TheSecondVoiceIsAsStrongAsTheTuneWhereThatRests) {
    for (const std::string velocity : {"50", "76"}) {
        const std::string track = "track 1 plain C major lead=flute answer=cello\n  form A2\n"
                                  "  chords A 1 1 1 1\n"
                                  "  tune A 1--- | 1--- | 1... | 1---\n"
                                  "  under A .... | 3--- | ..3. | ....  velocity=" +
                                  velocity + "\n";
        const std::vector<int> strengths = VelocitiesOf(track, kCello);
        const std::vector<int> tune = VelocitiesOf(track, kFlute);
        ASSERT_EQ(strengths.size(), 2);
        EXPECT_NEAR(strengths[0], 0.62 * tune[1], 12) << velocity;
        EXPECT_NEAR(strengths[1], tune[2], 16) << velocity;
    }
}

TEST(Arranger, DrumsStopWithTheChordsButPlayWhereThereAreNone) {
    const std::string track = "track 1 plain C major lead=flute\n  drums 60 k\n"
                              "  chords A 1 0\n  tune A 1--- | 1---\n  chords B 0 0\n  form ";
    const auto drumsOf = [](const std::string& text) {
        return std::ranges::count(Arranged(text).notes, Score::kDrumChannel, &Score::Note::channel);
    };
    EXPECT_EQ(drumsOf(track + "A2\n"), 1);
    EXPECT_EQ(drumsOf(track + "A2 B2\n"), 3);
}

TEST(Arranger, AFullStrainIsPlayedHarderThanASoftOne) {
    const std::vector<int> strengths =
        VelocitiesOf("track 1 plain C major lead=flute\n  form A0 A3\n  chords A 1\n  tune A 1---\n", kFlute);
    ASSERT_GE(strengths.size(), 2);
    EXPECT_GT(strengths.back(), strengths.front() + 10);
}

TEST(Arranger, AStrainOpensAsStronglyAsItGoesOn) {
    const std::vector<int> strengths = VelocitiesOf("track 1 plain C major lead=flute\n  form A2 A2 A2 A2 A2 A2 A2 A2\n"
                                                    "  chords A 1 1 1 1\n  tune A 1--- | 1--- | 1--- | 1---\n",
                                                    kFlute);
    ASSERT_EQ(strengths.size(), 32);
    std::array<int, 4> bars{};
    for (std::size_t note = 0; note < strengths.size(); ++note) {
        bars[note % 4] += strengths[note];
    }
    EXPECT_GE(bars[0] + 8 * 4, bars[1]);
}

TEST(Arranger, KeysThatTheFontHasTooLoudArePlayedMoreSoftly) {
    const std::vector<int> strengths =
        VelocitiesOf("track 1 plain C major lead=reed\n  form A3\n  chords A 1\n  tune A 1-2-3-4-\n", kReed);
    ASSERT_EQ(strengths.size(), 4);
    // Six decibels are a factor of 1.4.
    EXPECT_LT(strengths[1] * 1.2, strengths[0]);
    EXPECT_LT(strengths[2] * 1.2, strengths[3]);
}

/// What is heard of an instrument, beside the flute.
double StrengthBesideTheFlute(const Score& score, int program) {
    std::map<int, double> strengths;
    for (const Score::Note& note : score.notes) {
        const Score::Channel& channel = score.header.channels[note.channel];
        strengths[note.channel == Score::kDrumChannel ? -1 : channel.program] +=
            std::pow(note.velocity * channel.volume, 4);
    }
    return strengths[program] / strengths[kFlute];
}

TEST(Arranger, BassAndDrumsHaveTheirShareHoweverStronglyTheyAreWritten) {
    const std::string track = "track 1 plain C major lead=flute\n  form A2 A2\n  chords A 1\n  tune A 1-3-\n";
    const Score soft = Arranged(track + "  part bass C2 70 r-r-\n  drums 55 k.s.\n");
    const Score strong = Arranged(track + "  part bass C2 95 r-r-\n  drums 75 k.s.\n");
    for (const int program : {kBass, -1}) {
        EXPECT_NEAR(StrengthBesideTheFlute(soft, program) / StrengthBesideTheFlute(strong, program), 1, 0.2);
    }
}

} // namespace
} // namespace sod::bake
