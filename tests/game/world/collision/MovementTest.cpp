/*
 * Moves boxes through small drawn worlds and compares what the Collision functions return with
 * positions and speeds worked out by hand. In a picture each character is one 16 pixel cell and a
 * bar starts the next row, so a leading bar leaves the top row empty. Tables of cases try single
 * calls, while the hill test chains the calls of a whole walking tick, handing position and
 * velocity from one to the next.
 */
#include "content/ids/TileID.h"
#include "game/world/collision/Collision.h"
#include "support/TileSketch.h"

#include <gtest/gtest.h>

namespace sod {
namespace {

constexpr int kSize = 16;

void ExpectNear(Vector2 actual, Vector2 expected) {
    EXPECT_NEAR(actual.X, expected.X, 0.001f);
    EXPECT_NEAR(actual.Y, expected.Y, 0.001f);
}

// In "lands", the box's bottom is at -3 + 16 = 13 and the block in row 1 begins at 16, which
// leaves 3 of the wanted 5. Against a ceiling it stops 0.01 short: from 19 up to 16 gives -2.99.
// Slopes 1 and 2 are floors whose high side is left and right; 3 and 4 are ceilings whose thick
// side is left and right.
TEST(MovementTest, TileCollisionStopsABoxAtWhatIsSolid) {
    const struct {
        const char* name;
        const char* picture;
        Vector2 from;
        Vector2 wanted;
        Vector2 allowed;
        // Lets the box sink through a platform at the slow fall of 0.9; at 1.5 it is still held
        // unless fall2 is set too.
        bool fallThrough = false;
        bool fall2 = false;
        int gravDir = 1;
    } cases[] = {
        {"walks over seams", "|###", {10, 0}, {3, 0.4f}, {3, 0}},
        {"lands", "|#", {0, -3}, {0, 5}, {0, 3}},
        {"lands, upside down", "|#", {0, -3}, {0, 5}, {0, 2.99f}, false, false, -1},
        {"bumps its head", "#", {0, 19}, {0, -5}, {0, -2.99f}},
        {"slides along a ceiling", "###", {0, 16.5f}, {3, -2}, {3, -0.49f}},
        {"slides down a right wall", " #| #| #", {-1, 0}, {3, 4}, {1, 4}},
        {"stops at a left wall", "#", {18, 0}, {-5, 0}, {-2, 0}},
        {"stops in a corner", " #|##", {-1, -2}, {4, 4}, {1, 2}},
        {"passes over a half block", " _", {0, -8}, {4, 0}, {4, 0}},
        {"lands on a half block", "|_", {0, 5}, {0, 6}, {0, 3}},
        {"passes an actuated block", "|x", {0, 0}, {0, 5}, {0, 5}},
        {"stands on a platform", "|=", {0, 0}, {0, 0.9f}, {0, 0}},
        {"jumps up through a platform", "=", {0, 17}, {0, -5}, {0, -5}},
        {"drops through a platform", "|=", {0, 0}, {0, 0.9f}, {0, 0.9f}, true},
        {"falls too fast to drop through", "|=", {0, 0}, {0, 1.5f}, {0, 0}, true},
        {"drops through at any speed", "|=", {0, 0}, {0, 1.5f}, {0, 1.5f}, true, true},
        {"enters slope 1 from the right", "1", {17, 0}, {-3, 0}, {-3, 0}},
        {"meets the back of slope 1", " 1", {-1, 0}, {3, 0}, {1, 0}},
        {"enters slope 2 from the left", " 2", {-1, 0}, {3, 0}, {3, 0}},
        {"meets the back of slope 2", "2", {17, 0}, {-3, 0}, {-1, 0}},
        {"enters slope 3 from below", "3", {4, 17}, {0, -3}, {0, -3}},
        {"stands on slope 3", "|3", {0, -1}, {0, 3}, {0, 1}},
        {"enters slope 4 from the left", " 4", {-1, 0}, {3, 0}, {3, 0}},
        {"meets the back of slope 4", "4", {17, 0}, {-3, 0}, {-1, 0}},
        {"walks on from a slope's top", "2#", {-1, -13}, {3, 0}, {3, 0}},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.name);
        const TileSketch sketch(c.picture);
        for (const auto move : {Collision::TileCollision, Collision::OldTileCollision}) {
            ExpectNear(move(sketch.At(c.from), c.wanted, kSize, kSize, c.fallThrough, c.fall2, c.gravDir), c.allowed);
        }
    }
}

TEST(MovementTest, TheFlagsTellOfFloorsAndCeilings) {
    const TileSketch sketch("#||=");
    Collision::TileCollision(sketch.At(0, 16), {0, -1}, kSize, kSize);
    EXPECT_TRUE(Collision::up && !Collision::down);
    // The platform in row 2 sets down even though fallThrough is given. The flags are static and
    // start afresh with each call, so they describe only the latest one.
    Collision::TileCollision(sketch.At(0, 16), {0, 0.5f}, kSize, kSize, true);
    EXPECT_TRUE(!Collision::up && Collision::down);
    Collision::TileCollision(sketch.At(0, 16), {0, 0}, kSize, kSize);
    EXPECT_FALSE(Collision::up || Collision::down);
}

TEST(MovementTest, SpecialMoversCountOtherTiles) {
    const TileSketch sketch("|t x 1 #");
    // Each box ends 2 pixels above the row of tiles, so a result of 2 means stopped and 5 means
    // passed.
    const Vector2 fall(0, 5);
    // The same set works in opposite ways: AnyCollisionWithSpecificTiles stops at the tiles in it,
    // while AdvancedTileCollision passes through them.
    Array<bool, TileID::Room> stone;
    stone[TileID::Stone] = true;
    EXPECT_EQ(Collision::AnyCollision(sketch.At(0, -2), fall, kSize, kSize).Y, 2);
    EXPECT_EQ(Collision::AnyCollision(sketch.At(32, -2), fall, kSize, kSize).Y, 5);
    EXPECT_EQ(Collision::AnyCollision(sketch.At(32, -2), fall, kSize, kSize, true).Y, 2);
    EXPECT_EQ(Collision::AnyCollisionWithSpecificTiles(sketch.At(0, -2), fall, kSize, kSize, stone).Y, 5);
    EXPECT_EQ(Collision::AnyCollisionWithSpecificTiles(sketch.At(96, -2), fall, kSize, kSize, stone).Y, 2);
    EXPECT_EQ(Collision::noSlopeCollision(sketch.At(64, -2), fall, kSize, kSize).Y, 2);
    EXPECT_EQ(Collision::AdvancedTileCollision(stone, sketch.At(96, -2), fall, kSize, kSize).Y, 5);
}

TEST(MovementTest, WaterWalkersRestOnTheSurface) {
    // From y 4 the box's bottom goes from 20 to 22, where the surface of the partly filled cell
    // counts. From y 7 the bottom is at 23, already under it, and nothing holds the box. The last
    // flag turns off the support of lava.
    const TileSketch sketch("|- L");
    EXPECT_EQ(Collision::WaterCollision(sketch.At(0, 4), {1, 5}, kSize, kSize), Vector2(1, 2));
    EXPECT_EQ(Collision::WaterCollision(sketch.At(0, 7), {0, 5}, kSize, kSize).Y, 5);
    EXPECT_EQ(Collision::WaterCollision(sketch.At(32, -1), {0, 5}, kSize, kSize).Y, 1);
    EXPECT_EQ(Collision::WaterCollision(sketch.At(32, -1), {0, 5}, kSize, kSize, false, false, false).Y, 5);
}

// The surface of slope 1 drops one pixel for each pixel to the right. A box with its left edge at
// 11 meets it at y 11, so its top moves to 11 - 16 = -5 and the falling speed is lost. On slope 2
// the right edge counts instead.
TEST(MovementTest, SlopeCollisionPutsABoxOnTheSurface) {
    const struct {
        const char* name;
        const char* picture;
        Vector2 from;
        Vector2 velocity;
        Vector2 position;
        Vector2 newVelocity;
        bool fall = false;
        bool stair = false;
    } cases[] = {
        {"level ground", "|#", {0, 0}, {1, 2}, {0, 0}, {1, 2}},
        {"slope 1", "1", {11, 0}, {-1, 2}, {11, -5}, {-1, 0}},
        {"slope 2", "2", {-11, 0}, {1, 2}, {-11, -5}, {1, 0}},
        {"slope 3", "3", {11, 0}, {-1, -2}, {11, 5}, {-1, 0.0101f}},
        {"slope 4", "4", {-11, 0}, {1, -2}, {-11, 5}, {1, 0.0101f}},
        {"over the high corner", "2", {3, -14}, {1, 2}, {3, -16}, {1, 0}},
        {"stairs", "/", {-11, 0}, {1, 2}, {-11, -5}, {1, 0}, false, true},
        {"dropping through stairs", "/", {-11, 0}, {1, 2}, {-11, 0}, {1, 2}, true},
        {"jumping through stairs", "/", {-11, 0}, {1, -2}, {-11, 0}, {1, -2}},
        {"passing behind stairs", "\\", {5, 0}, {1, 0}, {5, 0}, {1, 0}},
        {"backing off from a ceiling", "##| 2", {5, 16}, {1, 0}, {-0.01f, 16.01f}, {0, 0}},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.name);
        const TileSketch sketch(c.picture);
        // The result holds the position in X and Y and the velocity in Z and W. In the ceiling
        // case the slope would lift the top to 11, into blocks that end at 16, so the box is set
        // back beside the slope and stopped.
        const Vector4 result = Collision::SlopeCollision(sketch.At(c.from), c.velocity, kSize, kSize, 0, c.fall);
        ExpectNear({result.X, result.Y}, sketch.At(c.position));
        ExpectNear({result.Z, result.W}, c.newVelocity);
        EXPECT_EQ(Collision::stair, c.stair);
        EXPECT_EQ(Collision::stairFall, c.fall);
    }
}

