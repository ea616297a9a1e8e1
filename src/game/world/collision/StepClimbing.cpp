/*
 * Carries a walking box over small differences in ground height without letting its sprite jump.
 * StepUp builds a Ledge from the box and its speed, and moves the box only once the cells are
 * loaded, the body has room and the surface can be stood on. StepDown instead searches under the
 * feet and drops the box onto what it finds. Both change the position and gfxOffY by equal and
 * opposite amounts, so the sprite starts from where it was. EaseStep then shrinks that offset and
 * adds the depth that FootingOf measures on slopes.
 */
#include "game/world/collision/StepClimbing.h"

#include "content/ids/TileSets.h"
#include "game/state/TileSize.h"
#include "game/world/collision/CellWindow.h"
#include "game/world/editing/TilePredicates.h"

namespace sod::Collision {
namespace {

// Slightly more than a cell, so that a full step of 16 pixels still passes when the position
// carries a small fraction.
constexpr double kHighestStep = 16.1;
// FindGroundBelow takes rows this near the bottom of the world for ground even where they are
// empty.
constexpr int kBottomRowsThatHold = 42;

// Rounds up: a height of 42 fills 2 cells with 10 pixels left over, which gives 3.
int CellsTall(int height) {
    return height / kTileSize + (height % kTileSize != 0 ? 1 : 0);
}

bool IsKnown(Tile tile) {
    return TileData::HasBeenLoaded(tile._tileOffset);
}

bool IsWorkSurface(int type) {
    return type == TileID::Tables || type == TileID::Tables2 || type == TileID::Anvils ||
           type == TileID::MythrilAnvil || type == TileID::WorkBenches;
}

/// The column just ahead of a box, starting at the row of its feet.
struct Ledge {
    int x = 0;
    int y = 0;
    int heading = 0;
    int gravDir = 1;
    int bodyCells = 0;
    float bodyCentreX = 0;

    Ledge(Vector2 position, float speedX, int width, int height, int gravity)
        : heading((speedX > 0) - (speedX < 0)), gravDir(gravity), bodyCells(CellsTall(height)),
          bodyCentreX(position.X + width / 2) {
        // Probes one pixel past the leading edge of the moved box. With position.X 100, speed 3
        // and width 20, that is 100 + 3 + 10 + 11 = 124, in column 7. At speed 0 the heading is 0
        // and the middle is probed.
        x = CellOf(position.X + speedX + width / 2 + heading * (width / 2 + 1));
        // One pixel less keeps feet that rest on a cell border out of the floor's row: a bottom at
        // 160 gives 159, in row 9. Under reversed gravity the feet are the top edge.
        y = gravity == 1 ? CellOf(position.Y + height - 1) : ToInt((static_cast<double>(position.Y) + 0.1) / kTileSize);
    }

    /// Counts cells against gravity; 0 is the one to step on.
    Tile Above(int cells) const { return Main::tile(x, y - cells * gravDir); }
    // The cell over the head in the column behind the ledge, which the body enters as it rises.
    Tile OverHead() const { return Main::tile(x - heading, y - bodyCells * gravDir); }

    bool IsLoaded() const {
        // Goes one cell beyond the body because HasRoomForFeet may look that far.
        for (int cells = 0; cells <= bodyCells + 1; ++cells) {
            if (!IsKnown(Above(cells))) {
                return false;
            }
        }
        return IsKnown(OverHead());
    }

    bool HasRoomForBody() const {
        // Cell 1 is left to HasRoomForFeet, since a half block or a slope there need not be in the
        // way.
        for (int cells = 2; cells <= bodyCells; ++cells) {
            if (Blocks(Above(cells))) {
                return false;
            }
        }
        return !Blocks(OverHead()) && HasRoomForFeet();
    }

    bool HasRoomForFeet() const {
        const Tile above = Above(1);
        // A half block on the ledge raises the body by another half cell, so the cell beyond its
        // usual height must be free as well.
        if (!Blocks(above) || (above.halfBrick() && !Blocks(Above(bodyCells + 1)))) {
            return true;
        }
        if (gravDir != 1) {
            return above.slope() != 0;
        }
        const Box cell = Box::OfCell(x, y);
        // Slope 1 falls to the right and slope 2 to the left, so this lets through a body that
        // comes from the low side.
        return (above.slope() == 2 && bodyCentreX < cell.right) || (above.slope() == 1 && bodyCentreX > cell.left);
    }

