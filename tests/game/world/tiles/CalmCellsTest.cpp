#include "game/world/tiles/CalmCells.h"

#include "base/core/Clock.h"
#include "content/ids/TileID.h"
#include "content/ids/WorldInteractionIDs.h"
#include "framework/threading/MainThreadExecution.h"
#include "framework/threading/ThreadedRenderManager.h"
#include "game/state/View.h"
#include "support/SmallWorld.h"

#include <gtest/gtest.h>

#include <thread>

namespace sod {
namespace {

/// A wall of lit blocks across the whole view.
class CalmCellsTest : public testing::Test {
protected:
    static constexpr int kLit = TileID::AmethystGemspark;
    static constexpr int kUnlit = TileID::AmethystGemsparkOff;

    CalmCellsTest() {
        Clock::UseFixedStep();
        Main::screenPosition() = {800, 800};
        SmallWorld::Fill(kWall.X, kWall.Y, kWall.Width, kWall.Height, kLit);
        See();
    }
    ~CalmCellsTest() override { Clock::UseRealTime(); }

    static int See() {
        Clock::Advance(TimeSpan::FromSeconds(1 / 60.0));
        const CalmCells calm;
        return Main::tile(80, 70).active() ? Main::tile(80, 70).type() : -1;
    }

    /// How often the cells are seen to change within the seconds, if they switch whenever so many frames have passed.
    static int SeenChanges(Rectangle cells, double seconds, int frames) {
        int changes = 0;
        int seen = See();
        for (int frame = 1; frame <= seconds * 60; ++frame) {
            const int last = Main::tile(80, 70).type();
            const int type = frame % frames != 0 ? last : last == kLit ? kUnlit : kLit;
            SmallWorld::Fill(cells.X, cells.Y, cells.Width, cells.Height, type);
            const int next = See();
            changes += std::exchange(seen, next) != next ? 1 : 0;
            EXPECT_EQ(Main::tile(80, 70).type(), type);
        }
        return changes;
    }

    static constexpr Rectangle kWall{40, 40, 200, 150};
    static constexpr Rectangle kLamp{80, 68, 2, 4};

    SmallWorld world;
};

TEST_F(CalmCellsTest, AWallThatFlickersIsSeenToChangeThreeTimesASecond) {
    for (const int frames : {1, 2, 5, 9}) {
        SeenChanges(kWall, 1, frames);
        EXPECT_LE(SeenChanges(kWall, 5, frames), 16) << frames;
        SeenChanges(kWall, 4, 1000);
        EXPECT_EQ(See(), Main::tile(80, 70).type());
    }
}

TEST_F(CalmCellsTest, SoIsAWallThatLooksDifferentEachTime) {
    int changes = 0;
    int seen = 0;
    for (int frame = 0; frame < 360; ++frame) {
        for (int x = kWall.X; x < kWall.Right(); ++x) {
            for (int y = kWall.Y; y < kWall.Bottom(); ++y) {
                Main::tile(x, y).color(frame / 2 % PaintID::IlluminantPaint);
            }
        }
        Clock::Advance(TimeSpan::FromSeconds(1 / 60.0));
        const CalmCells calm;
        const int next = Main::tile(80, 70).color();
        changes += std::exchange(seen, next) != next && frame >= 60 ? 1 : 0;
    }
    EXPECT_LE(changes, 16);
}

TEST_F(CalmCellsTest, SoIsASingleLamp) {
    SeenChanges(kLamp, 1, 2);
    EXPECT_LE(SeenChanges(kLamp, 5, 2), 16);
}

TEST_F(CalmCellsTest, WhatSwitchesLessOftenIsSeenAsItIs) {
    EXPECT_EQ(SeenChanges(kWall, 6, 15), 24);
}

TEST_F(CalmCellsTest, AStepOfAnotherThreadMeanwhileFindsThemAsTheyAre) {
    ThreadedRenderManager manager;
    SeenChanges(kWall, 1, 1);
    for (const int type : {kLit, kUnlit}) {
        SmallWorld::Fill(kWall.X, kWall.Y, kWall.Width, kWall.Height, type);
        Clock::Advance(TimeSpan::FromSeconds(1 / 60.0));
        const CalmCells calm;
        int found = 0;
        manager.DrawThreads[0].Start([&](auto&) {
            const auto look = [&] { found = Main::tile(80, 70).type(); };
            std::jthread([&] { MainThreadExecution::ExecuteOnMainThread(look); }).join();
        });
        manager.WaitAndProcess({}, 1);
        EXPECT_EQ(found, type);
    }
}

} // namespace
} // namespace sod