// The box fills rows 1 and 2, with the obstacle to its right. A full block lifts it 16 pixels,
// provided that row 0 is free both above the box and above the obstacle.
TEST(MovementTest, StepUpClimbsLedgesOfOneTile) {
    const struct {
        const char* name;
        const char* picture;
        float rise;
        float speedX = 2;
        bool holdsUp = false;
    } cases[] = {
        {"a block", "|| #", 16},
        {"a half block", "|| _", 8},
        {"two blocks", "| #| #", 0},
        {"a block under a low roof", " #|| #", 0},
        {"a block, with the head blocked", "#|| #", 0},
        {"standing still", "|| #", 0, 0},
        {"a slope's low side", "|| 2", 0},
        {"a slope's high side", "|| 1", 16},
        {"a platform", "|| =", 0},
        {"a platform, holding up", "|| =", 16, 2, true},
        {"the edge of the loaded world", " ?|| #", 0},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.name);
        const TileSketch sketch(c.picture);
        Vector2 position = sketch.At(0, 16);
        Vector2 velocity(c.speedX, 0);
        float stepSpeed = 0;
        float offset = 0;
        Collision::StepUp(position, velocity, kSize, 32, stepSpeed, offset, 1, c.holdsUp);
        EXPECT_EQ(position, sketch.At(0, 16 - c.rise));
        EXPECT_EQ(offset, c.rise);
        // The speed is an eighth of the rise: 2 for a block and 1 for a half block.
        EXPECT_EQ(stepSpeed, c.rise / 8);
    }
}

