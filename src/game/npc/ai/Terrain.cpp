/*
 * Reads the tiles and creatures around an NPC and adjusts its movement to them. The two column
 * scans only look downward and report what they find, while the other public functions change the
 * NPC's velocity, direction or position directly. Nothing is remembered between calls. ClimbStep
 * works from the velocity of the moment, so that has to be set before the call, and it leaves the
 * shape of the step to IsStep.
 */
#include "game/npc/ai/Terrain.h"

#include "base/utils/AnyOf.h"
#include "base/utils/Geometry.h"
#include "content/ids/Limits.h"
#include "content/ids/TileID.h"
#include "game/entities/NPCPool.h"
#include "game/entities/PlayerPool.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/ai/Steering.h"
#include "game/state/FrameState.h"
#include "game/state/TileSize.h"

namespace sod::inline behaviour {
namespace {

// Measured from the creature's centre to the nearest point of the threat's hitbox, so large
// threats are noticed from further away.
constexpr float kThreatReach = 100;
constexpr float kPlayerReach = 150;

/// Free for a walker's body: neither a full nor a cut block, though it may be a platform.
bool IsFree(int x, int y) {
    return !WorldGen::SolidOrSlopedTile(x, y);
}

/// A platform, a table or a shelf with nothing solid on it.
bool IsPlatformStep(Tile step, Tile above) {
    return step.nactive() && Main::tileSolidTop[step.type()] && !(above.active() && Main::tileSolid[above.type()]) &&
           !IsAnyOf(step.type(), {TileID::Anvils, TileID::WorkBenches, TileID::MythrilAnvil});
}

bool IsStep(int x, int y, int side, bool ontoPlatforms) {
    const Tile step = Main::tile(x, y);
    const Tile above = Main::tile(x, y - 1);
    const bool isLevel = !step.topSlope() && !above.topSlope();
    // Either the cell itself is a level block or platform, or a half block lies on top of it and
    // forms the step.
    const bool isRaised =
        (isLevel && (WorldGen::SolidOrSlopedTile(step) || (ontoPlatforms && IsPlatformStep(step, above)))) ||
        (above.halfBrick() && above.nactive());
    // Who does not climb platforms does not pass under one either.
    const bool hasRoomBehind = ontoPlatforms ? IsFree(x - side, y - 3) : !IsSolidCell(x - side, y - 3);
    // The body needs three free cells over the step. A half block in the lowest of them raises the
    // body further, so a fourth cell must then be free.
    return isRaised && (IsFree(x, y - 1) || (above.halfBrick() && IsFree(x, y - 4))) && IsFree(x, y - 2) &&
           IsFree(x, y - 3) && hasRoomBehind;
}

} // namespace

// Gives 0 if (x, y) is itself a surface, and nothing if no rows are asked for.
std::optional<int> DepthToSurface(int x, int y, int rows) {
    for (int depth = 0; depth < rows; ++depth) {
        if (IsSurface(x, y + depth)) {
            return depth;
        }
    }
    return std::nullopt;
}

bool HasFloorBelow(int x, int y, int rows) {
    for (int depth = 0; depth < rows; ++depth) {
        // Unlike DepthToSurface, this does not stop at liquids.
        if (IsSolidCell(x, y + depth)) {
            return true;
        }
    }
    return false;
}

std::optional<Vector2> FleeDanger(NPC& npc, bool shy, float topSpeed) {
    const Vector2 center = npc.Center();
    Vector2 away;
    int threats = 0;
    const auto flee = [&](const Entity& threat, float reach) {
        if (Utils::Distance(threat.Hitbox(), center) < reach) {
            // Each threat adds a direction of length 1, so a near one weighs no more than a far
            // one. One at the very same centre adds no direction but is still counted.
            away += (center - threat.Center()).SafeNormalize(Vector2::Zero);
            ++threats;
        }
    };
    for (int slot = 0; slot < Main::maxNPCs; ++slot) {
        if (const NPC& other = Main::npc[slot]; other.active && !other.friendly && other.damage > 0) {
            flee(other, kThreatReach);
        }
    }
    for (int slot = 0; shy && slot < Main::maxActivePlayers; ++slot) {
        if (Main::player[slot].active) {
            flee(Main::player[slot], kPlayerReach);
        }
    }
    if (threats == 0) {
        return std::nullopt;
    }
    // Threats on opposite sides cancel out: (1, 0) and (-1, 0) give a zero vector, which the
    // caller can still tell from the empty result for no danger.
    away /= ToFloat(threats);
    npc.velocity += away * 2;
    if (npc.velocity.Length() > topSpeed) {
        npc.velocity = WithLength(npc.velocity, topSpeed);
    }
    return away;
}

void SlideAlongSlope(NPC& npc) {
    const int x = ToInt(npc.Center().X) / kTileSize;
    const int y = ToInt(npc.Bottom().Y) / kTileSize;
    // Takes the cell at the feet if it is sloped, otherwise the one below it, which may turn out
    // not to be sloped either.
    const Tile tile = Main::tile(x, y).topSlope() ? Main::tile(x, y) : Main::tile(x, y + 1);
    if (tile.topSlope()) {
        npc.direction = tile.leftSlope() ? -1 : 1;
        // Changes the direction but keeps the speed.
        npc.velocity.X = Abs(npc.velocity.X) * npc.direction;
    }
}

void ClimbStep(NPC& npc, const Stepping& stepping) {
    const float nextX = npc.position.X + npc.velocity.X;
    const int side = SignOf(npc.velocity.X);
    // The cell one pixel beyond the leading edge, after this tick's move. Moving right with nextX
    // at 100 and a width of 18, it looks at pixel 119, which is in column 7.
    const int x = ToInt((nextX + npc.width / 2 + (npc.width / 2 + 1) * side) / kTileSize);
    const int y = ToInt((npc.position.Y + npc.height - 1) / kTileSize);
    const bool touches = nextX + npc.width > x * kTileSize && nextX < x * kTileSize + 16;
    // The margin of 4 has to be tested first, because IsStep reads up to four cells above y.
    if (!WorldGen::InWorld(x, y, 4) || !touches || !IsStep(x, y, side, stepping.ontoPlatforms)) {
        return;
    }

    // A half block in the cell lowers the top by 8 pixels, and one lying on the cell raises it by
    // 8.
    const float top =
        y * kTileSize + (Main::tile(x, y).halfBrick() ? 8 : 0) - (Main::tile(x, y - 1).halfBrick() ? 8 : 0);
    const float climb = npc.position.Y + npc.height - top;
    if (climb > 0 && climb <= stepping.highest) {
        // The body jumps up at once, while the picture is set back by the same amount and catches
        // up at stepSpeed. A half block is a climb of 8 and goes at the plain speed, a full block
        // of 16 at twice that.
        npc.gfxOffY += climb;
        npc.position.Y = top - npc.height;
        npc.stepSpeed = climb < 9 ? stepping.speed : 2 * stepping.speed;
    }
}

} // namespace sod::inline behaviour
