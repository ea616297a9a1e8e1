/*
 * Carves a long cave lined with marble, or granite in drunk worlds, from a plan on a coarse grid
 * of slabs. SlabCave first decides from the ground which slabs are solid and which have a wall,
 * then bevels the exposed ones; only Stamp writes to the world, through PlaceSlab. Because the
 * plan is complete before the first tile changes, the cave never takes its own stone for ground.
 */
#include "game/worldgen/biomes/MarbleBiome.h"

#include "base/utils/Interpolation.h"
#include "game/state/Dice.h"
#include "game/state/WorldGenFlags.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/framing/TileFrame.h"
#include "game/world/objects/Stalactites.h"
#include "game/world/tiles/Cells.h"
#include "game/world/tiles/Tile.h"
#include "game/worldgen/biomes/CaveStone.h"
#include "game/worldgen/generation/Scans.h"
#include "game/worldgen/toolkit/StructureMap.h"
#include "game/worldgen/toolkit/WorldUtils.h"

namespace sod {
namespace {

/// The tiles along a slab's side.
constexpr int SCALE = 3;

// The corner states name the part that is filled, not the part cut off.
enum class SlabState { Empty, Solid, HalfBrick, BottomRightFilled, BottomLeftFilled, TopRightFilled, TopLeftFilled };

struct Slab {
    bool IsSolid() const { return State != SlabState::Empty; }

    /// The coordinates count from the top-left tile, and may lie beyond the slab.
    bool Fills(int x, int y) const {
        switch (State) {
        case SlabState::HalfBrick:
            return y >= SCALE / 2;
        case SlabState::BottomRightFilled:
            return x >= SCALE - y;
        case SlabState::BottomLeftFilled:
            return x < y;
        case SlabState::TopRightFilled:
            return y < x;
        case SlabState::TopLeftFilled:
            return x < SCALE - y;
        default:
            return IsSolid();
        }
    }

    SlabState State = SlabState::Empty;
    bool HasWall = false;
};

// One solid or sloped tile among the nine is enough.
bool IsGroupSolid(Point corner) {
    return Cells::Any(corner.X, corner.Y, corner.X + SCALE - 1, corner.Y + SCALE - 1,
                      [](int x, int y) { return WorldGen::SolidOrSlopedTile(x, y); });
}

void FinishTile(int x, int y) {
    WorldUtils::TileFrame(x, y, true);
    WorldGen::SquareWallFrame(x, y);
    Tile::SmoothSlope(x, y);
    if (WorldGen::SolidTile(x, y - 1) && GenDice::OneIn(4)) {
        WorldGen::PlaceTight(x, y);
    }
    if (WorldGen::SolidTile(x, y) && GenDice::OneIn(4)) {
        WorldGen::PlaceTight(x, y - 1);
    }
}

/// Stamps a slab with ragged edges.
void PlaceSlab(Slab slab, Point corner) {
    const CaveStone stone = WorldGen::drunkWorldGen ? kGraniteStone : kMarbleStone;
    int topRow = 0;
    int bottomRow = SCALE;
    for (int column = -1; column <= SCALE; column++) {
        if ((column == -1 || column == SCALE) && GenDice::OneIn(2)) {
            continue;
        }
        // From one column to the next the rows only spread, never shrink back, so a slab is most
        // ragged on its right: its last column can run from row -5 to row 7.
        topRow -= ToInt(GenDice::OneIn(2));
        bottomRow += ToInt(GenDice::OneIn(2));
        for (int row = topRow; row < bottomRow; row++) {
            const auto [x, y] = corner + Point(column, row);
            const Tile tile = Main::tile(x, y);
            stone.Petrify(tile);
            // An empty slab digs out rock here, since it fills no tile.
            tile.active(slab.Fills(column, row));
            if (slab.HasWall) {
                tile.wall(stone.wall);
            }
            FinishTile(x, y);
        }
    }
}

/// The plan of one cave. Columns and rows count slabs; a border of one slab lies around the box.
class SlabCave {
public:
    SlabCave(Point centre, int width, int height, int rockThickness)
        : _columns(width / SCALE), _rows(height / SCALE), _hollowness((_rows * SCALE - rockThickness) / 12),
          _corner(centre - Point(_columns * SCALE / 2, _rows * SCALE / 2)), _slabs(_columns + 2, _rows + 2) {
        Cells::ForEach(-1, -1, _columns, _rows, [this](int column, int row) { At(column, row) = Decide(column, row); });
        // Smoothing in place works because it never turns a solid slab empty, and neighbours are
        // asked only whether they are solid. The border is decided but not smoothed; it gives the
        // outer slabs their neighbours.
        Cells::ForEach(0, 0, _columns - 1, _rows - 1, [this](int column, int row) { SmoothSlope(column, row); });
    }

