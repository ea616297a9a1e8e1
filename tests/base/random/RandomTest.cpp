#include "base/random/FastRandom.h"
#include "base/random/UnifiedRandom.h"
#include "base/random/WeightedRandom.h"

#include <gtest/gtest.h>

namespace sod {
namespace {

// The expected streams come from a separate implementation. If they change, every seed gives another world.
TEST(UnifiedRandom, GivesKnownStreams) {
    struct Case {
        int seed, first, second, thousandth;
    };
    for (const Case& known : std::initializer_list<Case>{{0, 1559595546, 1755192844, 1297201354},
                                                         {12345, 143337951, 150666398, 2049902860},
                                                         {2147483647, 1559595546, 1755192844, 1295831522}}) {
        for (const int seed : {known.seed, -known.seed, known.seed == INT32_MAX ? INT32_MIN : known.seed}) {
            UnifiedRandom random(seed);
            EXPECT_EQ(random.Next(), known.first);
            EXPECT_EQ(random.Next(), known.second);
            for (int i = 3; i < 1000; i++) {
                random.Next(0);
            }
            EXPECT_EQ(random.Next(), known.thousandth);
            random.SetSeed(seed);
            EXPECT_EQ(random.Next(), known.first);
        }
    }
}

TEST(UnifiedRandom, ScalesSamplesToRanges) {
    UnifiedRandom random(7);
    EXPECT_EQ(random.Next(100), 38);
    EXPECT_EQ(random.Next(-5, 10), 8);
    EXPECT_EQ(random.Next(INT32_MIN, INT32_MAX), -1419354886);
    EXPECT_EQ(random.Next(), 786909589) << "the large range takes two samples";
    EXPECT_THROW(random.NextFromList(List<int>()), IndexOutOfRangeException);
}

TEST(UnifiedRandom, DrawsTheDirectionBeforeTheDistance) {
    UnifiedRandom random(3);
    UnifiedRandom twin(3);
    const Vector2 edge = twin.NextVector2Unit() * Vector2(4, 2);
    EXPECT_EQ(random.NextVector2Circular(4, 2), edge * twin.NextFloat());
    EXPECT_EQ(random.NextFromList({10, 11, 12}), 10 + twin.Next(3));
}

TEST(FastRandom, GivesKnownStreams) {
    FastRandom random(42);
    EXPECT_EQ(random.WithModifier(-3, -7).Seed, 241159734774469u);
    EXPECT_EQ(random.Next(16), 0);
    EXPECT_EQ(random.Next(10), 9);
    EXPECT_EQ(random.NextDouble(), ToDouble(ToFloat(-340305902)) / 2147483648.0);
}

TEST(WeightedRandom, FollowsTheWeights) {
    WeightedRandom<int> choices(1, {{7, 1.0}, {8, 0.0}});
    EXPECT_EQ(choices.Get(), 7);
    choices.Add(9, 3);
    Array<int, 10> counts;
    for (int i = 0; i < 4000; i++) {
        counts[choices.Get()]++;
    }
    EXPECT_NEAR(counts[9], 3000, 100);
    EXPECT_EQ(counts[8], 0);
    choices.Clear();
    EXPECT_EQ(choices.Get(), 0);
}

} // namespace
} // namespace sod
