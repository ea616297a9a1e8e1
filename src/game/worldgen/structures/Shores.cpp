/*
 * Digs oases and lays piles of shells or marble on the surface. Each builder seeks the ground
 * below the given cell and makes its checks before the first edit, so a refusal leaves the world
 * as it was. An oasis is shaped as a pond with banks, has the dips around it filled, and is then
 * recorded in GenVars, where later calls look to keep their distance. Both piles come from one
 * brush that sinks step by step from just above the ground. They reframe their cells only outside
 * world generation.
 */
#include "game/worldgen/structures/Shores.h"

#include "content/ids/TileID.h"
#include "content/ids/WorldInteractionIDs.h"
#include "game/state/Dice.h"
#include "game/state/WorldGenFlags.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/framing/TileFrame.h"
#include "game/worldgen/GenVars.h"
#include "game/worldgen/structures/Masonry.h"
#include "game/worldgen/structures/Piles.h"

namespace sod::WorldGen {

using namespace Masonry;

namespace {

bool IsBareAir(int x, int y) {
    return IsOpen(x, y) && !HasWall(x, y);
}

// `_base` is the middle of the pond. Build() may lower it, so LiesInPlainSand() has to be asked
// first, while it still marks the surface that was found.
class Oasis {
public:
    Oasis(Point ground, int width) : _base(ground), _width(width) {}

    bool LiesInPlainSand() const {
        const int reach = _width + 50;
        return !Cells::Any(_base.X - reach, _base.Y - kHeight, _base.X + reach, _base.Y + kHeight + 4,
                           [&](int x, int y) {
                               // Filled cells that aren't solid are let through, as are solid ones
                               // of sand. Empty cells matter only in the inner box, where liquid
                               // or a wall means a cave or another pool.
                               if (IsFilled(x, y)) {
                                   return HoldsSolid(x, y) && !Cells::Holds(x, y, TileID::Sand);
                               }
                               const bool isInner = Abs(x - _base.X) < _width && Abs(y - _base.Y) < kHeight / 2;
                               return isInner && (Main::tile(x, y).liquid() > 0 || HasWall(x, y));
                           });
    }

    void Build() {
        const auto isBank = [this](int x) { return IsFilled(x, _base.Y + 5) && !HasWall(x, _base.Y + 5); };
        // Lowers the pond until the ground five rows below its middle is filled and without a wall
        // at both ends. It gives up after 21 rows and builds there anyway.
        for (int sunk = 0; sunk <= 20 && !(isBank(_base.X - _width) && isBank(_base.X + _width)); sunk++) {
            _base.Y++;
        }
        const Rectangle area =
            Area(_base.X - 3 * _width, _base.Y - 4 * kHeight, _base.X + 3 * _width, _base.Y + 3 * kHeight);
        ForArea(area, [&](int x, int y) { Shape(x, y, area.Right() - _base.X); });
        for (int x = _base.X - 2 * _width; x < _base.X + 2 * _width; x++) {
            // Goes from the bottom up, because a dip is filled only over a solid floor, and the
            // row just filled is the floor for the next one.
            for (int y = _base.Y + 2 * kHeight; y >= _base.Y; y--) {
                // 0.57 is the upper limit of the factor that Shape() rolls, so no fill starts
                // inside the pond. A width of 50 gives 14.25.
                if (PondDistance(x, y) > _width / 2 * 0.57 && IsBareAir(x, y)) {
                    FillHole(x, y);
                }
            }
        }
        // The arrays have a fixed size. Once they are full the pond is still dug but not recorded.
        if (GenVars::numOasis < GenVars::maxOasis) {
            GenVars::oasisPosition[GenVars::numOasis] = _base;
            GenVars::oasisWidth[GenVars::numOasis++] = _width;
        }
    }

private:
    static constexpr int kHeight = GenVars::oasisHeight;

    /// The dungeon's, where the cultists need room.
    static bool IsInPorch(int x, int y) {
        return Abs(x - Main::dungeonX) <= GenVars::dxStrength2 * 0.6 && y < Main::dungeonY &&
               y >= Main::dungeonY - GenVars::dyStrength2;
    }

    // Squeezes the pond into a flat ellipse: a radius of 14 reaches 20 columns to the side but
    // only about 10 rows down.
    double PondDistance(int x, int y) const { return Length(0.7 * (x - _base.X), 1.35 * (y - _base.Y)); }

