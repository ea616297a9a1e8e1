/*
 * Moves sentries in a quick rhythm and counts how often the picture of one changes while
 * CalmOthers is in force. The clock runs in fixed steps of a sixtieth of a second, so the counts
 * don't depend on the machine. In each frame the real state is changed first, then looked at
 * inside the scope of the calming object, then compared again after that scope has ended.
 */
#include "render/scene/CalmOthers.h"

#include "base/core/Clock.h"
#include "content/ids/ProjectileID.h"
#include "game/entities/ProjectilePool.h"
#include "support/DrawingStage.h"
#include "support/SmallWorld.h"

#include <gtest/gtest.h>

namespace sod {
namespace {

/// How a thing in others' hands changes from frame to frame.
struct Habit {
    std::string name;
    std::function<void(Projectile&, int frame)> move;
    int owner;
    // Bounds for the changes seen in the 180 counted frames, which are three seconds: 6 to 9 means
    // two or three a second.
    int leastSeen;
    int mostSeen;
};

TEST(CalmOthersTest, WhatOthersOwnIsSeenToFlickerNoFasterThanTheBeat) {
    constexpr int kSentries = 12;
    constexpr int kFriend = 3;
    const auto hop = [](Projectile& sentry, int frame) {
        // Jumps right at frames 0, 6, 12 and back at 3, 9, 15, which makes a change every third
        // frame, or 60 in the counted time. One's own sentry must show about that many.
        sentry.position.X += frame % 6 == 0 ? 32 : frame % 6 == 3 ? -32 : 0;
    };
    const Habit habits[] = {
        {"hops", hop, kFriend, 6, 9},
        {"changes its kind",
         [](Projectile& sentry, int frame) {
             sentry.type = frame / 3 % 2 == 0 ? ProjectileID::FrostHydra : ProjectileID::SpiderHiver;
         },
         kFriend, 6, 9},
        {"comes and goes", [](Projectile& sentry, int frame) { sentry.active = frame / 3 % 2 == 0; }, kFriend, 3, 9},
        {"flies on", [](Projectile& sentry, int) { sentry.position.X += 12; }, kFriend, 170, 180},
        {"is one's own", hop, 0, 58, 62},
    };
    Clock::UseFixedStep();
    for (const Habit& habit : habits) {
        const SmallWorld world;
        const DrawingStage stage(640, 360);
        Main::screenPosition() = {1600, 1600};
        for (int i = 0; i < kSentries; i++) {
            Projectile& sentry = Main::projectile[i];
            sentry.SetDefaults(ProjectileID::FrostHydra);
            sentry.active = true;
            sentry.owner = habit.owner;
            // Six sentries to a row, 100 pixels apart: number 7 stands at (100, 100). The whole
            // group starts inside the 640 by 360 view.
            sentry.position = Main::screenPosition() + Vector2(100 * (i % 6), 100 * (i / 6));
        }
        int changes = 0;
        std::tuple<bool, int, Vector2> last;
        for (int frame = 0; frame < 240; frame++) {
            Clock::Advance(TimeSpan::FromSeconds(1 / 60.0));
            for (int i = 0; i < kSentries; i++) {
                habit.move(Main::projectile[i], frame);
            }
            const Projectile& sentry = Main::projectile[0];
            const std::tuple is(sentry.active, sentry.type, sentry.position);
            {
                const CalmOthers calm;
                const std::tuple seen(sentry.active, sentry.type, sentry.position);
                // The exchange runs in the first second too, so that the last picture stays
                // current, but changes count from frame 60 on, once the calming has settled.
                changes += std::exchange(last, seen) != seen && frame >= 60 ? 1 : 0;
            }
            // What is shown may differ from the truth just within the scope. Afterwards the real
            // state must be back, or the game would go on with the held one.
            EXPECT_EQ(is, std::tuple(sentry.active, sentry.type, sentry.position));
        }
        EXPECT_GE(changes, habit.leastSeen) << habit.name;
        EXPECT_LE(changes, habit.mostSeen) << habit.name;
        // The clock runs on from habit to habit while the frame count starts again at 0, so a gap
        // of three seconds separates them.
        Clock::Advance(TimeSpan::FromSeconds(3));
    }
    // The clock is shared by the whole process, so later tests need it back in real time.
    Clock::UseRealTime();
}

} // namespace
} // namespace sod
