/*
 * Plays made-up scenes to a FlashWatch at 60 frames a second and checks whether it finds them
 * harmful. A Scene gives the look of one place at one time, PictureOf samples it into the cells of
 * a picture, and DoesHarm adds such pictures until harm is found or four seconds are over. The
 * last test keeps one watch over several stretches of time instead, to follow how the limit it
 * sets fades. Times have to go on rising for a watch, which is why each run of DoesHarm has its
 * own.
 */
#include "engine/graphics/FlashWatch.h"

namespace sod::engine {
namespace {

using Look = FlashWatch::Look;

/// What a place looks like after so many seconds.
using Scene = std::function<Look(int column, int row, double seconds)>;

// Cells lie row by row. The scene stays where it is and the view moves: with moved at 5, the first
// cell shows column 5 of the scene.
FlashWatch::Picture PictureOf(const Scene& scene, int moved, double seconds) {
    FlashWatch::Picture picture;
    for (int cell = 0; cell < FlashWatch::kCells; cell++) {
        picture[cell] = scene(cell % FlashWatch::kColumns + moved, cell / FlashWatch::kColumns, seconds);
    }
    return picture;
}

/// Whether the scene does harm to one who looks at it while the view moves by so many cells a second.
bool DoesHarm(const Scene& scene, double cellsPerSecond = 0) {
    constexpr int kFrames = 240;
    FlashWatch watch;
    for (int frame = 0; frame < kFrames; frame++) {
        const double seconds = frame / 60.0;
        const int moved = static_cast<int>(seconds * cellsPerSecond);
        const FlashWatch::Picture picture = PictureOf(scene, moved, seconds);
        // The watch is told how far the view has moved, so that it can tell a scene that passes by
        // from one that flashes. The column starts again after two widths of the picture.
        watch.Add(picture, picture, {moved % (2 * FlashWatch::kColumns), 0}, TimeSpan::FromSeconds(seconds));
        if (watch.HarmfulShare() > 0) {
            return true;
        }
    }
    return false;
}

/// Bright for half of each period.
bool IsOn(double perSecond, double seconds) {
    // At 4 a second and 60 frames a second, a period has 15 frames: on in frames 0 to 7, off in 8
    // to 14.
    return std::fmod(seconds * perSecond, 1) < 0.5;
}

/// Small things that light up for so many frames in eleven.
Look Blinks(int x, int y, int frames, float light, double now) {
    // Adding a half before the cut gives back the frame number despite rounding in the division by
    // 60. Rows are 0, 4 or 8 frames apart: with one lit frame in eleven, row 0 lights up in frame
    // 0 and row 1 in frame 7.
    const int frame = static_cast<int>(now * 60 + 0.5) + y % 3 * 4;
    return {(x + y) % 2 == 0 && frame % 11 < frames ? light : 0};
}

// Odd columns are lit while even ones are dark and the other way round, in columns 33 to 47 and
// rows 19 to 25. Eight or seven of the 15 columns are lit at a time, so the average hardly changes
// and only a look at single cells shows the flashing.
Look SmallFields(int x, int y, double now) {
    return {std::abs(x - 40) < 8 && std::abs(y - 22) < 4 && IsOn(6, now) == x % 2 ? 0.15f : 0};
}

TEST(FlashWatchTest, ThreeFlashesASecondOverAGoodPartOfTheViewDoHarmWhereverTheyAre) {
    // Many cases differ from another in one respect, to hold a limit from both sides. Over the
    // whole view at 4 a second, 0.1 to 0.4 does harm but 0.1 to 0.15 does not, and at 2 a second
    // not even 0 to 1 does.
    const struct {
        const char* what;
        bool doesHarm;
        Scene scene;
    } kCases[] = {
        {"all of it", true, [](int, int, double now) { return Look{IsOn(4, now) ? 0.4f : 0.1f}; }},
        {"a corner", true, [](int x, int y, double now) { return Look{x < 20 && y < 12 && IsOn(4, now) ? 0.4f : 0}; }},
        {"halves in turn", true, [](int x, int, double now) { return Look{IsOn(4, now) == x < 40 ? 0.4f : 0}; }},
        {"a chequered wall", true,
         [](int x, int y, double now) { return Look{IsOn(4, now) == (x + y) % 2 ? 0.4f : 0}; }},
        {"a dim one", true, [](int x, int y, double now) { return Look{IsOn(4, now) == (x + y) % 2 ? 0.15f : 0}; }},
        {"one place after the other", true,
         [](int x, int, double now) {
             // Each strip of 20 columns has its turn only twice a second, which would be too slow
             // by itself. The view as a whole flashes eight times a second.
             return Look{x / 20 == static_cast<int>(now * 8) % 4 && IsOn(8, now) ? 0.4f : 0};
         }},
        {"each place at its own time", true,
         [](int x, int y, double now) { return Look{IsOn(4, now + x / 5 * 0.07 + y / 5 * 0.11) ? 0.4f : 0}; }},
        {"a small wave", true,
         [](int x, int y, double now) { return Look{x < 16 && y < 15 && IsOn(4, now + x / 64.0) ? 0.4f : 0}; }},
        {"a spot in the middle", true,
         [](int x, int y, double now) {
             // These are 7 by 7 cells, as many as in the case "too small". That one is brighter
             // but lies in a corner, so the place decides.
             return Look{std::abs(x - 40) < 4 && std::abs(y - 22) < 4 && IsOn(4, now) ? 0.4f : 0};
         }},
        {"small fields in the middle that change places", true, SmallFields},
        {"small things that light up but for a moment", true,
         [](int x, int y, double now) { return Blinks(x, y, 1, 0.4f, now); }},
        {"fainter ones, as in a fight", false, [](int x, int y, double now) { return Blinks(x, y, 1, 0.2f, now); }},
        {"fainter ones that last longer", true, [](int x, int y, double now) { return Blinks(x, y, 2, 0.2f, now); }},
        {"faint fields that flicker with every other frame", true,
         [](int, int y, double now) { return Look{y % 2 == static_cast<int>(now * 60 + 0.5) / 2 % 2 ? 0.15f : 0}; }},
        {"many small things in turn", true,
         [](int x, int y, double now) {
             return Look{x % 3 == 0 && y % 3 == 0 && IsOn(4, now + x * 0.03 + y * 0.07) ? 0.4f : 0};
         }},
        {"what swells and is gone", true,
         [](int, int, double now) { return Look{static_cast<float>(std::fmod(now * 4, 1)) * 0.3f}; }},
        {"red", true, [](int, int, double now) { return Look{0.2f, IsOn(4, now) ? 0.3f : 0}; }},
        {"too slow", false, [](int, int, double now) { return Look{IsOn(2, now) ? 1.0f : 0}; }},
        {"too faint", false, [](int, int, double now) { return Look{IsOn(4, now) ? 0.15f : 0.1f}; }},
        {"glaring", false, [](int, int, double now) { return Look{IsOn(4, now) ? 1 : 0.85f}; }},
        {"too small", false, [](int x, int y, double now) { return Look{x < 7 && y < 7 && IsOn(4, now) ? 1.0f : 0}; }},
        {"lightning", false, [](int, int, double now) { return Look{now > 0.5 && now < 0.6 ? 1.0f : 0.1f}; }},
        {"small things that move", false,
         [](int x, int y, double now) {
             // A cell is lit in one of three steps, and there are eight steps a second. That makes
             // about 2.7 flashes a second for each, just below three.
             const int steps = static_cast<int>(now * 8 + x * 0.3 + y * 0.7);
             return Look{x < 24 && (x + y * 7 + steps) % 3 == 0 ? 0.3f : 0.1f};
         }},
        {"a fade", false,
         [](int x, int, double now) { return Look{static_cast<float>((0.5 + x / 160.0) * std::max(1 - now, 0.0))}; }},
    };
    for (const auto& [what, doesHarm, scene] : kCases) {
        EXPECT_EQ(DoesHarm(scene), doesHarm) << what;
    }
}

TEST(FlashWatchTest, WhatScrollsPastDoesNotFlash) {
    EXPECT_TRUE(DoesHarm(SmallFields, 2)) << "to who takes a step now and then";
    EXPECT_TRUE(DoesHarm([](int, int y, double now) { return Look{y < 8 && IsOn(5, now + y * 0.05) ? 0.15f : 0}; }, 30))
        << "rows in turn, to who walks along them";
    // Stripes repeat every 6 columns, so at 30 columns a second each cell of the view turns bright
    // five times a second although nothing in the scene changes.
    EXPECT_FALSE(DoesHarm([](int x, int, double) { return Look{x / 3 % 2 == 0 ? 0.4f : 0}; }, 30));
    EXPECT_TRUE(DoesHarm([](int x, int, double now) { return Look{IsOn(4, now) == x / 3 % 2 ? 0.4f : 0}; }, 30));
}

TEST(FlashWatchTest, WhatDidHarmIsLetGoSoftlyOnceItIsCalm) {
    FlashWatch watch;
    // The frame number lives on in the lambda, as the watch does outside it. Each call therefore
    // continues where the last one stopped.
    auto strengthAfter = [&, frame = 0](double seconds, int flashes) mutable {
        TimeSpan now;
        for (const int end = frame + static_cast<int>(seconds * 60); frame < end; frame++) {
            now = TimeSpan::FromSeconds(frame / 60.0);
            const FlashWatch::Picture picture = PictureOf(
                [&](int x, int y, double seconds) {
                    // IsOn is true at any time for a rate of 0, so the first condition is what
                    // makes the calm picture dark. One cell in four of the corner lights up.
                    return Look{flashes > 0 && x < 24 && y < 24 && x % 2 + y % 2 == 0 && IsOn(flashes, seconds) ? 0.4f
                                                                                                                : 0};
                },
                0, frame / 60.0);
            watch.Add(picture, picture, {}, now);
        }
        const auto limits = watch.Limits(now);
        return limits.empty() ? 0 : limits.front().strength;
    };
    // Half a second at 5 a second holds two and a half flashes, which is not enough yet. The next
    // call goes on to two seconds.
    EXPECT_EQ(strengthAfter(0.5, 5), 0);
    EXPECT_EQ(strengthAfter(1.5, 5), 1);
    const float eased = strengthAfter(1, 0);
    EXPECT_GT(eased, 0);
    EXPECT_LT(eased, 1);
    EXPECT_EQ(strengthAfter(1, 0), 0);
}

} // namespace
} // namespace sod::engine