// With gravDir -1 the box hangs from row 0 and passes under the block in row 1, from y 16 to 32,
// which makes the offset negative.
TEST(MovementTest, StepUpWorksUpsideDown) {
    const TileSketch sketch("##| #");
    Vector2 position = sketch.At(0, 16);
    Vector2 velocity(2, -1);
    float stepSpeed = 0;
    float offset = 0;
    Collision::StepUp(position, velocity, kSize, 32, stepSpeed, offset, -1);
    EXPECT_EQ(position, sketch.At(0, 32));
    EXPECT_EQ(velocity.Y, 0);
    EXPECT_EQ(offset, -16);
}

// The bottom starts at 32. A half block in row 2 has its top at 40, a drop of 8, while a block in
// row 4 is 32 away and too far. Liquid counts as ground here because waterWalk is set.
TEST(MovementTest, StepDownFindsGroundWithinATile) {
    for (const auto& [picture, drop, speed] :
         {std::tuple("||_", 8.0f, 1.5f), {"|||#", 16, 2.5f}, {"||#", 0, 0}, {"||||#", 0, 0}, {"|||~", 16, 2.5f}}) {
        SCOPED_TRACE(picture);
        const TileSketch sketch(picture);
        Vector2 position = sketch.At(0, 0);
        Vector2 velocity;
        float stepSpeed = 0;
        float offset = 0;
        Collision::StepDown(position, velocity, 14, 32, stepSpeed, offset, 1, /*waterWalk=*/true);
        EXPECT_EQ(position, sketch.At(0, drop));
        EXPECT_EQ(stepSpeed, speed);
    }
}

