#include "content/ids/GoreID.h"
#include "content/ids/TileID.h"
#include "game/entities/GorePool.h"
#include "game/state/TileSize.h"
#include "support/SmallWorld.h"

#include <gtest/gtest.h>

namespace sod {

TEST(GoreTest, WhatACreatureLeavesLiesOnASlopeAndNotInIt) {
    const SmallWorld world;
    constexpr int kLeft = 100;
    constexpr int kTop = 110;
    for (int step = 0; step < 20; step++) {
        SmallWorld::Fill(kLeft + step, kTop + step, 1, 40 - step, TileID::Stone);
        Main::tile(kLeft + step, kTop + step).slope(1);
    }
    Gore& head = Gore::NewGorePerfect({(kLeft + 8) * kTileSize, kTop * kTileSize}, {}, GoreID::ZombieHead);
    for (int tick = 0; tick < 200; tick++) {
        head.Update();
    }
    // Images are not loaded here, and the box that collides has this side then.
    constexpr float kSide = 28;
    const float ground = kTop * kTileSize + head.position.X - kLeft * kTileSize;
    EXPECT_TRUE(head.active);
    EXPECT_NEAR(head.position.Y + kSide, ground, 1);
}

} // namespace sod