    bool CanStandOn(float feet, bool holdsMatching, int specialChecksMode) const {
        const Tile tile = Above(0);
        const Tile above = Above(1);
        if (!tile.nactive() || (Main::tileSolidTop[tile.type()] && Main::tileSolidTop[above.type()])) {
            return false;
        }
        // A slope is a ledge only from its high side; from the other it is walked up.
        const Box cell = Box::OfCell(x, y);
        if (tile.topSlope()) {
            const bool onLowSide = tile.slope() == 1 ? bodyCentreX >= cell.left : bodyCentreX <= cell.right;
            if (onLowSide || feet <= cell.top) {
                return tile.halfBrick();
            }
        }
        if (WorldGen::IsBlockType(tile.type()) || tile.halfBrick()) {
            return true;
        }
        // Tiles that are not plain blocks hold the box only on request, and only with nothing
        // solid on top of them.
        return holdsMatching && (HasTopSurface(tile) || TileID::Sets::Platforms[tile.type()]) &&
               !(above.nactive() && Main::tileSolid[above.type()]) &&
               !(specialChecksMode == kKeepOffFurniture && IsWorkSurface(tile.type()));
    }

    bool CanStandOnUpsideDown(bool holdsMatching) const {
        const Tile tile = Above(0);
        const Tile next = Above(1);
        if (tile.bottomSlope() || TileID::Sets::Platforms[next.type()]) {
            return false;
        }
        const bool holdsOnToTop =
            holdsMatching && tile.nactive() && HasTopSurface(tile) && (next.nactive() || !Main::tileSolid[next.type()]);
        return Blocks(tile) || holdsOnToTop || (next.nactive() && next.halfBrick());
    }

