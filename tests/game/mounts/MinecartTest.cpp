#include "content/ids/ItemID.h"
#include "content/ids/MountID.h"
#include "content/ids/TileID.h"
#include "game/entities/Chest.h"
#include "game/player/movement/MinecartDiggerHelper.h"
#include "game/player/movement/Movement.h"
#include "game/world/tracks/MinecartPhysics.h"
#include "game/world/tracks/MinecartTracks.h"
#include "support/PlayerInMotion.h"

namespace sod {
namespace {

/// A player in a cart on track that runs in the air, three cells above the floor.
class MinecartTest : public PlayerInMotion {
protected:
    static constexpr int kRow = -3;

    MinecartTest() { Mount::Initialize(); }

    static void Lay(int dx, int dy, int style = 0) {
        Minecart::PlaceTrack(At(dx, dy), style);
        for (int x = dx - 1; x <= dx + 1; x++) {
            for (int y = dy - 1; y <= dy + 1; y++) {
                Minecart::FrameTrack(kX + x, kY + y, false);
            }
        }
    }

    static void LayLine(int from, int to, int rise = 0, int row = kRow) {
        for (int dx = from; dx <= to; dx++) {
            Lay(dx, row - rise * (dx - from));
        }
    }

    void Board(int dx = 0) {
        player.SetCenter(Point(kX + dx, kY + kRow).ToWorldCoordinates());
        player.mount.SetMount(MountID::Minecart, player);
        Vector2 place = player.position;
        ASSERT_TRUE(Minecart::GetOnTrack(kX + dx, kY + kRow, place, player.width, player.height));
        player.position = place;
        player.fallStart = ToInt(place.Y / 16);
    }

