/*
 * Rides mounts through simulated ticks and checks that the player ends up in a valid place. The
 * fixture builds the mount tables, Ride mounts the local player, and Run and RunUntil hold the
 * given controls for a number of ticks. Other tests call the mount directly to check who may
 * mount, how long the buff keeps a rider mounted, how aiming copes with a zero direction and what
 * the drill may remove.
 */
#include "content/ids/BuffID.h"
#include "content/ids/MountID.h"
#include "content/ids/TileID.h"
#include "game/entities/ProjectilePool.h"
#include "game/state/MountData.h"
#include "game/world/collision/SolidQueries.h"
#include "support/PlayerInMotion.h"

namespace sod {
namespace {

class MountTest : public PlayerInMotion {
protected:
    MountTest() { Mount::Initialize(); }

    void Ride(int type) { player.mount.SetMount(type, player); }

    // Sound here means a healthy state: no NaN in the movement, and no part of the body inside
    // solid tiles.
    void ExpectSound() const {
        EXPECT_FALSE(player.position.HasNaNs() || player.velocity.HasNaNs() || std::isnan(player.fullRotation));
        EXPECT_FALSE(Collision::SolidCollision(player.position, player.width, player.height));
    }
};

TEST_F(MountTest, EveryKindIsRiddenBothWaysAndLeftOnTheSameSpot) {
    for (int type = 0; type < MountID::Count; type++) {
        SCOPED_TRACE(type);
        // Stops at once, because the steps below mean nothing for a kind without data.
        ASSERT_TRUE(MountData::Of(type).buff != 0 && MountData::Of(type).totalFrames > 0) << "has no row";
        PlaceAt(0, 0);
        // Taken before mounting, since the extra height must grow upward from the feet.
        const Vector2 feet = player.Bottom();
        Ride(type);
        EXPECT_EQ(player.mount.Type(), type);
        EXPECT_EQ(player.height, 42 + Mount::GetHeightBoost(type));
        EXPECT_EQ(player.Bottom(), feet);

        for (const TriggerNames way : {Right, Left}) {
            Run(40, {way});
            ExpectSound();
            Run(30, {way, Jump});
            ExpectSound();
        }
        // Time to come down and settle before dismounting.
        Run(120);
        player.mount.Dismount(player);
        EXPECT_EQ(player.height, 42);
        ExpectSound();
    }
}

TEST_F(MountTest, WhoeverRidesElsewhereIsWhereTheySay) {
    Player& rider = Main::player[1];
    rider.position = player.position;
    rider.mount.SetMount(MountID::UFO, rider);
    EXPECT_EQ(rider.height, 42 + Mount::GetHeightBoost(MountID::UFO));
    // For a player in another slot the position is left alone although the height changes. For the
    // local player it is the feet that stay.
    EXPECT_EQ(rider.position, player.position);
    rider.mount.Dismount(rider);
    EXPECT_EQ(rider.position, player.position);
}

TEST_F(MountTest, SteedsReachTheirTopSpeed) {
    // A long floor, so that the slowest to speed up has room: it runs from column -190 to 199 and
    // the ride starts at -180.
    Fill(-190, 1, 390, 3, TileID::Stone);
    for (const int type : {MountID::Bunny, MountID::Unicorn, MountID::Basilisk, MountID::SpookyWood}) {
        SCOPED_TRACE(type);
        PlaceAt(-180, 0);
        Ride(type);
        const float top = Max(player.mount.RunSpeed(), player.mount.DashSpeed());
        // RunUntil answers -1 when the condition is not met within the given ticks.
        EXPECT_NE(RunUntil([&] { return player.velocity.X >= top - 0.2f; }, {Right}, 400), -1);
        Run(20, {Right});
        EXPECT_LE(player.velocity.X, top + 0.2f);
        player.mount.Dismount(player);
    }
}

TEST_F(MountTest, ABroomHoversWhereItIsLetGoAndTheBeeTires) {
    Ride(MountID::WitchBroom);
    Run(60, {Jump});
    // Lets the climb die out before the height is measured.
    Run(60);
    const float height = Height();
    EXPECT_GT(height, 60);
    Run(300);
    EXPECT_NEAR(Height(), height, 1);

    Ride(MountID::Bee);
    Run(60, {Jump});
    EXPECT_NE(RunUntil([&] { return player.mount._fatigue >= player.mount._fatigueMax; }, {Jump}), -1);
    // Jump is still held, so only the spent fatigue can bring the bee down.
    EXPECT_NE(RunUntil([&] { return Height() == 0; }, {Jump}), -1);
}

TEST_F(MountTest, WhoeverLosesTheBuffIsDismounted) {
    Ride(MountID::Turtle);
    Run(5);
    ASSERT_TRUE(player.mount.Active());
    player.ClearBuff(BuffID::TurtleMount);
    Run(1);
    EXPECT_FALSE(player.mount.Active());

    // A cart that faces right is kept by its other buff.
    Ride(MountID::HellMinecart);
    EXPECT_NE(player.FindBuffIndex(BuffID::HellMinecartRight), -1);
    player.mount.CheckMountBuff(player);
    EXPECT_TRUE(player.mount.Active());
}

TEST_F(MountTest, OnlyKnownKindsThatFitMayBeMounted) {
    // Kinds outside the range from 0 to Count - 1 are refused before room is considered.
    EXPECT_FALSE(player.mount.CanMount(-1, player));
    EXPECT_FALSE(player.mount.CanMount(MountID::Count, player));
    EXPECT_TRUE(player.mount.CanMount(MountID::Unicorn, player));
    // A ceiling over the player leaves too little room for a Unicorn but enough for a Wolf.
    Fill(-3, -4, 7, 1, TileID::Stone);
    EXPECT_FALSE(player.mount.CanMount(MountID::Unicorn, player));
    EXPECT_TRUE(player.mount.CanMount(MountID::Wolf, player));
}

TEST_F(MountTest, AimingAtOneselfIsAimingAhead) {
    for (const int type : {MountID::Drill, MountID::Zorirar, MountID::Santank}) {
        SCOPED_TRACE(type);
        Ride(type);
        // The target is the player's own centre, so the direction has length zero and normalizing
        // it would give NaN. The NaN would then reach the rotation and the velocity of each shot.
        player.mount.AimAbility(player, player.Center());
        player.mount.UseAbility(player, player.Center(), false);
        EXPECT_FALSE(std::isnan(player.mount._mountSpecificData->diodeRotation));
    }
    for (const Projectile& shot : Main::projectile) {
        EXPECT_FALSE(shot.velocity.HasNaNs());
    }
}

TEST_F(MountTest, TheDrillSparesWhatMayNotBeBuiltOn) {
    Fill(6, -3, 4, 4, TileID::Dirt);
    Ride(MountID::Drill);
    player.mount._abilityActive = true;
    player.controlUseItem = true;
    // The mouse is in screen coordinates, hence the subtraction. 100 pixels are a little over six
    // tiles, which aims at the dirt.
    Main::mouseX() = ToInt(player.Center().X) + 100 - ToInt(Main::screenPosition().X);
    Main::mouseY() = ToInt(player.Center().Y) - ToInt(Main::screenPosition().Y);
    const auto drill = [&] {
        for (int i = 0; i < 30; i++) {
            player.mount.UseDrill(player);
            player.mount.UpdateDrill(player, false, false);
        }
    };
    const auto holes = [] {
        int count = 0;
        for (int cell = 0; cell < 16; cell++) {
            // Walks the four by four patch: cell 5 is column 7, row -2. A tile that was only
            // reshaped counts as a hole too.
            const Tile tile = At(6 + cell % 4, -3 + cell / 4);
            count += !tile.active() || tile.blockType() != Tile::Type_Solid;
        }
        return count;
    };

    // The forbidden pass must come first, because both use the same patch and it has to be whole
    // for the second.
    player.noBuilding = true;
    drill();
    EXPECT_EQ(holes(), 0);
    player.noBuilding = false;
    drill();
    EXPECT_GT(holes(), 5);
}

} // namespace
} // namespace sod
