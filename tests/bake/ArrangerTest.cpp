#include "bake/music/Arranger.h"

namespace sod::bake {
namespace {

constexpr int kAnswerChannel = 1;
constexpr int kFirstPartChannel = 2;

constexpr std::string_view kPlayers = R"(
instrument harp  46 A3
instrument flute 73 C4 swell=18
instrument cello 42 A2 swell=22
mode major 0 2 4 5 7 9 11
mood plain tempo=60 answer=flute
)";

/// The keys of a channel's notes, in the order of their starts.
std::vector<int> KeysOf(std::string_view track, int channel) {
    Songbook book;
    book.Parse(kPlayers, "players");
    book.Parse(track, "track");
    std::vector<int> keys;
    for (const Score::Note& note : Arrange(book.Get("track", "1", book.blocks().front().heading), book).notes) {
        if (note.channel == channel) {
            keys.push_back(note.key);
        }
    }
    return keys;
}

TEST(Arranger, SomebodyHoldsTheLongNotesOfAPluckedTune) {
    const std::string rest = " held=cello\n  form A1\n  chords A 1\n  tune A 1--- 2345\n";
    EXPECT_EQ(KeysOf("track 1 plain C major lead=harp" + rest, kFirstPartChannel), std::vector{60});
    EXPECT_TRUE(KeysOf("track 1 plain C major lead=flute" + rest, kFirstPartChannel).empty());
}

TEST(Arranger, WhereAllPlayTheSecondPlayerJoinsInTheTuneUnlessBusy) {
    const std::string track = "track 1 plain C major lead=harp\n  chords A 1\n  tune A 1-3-\n";
    EXPECT_TRUE(KeysOf(track + "  form A2\n", kAnswerChannel).empty());
    EXPECT_EQ(KeysOf(track + "  form A3\n", kAnswerChannel), (std::vector{60, 64}));
    EXPECT_EQ(KeysOf(track + "  form A3\n  under A 5---\n", kAnswerChannel), std::vector{67});
}

} // namespace
} // namespace sod::bake
