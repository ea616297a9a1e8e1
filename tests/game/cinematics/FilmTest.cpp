/*
 * Checks the timing of a film by letting each event write its letter, with "<" on its first frame
 * and ">" on its last.
 */
#include "game/cinematics/Film.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace sod {
namespace {

TEST(FilmTest, EventsRunOnTheirFramesInTheOrderTheyWereAdded) {
    std::string played;
    struct Reel final : Film {
        explicit Reel(std::string& played) {
            const auto note = [&played](char letter) {
                return [&played, letter](const FrameEventData& data) {
                    played += letter;
                    played += data.IsFirstFrame() ? "<" : "";
                    played += data.IsLastFrame() ? ">" : "";
                };
            };
            AppendKeyFrames({note('k')});
            AppendSequences(2, {note('a'), note('b')});
            // The key frame before did not move the append point, so the two-frame sequences cover
            // frames 0 and 1. The point is now 2, and "l" lands on frame 1, after "a" and "b".
            AddKeyFrames(AppendPoint() - 1, {note('l')});
            AppendSequences(1, {note('c')});
        }
    };
    Reel film(played);
    EXPECT_EQ(film.FrameCount(), 3);
    while (film.OnUpdate()) {
        played += ' ';
    }
    EXPECT_EQ(played, "k<>a<b< a>b>l<> c<>");
}

} // namespace
} // namespace sod
