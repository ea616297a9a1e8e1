// How a worm feels its ground, steers in it, falls outside it, and draws its segments along.
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/PlayerPool.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/ai/Steering.h"
#include "game/npc/ai/worms/Worm.h"
#include "game/state/FrameState.h"
#include "game/state/TileProperties.h"
#include "game/state/TileSize.h"
#include "game/state/WorldSize.h"
#include "game/world/editing/KillTile.h"
#include "game/world/tiles/Tile.h"

namespace sod::Worms {
namespace {

constexpr int kWaterThatCarries = 64;

// Liquid of exactly 64 is not enough. Tiles that are solid only on top count just in their first
// frame row, and tiles that are switched off do not count.
bool Carries(Tile cell) {
    if (cell.liquid() > kWaterThatCarries) {
        return true;
    }
    return cell.nactive() && (Main::tileSolid[cell.type()] || (Main::tileSolidTop[cell.type()] && cell.frameY() == 0));
}

// The tests are strict, so touching edges do not overlap: a body from 32 to 48 misses the cell
// that starts at 48.
bool Overlaps(const NPC& npc, int x, int y) {
    const Vector2 corner(x * kTileSize, y * kTileSize);
    return npc.position.X + npc.width > corner.X && npc.position.X < corner.X + 16 &&
           npc.position.Y + npc.height > corner.Y && npc.position.Y < corner.Y + 16;
}

Vector2 CornerOfCell(Vector2 point) {
    return {ToInt(point.X / kTileSize) * kTileSize, ToInt(point.Y / kTileSize) * kTileSize};
}

void Approach(float& speed, float wanted, float step) {
    speed += step * SignOf(wanted - speed);
}

// An axis at rest, or one with nothing wanted, gives zero and is not opposed.
bool IsOpposed(float speed, float wanted) {
    return speed * wanted < 0;
}

/// Adds to the speed that there is; from rest it goes up or left.
void Hasten(float& speed, float step) {
    speed += speed > 0 ? step : -step;
}

// Adds the two axes instead of taking the true length, so (6, 6) counts as 12 and diagonal
// movement reaches the limit sooner.
bool IsSlowerThan(Vector2 velocity, double share, Pace pace) {
    return ToDouble(Abs(velocity.X) + Abs(velocity.Y)) < ToDouble(pace.topSpeed) * share;
}

// Stopping, or starting from rest, is not a change of sign.
bool ChangedSign(float now, float before) {
    return (now > 0 && before < 0) || (now < 0 && before > 0);
}

} // namespace

bool IsInGround(const NPC& npc, bool digs) {
    // The range is the body's cells plus a margin of one, cut to the world's edges so that no
    // lookup leaves the map. At X 100 and width 40 it covers columns 5 to 9, and Overlaps then
    // drops the ones not touched.
    const int left = Max(0, ToInt(npc.position.X / kTileSize) - 1);
    const int right = Min(Main::maxTilesX, ToInt((npc.position.X + npc.width) / kTileSize) + 2);
    const int top = Max(0, ToInt(npc.position.Y / kTileSize) - 1);
    const int bottom = Min(Main::maxTilesY, ToInt((npc.position.Y + npc.height) / kTileSize) + 2);

    bool found = false;
    for (int x = left; x < right; ++x) {
        for (int y = top; y < bottom; ++y) {
            if (!Carries(Main::tile(x, y)) || !Overlaps(npc, x, y)) {
                continue;
            }
            // The scan goes on after the first hit because each touched cell gets its own roll for
            // digging.
            found = true;
            if (digs && OneIn(100) && IsSolidCell(x, y)) {
                WorldGen::KillTile(x, y, true, true);
            }
        }
    }
    return found;
}

bool IsFarFromPlayers(const NPC& npc) {
    const Rectangle body = npc.Hitbox();
    for (int slot = 0; slot < Main::maxActivePlayers; ++slot) {
        const Player& player = Main::player[slot];
        // A square that reaches 1000 pixels each way from the player's corner; one active player
        // whose square meets the body is enough to answer no.
        const Rectangle surroundings(ToInt(player.position.X) - 1000, ToInt(player.position.Y) - 1000, 2000, 2000);
        if (player.active && surroundings.Intersects(body)) {
            return false;
        }
    }
    return true;
}

// Both ends are snapped to cell corners, so the result moves in whole cells and is zero when both
// share a cell. Callers must cope with that zero.
Vector2 OffsetTo(const NPC& npc, Vector2 point) {
    return CornerOfCell(point) - CornerOfCell(ExactCenter(npc));
}

Vector2 OffsetToTarget(const NPC& npc) {
    return OffsetTo(npc, npc.TargetPlayer().Center());
}

void Follow(Segment segment, float spacing) {
    NPC& npc = segment.npc;
    const Vector2 offset = segment.Leader().Center() - ExactCenter(npc);
    npc.rotation = offset.ToRotation() + kQuarterTurn;
    // Moves along the line to the leader by the excess alone: 60 pixels away with a spacing of 44
    // moves it 16. A segment that is too close is pushed back in the same way.
    npc.position += offset - WithLength(offset, spacing);
    // The position is already set, and a leftover velocity would carry the segment off its place.
    npc.velocity = Vector2::Zero;
}

void Rumble(NPC& npc, float distance) {
    if (npc.soundDelay == 0) {
        // The nearer the target, the quicker the rumble repeats: a delay of 10 up to 400 pixels
        // away, 15 at 600, and 20 from 800 on.
        npc.soundDelay = ToInt(Clamp(distance / 40, 10, 20));
        SoundEngine::PlaySound(SoundID::Roar, npc.position, 1);
    }
}

void Steer(Vector2& velocity, Vector2 wanted, Vector2 offset, Pace pace) {
    const float step = pace.acceleration;
    // One axis going the right way is enough; the other may still be opposed, which is what the
    // swerves below deal with. Having neither leads to the turn at the end.
    const bool isOnItsWay = wanted.X * velocity.X > 0 || wanted.Y * velocity.Y > 0;
    if (isOnItsWay) {
        Approach(velocity.X, wanted.X, step);
        Approach(velocity.Y, wanted.Y, step);
        // Straight ahead but the wrong way: it swerves to turn round.
        const double narrow = ToDouble(pace.topSpeed) * 0.2;
        if (ToDouble(Abs(wanted.Y)) < narrow && IsOpposed(velocity.X, wanted.X)) {
            Hasten(velocity.Y, step * 2);
        }
        if (ToDouble(Abs(wanted.X)) < narrow && IsOpposed(velocity.Y, wanted.Y)) {
            Hasten(velocity.X, step * 2);
        }
        return;
    }

    // Here the worm moves away or stands still. The longer axis is turned round slightly faster
    // than usual, while the other is pushed outward so that it bends into a curve instead of
    // reversing on the spot.
    const bool isMoreSideways = Abs(offset.X) > Abs(offset.Y);
    float& along = isMoreSideways ? velocity.X : velocity.Y;
    float& across = isMoreSideways ? velocity.Y : velocity.X;
    Approach(along, isMoreSideways ? wanted.X : wanted.Y, step * 1.1f);
    // Stops the sideways push once the worm has half its top speed, since Hasten has no limit of
    // its own.
    if (IsSlowerThan(velocity, 0.5, pace)) {
        Hasten(across, step);
    }
}

void Fall(NPC& npc, Vector2 offset, Pace pace, float gravity) {
    Vector2& velocity = npc.velocity;
    velocity.Y = Min(velocity.Y + gravity, pace.topSpeed);
    // A slow worm gains sideways speed in the direction it already drifts, or to the right from
    // rest. With pace 16 and 0.1 the limit is 6.4, so (-5, 1) becomes (-5.11, 1).
    if (IsSlowerThan(velocity, 0.4, pace)) {
        velocity.X += pace.acceleration * 1.1f * (velocity.X < 0 ? -1 : 1);
    } else if (velocity.Y == pace.topSpeed) {
        Approach(velocity.X, offset.X, pace.acceleration);
    } else if (velocity.Y > 4) {
        velocity.X += pace.acceleration * 0.9f * (velocity.X < 0 ? 1 : -1);
    }
}

// Call it once the velocity for the tick is final, as the rotation and the test for turning both
// read it.
void FinishHead(NPC& npc, bool inGround, bool reportsGround) {
    npc.rotation = npc.velocity.ToRotation() + kQuarterTurn;
    if (!reportsGround) {
        return;
    }
    float& wasInGround = npc.localAI[0];
    const float isInGround = inGround ? 1 : 0;
    const bool turned =
        ChangedSign(npc.velocity.X, npc.oldVelocity.X) || ChangedSign(npc.velocity.Y, npc.oldVelocity.Y);
    // Asks for a sync when the head enters or leaves ground, or turns by itself; a turn in a tick
    // in which it was hit does not count.
    if (wasInGround != isInGround || (turned && !npc.justHit)) {
        npc.netUpdate = true;
    }
    wasInGround = isInGround;
}

} // namespace sod::Worms