    // For row 10 this is 160, or 168 if the ledge is a half block, or 152 if a half block lies on
    // it.
    float Floor() const {
        const float top = y * 16.0f;
        if (Above(1).halfBrick()) {
            return top - kHalfCell;
        }
        return Above(0).halfBrick() ? top + kHalfCell : top;
    }
};

bool IsStep(float rise) {
    return rise > 0 && static_cast<double>(rise) <= kHighestStep;
}

float StepUpSpeed(float rise) {
    // Half a cell (8 pixels) at 1 and a full cell (16) at 2 both take 8 ticks to ease out.
    return rise < 9 ? 1 : 2;
}

/// The highest ground in the two rows at the box's feet, or a line further down when there is none.
float FindGroundBelow(Vector2 position, float speedX, int width, int height, bool waterWalk) {
    const Box box(position, width, height);
    const int feetRow = CellOf(std::floor(box.bottom / kTileSize) * kTileSize + 4);
    const int lastColumn = CellOf(position.X + speedX + width);

    // Starts too low for StepDown to accept: a box 42 pixels tall with its bottom at 160 gets (3 +
    // 10) * 16 = 208, a drop of 48.
    float ground = (CellsTall(height) + feetRow) * 16.0f;
    for (int x = Max(CellOf(position.X + speedX), 0); x <= Min(lastColumn, Main::maxTilesX); ++x) {
        for (int y = feetRow; y <= feetRow + 1; ++y) {
            // Columns are chosen from the moved box but tested against the unmoved one, so a
            // column that only the move would reach yields no ground.
            const Box standingRoom({x * 16.0f, y * 16.0f - 17}, kTileSize, kTileSize);
            if (!WorldGen::InWorld(x, y, 1) || !standingRoom.Touches(box)) {
                continue;
            }
            const Tile tile = Main::tile(x, y);
            if (waterWalk && tile.liquid() != 0 && Main::tile(x, y - 1).liquid() == 0) {
                ground = Min(ground, WalkableLiquidSurface(y, tile));
            }
            if (y >= Main::bottomWorld / kTileSize - kBottomRowsThatHold ||
                (tile.nactive() && (Main::tileSolid[tile.type()] || Main::tileSolidTop[tile.type()]))) {
                ground = Min(ground, Box::OfBlock(x, y, tile).top);
            }
        }
    }
    return ground;
}

/// The top of the ground in a column of pixels, which must lie no more than a few above the given height and less than
/// a cell below it.
std::optional<float> SurfaceNear(float x, float height) {
    constexpr float kTolerance = 3;
    const int column = ToInt(x) / kTileSize;
    const int first = ToInt(height - kTolerance) / kTileSize;
    for (int row = first; row <= first + 1; row++) {
        const Tile tile = Main::tile(column, row);
        if (!tile.nactive() || !(Main::tileSolid[tile.type()] || Main::tileSolidTop[tile.type()])) {
            continue;
        }
        const float across = x - ToFloat(column * kTileSize);
        const float top = ToFloat(row * kTileSize) + (tile.halfBrick()    ? kTileSize / 2
                                                      : !tile.topSlope()  ? 0
                                                      : tile.slope() == 1 ? across
                                                                          : kTileSize - across);
        // The first solid tile decides. At height 160 a full block in row 9 has its top at 144,
        // above the limit of 157, and counts as a wall even if there is ground beneath it.
        return top >= height - kTolerance ? std::optional(top) : std::nullopt;
    }
    return std::nullopt;
}

} // namespace

void StepUp(Vector2& position, Vector2& velocity, int width, int height, float& stepSpeed, float& gfxOffY, int gravDir,
            bool holdsMatching, int specialChecksMode) {
    const Ledge ledge(position, velocity.X, width, height, gravDir);
    const Box cell = Box::OfCell(ledge.x, ledge.y);
    const Box moved({position.X + velocity.X, position.Y}, width, height);
    if (!moved.OverlapsHorizontally(cell) || !ledge.IsLoaded() || !ledge.HasRoomForBody()) {
        return;
    }

    if (gravDir == 1) {
        const float rise = moved.bottom - ledge.Floor();
        if (IsStep(rise) && ledge.CanStandOn(moved.bottom, holdsMatching, specialChecksMode)) {
            // From a bottom at 160 to a floor at 144 the box goes up 16 and the offset down the
            // screen by 16.
            gfxOffY += rise;
            position.Y = ledge.Floor() - height;
            stepSpeed = StepUpSpeed(rise);
        }
        return;
    }

    // Upside down, the box hangs by its top edge and steps to the underside of the cell.
    const float rise = cell.bottom - position.Y;
    if (IsStep(rise) && ledge.CanStandOnUpsideDown(holdsMatching)) {
        gfxOffY -= rise;
        position.Y = cell.bottom;
        velocity.Y = 0;
        stepSpeed = StepUpSpeed(rise);
    }
}

void StepDown(Vector2& position, Vector2& velocity, int width, int height, float& stepSpeed, float& gfxOffY,
              int /*gravDir*/, bool waterWalk) {
    const float ground = FindGroundBelow(position, velocity.X, width, height, waterWalk);
    const float drop = ground - (position.Y + height);
    // Smaller drops are left alone, and larger ones are a real fall.
    if (drop > 7 && drop < 17) {
        stepSpeed = drop > 9 ? 2.5f : 1.5f;
        gfxOffY -= drop;
        position.Y = ground - height;
    }
}

float FootingOf(Vector2 position, int width, int height) {
    constexpr float kContact = 2;
    constexpr float kPixel = 2;
    constexpr float kSteepest = 2 * kPixel;
    constexpr int kProbes = 5;
    const float feet = position.Y + height;
    const float reach = ToFloat(width) / 2;
    const float middle = position.X + reach;
    const auto rests = [&](float fromMiddle) {
        const std::optional<float> ground = SurfaceNear(middle + fromMiddle, feet);
        return ground && *ground <= feet + kContact;
    };
    if (rests(0)) {
        return 0;
    }
    for (int probe = 1; probe <= kProbes; probe++) {
        // Stays a pixel inside the box: a width of 20 is probed at 2, 4, 6, 8 and 9 pixels from
        // the middle.
        const float away = Min(reach * ToFloat(probe) / kProbes, reach - 1);
        for (const float side : {-1.0f, 1.0f}) {
            if (!rests(side * away)) {
                continue;
            }
            // From there the ground is followed to the middle, or to its end.
            float left = away;
            float ground = feet;
            while (left > 0) {
                const float next = Max(left - kPixel, 0);
                const std::optional<float> surface = SurfaceNear(middle + side * next, ground);
                // Ground may fall 4 pixels for every 2 across. On a diagonal slope that holds the
                // left corner of a box 20 wide, contact is found at 8 pixels out and followed down
                // to a result of 10.
                if (!surface || *surface > ground + kSteepest) {
                    break;
                }
                left = next;
                ground = *surface;
            }
            return Max(ground - feet, 0.0f);
        }
    }
    return 0;
}

void EaseStep(float& gfxOffY, float& sunk, float step, Vector2 position, int width, int height) {
    // An offset of 0 holds no earlier `sunk`, so none is taken out. Otherwise, with offset 19,
    // `sunk` 3 and step 2, the 16 left become 14, and the new depth is added to that.
    const float left = gfxOffY == 0 ? 0 : gfxOffY - sunk;
    sunk = FootingOf(position, width, height);
    gfxOffY = left - Clamp(left, -step, step) + sunk;
}

} // namespace sod::Collision
