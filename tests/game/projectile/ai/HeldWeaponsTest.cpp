/*
 * Puts a weapon into the player's hand and flies it step by step to count what it shoots, see
 * where it points and learn when it ends. Hold sets up the whole use: item, pressed button, mana,
 * cursor and projectile. Fly moves just the projectile it is given, so the shots are left alone
 * and can be counted later. A test ends the use by taking away the ammunition, the mana, the beam
 * or the button.
 */
#include "content/ids/ItemID.h"
#include "content/ids/ProjectileID.h"
#include "game/entities/Item.h"
#include "game/state/View.h"
#include "support/BehaviourBench.h"

namespace sod {
namespace {

class HeldWeaponsTest : public BehaviourBench {
protected:
    Projectile& Hold(int item, int type, int style = ProjectileStyle::HeldWeapon) {
        player.HeldItem().SetDefaults(item);
        player.channel = true;
        player.statMana = player.statManaMax2 = 10000;
        player.itemAnimationMax = 20;
        PointAt({300, 0});
        Projectile& weapon = Main::projectile[Projectile::NewProjectile({}, player.Center(), {1, 0}, type, 30, 2)];
        weapon.aiStyle = style;
        return weapon;
    }

    void PointAt(Vector2 offset) {
        // With the mouse at 0, 0 the cursor is at the screen's corner, so moving the screen places
        // it in the world.
        Main::screenPosition() = player.MountedCenter() + offset;
        Main::mouseX() = Main::mouseY() = 0;
    }

    void GiveAmmo(int type) {
        player.inventory[54].SetDefaults(type);
        player.inventory[54].stack = 999;
    }

