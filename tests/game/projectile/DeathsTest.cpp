/*
 * Fires projectiles, ends them by time or by Kill, and checks what they leave behind in tiles,
 * walls, liquids, items, wounds and further projectiles. Fill and Cell count in tiles from the
 * origin, At in pixels, so At(8, 8) is the middle of Cell(0, 0). Most tests call Kill directly to
 * see the end without flight or fuse; Tick is used where time matters. World and projectile slots
 * carry over from one shot to the next within a test, and several tests depend on that order.
 */
#include "content/ids/AllProjectiles.h"
#include "content/ids/BuffID.h"
#include "content/ids/ItemID.h"
#include "content/ids/TileID.h"
#include "content/ids/WallID.h"
#include "content/ids/WorldInteractionIDs.h"
#include "game/state/WorldModes.h"
#include "game/world/editing/FallingBlocks.h"
#include "game/world/framing/TileFrame.h"
#include "support/ShootingRange.h"

namespace sod {
namespace {

using namespace ProjectileID;
using ProjectileDeath = ShootingRange;

TEST_F(ProjectileDeath, ABombBreaksWhatItMayAndHurtsItsThrowerOnlyAtTheEnd) {
    Fill(-10, 1, 20, 10);
    Fill(1, 1, 1, 1, TileID::Meteorite);
    Fill(-1, 1, 1, 1, TileID::BlueDungeonBrick);
    owner.SetBottom(At(8, 16));
    // The shot carries no damage of its own, so the later loss of about 100 life comes from the
    // explosion, somewhere between ticks 170 and 180.
    Fire(Bomb, At(8, 0), {}, 0);
    Tick(170);
    EXPECT_EQ(owner.statLife, 1000);

    Tick(10);
    EXPECT_NEAR(1000 - owner.statLife, 100, 15);
    EXPECT_FALSE(Cell(0, 2).active());
    // Meteorite and dungeon brick withstand a bomb even right beside it, and the stone five cells
    // down is out of reach, while the one at two is gone.
    EXPECT_TRUE(Cell(1, 1).active() && Cell(-1, 1).active() && Cell(0, 5).active());
    EXPECT_GT(CountDropped(ItemID::StoneBlock), 5);
}

TEST_F(ProjectileDeath, OnlySomeExplosivesDigAndOnlyForTheirOwner) {
    struct Case {
        int type;
        int owner;
        int tile;
        bool breaks;
    };
    for (const auto [type, who, tile, breaks] :
         {Case{RocketI, 0, TileID::Stone, false}, Case{RocketII, 0, TileID::Stone, true},
          Case{RocketII, 1, TileID::Stone, false}, Case{Grenade, 0, TileID::Stone, false},
          Case{Grenade, 0, TileID::CrackedBlueDungeonBrick, true}, Case{Dynamite, 0, TileID::Hellstone, false}}) {
        Fill(0, 1, 1, 1, tile);
        Projectile& explosive = Fire(type, At(8, 8));
        // The owner is changed before Kill because digging is left to the owner's machine; index 0
        // is the local player.
        explosive.owner = who;
        explosive.Kill();
        EXPECT_EQ(!Cell(0, 1).active(), breaks) << type << " on " << tile;
    }
}

TEST_F(ProjectileDeath, WallsGoOnlyWhereTheBlastFindsAGap) {
    // The walls cover more than the blast reaches, so the first bomb finds no opening and leaves
    // them. The one removed afterwards is the gap that lets the second bomb clear the middle.
    for (int x = -8; x <= 8; x++) {
        for (int y = -8; y <= 8; y++) {
            Cell(x, y).wall(WallID::Wood);
        }
    }
    Fire(Bomb, At(8, 8)).Kill();
    EXPECT_EQ(Cell(0, 0).wall(), WallID::Wood);
    Cell(2, 0).wall(WallID::None);
    Fire(Bomb, At(8, 8)).Kill();
    EXPECT_EQ(Cell(0, 0).wall(), WallID::None);
}

TEST_F(ProjectileDeath, OnlyTheOwnersMachineLeavesABlazeAndTheFriendlyOneIsWeaker) {
    for (const auto& [bolt, blast, damage] : {std::tuple(InfernoFriendlyBolt, InfernoFriendlyBlast, 30),
                                              std::tuple(InfernoHostileBolt, InfernoHostileBlast, 41)}) {
        // The foreign owner comes first: a blast left by the local one would still be active and
        // be found by the search. The second pair looks for another type and is not disturbed.
        for (const int who : {1, 0}) {
            Projectile& shot = Fire(bolt, At(8, 8));
            shot.damage = 41;
            shot.owner = who;
            shot.Kill();
            const auto blaze = std::ranges::find_if(
                Main::projectile, [&](const Projectile& other) { return other.active && other.type == blast; });
            ASSERT_EQ(who == 0, blaze != Main::projectile.end());
            // The first operand keeps the end iterator from being dereferenced when no blaze
            // exists. The friendly blast gets three quarters of 41, cut from 30.75 to 30, and the
            // hostile one keeps 41.
            EXPECT_TRUE(who != 0 || blaze->damage == damage);
        }
    }
}

TEST_F(ProjectileDeath, SandSettlesOrBecomesAnItem) {
    Fill(-3, 5, 7, 1);
    Fire(SandBallFalling, At(8, 0));
    Tick(60);
    EXPECT_TRUE(Cell(0, 4).active());
    EXPECT_EQ(Cell(0, 4).type(), TileID::Sand);

    // Pixel 72 is the middle of row 4, which the first ball has already filled, so neither ball
    // has room. The falling kind turns into an item; the one from the gun is lost.
    Fire(SandBallGun, At(8, 72)).Kill();
    EXPECT_EQ(CountDropped(ItemID::SandBlock), 0);
    Fire(SandBallFalling, At(8, 72)).Kill();
    EXPECT_EQ(CountDropped(ItemID::SandBlock), 1);
}

TEST_F(ProjectileDeath, SandThatAHostDrillsLooseFalls) {
    // The net mode is shared by the whole program, so the scope restores it when the test ends.
    const ScopedValue hosting(Main::netMode, Main::kClientHost);
    Main::LocalPlayer().channel = true;
    Fill(-3, 5, 7, 1);
    Fill(0, 0, 1, 1, TileID::Sand);
    // Reframing is what notices the missing support: the block leaves its cell at once and becomes
    // a projectile, which comes to rest on the floor at row 5.
    WorldGen::TileFrame(kX, kY);
    EXPECT_FALSE(Cell(0, 0).active());
    Tick(60);
    EXPECT_EQ(Cell(0, 4).type(), TileID::Sand);
}

TEST_F(ProjectileDeath, OfASlideOfSandNothingIsLostThoughShotsFlyMeanwhile) {
    Fill(-25, 20, 50, 1);
    Fill(-25, -45, 50, 30, TileID::Sand);
    for (int x = -25; x < 25; x++) {
        // Touches only the lowest of the thirty rows of sand, 1500 blocks in all; the rows above
        // must follow by themselves.
        WorldGen::TileFrame(kX + x, kY - 16);
    }
    const auto countBlocks = [] {
        int blocks = 0;
        // Stops above the floor in row 20, so that only sand is counted.
        for (int y = -45; y < 20; y++) {
            for (int x = -25; x < 25; x++) {
                blocks += Cell(x, y).active() ? 1 : 0;
            }
        }
        return blocks;
    };
    ASSERT_LT(countBlocks(), 1500);
    for (int tick = 0; tick < 600; tick++) {
        // An arrow each tick competes for projectile slots with the falling sand. Blocks that find
        // no free slot wait, and DropWaitingBlocks gives them another chance every tick; without
        // that call they would stay undropped.
        Fire(WoodenArrowFriendly, At(-400, 0), {0, -8});
        Tick();
        WorldGen::DropWaitingBlocks();
    }
    EXPECT_EQ(CountOf(SandBallFalling), 0);
    EXPECT_EQ(countBlocks() + CountDropped(ItemID::SandBlock), 1500);
}

TEST_F(ProjectileDeath, ACoilReturnsTheRopeItDidNotUse) {
    for (const float paidOut : {0.0f, 3.0f, 10.0f}) {
        Projectile& coil = Fire(RopeCoil, At(0, 0));
        coil.ai[1] = paidOut;
        coil.Kill();
        // The second Kill must yield nothing. Unused, the coil returns whole; with 3 of 10 paid
        // out it gives 7 single ropes, and with 10 it gives none.
        coil.Kill();
    }
    EXPECT_EQ(CountDropped(ItemID::RopeCoil), 1);
    EXPECT_EQ(CountDropped(ItemID::Rope), 7);
}

TEST_F(ProjectileDeath, AHolyArrowCallsTwoStarsOneAfterTheOther) {
    Fire(HolyArrow, At(0, 0), {}, 30).Kill();
    // The arrow still holds slot 0 while it dies, so its star lands in slot 1, with a third of the
    // damage.
    Projectile& first = Main::projectile[1];
    ASSERT_EQ(first.type, HallowStar);
    EXPECT_EQ(first.damage, 10);
    first.SetCenter(At(0, 0));
    first.Kill();
    ASSERT_EQ(CountOf(HallowStar), 1);
    // By now slot 0 is free and the second star has taken it. Ending that one must not call a
    // third.
    Main::projectile[0].Kill();
    EXPECT_EQ(CountOf(HallowStar), 0);
}

TEST_F(ProjectileDeath, BlastsAndSplashesReachWhatTheShotDidNotTouch) {
    // One target is 35 pixels from the hits and the other 120, so a single pair of shots shows
    // both sides of the radius.
    NPC& near = Dummy(At(35, 0));
    NPC& far = Dummy(At(120, 0));
    Fire(HellfireArrow, At(0, 0)).Kill();
    Fire(LovePotion, At(0, 0)).Kill();
    EXPECT_GT(Wounds(near), 0);
    EXPECT_GE(near.FindBuffIndex(BuffID::Lovestruck), 0);
    EXPECT_EQ(Wounds(far), 0);
    EXPECT_LT(far.FindBuffIndex(BuffID::Lovestruck), 0);
}

TEST_F(ProjectileDeath, AScarabDigsAwayFromItsOwner) {
    const Projectile& scarab = Fire(ScarabBomb, At(0, 0));
    owner.SetCenter(At(0, 100));
    EXPECT_EQ(scarab.GetScarabBombDigDirectionSnap8(), Point(0, -1));
    owner.SetCenter(At(-100, 100));
    // From the owner to the bomb is (100, -100), right and up, which snaps to the diagonal (1,
    // -1).
    EXPECT_EQ(scarab.GetScarabBombDigDirectionSnap8(), Point(1, -1));
}

TEST_F(ProjectileDeath, SomeBreakIntoSeveralOthers) {
    struct Case {
        int type;
        int firstPart;
        int kinds;
        int least;
        int most;
    };
    for (const auto& [type, firstPart, kinds, least, most] :
         {Case{MolotovCocktail, MolotovFire, 3, 6, 6}, Case{ClusterRocketI, ClusterFragmentsI, 1, 6, 6},
          Case{ToxicFlask, ToxicCloud, 3, 20, 30}, Case{CrystalPulse, CrystalPulse2, 1, 3, 5},
          Case{SeedlerNut, SeedlerThorn, 1, 4, 7},
          Case{NebulaArcanumExplosionShot, NebulaArcanumExplosionShotShard, 1, 3, 5},
          Case{Daybreak, DaybreakExplosion, 1, 1, 1}}) {
        Fire(type, At(0, 0), {3, 0}).Kill();
        int parts = 0;
        for (int kind = 0; kind < kinds; kind++) {
            // Kinds are consecutive ids counted from firstPart. No two cases share a part type, so
            // parts left from earlier rounds do not distort the sum.
            parts += CountOf(firstPart + kind);
        }
        EXPECT_TRUE(parts >= least && parts <= most) << parts << " from " << type;
    }
}

TEST_F(ProjectileDeath, AnOrbTakesItsSatellitesAlongAndThrowsShardsOfTwoColours) {
    Projectile& orb = Fire(NebulaArcanum, At(0, 0));
    // The satellites name their orb by its slot in ai[1]. Two belong to this one and go with it;
    // the third points to another slot and must survive.
    for (const int parent : {orb.whoAmI, orb.whoAmI, orb.whoAmI + 40}) {
        Fire(NebulaArcanumSubshot, At(50, 0)).ai[1] = ToFloat(parent);
    }
    orb.Kill();
    EXPECT_EQ(CountOf(NebulaArcanumSubshot), 1);
    std::map<float, int> shards;
    for (const Projectile& shard : Main::projectile) {
        if (shard.active && shard.type == NebulaArcanumExplosionShotShard) {
            // Groups the shards by the dust type in ai[0], which gives their colour.
            shards[shard.ai[0]]++;
        }
    }
    ASSERT_EQ(shards.size(), 2);
    for (const auto& [dustType, count] : shards) {
        EXPECT_TRUE(count >= 5 && count <= 8) << dustType;
    }
}

TEST_F(ProjectileDeath, AnOrbHurtsAllAroundItOnceItIsCharged) {
    const NPC& near = Dummy(At(60, 0));
    // The weaker charge must come first, because wounds remain on the target and would hide a miss
    // in the second round.
    for (const float charge : {0.9f, 1.0f}) {
        Projectile& orb = Fire(ChargedBlasterOrb, At(0, 0), {}, 30);
        orb.scale = charge;
        orb.Kill();
        EXPECT_EQ(Wounds(near) > 0, charge == 1);
    }
}

TEST_F(ProjectileDeath, LiquidBombsFillAndDrainWhatTheyCanReach) {
    Fill(-10, 1, 21, 2);
    // A wall right of the blast. Column 3 behind it lies within the radius but cannot be reached,
    // so it must stay dry and free of dirt.
    Fill(2, -10, 1, 11);
    const auto CountWet = [](int liquid) {
        int cells = 0;
        for (int x = -6; x <= 6; x++) {
            for (int y = -6; y <= 6; y++) {
                cells += Cell(x, y).liquid() > 0 && Cell(x, y).liquidType() == liquid;
            }
        }
        return cells;
    };
    Fire(LavaBomb, At(8, 8)).Kill();
    EXPECT_GT(CountWet(LiquidID::Lava), 8);
    EXPECT_EQ(Cell(3, 0).liquid(), 0);
    // Drains the lava just poured, which also empties the cells for the dirt that follows.
    Fire(DryBomb, At(8, 8)).Kill();
    EXPECT_EQ(CountWet(LiquidID::Lava), 0);
    Fire(DirtBomb, At(8, 8)).Kill();
    EXPECT_EQ(Cell(0, 0).type(), TileID::Dirt);
    EXPECT_TRUE(Cell(0, 0).active() && !Cell(3, 0).active());
}

TEST_F(ProjectileDeath, AScarabLeavesATunnelThreeCellsWide) {
    Fill(-3, 1, 7, 40);
    // The owner far above makes the bomb dig straight down. It starts in row 1 and gets as far as
    // row 21, in columns -1 to 1 only.
    owner.SetCenter(At(8, -200));
    Fire(ScarabBomb, At(8, 24)).Kill();
    EXPECT_FALSE(Cell(0, 21).active() || Cell(-1, 21).active() || Cell(1, 21).active());
    EXPECT_TRUE(Cell(2, 10).active() && Cell(0, 25).active());
}

TEST_F(ProjectileDeath, TheHarderWorldAddsWebsAndSmallBoulders) {
    Fill(1, 0, 1, 1);
    // The normal world comes first, as webs and small boulders from the harder one would stay and
    // spoil its counts.
    for (const bool isHarder : {false, true}) {
        Main::getGoodWorld = isHarder;
        Fire(WebSpit, At(8, 8)).Kill();
        Fire(Boulder, At(8, 8)).Kill();
        int webs = 0;
        for (int x = -10; x <= 10; x++) {
            for (int y = -10; y <= 10; y++) {
                webs += Cell(x, y).active() && Cell(x, y).type() == TileID::Cobweb;
            }
        }
        EXPECT_EQ(webs > 50, isHarder) << webs;
        EXPECT_EQ(CountOf(MiniBoulder) >= 2, isHarder);
    }
    Main::getGoodWorld = false;
    // Webs fill only empty cells, so the stone placed at the start is unchanged.
    EXPECT_EQ(Cell(1, 0).type(), TileID::Stone);
}

TEST_F(ProjectileDeath, EveryTypeEndsWhateverItsStateIs) {
    for (int type = 1; type < ProjectileID::Count; type++) {
        // Zero, a negative and a huge value stand for states in which a death routine might use ai
        // as an index or a count.
        for (const float state : {0.0f, -1.0f, 1e9f}) {
            Projectile& shot = Fire(type, At(0, 0));
            shot.ai = {state, state, state};
            shot.localAI = {state, state, state};
            shot.Kill();
            EXPECT_FALSE(shot.active) << type;
            // Empties the pool after each shot, or the parts of thousands of deaths would crowd
            // it.
            for (Projectile& part : Main::projectile) {
                part.active = false;
            }
        }
    }
}

} // namespace
} // namespace sod