    /// The row of cells that the wheels are in.
    int Row() const { return ToInt((player.Bottom().Y - 1) / 16) - kY; }
    int Column() const { return ToInt(player.Center().X / 16) - kX; }
};

TEST_F(MinecartTest, ACartClimbsAndStopsAtTheBumper) {
    LayLine(0, 20);
    LayLine(21, 30, 1, kRow - 1);
    LayLine(31, 40, 0, kRow - 10);
    Board();
    EXPECT_NE(RunUntil([&] { return Column() == 15; }, {Right}, 400), -1);
    EXPECT_EQ(Row(), kRow);
    EXPECT_TRUE(player.onTrack);
    EXPECT_NE(RunUntil([&] { return Column() == 25; }, {Right}, 400), -1);
    EXPECT_LT(player.fullRotation, -0.5f);
    Run(200, {Right});
    EXPECT_EQ(Column(), 40);
    EXPECT_EQ(Row(), kRow - 10);
    EXPECT_TRUE(player.onTrack);
}

TEST_F(MinecartTest, TheRiderChoosesTheBranch) {
    for (const bool down : {false, true}) {
        SCOPED_TRACE(down);
        LayLine(0, 30);
        LayLine(11, 30, 0, kRow + 1);
        const Tile junction = At(10, kRow);
        while (Minecart::BackTrack(junction) == -1) {
            ASSERT_TRUE(Minecart::FrameTrack(kX + 10, kY + kRow, true, true));
        }
        Board();
        down ? Run(150, {Right, Down}) : Run(150, {Right});
        EXPECT_EQ(Row(), down ? kRow + 1 : kRow);
        player.mount.Dismount(player);
    }
}

TEST_F(MinecartTest, AnOpenEndLetsTheCartFallAndABouncyOneSendsItBack) {
    LayLine(0, 10);
    Minecart::FrontTrack(At(10, kRow), 15);
    Board();
    EXPECT_NE(RunUntil([&] { return Height() == 0; }, {Right}, 300), -1);
    EXPECT_GT(Column(), 10);
    player.mount.Dismount(player);

    Minecart::FrontTrack(At(10, kRow), 25);
    Board();
    EXPECT_NE(RunUntil([&] { return player.velocity.X < -0.5f; }, {Right}, 300), -1);
    EXPECT_EQ(Row(), kRow);
}

TEST_F(MinecartTest, BoostersPushOnceAndPlatesAreTripped) {
    LayLine(0, 30);
    Lay(8, kRow, 3);
    Lay(15, kRow, 1);
    Board();
    int boosts = 0;
    int trips = 0;
    player.velocity.X = 2;
    for (int i = 0; i < 120; i++) {
        const BitsByte flags =
            Minecart::TrackCollision(player, player.position, player.velocity, player.lastBoost, player.width,
                                     player.height, false, false, player.fallStart, false, player.mount.Delegations());
        player.position += player.velocity;
        boosts += flags[Minecart::Flag_BoostRight];
        trips += flags[Minecart::Flag_HitSwitch];
        EXPECT_FALSE(flags[Minecart::Flag_BoostLeft]);
        EXPECT_TRUE(flags[Minecart::Flag_OnTrack]);
    }
    EXPECT_EQ(boosts, 1);
    EXPECT_GE(trips, 1);
}

TEST_F(MinecartTest, ARampThrowsTheCartUp) {
    LayLine(-8, 0, -1, kRow - 8);
    Minecart::FrontTrack(At(-8, kRow - 8), 17);
    Vector2 place;
    ASSERT_TRUE(Minecart::GetOnTrack(kX - 6, kY + kRow - 6, place, player.width, 52));
    Vector2 velocity{-8, 0};
    Vector2 lastBoost;
    BitsByte flags;
    for (int i = 0; i < 20 && !flags[Minecart::Flag_UsedRamp]; i++) {
        flags = Minecart::TrackCollision(player, place, velocity, lastBoost, player.width, 52, false, false, 0, false,
                                         player.mount.Delegations());
        place += velocity;
    }
    EXPECT_TRUE(flags[Minecart::Flag_UsedRamp]);
    EXPECT_NEAR(velocity.Y, -5.66f, 0.1f);
}

TEST_F(MinecartTest, WheelsThatMeetGiveNoTilt) {
    Lay(0, kRow);
    Minecart::FrontTrack(At(0, kRow), 2);
    Vector2 place;
    Minecart::GetOnTrack(kX, kY + kRow, place, player.width, 52);
    float rotation = 0;
    const float offset =
        Minecart::TrackRotation(player, rotation, place, player.width, 52, false, false, player.mount.Delegations());
    EXPECT_FALSE(std::isnan(offset) || std::isnan(rotation));
}

TEST_F(MinecartTest, ATrackInAPassageThatIsTooLowPullsNobodyIntoTheRock) {
    LayLine(1, 5, 0, 0);
    Fill(1, -10, 5, 10, TileID::Stone);
    const Vector2 stand = player.position;
    const Vector2 hook = Point(kX + 1, kY).ToWorldCoordinates();
    Motion::BoardCartAt(player, hook);
    EXPECT_EQ(player.position, stand);
    EXPECT_FALSE(player.mount.Active());
    for (int dy = -5; dy < 0; dy++) {
        At(1, dy).active(false);
        At(2, dy).active(false);
    }
    Motion::BoardCartAt(player, hook);
    EXPECT_TRUE(player.mount.Active());
}

TEST_F(MinecartTest, TheDiggerLaysOneTrackForEachThatItSpends) {
    Main::worldSurface = 100;
    Fill(-10, -10, 40, 11, TileID::Dirt);
    for (int dy = -8; dy <= 0; dy++) {
        At(0, dy).active(false);
    }
    Lay(0, 0);
    player.inventory[0].SetDefaults(ItemID::IronPickaxe);
    player.inventory[20].SetDefaults(ItemID::MinecartTrack);
    player.inventory[20].stack = 2;
    const auto dig = [&](int from) {
        MinecartDiggerHelper::TryDigging(player, Point(kX + from, kY).ToWorldCoordinates(), 1, 0);
    };
    player.velocity.X = 3;
    dig(0);
    EXPECT_EQ(At(1, 0).type(), TileID::MinecartTrack);
    EXPECT_FALSE(At(1, -4).active());
    EXPECT_TRUE(At(1, -5).active());
    EXPECT_EQ(player.inventory[20].stack, 1);
    EXPECT_EQ(player.velocity.X, 1);
    EXPECT_EQ(Minecart::GetTrackPiece(Minecart::FrontTrack(At(0, 0))).rightSideConnection, Minecart::MiddleConnection);

    // Sand above would never stop falling.
    Fill(2, -4, 1, 1, TileID::Sand);
    dig(1);
    EXPECT_TRUE(At(2, -1).active());
    EXPECT_EQ(player.inventory[20].stack, 1);

    // The ground under a chest holds, and the chest can still be opened.
    Fill(2, -4, 2, 2, TileID::Containers);
    At(2, -3).frameY(18);
    const int chest = Chest::CreateChest(kX + 2, kY - 4);
    dig(1);
    EXPECT_TRUE(At(2, -2).active());
    EXPECT_EQ(Chest::FindChest(kX + 2, kY - 4), chest);
}

} // namespace
} // namespace sod
