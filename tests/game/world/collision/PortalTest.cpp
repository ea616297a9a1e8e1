/*
 * Shoots portal bolts at drawn tiles and sends a creature through a pair of portals. A portal is a
 * projectile of type PortalGunGate that keeps its angle in ai[0] and its form, 0 or 1, in ai[1].
 * The tests call PortalHelper::UpdatePortalPoints after opening a gate, and again for each tick
 * that should pass. Its state outlives a test, so the fixture clears it.
 */
#include "content/ids/ProjectileID.h"
#include "content/ids/TileID.h"
#include "game/entities/NPC.h"
#include "game/entities/ProjectilePool.h"
#include "game/world/collision/PortalHelper.h"
#include "support/SmallWorld.h"
#include "support/TileSketch.h"

#include <gtest/gtest.h>

namespace sod {
namespace {

constexpr float kEighth = MathHelper::PiOver4;

class PortalTest : public testing::Test {
protected:
    // Closing the gates is not enough: a used pair also rests for several updates, which have to
    // run out before the next test.
    void TearDown() override {
        for (Projectile& projectile : Main::projectile) {
            projectile.active = false;
        }
        for (int tick = 0; tick < 10; ++tick) {
            PortalHelper::UpdatePortalPoints();
        }
    }

    // The form is also the projectile slot, so opening the same form again moves its gate.
    static void Open(int form, Vector2 centre, float angle) {
        Projectile& gate = Main::projectile[form];
        gate.active = true;
        gate.type = ProjectileID::PortalGunGate;
        gate.owner = 0;
        gate.ai[0] = angle;
        gate.ai[1] = ToFloat(form);
        gate.SetCenter(centre);
        PortalHelper::UpdatePortalPoints();
    }
};

// The three blocks may be flat, half or sloped, but all alike. A block standing in front of them
// or a bolt without speed opens nothing.
TEST_F(PortalTest, ABoltNeedsThreeFreeBlocksOfOneShape) {
    const struct {
        const char* picture;
        Vector2 from;
        Vector2 velocity;
        bool opens;
    } cases[] = {
        {"|###", {4, 0}, {0, 8}, true},        {"|##", {4, 0}, {0, 8}, false},
        {"|___", {20, 0}, {0, 8}, true},       {"|#_#", {20, 0}, {0, 8}, false},
        {"  #|###", {20, 0}, {0, 8}, false},   {"###", {20, 30}, {0, -8}, true},
        {" #| #| #", {0, 20}, {8, 0}, true},   {"#|#|#", {30, 20}, {-8, 0}, true},
        {"1|#1|##1", {20, 0}, {0, 8}, true},   {"  2| 2#|2##", {20, 0}, {0, 8}, true},
        {"##3|#3|3", {20, 40}, {0, -8}, true}, {"4##| 4#|  4", {20, 40}, {0, -8}, true},
        {"|###", {4, 0}, {0, 0}, false},
    };
    for (const auto& c : cases) {
        const TileSketch sketch(c.picture);
        Projectile bolt;
        bolt.position = sketch.At(c.from);
        EXPECT_EQ(PortalHelper::TryPlacingPortal(bolt, c.velocity, {}) >= 0, c.opens) << c.picture;
    }
}

TEST_F(PortalTest, AFlatShotOpensOneWhereItMeetsTheGround) {
    const TileSketch sketch("|######");
    Projectile bolt;
    // At 10 across for each 1 down, the centre goes from (9, 9) to the ground's y 16 at x 79, in
    // the fifth of six blocks, so there is a neighbour on each side.
    bolt.width = bolt.height = 10;
    bolt.position = sketch.At(4, 4);
    EXPECT_GE(PortalHelper::TryPlacingPortal(bolt, {10, 1}, {}), 0);
}

TEST_F(PortalTest, AFloorPortalLiesOnTheMiddleBlock) {
    const TileSketch sketch("|###");
    Projectile bolt;
    bolt.position = sketch.At(4, 0);
    bolt.ai[0] = 1;
    const Projectile& gate = Main::projectile[PortalHelper::TryPlacingPortal(bolt, {0, 8}, {})];
    // The bolt comes down over the first block, yet the gate sits on the top of the second, at x
    // 16 + 8.
    EXPECT_EQ(gate.Center(), sketch.At(24, 16));
    EXPECT_FLOAT_EQ(gate.ai[0], MathHelper::Pi);
    EXPECT_EQ(gate.ai[1], 1);

    sketch.Cell(2, 1).active(false);
    EXPECT_FALSE(PortalHelper::SupportedTilesAreFine(gate.Center(), gate.ai[0]));
}

TEST_F(PortalTest, ACreatureKeepsItsSpeedAndThePairThenRests) {
    const TileSketch sketch("");
    constexpr int kOrigin = TileSketch::kOrigin;
    SmallWorld::Fill(kOrigin - 1, kOrigin, 3, 1, TileID::Stone);
    SmallWorld::Fill(kOrigin + 17, kOrigin - 1, 1, 3, TileID::Stone);
    Open(0, sketch.At(0, 0), 4 * kEighth);
    Open(1, sketch.At(300, 0), -2 * kEighth);
    NPC npc;
    npc.width = npc.height = 16;
    const auto fallIn = [&] {
        // The bottom is at -18 + 16 = -2, so a speed of 5 carries the creature across the floor
        // portal at y 0. Both values are set again because a passage changes them.
        npc.position = sketch.At(-8, -18);
        npc.velocity = {0, 5};
        PortalHelper::TryGoingThroughPortals(npc);
        return npc.velocity;
    };
    EXPECT_EQ(fallIn(), Vector2(5, -0.1f));
    for (int tick = 0; tick < 10; ++tick) {
        EXPECT_EQ(fallIn(), Vector2(0, 5));
        PortalHelper::UpdatePortalPoints();
    }
    SmallWorld::Fill(kOrigin + 19, kOrigin - 1, 1, 2, TileID::Stone);
    EXPECT_EQ(fallIn(), Vector2(0, 5)) << "the exit is blocked";
    Open(1, sketch.At(500, 0), 4 * kEighth);
    EXPECT_EQ(fallIn(), Vector2(0, 5)) << "nothing holds the exit";
    SmallWorld::Fill(kOrigin + 30, kOrigin, 3, 1, TileID::Stone);
    PortalHelper::UpdatePortalPoints();
    // Only two updates have run since the blocked attempt, so a refused passage does not make the
    // pair rest again.
    EXPECT_EQ(fallIn(), Vector2(0, -5));
}

TEST_F(PortalTest, AnObjectLeavesOnTheOpenSide) {
    // The offset is the object's top left corner seen from the portal. On a floor, at 4 eighths,
    // it is centred above: -20 / 2 = -10 and -40.
    for (const auto& [eighths, offset] : {std::pair(0, Vector2(-10, 0)),
                                          {4, {-10, -40}},
                                          {-4, {-10, -40}},
                                          {2, {-20, -20}},
                                          {-1, {0, 0}},
                                          {-3, {0, -40}}}) {
        Point outwards;
        EXPECT_EQ(PortalHelper::GetPortalOutingPoint({20, 40}, {}, eighths * kEighth, outwards.X, outwards.Y), offset);
    }
}

} // namespace
} // namespace sod
