// Tiles that hurt, hold or react to a blow.

#include "game/world/collision/TileContact.h"

#include "content/ids/DustID.h"
#include "content/ids/TileSets.h"
#include "game/entities/Dust.h"
#include "game/entities/Player.h"
#include "game/state/GameRandom.h"
#include "game/state/TileSize.h"
#include "game/state/WorldModes.h"
#include "game/world/collision/CellWindow.h"
#include "game/world/editing/KillTile.h"

namespace sod::Collision {
namespace {

/// Grazing a hazard is enough, but one has to be well inside a block to suffocate in it.
bool TouchesHazard(const Box& box, const Box& block, int type) {
    // With a block that starts at x 160, a right edge at 160 touches an ordinary hazard, but has
    // to reach 162 to suffocate.
    const float depth = TileID::Sets::Suffocate[type] ? 2 : 0;
    return box.right - depth >= block.left && box.left + depth <= block.right &&
           box.bottom - depth >= block.top - 0.5f && box.top + depth <= block.bottom + 0.5f;
}

// True when the box has cleared both the upright and the level side of the triangle, judged by its
// edges. An unsloped tile gives false.
bool IsInOpenHalfOfSlope(const Box& box, const Box& block, Tile tile) {
    const bool pastThickSide = tile.rightSlope() ? box.left > block.left : tile.leftSlope() && box.right < block.right;
    const bool pastFlatSide = tile.bottomSlope() ? box.top > block.top : tile.topSlope() && box.bottom < block.bottom;
    return pastThickSide && pastFlatSide;
}

/// Whoever merely touches the side towards which they rise is held, too, but not whoever walks on the other one.
bool IsStuckIn(const Box& box, int x, int y, Tile tile, float gravDir) {
    Box sticky = Box::OfCell(x, y);
    if (tile.type() == TileID::HoneyBlock && tile.slope() == 0) {
        // Honey is solid, so it holds those who lean against it.
        sticky = Box::OfBlock(x, y, tile);
        // Solid honey keeps the box outside, so without the extra pixel on each side a box leaning
        // on it would not overlap.
        sticky.left -= 1;
        sticky.right += 1;
    } else if (tile.type() != TileID::Cobweb) {
        return false;
    }
    // For a cell from 160 to 176 under normal gravity, a head at exactly 176 is held and feet at
    // exactly 160 are not. Reversed gravity swaps the two.
    const double above = gravDir == 1 ? 0 : 0.01;
    const double below = gravDir == 1 ? 0.01 : 0;
    return box.OverlapsHorizontally(sticky) && ToDouble(box.bottom) > ToDouble(sticky.top) - above &&
           ToDouble(box.top) < ToDouble(sticky.bottom) + below;
}

} // namespace

bool CanTileHurt(int type, int /*i*/, int /*j*/, const Player* player) {
    // Cactus and crispy honey are harmless outside their world modes, so they have to be ruled out
    // before the sets are consulted.
    if ((type == TileID::Cactus && !Main::hungerwildWorld) ||
        (type == TileID::CrispyHoneyBlock && !Main::getGoodWorld)) {
        return false;
    }
    if (TileID::Sets::Suffocate[type] || TileID::Sets::TouchDamageBleeding[type] ||
        TileID::Sets::TouchDamageImmediate[type] > 0) {
        return true;
    }
    // Protection from fire counts against heat alone, since the other kinds have already returned.
    // Without a player, hot tiles hurt.
    return TileID::Sets::TouchDamageHot[type] && (player == nullptr || !player->fireWalk);
}

// Returns the first match, scanning columns from the left and each from the top, so one tile is
// reported even if several hurt.
HurtTile HurtTiles(Vector2 Position, int Width, int Height, const Player* player) {
    const Box box(Position, Width, Height);
    const CellWindow window = CellWindow::AroundToTheEdge(box);
    for (int x = window.left; x < window.right; ++x) {
        for (int y = window.top; y < window.bottom; ++y) {
            const Tile tile = Main::tile(x, y);
            const Box block = Box::OfBlock(x, y, tile);
            const int type = tile.type();
            if (!tile.nactive() || !TouchesHazard(box, block, type) || !CanTileHurt(type, x, y, player)) {
                continue;
            }
            // A sloped tile never suffocates. Other hazards with a slope spare a box that is in
            // their open half.
            if (tile.slope() == 0 || (!TileID::Sets::Suffocate[type] && !IsInOpenHalfOfSlope(box, block, tile))) {
                return {type, x, y};
            }
        }
    }
    return {};
}

bool AnyHurtingTiles(Vector2 Position, int Width, int Height) {
    // Relies on the type of an empty HurtTile being negative.
    return HurtTiles(Position, Width, Height, nullptr).type >= 0;
}

void HitTiles(Vector2 Position, Vector2 Velocity, int Width, int Height) {
    const Box moved(Position + Velocity, Width, Height);
    // Cells are gathered around the box where it stands but tested against where its velocity
    // takes it, so a tile outside this window is not struck even if the move would reach it.
    const CellWindow window = CellWindow::AroundToTheEdge({Position, Width, Height});
    for (int x = window.left; x < window.right; ++x) {
        for (int y = window.top; y < window.bottom; ++y) {
            const Tile tile = Main::tile(x, y);
            if (StopsMovement(tile) && moved.Touches(Box::OfBlock(x, y, tile))) {
                WorldGen::KillTile(x, y, /*fail=*/true, /*effectOnly=*/true);
            }
        }
    }
}

Vector2 StickyTiles(Vector2 Position, Vector2 Velocity, int Width, int Height, float gravDir) {
    const Box box(Position, Width, Height);
    const CellWindow window = CellWindow::AroundToTheEdge(box);
    for (int x = window.left; x < window.right; ++x) {
        for (int y = window.top; y < window.bottom; ++y) {
            const Tile tile = Main::tile(x, y);
            if (!tile.nactive() || !IsStuckIn(box, x, y, tile, gravDir)) {
                continue;
            }
            // Adds both directions, so 0.4 across and 0.4 down count as struggling. The random
            // number is drawn only for a struggle in a cobweb, about one in 30 of which sheds
            // dust.
            const bool isStruggling = ToDouble(Abs(Velocity.X) + Abs(Velocity.Y)) > 0.7;
            if (tile.type() == TileID::Cobweb && isStruggling && Main::rand().Next(30) == 0) {
                Dust::NewDust({x * 16.0f, y * 16.0f}, kTileSize, kTileSize, DustID::Web);
            }
            // Gives the cell's column and row, not pixels, and ends the search at the first sticky
            // cell.
            return {ToFloat(x), ToFloat(y)};
        }
    }
    return {-1, -1};
}

} // namespace sod::Collision
