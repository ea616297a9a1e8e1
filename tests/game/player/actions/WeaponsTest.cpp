#include "content/ids/ItemID.h"
#include "game/entities/NPCPool.h"
#include "game/entities/ProjectilePool.h"
#include "game/player/actions/Melee.h"
#include "game/player/actions/Shooting.h"
#include "support/PlayerAtWork.h"

namespace sod {
namespace {

class Weapons : public PlayerAtWork {
protected:
    int CountShotsOf(int weapon) {
        for (Projectile& projectile : Main::projectile) {
            projectile.active = false;
        }
        Aim(8, -1);
        ItemCheck_Shoot(player, player.whoAmI, Hold(weapon), 10);
        return ToInt(std::ranges::count_if(Main::projectile, [](const Projectile& shot) { return shot.active; }));
    }
};

TEST_F(Weapons, TheHitboxFollowsTheBladeThroughItsSwing) {
    Item& sword = Hold(ItemID::IronBroadsword);
    sword.scale = 1;
    player.itemLocation = {1000, 1000};
    player.itemAnimationMax = 30;
    const std::pair<int, Rectangle> phases[] = {
        {29, {964, 958, 60, 42}}, {15, {1000, 970, 30, 30}}, {5, {1000, 985, 42, 33}}};
    for (const auto& [remaining, expected] : phases) {
        player.itemAnimation = remaining;
        bool dontAttack = true;
        Rectangle box;
        ItemCheck_GetMeleeHitbox(player, sword, {0, 0, 30, 30}, dontAttack, box);
        EXPECT_FALSE(dontAttack);
        EXPECT_EQ(box, expected) << box.ToString();
    }
}

TEST_F(Weapons, ASwingSparesFriendsAndStrikesOneFoeInATick) {
    for (int index = 0; index < 3; ++index) {
        NPC& npc = Main::npc[index];
        npc.active = npc.noTileCollide = true;
        npc.friendly = index == 0;
        npc.life = npc.lifeMax = 500;
        npc.SetHitbox(player.Hitbox());
    }
    player.SetItemAnimation(30);
    ItemCheck_MeleeHitNPCs(player, Hold(ItemID::IronBroadsword), player.Hitbox(), 10, 0);
    EXPECT_TRUE(CanHitNPCWithMeleeHit(player, 0));
    EXPECT_FALSE(CanHitNPCWithMeleeHit(player, 1));
    EXPECT_TRUE(CanHitNPCWithMeleeHit(player, 2));
    EXPECT_EQ(player.attackCD, 9);
}

TEST_F(Weapons, ABowEmptiesItsAmmunitionSlotFirstAndStopsWithoutArrows) {
    const Item& spare = Give(3, ItemID::WoodenArrow);
    const Item& loaded = Give(55, ItemID::WoodenArrow);
    EXPECT_EQ(CountShotsOf(ItemID::WoodenBow), 1);
    EXPECT_TRUE(loaded.IsAir());
    EXPECT_FALSE(spare.IsAir());
    EXPECT_EQ(CountShotsOf(ItemID::WoodenBow), 1);
    EXPECT_EQ(CountShotsOf(ItemID::WoodenBow), 0);
}

TEST_F(Weapons, VolleysHaveTheirSizes) {
    Give(54, ItemID::MusketBall, 99);
    Give(55, ItemID::WoodenArrow, 99);
    const std::pair<int, int> volleys[] = {{ItemID::TacticalShotgun, 6}, {ItemID::QuadBarrelShotgun, 8},
                                           {ItemID::OnyxBlaster, 5},     {ItemID::Tsunami, 5},
                                           {ItemID::StarWrath, 3},       {ItemID::TrueExcalibur, 2},
                                           {ItemID::OpticStaff, 2},      {ItemID::StardustDragonStaff, 4}};
    for (const auto& [weapon, count] : volleys) {
        EXPECT_EQ(CountShotsOf(weapon), count) << weapon;
    }
}

using SpecialTools = PlayerAtWork;

TEST_F(SpecialTools, ABucketIsFilledAndEmptied) {
    Hold(ItemID::EmptyBucket);
    At(2, 0).liquid(100);
    Click(2, 0);
    EXPECT_EQ(player.HeldItem().type, ItemID::EmptyBucket);

    At(2, 0).liquid(200);
    At(3, 0).liquid(100);
    Click(2, 0);
    EXPECT_EQ(player.HeldItem().type, ItemID::WaterBucket);
    EXPECT_EQ(At(2, 0).liquid(), 0);
    EXPECT_EQ(At(3, 0).liquid(), 45);

    Click(-2, 1);
    EXPECT_EQ(player.HeldItem().type, ItemID::WaterBucket);
    Click(-2, 0);
    EXPECT_EQ(At(-2, 0).liquid(), 255);
    EXPECT_EQ(player.HeldItem().type, ItemID::EmptyBucket);
}

TEST_F(SpecialTools, WireIsPaidForAndCutAgain) {
    const Item& wire = Give(5, ItemID::Wire, 2);
    Hold(ItemID::BlueWrench);
    Click(2, 0);
    Click(2, 0);
    EXPECT_TRUE(At(2, 0).wire2());
    EXPECT_EQ(wire.stack, 1);
    Hold(ItemID::WireCutter);
    Click(2, 0);
    EXPECT_FALSE(At(2, 0).wire2());
}

TEST_F(SpecialTools, LifeCrystalsStopAtFourHundred) {
    player.statLifeMax = 380;
    const Item& crystals = Hold(ItemID::LifeCrystal, 2);
    Click(0, 0);
    Click(0, 0);
    EXPECT_EQ(player.statLifeMax, 400);
    EXPECT_EQ(crystals.stack, 1);
}

} // namespace
} // namespace sod
