/*
 * Launches small projectiles and leads them into their special cases by setting the state they
 * read: prey, wetness, immunity, remaining time, the held item and the wind. Only the projectile
 * handed to Fly takes steps, so a test decides in which order an old and a new one notice each
 * other.
 */
#include "content/ids/ItemID.h"
#include "content/ids/ProjectileID.h"
#include "game/entities/Item.h"
#include "game/state/Weather.h"
#include "game/state/WorldSize.h"
#include "support/BehaviourBench.h"

#include <gtest/gtest.h>

using namespace sod;

namespace {

namespace Style = ProjectileStyle;

class SmallShotsTest : public BehaviourBench {};

TEST_F(SmallShotsTest, InsectsFlyStraightForHalfASecondAndThenHunt) {
    // The prey is straight above a level flight, so the first upward speed shows that the hunt has
    // begun.
    PlacePrey(0, {0, -300});
    Projectile& bee = Launch(ProjectileID::Bee, Style::Bee, {6, 0});
    Fly(bee, 30);
    EXPECT_EQ(0, bee.velocity.Y);
    Fly(bee, 30);
    EXPECT_LT(bee.velocity.Y, -2);
}

TEST_F(SmallShotsTest, OnlyTinyEatersSwim) {
    for (const auto& [type, swims] : {std::pair(ProjectileID::Bee, false), std::pair(ProjectileID::TinyEater, true)}) {
        Projectile& insect = Launch(type, Style::Bee, {6, 0});
        insect.wet = true;
        Fly(insect);
        EXPECT_EQ(swims, insect.active);
    }
}

TEST_F(SmallShotsTest, AWhipsBoltStrikesEachCreatureOnceAndThenGoes) {
    PlacePrey(0, {60, 0});
    PlacePrey(1, {-150, 0});
    Projectile& bolt = Launch(ProjectileID::ScytheWhipProj, Style::ScytheWhipSpirit, {});
    Fly(bolt);
    EXPECT_GT(bolt.velocity.X, 0);
    // The bolt's hits are entered by hand: -1 bars the creature in that slot from a second strike.
    // With the right one barred the bolt turns left, and with both barred it ends.
    bolt.localNPCImmunity[0] = -1;
    Fly(bolt);
    EXPECT_LT(bolt.velocity.X, 0);
    bolt.localNPCImmunity[1] = -1;
    Fly(bolt);
    EXPECT_FALSE(bolt.active);
}

TEST_F(SmallShotsTest, ANewStormMakesTheOldOneDieDown) {
    Projectile& old = Launch(ProjectileID::WeatherPainShot, Style::Snowflake, {3, 0});
    Fly(old, 10);
    // Less time left makes this one the older of the two. The new one's first step sets it dying,
    // and 15 steps later it is gone.
    old.timeLeft -= 10;
    Projectile& next = Launch(ProjectileID::WeatherPainShot, Style::Snowflake, {3, 0});
    Fly(next);
    EXPECT_EQ(15, FlyUntilGone(old));
    EXPECT_TRUE(next.active);
}

TEST_F(SmallShotsTest, APlayerHasOneVoidLens) {
    Projectile& old = Launch(ProjectileID::VoidLens, Style::VoidLens, {});
    old.timeLeft -= 5;
    Projectile& next = Launch(ProjectileID::VoidLens, Style::VoidLens, {});
    // Here the old one gives way in its own step; the new one has not been flown yet.
    Fly(old);
    EXPECT_FALSE(old.active);
    EXPECT_TRUE(next.active);
}

TEST_F(SmallShotsTest, AKiteStaysOnItsStringAndGoesWithIt) {
    player.inventory[player.selectedItem].SetDefaults(ItemID::KiteBlue);
    Projectile& kite = Launch(ProjectileID::KiteBlue, Style::Kite, {5, -5});
    Fly(kite, 200);
    EXPECT_TRUE(kite.active);
    EXPECT_LT(kite.Distance(player.Center()), 300);
    player.inventory[player.selectedItem].SetDefaults(ItemID::Wood);
    Fly(kite);
    EXPECT_FALSE(kite.active);
}

TEST_F(SmallShotsTest, AnothersKiteFliesBeforeItIsKnownWhatTheyHold) {
    constexpr int kOther = 1;
    const ScopedValue isThere(Main::player[kOther].active, true);
    Main::player[kOther].position = player.position;
    Projectile& kite = Launch(ProjectileID::KiteBlue, Style::Kite, {5, -5});
    // The test gives this player no kite to hold, yet the kite must not end as it does for an
    // owner seen holding wood.
    kite.owner = kOther;
    Fly(kite, 10);
    EXPECT_TRUE(kite.active);
}

TEST_F(SmallShotsTest, AKiteClimbsInTheWindAndSinksWithoutIt) {
    player.inventory[player.selectedItem].SetDefaults(ItemID::KiteBlue);
    const auto heightAfterFlight = [&](float wind) {
        Main::windSpeedCurrent = wind;
        Main::worldSurface = 300;
        Projectile& kite = Launch(ProjectileID::KiteBlue, Style::Kite, {5, -5});
        Fly(kite, 300);
        // Y grows downwards, so a positive height is above the player.
        return player.Center().Y - kite.Center().Y;
    };
    EXPECT_GT(heightAfterFlight(0.6f), 100);
    EXPECT_LT(heightAfterFlight(0), 0);
}

TEST_F(SmallShotsTest, ARainbowEndsAtTheEdgeOfTheWorld) {
    Projectile& head = Launch(ProjectileID::RainbowFront, Style::Rainbow, {16, -5});
    Fly(head, 20);
    EXPECT_GT(CountOf(ProjectileID::RainbowBack), 5);
    head.SetCenter({20, 20});
    Fly(head);
    EXPECT_FALSE(head.active);
}

} // namespace