TEST(MovementTest, AWalkerCrossesAHillWithoutLeavingTheGround) {
    const TileSketch sketch("|||     2##1|    2####1    #|####################");
    constexpr int kWidth = 20;
    constexpr int kHeight = 42;
    constexpr float kGravity = 0.4f;
    Vector2 position = sketch.At(0, 80 - kHeight);
    Vector2 velocity;
    float stepSpeed = 0;
    float offset = 0;
    float highest = position.Y;
    const auto take = [&](Vector4 result) {
        position = {result.X, result.Y};
        velocity = {result.Z, result.W};
    };
    // At 2 pixels a tick, 140 ticks make 280, so the final x shows that no slope or ledge held the
    // walker back.
    for (int tick = 0; tick < 140; ++tick) {
        velocity = {2, velocity.Y + kGravity};
        take(Collision::WalkDownSlope(position, velocity, kWidth, kHeight, kGravity));
        // Exactly one tick of gravity means that the walker had no vertical speed before and
        // WalkDownSlope left it alone. Without this condition a falling walker could be pulled to
        // the ground.
        if (velocity.Y == kGravity) {
            Collision::StepDown(position, velocity, kWidth, kHeight, stepSpeed, offset);
        }
        Collision::StepUp(position, velocity, kWidth, kHeight, stepSpeed, offset);
        velocity = Collision::TileCollision(position, velocity, kWidth, kHeight);
        position += velocity;
        take(Collision::SlopeCollision(position, velocity, kWidth, kHeight));
        highest = Min(highest, position.Y);
        // Gravity adds 0.4 a tick, so a walker that loses the ground from rest reaches 3.2 on the
        // eighth tick.
        ASSERT_LT(velocity.Y, 3) << "fell at tick " << tick;
    }
    EXPECT_EQ(position, sketch.At(280, 80 - kHeight));
    EXPECT_EQ(highest, sketch.At(0, 48 - kHeight).Y);
}

TEST(MovementTest, BoxesOutsideTheWorldAreHarmless) {
    const TileSketch sketch("");
    // These include numbers too large for an integer, and NaN. The steps and CanHitLine have no
    // expected result; they only have to return.
    for (Vector2 position : {Vector2(-500, -500), Vector2(1590, 1590), Vector2(1e20f, -1e20f), Vector2(NAN, NAN)}) {
        Vector2 velocity(3, 3);
        float unused = 0;
        EXPECT_EQ(Collision::TileCollision(position, velocity, kSize, kSize), velocity);
        EXPECT_FALSE(Collision::SolidCollision(position, kSize, kSize) ||
                     Collision::WetCollision(position, kSize, kSize));
        Collision::StepUp(position, velocity, kSize, kSize, unused, unused);
        Collision::StepDown(position, velocity, kSize, kSize, unused, unused);
        EXPECT_EQ(Collision::FootingOf(position, kSize, kSize), 0);
        Collision::CanHitLine(position, 1, 1, sketch.At(0, 0), 1, 1);
    }
}

TEST(MovementTest, FeetFollowTheGroundUnderTheirMiddle) {
    constexpr int kWidth = 20;
    constexpr int kHeight = 40;
    const TileSketch hill("  21  | 2##1 |######");
    for (float middle = 12; middle < 84; middle += 1.5f) {
        SCOPED_TRACE(middle);
        const auto groundAt = [](float x) { return Min(Abs(x - 3 * kSize), 2 * kSize); };
        // The box rests on the highest ground below it.
        const float left = middle - kWidth / 2;
        // The hill peaks at y 0 above x 48 and falls one pixel per pixel, down to 32. With the
        // middle at 30 the box covers 20 to 40 and rests at x 40 on y 8; the ground under its
        // middle is at 18, so the footing should be about 10.
        const float highest = groundAt(Clamp(3.0f * kSize, left, left + kWidth));
        const float footing = Collision::FootingOf(hill.At(left, highest - kHeight), kWidth, kHeight);
        EXPECT_NEAR(highest + footing, groundAt(middle), 1.5f);
    }

    const TileSketch ledge("##  ##|##__##");
    for (const Vector2 feet : {Vector2(20, 0), Vector2(28, 0), Vector2(28, -5), Vector2(38, 24)}) {
        EXPECT_EQ(Collision::FootingOf(ledge.At(feet.X, feet.Y - kHeight), kWidth, kHeight), 0);
    }
}

} // namespace
} // namespace sod
