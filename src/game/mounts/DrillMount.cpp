// The mount that mines with two beams at once: blocks with one button and walls with the other.
#include "content/ids/DustID.h"
#include "content/ids/MountID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/WallID.h"
#include "game/mounts/MountWeapons.h"
#include "game/player/LocalOwner.h"
#include "game/state/MountData.h"

#include "base/utils/Angles.h"
#include "game/entities/Projectile.h"
#include "game/player/combat/PlayerDeathReason.h"
#include "game/player/movement/MovementDust.h"
#include "game/state/View.h"
#include "game/state/WorldModes.h"
#include "game/world/editing/Breakability.h"
#include "game/world/editing/TilePlotting.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/tiles/Tile.h"

namespace sod {
namespace {

constexpr int kPickPower = 210;
// A beam that starts work gets this cooldown, and the next UpdateDrill that sees it at 1 frees the
// beam.
constexpr int kRestTicks = 1;
// Counted for each button, so holding both can start up to four beams in one UseDrill.
constexpr int kBeamsAtOnce = 2;

/// What a beam can work on: how far the search goes beyond the aimed point, how wide it is, and what it looks for.
struct Work {
    // Stored in the beam, to tell block work from wall work in the same cell.
    int purpose;
    float overshoot;
    float width;
    bool (*isWanted)(int x, int y);
    // Changes the world or the player, so Apply calls it only for the local player.
    void (*hit)(Player& player, int x, int y);
};

// The live cursor is known only for the local player. For others the drill relies on the position
// that AimDrill last stored.
Vector2 AimedPoint(const MountSpecificData& drill, const Player& player) {
    return IsLocalPlayer(player) ? Main::MouseWorld() : drill.crosshairPosition;
}

bool IsTaken(const MountSpecificData& drill, Point16 cell, int purpose) {
    // The purpose has to match too, so one beam may mine a block while another takes the wall
    // behind it in the same cell.
    return std::ranges::any_of(
        drill.beams, [=](const DrillBeam& beam) { return beam.curTileTarget == cell && beam.lastPurpose == purpose; });
}

/// The first wanted cell towards the cursor that no other beam works on.
std::optional<Point16> FindWork(const MountSpecificData& drill, const Player& player, const Work& work) {
    constexpr float kReach = 224;
    const Vector2 centre = player.Center();
    const Vector2 aim = AimedPoint(drill, player) - centre;
    // For blocks, a cursor 300 pixels away gives 224 + 32 = 256 pixels of search, and one 100 away
    // gives 132. A cursor exactly on the centre has no direction, so the facing stands in for it.
    const Vector2 end =
        centre + aim.SafeNormalize(Vector2(player.direction, 0)) * (Min(aim.Length(), kReach) + work.overshoot);
    std::optional<Point16> found;
    Utils::PlotTileLine(centre, end, work.width, [&](int x, int y) {
        const Point16 cell(x, y);
        if (!IsTaken(drill, cell, work.purpose) && work.isWanted(x, y)) {
            found = cell;
        }
        // Returning false stops the plot, so a later cell cannot replace the one found.
        return !found;
    });
    return found;
}

bool IsBreakableBlock(int x, int y) {
    // nactive leaves out blocks that an actuator has switched off.
    return WorldGen::CanKillTile(x, y) && Main::tile(x, y).nactive();
}

bool IsSmashableWall(int x, int y) {
    return Main::tile(x, y).wall() != WallID::None && Player::CanPlayerSmashWall(x, y);
}

void DrillBlock(Player& player, int x, int y) {
    constexpr int kByAltar = 4;
    // An altar costs half of the current life, 400 becoming 200 damage, and is not picked. The
    // test comes before noBuilding, so it hurts even a rider who may not build.
    if (WorldGen::IsCursedAltar(x, y)) {
        player.Hurt(PlayerDeathReason::ByOther(kByAltar), player.statLife / 2, -player.direction);
    } else if (!player.noBuilding) {
        player.PickTile(x, y, kPickPower);
        Tile::SmoothSlope(x, y, true, true);
    }
}

void DrillWall(Player& player, int x, int y) {
    if (!player.noBuilding) {
        player.PickWall(x, y, kPickPower);
    }
}

constexpr Work kBlockWork{DrillBeam::kBlock, 32, 65.6f, IsBreakableBlock, DrillBlock};
constexpr Work kWallWork{DrillBeam::kWall, 48, 97.6f, IsSmashableWall, DrillWall};

void ShedSparks(const Player& player, Vector2 place) {
    for (int i = 0; i < 2; i++) {
        // A quarter turn to either side makes the sparks fly at right angles to the beam.
        const float turn = OneIn(2) ? MathHelper::PiOver2 : -MathHelper::PiOver2;
        const Vector2 way = Utils::ToRotationVector2(player.Center().AngleTo(place) + turn);
        const float speed = ToFloat(2 + Main::rand().NextDouble() * 2);
        Dust& dust = Motion::Emit({place, 0, 0}, DustID::DrillBeam, 0, 1, way * speed);
        dust.noGravity = true;
        dust.customData = player;
    }
}

// Starts at most one beam, the first that is rested, and leaves it to UseDrill to call again for
// more.
void Apply(MountSpecificData& drill, Player& player, const Work& work) {
    for (DrillBeam& beam : drill.beams) {
        if (beam.cooldown != 0) {
            continue;
        }
        const std::optional<Point16> cell = FindWork(drill, player, work);
        if (!cell) {
            // Another rested beam would search the same cells and find nothing either.
            return;
        }
        // Claims the cell before the next call searches, which is what sends a second beam to a
        // different cell.
        beam = {*cell, kRestTicks, work.purpose};
        if (IsLocalPlayer(player)) {
            work.hit(player, cell->X, cell->Y);
        }
        ShedSparks(player, Point(cell->X, cell->Y).ToWorldCoordinates());
        return;
    }
}

} // namespace

void AimDrill(Mount& mount, const Player& player, Vector2 position) {
    MountSpecificData& drill = *mount._mountSpecificData;
    const float target = (ClampToDeadZone(mount, player, position) - player.Center()).ToRotation();
    // The diode turns the short way round.
    drill.diodeRotationTarget = target < 0 ? target + MathHelper::TwoPi : target;
    // Moves the current angle to within half a turn of the target without changing where it
    // points. At 6.2 with a target of 0.1, it becomes about -0.08, and UpdateDrill eases it up by
    // 0.18 instead of down by 6.1.
    drill.diodeRotation =
        drill.diodeRotationTarget - MathHelper::WrapAngle(drill.diodeRotationTarget - drill.diodeRotation);
    // The position is kept as given; only the rotation uses the dead zone.
    drill.crosshairPosition = position;
}

void SwitchDrill(Mount& mount, const Player& player, bool on) {
    // The crosshair is made only on the change from off to on, so the flag must be set after this
    // test.
    if (on && !mount._abilityActive && IsLocalPlayer(player)) {
        const Vector2 cursor = Main::MouseWorld();
        const Vector2 offset = cursor - player.position;
        Projectile::NewProjectile(mount.GetProjectileSpawnSource(player), cursor, Vector2::Zero,
                                  ProjectileID::DrillMountCrosshair, 0, 0, player.whoAmI, offset.X, offset.Y);
    }
    mount._abilityActive = on;
}

void Mount::UpdateDrill(Player& /*mountedPlayer*/, bool /*controlUp*/, bool /*controlDown*/) {
    MountSpecificData& drill = *_mountSpecificData;
    for (DrillBeam& beam : drill.beams) {
        if (beam.cooldown == 1) {
            // The cooldown is about to reach 0, so the cell is released in the same tick that the
            // beam becomes free.
            beam.curTileTarget = Point16::NegativeOne;
        }
        Motion::CountDown(beam.cooldown);
    }
    // Closes 15 percent of the remaining gap on each call, so the turn slows as it nears the
    // target.
    drill.diodeRotation = drill.diodeRotation * 0.85f + drill.diodeRotationTarget * 0.15f;
}

void Mount::UseDrill(Player& mountedPlayer) {
    if (_type != MountID::Drill || !_abilityActive) {
        return;
    }
    // Blocks go first and take the rested beams they need; walls get what is left.
    for (int i = 0; i < kBeamsAtOnce && mountedPlayer.controlUseItem; i++) {
        Apply(*_mountSpecificData, mountedPlayer, kBlockWork);
    }
    for (int i = 0; i < kBeamsAtOnce && mountedPlayer.controlUseTile; i++) {
        Apply(*_mountSpecificData, mountedPlayer, kWallWork);
    }
}

} // namespace sod