    static int Shots() {
        // One is taken off for the weapon itself, so the weapon has to be active and earlier shots
        // cleared away.
        return ToInt(std::ranges::count_if(Main::projectile, [](const Projectile& shot) { return shot.active; })) - 1;
    }
};

TEST_F(HeldWeaponsTest, EveryRepeaterShootsWhileItHasAmmunitionAndEndsWithoutIt) {
    struct Repeater {
        int item;
        int type;
        int ammunition;
        int steps;
        int shots;
    };
    constexpr Repeater kRepeaters[] = {
        {ItemID::VortexBeater, ProjectileID::VortexBeater, ItemID::MusketBall, 11, 4},
        {ItemID::Phantasm, ProjectileID::Phantasm, ItemID::WoodenArrow, 30, 8},
        {ItemID::SiegePhoenixBow, ProjectileID::SiegePhoenixBow, ItemID::WoodenArrow, 41, 5},
        {ItemID::Celeb2, ProjectileID::Celeb2Weapon, ItemID::RocketI, 41, 9},
    };
    for (const Repeater& repeater : kRepeaters) {
        Projectile& weapon = Hold(repeater.item, repeater.type);
        GiveAmmo(repeater.ammunition);
        Fly(weapon, repeater.steps);
        EXPECT_EQ(Shots(), repeater.shots) << repeater.type;
        EXPECT_EQ(player.heldProj, weapon.whoAmI);

        player.inventory[54].TurnToAir();
        EXPECT_GT(FlyUntilGone(weapon), 0) << repeater.type;
        for (Projectile& shot : Main::projectile) {
            shot.active = false;
        }
    }
}

TEST_F(HeldWeaponsTest, ALaserRepeaterSpeedsUpAndStopsWhenTheManaIsGone) {
    Projectile& gun = Hold(ItemID::LaserMachinegun, ProjectileID::LaserMachinegun);
    Fly(gun, 40);
    EXPECT_EQ(CountOf(ProjectileID::LaserMachinegunLaser), 2);
    Fly(gun, 100);
    const int before = CountOf(ProjectileID::LaserMachinegunLaser);
    Fly(gun, 60);
    // Twenty lasers in 60 steps are one in three steps, against two in the whole of the first 40.
    EXPECT_EQ(CountOf(ProjectileID::LaserMachinegunLaser) - before, 20);

    player.statMana = 0;
    player.manaRegen = 0;
    EXPECT_LE(FlyUntilGone(gun), 6);
}

TEST_F(HeldWeaponsTest, ACannonChargesIntoOneBeamAndEndsWithIt) {
    Projectile& cannon = Hold(ItemID::ChargedBlasterCannon, ProjectileID::ChargedBlasterCannon);
    Fly(cannon, 179);
    EXPECT_EQ(CountOf(ProjectileID::ChargedBlasterOrb), 9);
    Fly(cannon, 41);
    ASSERT_EQ(CountOf(ProjectileID::ChargedBlasterLaser), 1);
    // The cannon keeps the slot of its beam in ai[1]. Hold gave the cannon a damage of 30, so the
    // beam's 45 is one and a half times that.
    Projectile& beam = Main::projectile[ToInt(cannon.ai[1])];
    EXPECT_EQ(beam.damage, 45);

    beam.active = false;
    EXPECT_LE(FlyUntilGone(cannon), 5);
}

TEST_F(HeldWeaponsTest, APrismLightsSixBeamsAndTurnsSlowly) {
    // In a busy fight, its slot is higher than any creature's.
    std::for_each_n(Main::projectile.begin(), 300, [](Projectile& other) { other.active = true; });
    // Slots 0 to 299 are taken, so the prism comes to at least 300, and its beam has to find it
    // there when it is flown below.
    Projectile& prism = Hold(ItemID::LastPrism, ProjectileID::LastPrism);
    Fly(prism, 30);
    EXPECT_EQ(CountOf(ProjectileID::LastPrismLaser), 6);
    Projectile& beam = *std::ranges::find(Main::projectile, ProjectileID::LastPrismLaser, &Projectile::type);
    Fly(beam);
    EXPECT_TRUE(beam.active);
    PointAt({0, -300});
    Fly(prism);
    // The cursor has gone a quarter turn up, to -1.57, but one step turns the prism by only 0.087,
    // about 5 degrees. Y grows downwards, hence the minus.
    EXPECT_NEAR(prism.velocity.ToRotation(), -0.087f, 0.01f);
    player.channel = false;
    Fly(prism);
    EXPECT_FALSE(prism.active);
}

TEST_F(HeldWeaponsTest, AWhipSwordLashesOutOnceAndAPortalGunFiresOnce) {
    Projectile& whip = Hold(ItemID::SolarEruption, ProjectileID::SolarWhipSword);
    whip.ai[1] = 0.3f;
    whip.velocity = {20, 0};
    float reach = 0;
    EXPECT_EQ(FlyUntil(whip,
                       [&] {
                           // The velocity holds how far the whip is stretched out, so its greatest
                           // length is noted step by step during the flight.
                           reach = Max(reach, whip.velocity.Length());
                           return !whip.active;
                       }),
              30);
    EXPECT_GT(reach, 300);

    Projectile& gun = Hold(ItemID::PortalGun, ProjectileID::PortalGun);
    EXPECT_EQ(FlyUntilGone(gun), 30);
    EXPECT_EQ(CountOf(ProjectileID::PortalGunBolt), 1);
}

TEST_F(HeldWeaponsTest, ALaserDrillStaysWithinItsOwnersReach) {
    Projectile& drill = Hold(ItemID::LaserDrill, ProjectileID::LaserDrill);
    PointAt({3000, 0});
    Fly(drill, 60);
    // The drill's velocity is its offset from the owner. A cursor at 3000 pixels is beyond the
    // reach in tiles, and one at 1 pixel is nearer than the least length of 30.
    const int reach = (Player::tileRangeX() + player.HeldItem().tileBoost) * 16 - 4;
    EXPECT_NEAR(drill.velocity.X, reach, 0.5f);
    PointAt({1, 0});
    Fly(drill, 60);
    EXPECT_NEAR(drill.velocity.Length(), 30, 0.5f);
}

TEST_F(HeldWeaponsTest, ADrillPointsAtTheCursorUntilTheButtonIsReleased) {
    Projectile& drill = Hold(ItemID::CobaltDrill, ProjectileID::CobaltDrill, ProjectileStyle::Drill);
    PointAt({-200, 0});
    drill.AI();
    // Hold aimed it to the right, so a negative X shows that the cursor is read again in the
    // update.
    EXPECT_LT(drill.velocity.X, -10);
    player.channel = false;
    drill.AI();
    EXPECT_FALSE(drill.active);
}

} // namespace
} // namespace sod