    /// Digs the pond, cuts the dunes above it back and builds the banks below it up.
    void Shape(int x, int y, double reach) const {
        const Tile tile = Main::tile(x, y);
        // Rolled anew for each cell, which makes the edge ragged.
        const double radius = (GenDice::NextDouble() * 0.04 + 0.53) * (_width / 2);
        const int across = Abs(x - _base.X);
        // The slope of the dunes and banks. In the middle column it is about 28 times the distance
        // in rows from the base, halfway to the edge of the area about 1.7 times, and it fades to
        // nothing at the edge.
        const double spread = std::pow((1 - across / reach) * 2.3, 4) * Abs(y - _base.Y);
        if (PondDistance(x, y) < radius) {
            tile.active(false);
            tile.lava(false);
            if (y > _base.Y) {
                // Water starts one row below the base, and that top row is only about half full.
                tile.liquid(y == _base.Y + 1 ? 127 : 255);
            }
        } else if (y < _base.Y) {
            // The cut above the base is wider than the banks below it, and it removes nothing but
            // sand.
            if (0.7 * across < 3 * spread + radius && tile.type() == TileID::Sand) {
                tile.active(false);
            }
        } else if (0.7 * across < spread + radius && !HasWall(x, y) && !IsInPorch(x, y)) {
            // Gaps become sand, while a block that is there keeps its type. Cells with a wall were
            // skipped, so walled caves aren't filled.
            Lay(x, y, HoldsBlock(x, y) ? tile.type() : TileID::Sand);
        }
    }

    /// The block that ends a level dip on one side.
    static std::optional<int> FindRim(int from, int y, int side) {
        for (int x = from; Abs(x - from) <= 50; x += side) {
            if (HoldsSolid(x, y)) {
                return x;
            }
            // Something in the way or a missing floor means that this isn't a level dip, and the
            // row is left alone.
            if (!IsBareAir(x, y) || !HoldsSolid(x, y + 1)) {
                break;
            }
        }
        return std::nullopt;
    }

    static void FillHole(int column, int y) {
        const auto right = FindRim(column, y, 1);
        const auto left = FindRim(column, y, -1);
        if (!left || !right) {
            return;
        }
        int heapLeft = 0;
        for (int x = *left + 1; x < *right; x++) {
            Cells::Put(x, y, TileID::Sand);
            if (*right - *left >= 6 && GenDice::OneIn(5)) {
                heapLeft = GenDice::Next(5, 10);
            }
            // The count runs on below zero between heaps, which just means no heap. A new roll may
            // also restart a heap that isn't finished.
            if (heapLeft-- > 0) {
                Cells::Put(x, y - 1, TileID::Sand);
            }
        }
    }

    Point _base;
    int _width;
};

/// The first solid cell of the surface from a cell down, if it has no wall and is of one of the types.
std::optional<Point> FindBareGround(Point from, std::integral auto... types) {
    const Point ground = Seek(from, {0, 1}, [](int x, int y) { return SolidTile(x, y); });
    const bool fits = ground.Y <= Main::worldSurface && Cells::Holds(ground.X, ground.Y, types...);
    return fits && !HasWall(ground.X, ground.Y) ? std::optional(ground) : std::nullopt;
}

/// A small brush that sinks into the ground from the cell above it.
struct SinkingBrush {
    explicit SinkingBrush(Point ground) : start(ground.X, ground.Y - 1) {
        Restart();
        size = GenDice::Next(2, 4);
        size += ToInt(GenDice::OneIn(10));
        steps = GenDice::Next(3, 6);
    }

    // Size and steps stay as they are. The new velocity points downward, by at least half a row
    // for each step.
    void Restart() {
        position = {start.X, start.Y};
        velocity = {0.6 * GenDice::NextDouble() - 0.3, 0.5 * GenDice::NextDouble() + 0.5};
    }

    /// Visits the box that reaches so many sizes from the start, upwards, with a ragged radius for each cell.
    void Sweep(Point reach, auto visit) const {
        // The box stays around the start and doesn't follow the brush, so `reach` must be wide
        // enough for the whole path. A size of 3 gives radii from 2.1 to 2.7.
        for (int x = start.X - reach.X * size; x <= start.X + reach.X * size; x++) {
            for (int y = start.Y + reach.Y * size; y > start.Y - reach.Y * size; y--) {
                visit(x, y, size * GenDice::Between(70, 90) * 0.01);
            }
        }
    }

    /// Moves on. The sinking speed changes by `least` to `least + range`.
    void Sink(double least, double range) {
        position += velocity;
        velocity += Vector2D{0.2 * GenDice::NextDouble() - 0.1, range * GenDice::NextDouble() + least};
        // The lower limit keeps the brush sinking whatever was rolled, and the sideways limit
        // keeps the pile compact.
        velocity = Vector2D::Clamp(velocity, {-0.3, 0.5}, {0.3, 1.0});
    }

