/*
 * Answers questions about solid ground for boxes, cell ranges and points. SolidCollision compares
 * the box with the blocks themselves, while SolidTiles looks at whole cells, and its pixel forms
 * first convert the box into an inclusive range of cells. GetTileRotation searches downwards and
 * leaves the reading of a tile to TiltOfPlatform or TiltOfSlope. The queries read the tile map
 * without changing it, and hand back their results as return values or through reference
 * parameters.
 */
#include "game/world/collision/SolidQueries.h"

#include "content/ids/TileSets.h"
#include "game/state/TileSize.h"
#include "game/world/collision/CellWindow.h"
#include "game/world/editing/TilePredicates.h"

namespace sod::Collision {
namespace {

constexpr float kSlopeTilt = 0.7853982f;

bool BlocksOrCarries(Tile tile, bool countTopSurfaces) {
    return Blocks(tile) || (countTopSurfaces && tile.nactive() && HasTopSurface(tile));
}

bool ReachesOutsideWorld(int startX, int endX, int startY, int endY) {
    return startX < 0 || startY < 0 || endX >= Main::maxTilesX || endY >= Main::maxTilesY;
}

// Angles grow clockwise because Y points down, so slope 1, which drops to the right, is positive.
// A tile sloped underneath is level on top.
float TiltOfSlope(Tile tile) {
    if (!tile.topSlope()) {
        return 0;
    }
    return tile.slope() == 1 ? kSlopeTilt : -kSlopeTilt;
}

/// A platform's frame tells a stair from a level piece. Nothing means that the search goes on below.
std::optional<float> TiltOfPlatform(Tile tile, bool isFirstCell, bool isOnRowBoundary) {
    const bool isLevel = tile.frameX() < 144 || (tile.frameX() >= 216 && tile.frameX() <= 305);
    // In the cell that holds the point, a level platform carries it only if the point is on the
    // cell's upper border. Lower down, the point is already under the surface, and the level
    // frames reach the default case, which sends the search on.
    if (isLevel && (!isFirstCell || isOnRowBoundary)) {
        return 0.0f;
    }
    switch (tile.frameX() / 18) {
    case 8:
    case 19:
    case 21:
    case 23:
        return -kSlopeTilt;
    case 10:
    case 20:
    case 22:
    case 24:
        return kSlopeTilt;
    case 25:
    case 26:
        // Below the first cell these two frames count as level; in the first cell the tile's own
        // slope decides.
        if (!isFirstCell) {
            return 0.0f;
        }
        return tile.topSlope() ? std::optional(TiltOfSlope(tile)) : std::nullopt;
    default:
        return std::nullopt;
    }
}

bool EndsOpenSpan(int x, int y) {
    return !Main::tile(x, y).IsLoaded() || WorldGen::SolidTile3(x, y);
}

} // namespace

bool SolidCollision(Vector2 Position, int Width, int Height) {
    const Box box(Position, Width, Height);
    const CellWindow window = CellWindow::Overlapped(box);
    for (int y = window.top; y < window.bottom; ++y) {
        for (int x = window.left; x < window.right; ++x) {
            const Tile tile = Main::tile(x, y);
            // Only the vertical extent is compared, as the window has already settled the columns.
            if (Blocks(tile) && box.OverlapsVertically(Box::OfBlock(x, y, tile))) {
                return true;
            }
        }
    }
    return false;
}

bool SolidCollision(Vector2 Position, int Width, int Height, bool acceptTopSurfaces) {
    const Box box(Position, Width, Height);
    const CellWindow window = CellWindow::Around(box);
    for (int x = window.left; x < window.right; ++x) {
        for (int y = window.top; y < window.bottom; ++y) {
            const Tile tile = Main::tile(x, y);
            if (BlocksOrCarries(tile, acceptTopSurfaces) && box.Overlaps(Box::OfBlock(x, y, tile))) {
                return true;
            }
        }
    }
    return false;
}

bool SolidTiles(int startX, int endX, int startY, int endY) {
    // Comes before the loop so that no cell outside the map is read.
    if (ReachesOutsideWorld(startX, endX, startY, endY)) {
        return true;
    }
    for (int x = startX; x <= endX; ++x) {
        for (int y = startY; y <= endY; ++y) {
            const Tile tile = Main::tile(x, y);
            // Cells are read column by column, so a solid cell met before an unloaded one still
            // gives true.
            if (!tile.IsLoaded()) {
                return false;
            }
            if (Blocks(tile)) {
                return true;
            }
        }
    }
    return false;
}

bool SolidTiles(int startX, int endX, int startY, int endY, bool allowTopSurfaces) {
    if (ReachesOutsideWorld(startX, endX, startY, endY)) {
        return true;
    }
    for (int x = startX; x <= endX; ++x) {
        for (int y = startY; y <= endY; ++y) {
            if (BlocksOrCarries(Main::tile(x, y), allowTopSurfaces)) {
                return true;
            }
        }
    }
    return false;
}

bool SolidTiles(Vector2 position, int width, int height) {
    const Box box(position, width, height);
    // The bounds are inclusive, so a box that ends exactly on a cell border also tests the cell
    // beyond: from 160 to 176 it tests columns 10 and 11.
    return SolidTiles(CellOf(box.left), CellOf(box.right), CellOf(box.top), CellOf(box.bottom));
}

bool SolidTiles(Vector2 position, int width, int height, bool allowTopSurfaces) {
    const Box box(position, width, height);
    return SolidTiles(CellOf(box.left), CellOf(box.right), CellOf(box.top), CellOf(box.bottom), allowTopSurfaces);
}

bool SolidTilesVersatile(int startX, int endX, int startY, int endY) {
    // SolidTiles runs no loop if a start exceeds its end, hence the sorting.
    return SolidTiles(Min(startX, endX), Max(startX, endX), Min(startY, endY), Max(startY, endY));
}

bool IsWorldPointSolid(Vector2 pos, bool treatPlatformsAsNonSolid) {
    const Point cell = pos.ToTileCoordinates();
    const Tile tile = Main::tile(cell.X, cell.Y);
    if (!WorldGen::InWorld(cell.X, cell.Y, 1) || !tile.nactive() || !Main::tileSolid[tile.type()]) {
        return false;
    }
    if (treatPlatformsAsNonSolid && (TileID::Sets::Platforms[tile.type()] || tile.type() == TileID::PlanterBox)) {
        return false;
    }

    // Both are offsets from the upper left corner of the cell, from 0 up to but not including 16.
    const float across = std::fmod(pos.X, 16.0f);
    const float below = std::fmod(pos.Y, 16.0f);
    switch (tile.blockType()) {
    case Tile::Type_Solid:
        return true;
    case Tile::Type_Halfbrick:
        return below >= kHalfCell;
    // Solid below the diagonal from the upper left to the lower right corner: (4, 12) is inside
    // and (12, 4) is not. The other slopes mirror this test, and the diagonal itself counts as
    // solid.
    case Tile::Type_SlopeDownRight:
        return across <= below;
    case Tile::Type_SlopeDownLeft:
        return across + below >= kTileSize;
    case Tile::Type_SlopeUpRight:
        return across + below <= kTileSize;
    case Tile::Type_SlopeUpLeft:
        return across >= below;
    default:
        return false;
    }
}

float GetTileRotation(Vector2 position) {
    const Point cell = position.ToTileCoordinates();
    const bool isOnRowBoundary = std::fmod(position.Y, 16.0f) == 0;
    // Looks at the point's cell and the two below it. The first tile that can tell how the ground
    // lies decides; if none can, the tilt is 0.
    for (int depth = 0; depth < 3; ++depth) {
        const Tile tile = Main::tile(cell.X, cell.Y + depth);
        if (!tile.active()) {
            continue;
        }
        if (tile.type() == TileID::Platforms) {
            if (const std::optional<float> tilt = TiltOfPlatform(tile, depth == 0, isOnRowBoundary)) {
                return *tilt;
            }
        } else if (Main::tileSolid[tile.type()]) {
            return TiltOfSlope(tile);
        } else if (HasTopSurface(tile) && depth != 0) {
            return 0;
        }
    }
    return 0;
}

void GetTilesIn(Vector2 TopLeft, Vector2 BottomRight, List<Point>& p) {
    const auto cellInWorld = [](Vector2 position) {
        const Point cell = position.ToTileCoordinates();
        return Point(Clamp(cell.X, 0, Main::maxTilesX - 1), Clamp(cell.Y, 0, Main::maxTilesY - 1));
    };
    // Both corners are moved into the world, so a rectangle wholly outside it still yields cells
    // along the border.
    const Point first = cellInWorld(TopLeft);
    const Point last = cellInWorld(BottomRight);
    p.Clear();
    for (int x = first.X; x <= last.X; ++x) {
        for (int y = first.Y; y <= last.Y; ++y) {
            p.Add({x, y});
        }
    }
}

void ExpandVertically(int startX, int startY, int& topY, int& bottomY, int maxExpandUp, int maxExpandDown) {
    constexpr int kWorldMargin = 10;
    topY = startY;
    bottomY = startY;
    if (!WorldGen::InWorld(startX, startY, kWorldMargin)) {
        return;
    }
    // The walk stops on the cell that ends the span, not before it: from row 50 with solid cells
    // at 45 and 54, `topY` becomes 45 and `bottomY` 54. If the start itself is solid, both stay at
    // 50.
    while (startY - topY < maxExpandUp && topY >= kWorldMargin && !EndsOpenSpan(startX, topY)) {
        --topY;
    }
    while (bottomY - startY < maxExpandDown && bottomY < Main::maxTilesY - kWorldMargin &&
           !EndsOpenSpan(startX, bottomY)) {
        ++bottomY;
    }
}

} // namespace sod::Collision
