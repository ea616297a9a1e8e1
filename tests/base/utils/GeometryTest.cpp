#include "base/utils/Geometry.h"
#include "base/utils/Angles.h"
#include "base/utils/Interpolation.h"
#include "base/utils/Pursuit.h"

#include <gtest/gtest.h>

namespace sod {
namespace {

using namespace Utils;

TEST(Interpolation, ClampsOnlyWhenAsked) {
    EXPECT_EQ(GetLerpValue(10, 0, 12, true), 0);
    EXPECT_EQ(GetLerpValue(10, 0, -2, true), 1);
    EXPECT_EQ(GetLerpValue(0, 10, 20), 2);
    EXPECT_EQ(SmoothStep(0, 10, 2.5f), 0.25f);
    EXPECT_EQ(Remap(20, 0, 10, 1, 3), 3);
    EXPECT_EQ(Utils::Clamp(std::nanf(""), 2, 3), 2);
    EXPECT_EQ(MultiLerp(0.75f, {0, 10, 0}), 5);
    EXPECT_EQ(MultiLerp(1.25f, {0, 10}), 12.5f);
    EXPECT_EQ(PingPongFrom01To010(-0.25f), 0.5f);
}

TEST(Angles, TakeTheShortWayAcrossTheSeam) {
    EXPECT_NEAR(Abs(AngleLerp(3, -3, 0.5f)), MathHelper::Pi, 1e-5f);
    EXPECT_NEAR(Abs(AngleLerp(-3, 3, 0.5f)), MathHelper::Pi, 1e-5f);
    EXPECT_NEAR(AngleTowards(3.1f, -3, 0.1f), 3.2f - MathHelper::TwoPi, 1e-5f);
}

TEST(Geometry, MeasuresAndHitsRectangles) {
    const Rectangle box(0, 0, 10, 10);
    EXPECT_EQ(Distance(box, {10, 10}), 0);
    EXPECT_EQ(Distance(box, {5, -3}), 3);
    EXPECT_EQ(Distance(box, {-3, 14}), 5);
    EXPECT_EQ(LineRectangleDistance(box, {14, -50}, {14, 50}), 4);
    EXPECT_TRUE(RectangleLineCollision({0, 0}, {10, 10}, {-5, -4}, {15, 16}));
    EXPECT_FALSE(RectangleLineCollision({0, 0}, {10, 10}, {-5, 0}, {0, -5}));
    // The point nearest the cone's far end lies beyond its reach, but a corner is inside.
    EXPECT_FALSE(IntersectsConeFastInaccurate({50, 10, 100, 10}, {0, 0}, 100, 0, 0.5f));
    EXPECT_TRUE(IntersectsConeSlowMoreAccurate({50, 10, 100, 10}, {0, 0}, 100, 0, 0.5f));
}

TEST(Pursuit, MeetsTheRunnerWhenItCan) {
    struct Case {
        Vector2 runnerVelocity;
        std::optional<float> time;
    };
    const Case cases[] = {{{0, 0}, 8}, {{0, 3}, 10}, {{-15, 0}, 2}, {{15, 0}, {}}, {{-5, 0}, 4}, {{5, 0}, {}}};
    for (const auto& [runnerVelocity, time] : cases) {
        SCOPED_TRACE(runnerVelocity.ToString());
        const ChaseResults chase = GetChaseResults({0, 0}, 5, {40, 0}, runnerVelocity);
        EXPECT_EQ(chase.InterceptionHappens, time.has_value());
        EXPECT_FLOAT_EQ(chase.InterceptionTime, time.value_or(0));
        EXPECT_FLOAT_EQ(chase.ChaserVelocity.Length(), time ? 5 : 0);
    }
}

} // namespace
} // namespace sod
