/*
 * Plays whole player updates in a small tile world and checks the resulting positions, speeds and
 * states. Tests build terrain in cells relative to (kX, kY), where row 0 is the one the player
 * stands in and row 1 the floor, then hold keys through Run or RunUntil. Heights are pixels above
 * the floor, 16 to a cell, while upward velocity is negative. Many expected values are exact tick
 * counts or pixel edges, so a change to acceleration, gravity or the order of the update shows up
 * here.
 */
#include "content/ids/BuffID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/TileID.h"
#include "content/ids/WorldInteractionIDs.h"
#include "game/entities/NPCPool.h"
#include "game/entities/ProjectilePool.h"
#include "game/player/combat/PlayerDeathReason.h"
#include "game/player/movement/WingStatsInitializer.h"
#include "game/world/collision/LiquidQueries.h"
#include "game/world/objects/Doors.h"
#include "support/PlayerInMotion.h"

namespace sod {
namespace {

class PlayerMovementTest : public PlayerInMotion {
protected:
    PlayerMovementTest() { WingStatsInitializer::Load(); }

    // Fills 21 columns with full cells from row 0 upwards; a depth of 2 covers rows 0 and -1.
    // Floor cells are left alone.
    static void Flood(int depth, int liquid = LiquidID::Water) {
        for (int dx = -10; dx <= 10; dx++) {
            for (int dy = 0; dy > -depth; dy--) {
                At(dx, dy).liquid(255);
                At(dx, dy).liquidType(liquid);
            }
        }
    }

    /// Holds the keys until the player stops rising.
    float Apex(Keys held) {
        // A standing player already has a vertical speed of 0, so this relies on RunUntil playing
        // a tick before it tests the condition.
        RunUntil([this] { return player.velocity.Y >= 0; }, held);
        return Height();
    }