    Rectangle Area() const { return {_corner.X, _corner.Y, _columns * SCALE, _rows * SCALE}; }

    /// Stamps the slabs within an ellipse, on a course that bends up or down.
    void Stamp() {
        const auto slant = [] { return GenDice::NextDouble() * 2 - 1; };
        const double slants[] = {slant(), slant(), slant()};
        const int midColumn = _columns / 2;
        const int midRow = _rows / 2;
        double drift = 0;
        for (int column = 0; column <= _columns; column++) {
            // Scales columns to rows, which makes the outline an ellipse. With 40 columns and 16
            // rows the reach is 8 in the middle and 4 at column 0, so the ends are blunt.
            const double across = midRow / ToDouble(midColumn) * (column - midColumn);
            const int reach = Min(midRow, ToInt(std::sqrt(Max(0.0, (midRow + 1) * (midRow + 1) - across * across))));
            const double progress = column / ToDouble(midColumn);
            // A slant is the number of tiles the course moves down per slab column, between -1 and
            // 1. It blends from the first value to the second at the middle, then to the third.
            drift += column < midColumn ? Utils::Lerp(slants[0], slants[1], progress)
                                        : Utils::Lerp(slants[1], slants[2], progress - 1);
            for (int row = midRow - reach; row <= midRow + reach; row++) {
                PlaceSlab(At(column, row), CornerOf(column, row) + Point(0, ToInt(drift)));
            }
        }
    }

private:
    Slab& At(int column, int row) { return _slabs(column + 1, row + 1); }
    Point CornerOf(int column, int row) const { return _corner + Point(column * SCALE, row * SCALE); }

    Slab Decide(int column, int row) const {
        const double offCentre = Abs((column - _columns / 2) / ToDouble(_columns));
        const int belowMiddle = row - _rows / 2;
        const bool isGround = IsGroupSolid(CornerOf(column, row));
        // Negative in the hollow, 0 on its edge.
        const int depth = Abs(belowMiddle) + ToInt((0.5 - offCentre) * 5) - 2 - _hollowness;

        bool solid = false;
        bool wall = true;
        if (depth > 3) {
            solid = isGround;
            wall = false;
        } else if (depth > 0) {
            // Below the middle a floor is made even where there was none; above it only ground
            // that exists becomes ceiling.
            solid = isGround || belowMiddle > 0;
            wall = belowMiddle < 0 || depth < 3;
        } else if (depth == 0) {
            solid = GenDice::OneIn(2) && (isGround || belowMiddle > 0);
        }

        // Towards its ends the cave opens into the caves that are there.
        const bool kept = offCentre <= GenDice::NextDouble() * 0.1 + 0.35 || isGround;
        // Up to 0.35 off centre each slab is kept, beyond 0.45 only those on ground, and in
        // between chance decides.
        return {solid && kept ? SlabState::Solid : SlabState::Empty, wall && kept};
    }

    void SmoothSlope(int column, int row) {
        Slab& slab = At(column, row);
        const bool up = At(column, row - 1).IsSolid();
        const bool down = At(column, row + 1).IsSolid();
        const bool left = At(column - 1, row).IsSolid();
        const bool right = At(column + 1, row).IsSolid();
        // Only a solid slab with a solid neighbour on just one of top and bottom, and at least one
        // open side, can be bevelled.
        if (!slab.IsSolid() || up == down || (left && right)) {
            return;
        }
        if (down) {
            slab.State = right  ? SlabState::BottomRightFilled
                         : left ? SlabState::BottomLeftFilled
                                : SlabState::HalfBrick;
        } else {
            slab.State = right ? SlabState::TopRightFilled : left ? SlabState::TopLeftFilled : SlabState::Solid;
        }
    }

    // Members are initialised in this order, and the later ones are computed from _columns and
    // _rows, so these two must stay first.
    int _columns;
    int _rows;
    int _hollowness;
    Point _corner;
    Array2D<Slab> _slabs;
};

} // namespace

bool MarbleBiome::Place(Point origin, StructureMap& structures) {
    if (WorldGen::BiomeTileCheck(origin.X, origin.Y)) {
        return false;
    }
    // Braces draw the three sizes from left to right, an order that parentheses wouldn't
    // guarantee.
    SlabCave cave{origin, GenDice::Next(80, 150), GenDice::Next(40, 60), GenDice::Next(20, 30)};
    cave.Stamp();
    structures.AddStructure(cave.Area(), 8);
    return true;
}

} // namespace sod