    Point start;
    Vector2D position;
    Vector2D velocity;
    int size = 0;
    int steps = 0;
};

void HeapShells(int x, int y) {
    Lay(x, y, TileID::ShellPile);
    // Shells and sand fall when nothing is below them, so up to three empty cells are propped up.
    // The last prop is hardened sand, which stays in place.
    for (const int support : {TileID::ShellPile, TileID::Sand, TileID::HardenedSand}) {
        if (IsFilled(x, ++y)) {
            return;
        }
        Lay(x, y, support);
    }
}

void PlaceMarbleStatues(Run columns, int fromRow) {
    int statues = 0;
    for (int x = columns.first; x <= columns.last && statues < 3; x++) {
        // Odd columns are passed over. Until the first statue stands, each even column is tried;
        // after that only one in five, so the others are scattered.
        if (x % 2 == 1 || (statues > 0 && !GenDice::OneIn(5))) {
            continue;
        }
        const int y = Cells::Ground(x, fromRow, Main::maxTilesY);
        if (Cells::Holds(x, y, TileID::Marble) && IsOpen(x, y - 1)) {
            statues += ToInt(Statue(x, y, PaintID::WhitePaint));
        }
    }
}

} // namespace

bool PlaceOasis(int x, int y) {
    const int ground = Seek({x, y}, {0, 1}, std::not_fn(IsBareAir)).Y;
    // Finding the ground in the starting cell itself means that the search began inside something
    // and not in the air.
    if (ground == y || ground > Main::worldSurface - 10 || !Cells::Holds(x, ground, TileID::Sand)) {
        return false;
    }
    if (std::ranges::any_of(std::span(GenVars::oasisPosition.begin(), GenVars::numOasis),
                            [&](Point other) { return Length(other.X - x, other.Y - ground) < 350; })) {
        return false;
    }
    Oasis oasis({x, ground}, GenDice::Between(45, 60));
    if (!oasis.LiesInPlainSand()) {
        return false;
    }
    oasis.Build();
    return true;
}

bool ShellPile(int x, int y) {
    const auto ground = FindBareGround({x, y}, TileID::Sand);
    if (!ground) {
        return false;
    }
    for (SinkingBrush brush(*ground); brush.steps-- > 0; brush.Sink(-0.1, 0.2)) {
        brush.Sweep({4, 4}, [&](int i, int j, double radius) {
            // Counting columns at 0.6 makes the pile wider than high: a radius of 2.4 reaches 4
            // columns.
            if (Length((brush.position.X - i) * 0.6, brush.position.Y - j) >= radius) {
                return;
            }
            if (j <= ground->Y || GenDice::OneIn(6)) {
                // At ground level and above it is all shells. Deeper down one cell in six is, and
                // the rest becomes sand unless an earlier step left shells there.
                HeapShells(i, j);
            } else if (!Cells::Holds(i, j, TileID::ShellPile)) {
                Lay(i, j, TileID::Sand);
            }
            if (!gen) {
                SquareTileFrame(i, j);
            }
        });
    }
    return true;
}

bool MarblePileWithStatues(int x, int y) {
    const auto ground = FindBareGround({x, y}, TileID::Dirt, TileID::Grass);
    // Marble within the box refuses the place, so a pile also keeps the next one away. The limits
    // hold the search 30 cells inside the edges of the world.
    if (!ground || BoxHolds(Max(30, x - 130), Max(30, ground->Y - 60), Min(Main::maxTilesX - 30, x + 130),
                            Min(Main::maxTilesY - 30, ground->Y + 60), TileID::Marble, TileID::LivingWood)) {
        return false;
    }
    SinkingBrush brush(*ground);
    for (; brush.steps-- > 0; brush.Sink(0.08, 0.08)) {
        brush.Sweep({5, 3}, [&](int i, int j, double radius) {
            const Vector2D offset = brush.position - Vector2D(i, j);
            if (offset.Length() > 30) {
                brush.Restart();
            } else if (Length(offset.X * 0.25, offset.Y * 0.8) < radius * 1.2 && IsFilled(i, j)) {
                Lay(i, j, TileID::Marble);
                if (!gen) {
                    SquareTileFrame(i, j);
                }
            }
        });
    }
    // Needs the finished marble to stand on. The columns are those of the brush's box, and the
    // search for the ground starts 20 rows above where the brush ended.
    PlaceMarbleStatues({x - 5 * brush.size, x + 5 * brush.size}, ToInt(brush.position.Y) - 20);
    return true;
}

} // namespace sod::WorldGen