    // A failed ASSERT leaves only this helper, and the calling test goes on.
    void Land() {
        ASSERT_GT(RunUntil([this] { return player.velocity.Y == 0; }), 0);
    }
};

TEST_F(PlayerMovementTest, RunsUpToTopSpeedAndStops) {
    // Reaching 3 in 38 ticks amounts to an acceleration of about 0.08 a tick.
    EXPECT_EQ(RunUntil([this] { return player.velocity.X >= 3; }, {Right}), 38);
    Run(60, {Right});
    EXPECT_NEAR(player.velocity.X, 3, 0.2f);
    EXPECT_EQ(Height(), 0);
    EXPECT_GE(player.legFrame.Y / player.legFrame.Height, 7);

    // Opposite keys cancel out, so the player brakes to a full stop and returns to leg frame 0.
    Run(16, {Left, Right});
    EXPECT_EQ(player.velocity.X, 0);
    EXPECT_EQ(player.legFrame.Y, 0);
    Run(1, {Left});
    EXPECT_EQ(player.direction, -1);
}

TEST_F(PlayerMovementTest, JumpsAsHighAsTheButtonIsHeld) {
    // Sixteen ticks of lift at 5.01 less gravity, then eleven of coasting.
    EXPECT_NEAR(Apex({Jump}), 16 * 4.61f + 11 * 4.61f - 66 * 0.4f, 0.5f);
    Run(100, {Jump});
    EXPECT_EQ(Height(), 0) << "a new jump needs a new press";

    Run(1);
    // The press happens here because Apex is then called without keys. Letting go after one tick
    // cuts the lift short, to less than two cells.
    Run(1, {Jump});
    EXPECT_LT(Apex({}), 32);
}

TEST_F(PlayerMovementTest, CeilingEndsTheJump) {
    Fill(-2, -4, 5, 1, TileID::Stone);
    // The underside of row -4 is four cells, or 64 pixels, above the floor; a body 42 pixels tall
    // has 22 left to rise.
    EXPECT_NEAR(Apex({Jump}), 64 - 42, 0.5f);
    EXPECT_EQ(player.jump, 0);
}

TEST_F(PlayerMovementTest, FallsHurtBeyondTwentyFiveTiles) {
    const struct {
        int tiles;
        int floor;
        int damage;
    } cases[] = {{25, TileID::Stone, 0}, {26, TileID::Stone, 10}, {31, TileID::Stone, 60}, {40, TileID::Cloud, 0}};
    for (const auto& fall : cases) {
        Fill(-2, 1, 5, 1, fall.floor);
        PlaceAt(0, -fall.tiles);
        player.statLife = 100;
        Land();
        // The damage is read one tick after the landing, and life is set back to 100 for each case
        // so that the losses do not add up.
        Run(1);
        EXPECT_EQ(100 - player.statLife, fall.damage) << fall.tiles;
    }
}

TEST_F(PlayerMovementTest, ClimbsSlopesAndStepsButNotWalls) {
    Fill(3, 0, 30, 1, TileID::Stone);
    // The slope leads up to row 0, the bare edge at column 8 is a step of one cell, and the two
    // cells at column 14 form a wall too high to step on. The player ends two cells up, flush with
    // the wall's left face.
    At(3, 0).slope(2);
    Fill(8, -1, 25, 1, TileID::Stone);
    Fill(14, -3, 1, 2, TileID::Stone);
    Run(200, {Right});
    EXPECT_EQ(Height(), 32);
    EXPECT_EQ(player.Right().X, (kX + 14) * 16);

    Run(150, {Left});
    EXPECT_EQ(Height(), 0);
}

TEST_F(PlayerMovementTest, TheViewGlidesOverHills) {
    // Two cells up, along, and down again; a hump; a step.
    Fill(4, 0, 6, 1, TileID::Stone);
    Fill(5, -1, 4, 1, TileID::Stone);
    Fill(13, 0, 2, 1, TileID::Stone);
    Fill(19, 0, 4, 1, TileID::Stone);
    for (const int x : {4, 13}) {
        At(x, 0).slope(2);
    }
    // Slope 2 rises to the right and slope 1 falls to the right, so the same ground is climbed and
    // descended in both directions. The block at column 19 keeps its square edges to test
    // stepping.
    At(5, -1).slope(2);
    At(8, -1).slope(1);
    for (const int x : {9, 14}) {
        At(x, 0).slope(1);
    }
    for (const Keys& way : {Keys{Right}, Keys{Left}}) {
        float before = player.VisualPosition().Y;
        for (int tick = 0; tick < 150; tick++) {
            Run(1, way);
            const float now = player.VisualPosition().Y;
            // Stepping up a cell moves the body 16 pixels; the drawn position has to spread that
            // over several ticks, at most 6 in one.
            EXPECT_LE(Abs(now - before), 6) << "in tick " << tick << " at " << player.position.X / 16 - kX;
            before = now;
        }
    }
}

TEST_F(PlayerMovementTest, JumpsOntoPlatformsAndDropsThroughThem) {
    Fill(-2, -3, 5, 1, TileID::Platforms);
    Run(80, {Jump});
    // The platform's top is four cells, 64 pixels, above the floor. A full jump of about 98 passes
    // it from below and comes to rest on it.
    EXPECT_EQ(Height(), 64);
    Run(40, {Down});
    EXPECT_EQ(Height(), 0);
}

TEST_F(PlayerMovementTest, FastMovesDoNotPassThroughTiles) {
    Fill(6, -5, 1, 6, TileID::Stone);
    // One tick at this speed covers more than twelve cells while the wall is six away, so testing
    // only the end position would miss it.
    player.velocity.X = 200;
    Run(1);
    EXPECT_EQ(player.Right().X, (kX + 6) * 16);
}

TEST_F(PlayerMovementTest, WadesSlowlyAndJumpsHigherInWater) {
    Flood(20);
    // The 45 ticks outlast the 38 needed to reach top speed. In water the position then moves by
    // half the velocity, though the velocity itself is not halved.
    Run(45, {Right});
    const float before = player.position.X;
    Run(1, {Right});
    EXPECT_TRUE(player.wet);
    EXPECT_NEAR(player.position.X - before, player.velocity.X / 2, 0.01f);
    // A full jump on dry ground reaches about 98, and the flood is 320 pixels deep, so the whole
    // rise happens under water.
    EXPECT_GT(Apex({Jump}), 120);
}

TEST_F(PlayerMovementTest, DrownsDiesAndRespawns) {
    PlaceAt(8, 0);
    // The spawn point lies well outside the flooded columns -10 to 10, or the player would start
    // drowning again after the respawn.
    Main::spawnTileX() = kX - 30;
    Flood(8);
    // Breath drops by one every seven ticks, so 200 of it lasts 1400. Death follows 49 such
    // intervals later, after 343 more.
    EXPECT_EQ(RunUntil([this] { return player.breath == 0; }), 200 * 7);
    EXPECT_EQ(RunUntil([this] { return player.dead; }), 49 * 7);

    ASSERT_GT(RunUntil([this] { return !player.dead; }), 0);
    Run(5);
    EXPECT_NEAR(player.Center().X / 16, kX - 30, 1);
    EXPECT_EQ(player.breath, player.breathMax);
    EXPECT_GT(player.statLife, 0);
}

TEST_F(PlayerMovementTest, AWeaponIsReadyAgainAsSoonWhetherOrNotItsOwnerCanMove) {
    // The states are entered in this order on the same player, with death last because it replaces
    // the others. The freeze lasts 10 of the 30 ticks, so the thaw is covered too. The timer must
    // fall from 40 to 10 in each case.
    const std::pair<const char*, std::function<void()>> states[] = {
        {"free", [] {}},
        {"frozen", [this] { player.AddBuff(BuffID::Frozen, 10); }},
        {"dead", [this] { player.KillMe(PlayerDeathReason::LegacyDefault(), 999, 0); }},
    };
    for (const auto& [state, enter] : states) {
        enter();
        player.SetItemTime(40);
        Run(30);
        EXPECT_EQ(player.itemTime, 10) << state;
    }
}

TEST_F(PlayerMovementTest, LavaBurns) {
    Flood(2, LiquidID::Lava);
    Run(2);
    // From a life of 100 this is a single hit of 80; the second tick must not bring another.
    EXPECT_EQ(player.statLife, 20);
    EXPECT_GE(player.FindBuffIndex(BuffID::OnFire), 0);
}

TEST_F(PlayerMovementTest, ClimbsARopeHangsAtItsTopAndJumpsOff) {
    Fill(0, -20, 1, 21, TileID::Rope);
    Run(200, {Up});
    ASSERT_TRUE(player.pulley);
    const float top = Height();
    // Eight pixels above the player's top edge lies the topmost rope cell, so the climb ends while
    // there is still rope to hold.
    EXPECT_EQ(ToInt((player.position.Y - 8) / 16), kY - 20);
    Run(30);
    EXPECT_EQ(Height(), top);

    Run(3, {Jump});
    EXPECT_FALSE(player.pulley);
    EXPECT_GT(Height(), top);
}

TEST_F(PlayerMovementTest, OpensADoorByWalkingAndClosesItBehind) {
    // The stone is the lintel: the door fills rows -2 to 0 between it and the floor and is placed
    // by its middle cell.
    Fill(4, -3, 1, 1, TileID::Stone);
    ASSERT_TRUE(WorldGen::PlaceDoor(kX + 4, kY - 1, TileID::ClosedDoor));
    ASSERT_GT(RunUntil([] { return At(4, 0).type() == TileID::OpenDoor; }, {Right}, 60), 0);
    Run(60, {Right});
    EXPECT_GT(player.position.X, (kX + 6) * 16);
    EXPECT_EQ(At(4, 0).type(), TileID::ClosedDoor);

    // On the way back somebody stands in the doorway, so it stays open.
    ASSERT_GT(RunUntil([] { return At(4, 0).type() == TileID::OpenDoor; }, {Left}, 120), 0);
    // The NPC is put in the doorway only after the door has opened, so it blocks the closing and
    // not the opening.
    NPC& friendBehind = Main::npc[0];
    friendBehind.active = true;
    friendBehind.width = 18;
    friendBehind.height = 40;
    friendBehind.SetCenter({(kX + 4) * 16 + 8, kY * 16 - 8});
    Run(60, {Left});
    EXPECT_LT(player.position.X, (kX + 2) * 16);
    friendBehind.active = false;
    // Even with the doorway free again the door stays open, as the player has walked on and does
    // not come back to close it.
    Run(1);
    EXPECT_EQ(At(4, 0).type(), TileID::OpenDoor);
}

TEST_F(PlayerMovementTest, HookPullsToItsAnchorUntilThePlayerJumps) {
    Projectile& hook = Main::projectile[0];
    hook.active = true;
    hook.type = ProjectileID::Hook;
    hook.ai[0] = 2;
    hook.SetCenter(player.Center() - Vector2(0, 100));
    const auto hang = [this](int ticks, Keys held) {
        for (int i = 0; i < ticks; i++) {
            // Enters slot 0, where the hook sits, in the grappling list before each tick; the pull
            // is worked out from that list.
            player.grappling[player.grapCount++] = 0;
            Run(1, held);
        }
    };

    hang(1, {});
    EXPECT_FLOAT_EQ(player.velocity.Y, -11);
    // At 11 a tick the 100 pixels take nine full steps and a last one of a single pixel. That step
    // has to be shortened for the centres to match exactly instead of swinging past the anchor.
    hang(15, {});
    EXPECT_EQ(player.Center(), hook.Center());
    hang(1, {Jump});
    EXPECT_EQ(player.jump, 7);
}

TEST_F(PlayerMovementTest, SitsUntilAKeyIsPressed) {
    Fill(1, -1, 1, 2, TileID::Chairs);
    // Marks the lower cell as the second row of the chair, 18 pixels down its sheet, so that both
    // cells belong to one chair.
    At(1, 0).frameY(18);
    player.sitting.SitDown(player, kX + 1, kY);
    Run(20);
    EXPECT_TRUE(player.sitting.isSitting);
    EXPECT_EQ(player.Bottom().X, (kX + 1) * 16 + 2);
    Run(1, {Right});
    EXPECT_FALSE(player.sitting.isSitting);
}

TEST_F(PlayerMovementTest, APotionSetsNobodyDownWithTheirFeetInLava) {
    for (int dx = -kX; dx < kX; dx++) {
        // The Tile is a handle to the cell in the world: writing through the const local changes
        // the map. Every fourth column becomes a full lava pool and the three between are half
        // bricks, wide enough to stand on.
        const Tile cell = At(dx, 1);
        const bool isPool = dx % 4 == 0;
        cell.active(!isPool);
        cell.halfBrick(!isPool);
        cell.lava(isPool);
        cell.liquid(isPool ? 255 : 0);
    }
    for (int potion = 0; potion < 20; potion++) {
        // Resetting the position lets the next assertion tell a teleport from a potion that found
        // no spot. The goal is random, hence the twenty tries.
        player.position = Vector2::Zero;
        player.TeleportationPotion();
        ASSERT_NE(player.position, Vector2::Zero);
        // Half bricks leave the upper 8 pixels of their cell empty, so a player set down at the
        // cell's top sinks that far, level with the lava beside it.
        const Vector2 sunk = player.position + Vector2(0, 8);
        EXPECT_FALSE(Collision::LavaCollision(sunk, player.width, player.height)) << player.position.X;
    }
}

TEST_F(PlayerMovementTest, OnlyAFarTeleportCutsTheView) {
    // A hop of 100 pixels leaves the view alone, while 2000 starts the fade at its full 255.
    player.Teleport(player.position + Vector2(100, 0));
    EXPECT_EQ(Main::BlackFadeIn(), 0);
    player.Teleport(player.position + Vector2(2000, 0));
    EXPECT_EQ(Main::BlackFadeIn(), 255);
}

TEST_F(PlayerMovementTest, RemotePlayerInUnloadedTilesStaysPut) {
    Player& remote = Main::player[1];
    remote.active = true;
    // A negative x lies outside the world, so there are no tiles to collide with. The update must
    // flag the player and leave the position alone.
    remote.position = {-500, 2000};
    remote.Update(1);
    EXPECT_TRUE(remote.outOfRange);
    EXPECT_EQ(remote.position, Vector2(-500, 2000));
}

} // namespace
} // namespace sod
