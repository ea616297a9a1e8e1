// A bolt of ice that becomes a block where it was aimed, and melts a while later.

#include "content/ids/DustID.h"
#include "content/ids/TileID.h"
#include "framework/services/NetMode.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/CellsUnder.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/state/TileProperties.h"
#include "game/state/TileSize.h"
#include "game/world/editing/CellEffects.h"
#include "game/world/editing/KillTile.h"
#include "game/world/editing/PlaceTile.h"
#include "game/world/editing/TileEdits.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/tiles/Tile.h"

namespace sod::ProjectileAI {
namespace {

enum class Phase { Flying, Placed, Failed };

// The first ai slot has two uses: the target column in flight, and a negative countdown once the
// block is placed. Real cells are not negative, which leaves negative values free as markers.
struct IceBolt {
    static constexpr float kJustPlaced = -1;
    // Counting down from -1 by one a tick, this is reached after 899 ticks.
    static constexpr float kMelts = -900;
    Projectile& shot;

    float& targetX() const { return shot.ai[0]; }
    float& targetY() const { return shot.ai[1]; }
    float& thaw() const { return shot.ai[0]; }

    // Failure is tested first, and Fail leaves the first slot as it was.
    Phase phase() const { return targetY() < 0 ? Phase::Failed : thaw() < 0 ? Phase::Placed : Phase::Flying; }
    void Fail() const { targetY() = -1; }
};

void ShedFrost(const Projectile& shot, float scale, float pace) {
    Emit(shot, {.type = DustID::MagicIce, .scale = scale, .pace = pace, .noGravity = true});
}

/// Ice passes through ice, but shatters on anything else that is solid.
void ShatterOnTiles(Projectile& shot, bool alsoOnInactive) {
    // Only the 8 by 8 box set in 4 from the corner counts, so the bolt can graze a tile with its
    // edge.
    const Collision::Box core(Vector2(ToInt(shot.position.X) + 4, ToInt(shot.position.Y) + 4), 8, 8);
    ForEachCellUnder(core, [&](int x, int y) {
        const Tile tile = Main::tile(x, y);
        const int type = tile.type();
        // Platforms, solid only on top, do not stop the bolt. The flag decides whether tiles
        // switched off by an actuator do.
        if ((alsoOnInactive ? tile.active() : tile.nactive()) && type != TileID::MagicalIceBlock &&
            Main::tileSolid[type] && !Main::tileSolidTop[type]) {
            shot.Kill();
        }
    });
}

void Spin(Projectile& shot) {
    shot.rotation += shot.velocity.X > 0 ? 0.3f : -0.3f;
}

// For a bolt whose block could not be placed: it flies on for 60 ticks at most and shatters even
// on inactive tiles.
void FlyOn(Projectile& shot) {
    shot.timeLeft = Min(shot.timeLeft, 60);
    Spin(shot);
    ShatterOnTiles(shot, /*alsoOnInactive=*/true);
    ShedFrost(shot, 1, 0.3f);
}

void Melt(IceBolt bolt) {
    Projectile& shot = bolt.shot;
    // True for one tick only, because the countdown below moves on at once. It marks the placing
    // with a burst of frost.
    if (bolt.thaw() == IceBolt::kJustPlaced) {
        for (int i = 0; i < 10; i++) {
            ShedFrost(shot, 1.1f, 1.3f);
        }
    } else if (OneIn(30)) {
        Emit(shot, {.type = DustID::MagicIce, .alpha = 100, .pace = 0.2f});
    }

    const auto [x, y] = shot.position.ToTileCoordinates();
    const Tile tile = Main::tile(x, y);
    // The block was removed early, so the projectile that stands for it goes too.
    if (!tile.active()) {
        shot.Kill();
    }
    // The countdown comes first in the condition, so it runs on every machine, but only the
    // owner's or the host goes on to remove the block.
    if (--bolt.thaw() > IceBolt::kMelts || !(IsOwnedHere(shot) || Main::NetHost())) {
        return;
    }
    // Looked at again so that another tile, put here in the meantime, is not destroyed.
    if (tile.active() && tile.type() == TileID::MagicalIceBlock) {
        WorldGen::KillTile(x, y);
        SendTileEdit(TileEdit::KillTile, x, y);
    }
    shot.Kill();
}

/// Aimed at a block, the ice goes beside it: on the side that the bolt comes from, if that is free.
Point FindRoom(const Projectile& shot, Point target) {
    // The bounds are checked first, so no tile outside the world is looked up.
    const auto isFree = [](Point cell) {
        return WorldGen::InWorld(cell.X, cell.Y) && !WorldGen::SolidTile(cell.X, cell.Y);
    };
    // A target outside the world is also returned as it is, with no search for a neighbour.
    if (!WorldGen::InWorld(target.X, target.Y) || isFree(target)) {
        return target;
    }

    // Points from the target to the bolt, so a negative Y means that the bolt is above.
    const Vector2 from = shot.Center() - target.ToWorldCoordinates();
    const Point above(target.X, target.Y - 1);
    const Point below(target.X, target.Y + 1);
    const Point left(target.X - 1, target.Y);
    const Point right(target.X + 1, target.Y);
    // The near side comes first, then both sides. The near one is thus tried twice, which changes
    // nothing.
    const Point vertical[] = {from.Y < 0 ? above : below, below, above};
    const Point horizontal[] = {from.X < 0 ? left : right, right, left};
    // A flat flight tries above and below first, a steep one left and right. Flying right and
    // slightly down at a solid cell (50, 40), the bolt tries (50, 39), then (50, 41), then (49,
    // 40).
    const bool flat = Abs(shot.velocity.X) > Abs(shot.velocity.Y);
    for (const auto& sides : {std::span(flat ? vertical : horizontal), std::span(flat ? horizontal : vertical)}) {
        const auto room = std::ranges::find_if(sides, isFree);
        if (room != sides.end()) {
            return *room;
        }
    }
    return target;
}

// At zero speed either side counts as passed, so an axis without movement does not hold up the
// placing. At speed 5, cell 52 has passed target 50.
bool HasPassed(float speed, int cell, int target) {
    return (speed <= 0 && target >= cell) || (speed >= 0 && target <= cell);
}

void Place(IceBolt bolt, Point target) {
    Projectile& shot = bolt.shot;
    // Placing can still be refused, for instance when FindRoom found no free cell. The bolt then
    // flies on as failed.
    if (!WorldGen::PlaceTile(target.X, target.Y, TileID::MagicalIceBlock, false, false, shot.owner)) {
        bolt.Fail();
        return;
    }
    SendTileEdit(TileEdit::PlaceTile, target.X, target.Y, TileID::MagicalIceBlock);
    shot.damage = 0;
    // Overwrites the target column, and from the next tick the bolt counts as placed.
    bolt.thaw() = IceBolt::kJustPlaced;
    shot.velocity = Vector2::Zero;
    shot.alpha = kInvisible;
    // Melt finds the block through this position, so it must be the corner of the very cell that
    // was filled.
    shot.position = target.ToVector2() * kTileSize;
    shot.netUpdate = true;
}

void Fly(IceBolt bolt) {
    Projectile& shot = bolt.shot;
    const Point cell = shot.Center().ToTileCoordinates();
    // Neither this nor the checks below return after a kill, so the test of active further down
    // must stay ahead of the placing.
    ShatterOnTiles(shot, /*alsoOnInactive=*/false);
    if (shot.lavaWet) {
        shot.Kill();
    }
    if (WorldGen::InWorld(cell.X, cell.Y)) {
        const Tile tile = Main::tile(cell.X, cell.Y);
        if (tile.liquid() > 0 && tile.shimmer()) {
            shot.Kill();
        }
    }
    if (!shot.active) {
        return;
    }

    ShedFrost(shot, 1, 0.3f);
    // Worked out anew each tick, since the cells may change and the preferred side depends on
    // where the bolt is now.
    const Point target = FindRoom(shot, Point(ToInt(bolt.targetX()), ToInt(bolt.targetY())));
    Spin(shot);
    // Only the owner's machine places the block. Having passed the target on both axes also
    // counts, because a fast bolt can skip the exact cell.
    if (IsOwnedHere(shot) && (cell == target || (HasPassed(shot.velocity.X, cell.X, target.X) &&
                                                 HasPassed(shot.velocity.Y, cell.Y, target.Y)))) {
        Place(bolt, target);
    }
}

} // namespace

void AI_022(Projectile& projectile) {
    const IceBolt bolt{projectile};
    // Place hides the bolt only on the owner's machine. Elsewhere this does it, once the zero
    // velocity has arrived.
    if (projectile.velocity == Vector2::Zero) {
        projectile.alpha = kInvisible;
    }
    // The phase is read once a tick, so a block placed by Fly starts to melt on the next one.
    switch (bolt.phase()) {
    case Phase::Flying:
        Fly(bolt);
        break;
    case Phase::Placed:
        Melt(bolt);
        break;
    case Phase::Failed:
        FlyOn(projectile);
        break;
    }
}

} // namespace sod::ProjectileAI
