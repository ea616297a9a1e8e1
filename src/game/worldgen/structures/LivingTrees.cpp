/*
 * Grows giant trees of living wood cell by cell, on a tested spot for the living kind and on any
 * given spot for the dungeon's. The trunk goes up from the ground and records forks; branches and
 * the crown record buds, and the leaves are laid around those buds at the end. Both entry points
 * roll a base, treat spikes as not solid while they work, and may then have a passage made. Rows
 * count downward, so a smaller y is higher.
 */
#include "game/worldgen/structures/LivingTrees.h"

#include "base/utils/AnyOf.h"
#include "content/ids/TileSets.h"
#include "content/ids/WallID.h"
#include "content/ids/WorldInteractionIDs.h"
#include "game/state/Dice.h"
#include "game/state/WorldGenFlags.h"
#include "game/world/editing/TilePredicates.h"
#include "game/worldgen/structures/Furnishing.h"
#include "game/worldgen/structures/Piles.h"
#include "game/worldgen/structures/TreePassages.h"

namespace sod::WorldGen {

using namespace Masonry;

namespace {

constexpr int kHighestBase = 150;

int RollSign() {
    return GenDice::OneIn(2) ? -1 : 1;
}

// Run::Extent is one less than the number of cells: a base from 98 to 102 has extent 4 but five
// columns. One roll in five adds a column on one side.
Run RollBase(int column) {
    Run base{column - GenDice::Next(2, 3), column + GenDice::Next(2, 3)};
    if (GenDice::OneIn(5)) {
        GenDice::OneIn(2) ? base.first-- : base.last++;
    }
    return base;
}

// The cell itself has to be empty, no higher than row 150, and right above a solid block of a
// listed kind or an ore.
bool CanTakeRoot(int x, int y) {
    if (!SolidTile(x, y + 1) || IsFilled(x, y) || y < kHighestBase) {
        return false;
    }
    const int ground = Main::tile(x, y + 1).type();
    return IsAnyOf(ground, {TileID::Dirt, TileID::Grass, TileID::Stone, TileID::ClayBlock}) ||
           TileID::Sets::Ore[ground] ||
           (remixWorldGen && fedBigOwls && IsAnyOf(ground, {TileID::JungleGrass, TileID::Mud}));
}

/// A lesser tree may grow into a hill or into its neighbour.
bool HasHeadroom(int x, int y, bool patch) {
    // The search ends six rows above the cell, so low bumps near the ground do not refuse the
    // spot.
    const int reach = patch ? 20 : 50;
    return !Cells::Any(x - reach, 5, x + reach, y - 6, [patch](int i, int j) {
        return IsFilled(i, j) && !(patch && Cells::Holds(i, j, TileID::Dirt, TileID::Stone, TileID::Grass,
                                                         TileID::LivingWood, TileID::LeafBlock));
    });
}

bool StandsOverOpenGround(Run base, int y) {
    // Checks up to 20 rows from the base down, but stays above the surface line: with y 390 and
    // worldSurface 400 the last row is min(409, 397) = 397. It runs after the tree has grown, so
    // wood laid in these columns already closes their open cells.
    const int lastRow = Min(y + 19, ToInt(std::ceil(Main::worldSurface - 2)) - 1);
    return Cells::Any(base.first, y, base.last, lastRow,
                      [](int i, int j) { return !HasWall(i, j) && !SolidTile(i, j); });
}

class GiantTree {
public:
    enum class Kind { Living, Dungeon };

    GiantTree(Kind kind, Run base, int baseRow, int girth)
        : _kind(kind), _base(base), _baseRow(baseRow), _girth(girth) {}

    // The order matters: the trunk fills _forks, branches and crown fill _buds, and the leaves
    // need the whole list of buds and go around the wood already laid.
    void Grow() {
        const Point top = GrowTrunk();
        // The last fork is the one that ended the trunk. The crown takes over there, so it gets no
        // branch.
        for (int i = 0; i < _forks.Count() - 1; i++) {
            GrowBranch(_forks[i]);
        }
        GrowCrown(top);
        for (int x = _base.first; x <= _base.last; x++) {
            GrowRoots(x);
        }
        if (!remixWorldGen) {
            for (const Bud& bud : _buds) {
                GrowLeaves(bud);
            }
        }
    }

private:
    /// Where a branch leaves the trunk.
    struct Fork {
        Point cell;
        int trunkWidth;
        int side;
    };

    /// The middle of a ball of leaves.
    struct Bud {
        Point cell;
        bool big = false;
    };

    // Only the dungeon kind heeds `painted`: its trunk, branches and leaves turn brown, while its
    // roots keep their colour.
    void Put(Point cell, int type, bool painted) const {
        const Tile tile = Main::tile(cell.X, cell.Y);
        Cells::Put(cell.X, cell.Y, type);
        tile.halfBrick(false);
        if (_kind == Kind::Dungeon) {
            tile.slope(0);
            if (painted) {
                tile.color(PaintID::BrownPaint);
            }
        }
    }

    void PutWood(Point cell) const { Put(cell, TileID::LivingWood, true); }

    void PutRoot(Point cell) const {
        // A cell that already has a living wood wall is left as it is, so a root does not fill a
        // space lined with it.
        if (Main::tile(cell.X, cell.Y).wall() != WallID::LivingWoodUnsafe) {
            Put(cell, TileID::LivingWood, false);
        }
    }

    /// Returns the cell above the middle of the trunk.
    Point GrowTrunk() {
        // The negative start keeps forks off the lower trunk: from -8 with a segment of 5, the
        // first fork comes on the 14th row.
        int sinceFork = GenDice::Next(-8, -4);
        int side = RollSign();
        int segment = GenDice::Next(5, 15);
        Run trunk = _base;
        int y = _baseRow;
        // There are as many forks as the base's extent, and a fork narrows the trunk by one column
        // at most. A base from 98 to 102 thus has four forks and keeps at least one column.
        for (; _forks.Count() < _base.Extent(); y--) {
            if (++sinceFork > segment) {
                sinceFork = 0;
                segment = GenDice::Next(5, 15);
                const int row = y + GenDice::Next(5);
                // The flip at the end of this block makes forks alternate. One time in five this
                // one cancels it, and the fork is on the same side as the last.
                side = GenDice::OneIn(5) ? -side : side;
                int& edge = side > 0 ? trunk.last : trunk.first;
                _forks.Add({{edge, row}, trunk.Extent(), side});
                edge -= GenDice::OneIn(2) ? side : 0;
                side = -side;
            }
            for (int x = trunk.first; x <= trunk.last; x++) {
                PutWood({x, y});
            }
        }
        return {trunk.Middle(), y};
    }

    void GrowBranch(const Fork& fork) {
        Point cell = fork.cell + Point(fork.side, 0);
        PutWood(cell + Point(0, 1));
        // The factor runs from 3 to 3.9, so a trunk of extent 4 gives 12 to 15 steps, and branches
        // get shorter as the trunk thins.
        const int steps = ToInt((1 + 0.1 * GenDice::Next(20, 30)) * fork.trunkWidth);
        int untilTwig = GenDice::Next(3, 5);
        for (int step = 0; step < steps; step++) {
            PutWood(cell);
            cell = cell + (GenDice::OneIn(10) ? Point(0, RollSign()) : Point(fork.side, 0));
            if (untilTwig > 0) {
                untilTwig--;
            } else if (GenDice::OneIn(2)) {
                untilTwig = GenDice::Next(2, 5);
                PutWood(cell);
                PutWood(cell + Point(0, RollSign()));
                _buds.Add({cell});
            }
        }
        // The tip gets a bud even when no twig grew, so that leaves can cover it.
        _buds.Add({cell});
    }

    // Carries the trunk on as a single stem with a bud on every row. Each side has its own
    // countdown, so boughs on one side are at least three rows apart, but left and right do not
    // delay each other.
    void GrowCrown(Point cell) {
        Array<int, 2> untilBough{};
        for (int rows = GenDice::Next(3 * _girth, 5 * _girth); rows > 0; rows--, cell.Y--) {
            PutWood(cell);
            for (const int side : {-1, 1}) {
                int& wait = untilBough[ToInt(side > 0)];
                wait = Max(0, wait - 1);
                if (wait == 0 && GenDice::OneIn(2)) {
                    const int length = GenDice::Next(_girth, 3 * _girth);
                    wait = GenDice::Next(3, 5);
                    GrowBough(cell, side, length);
                }
            }
            _buds.Add({cell});
            if (GenDice::OneIn(4)) {
                // The new column gets wood on this row as well, so a shifted stem stays joined
                // edge to edge.
                cell.X += RollSign();
                PutWood(cell);
            }
        }
    }

    void GrowBough(Point cell, int side, int length) {
        int untilTwig = 0;
        for (; length > 0; length--) {
            cell.X += side;
            PutWood(cell);
            if (length == 1) {
                _buds.Add({cell, true});
            }
            if (GenDice::OneIn(5)) {
                cell.Y += RollSign();
                PutWood(cell);
            }
            if (untilTwig == 0 && GenDice::OneIn(3)) {
                untilTwig = GenDice::Next(2, 4);
                const Point twig = cell + Point(0, RollSign());
                PutWood(twig);
                _buds.Add({twig, true});
                _buds.Add({twig + Point{GenDice::Between(-5, 5), GenDice::Between(-5, 5)}, true});
            } else {
                untilTwig = Max(0, untilTwig - 1);
            }
        }
    }

    // Drives the column down until it has replaced one to five solid blocks. Open cells are filled
    // without being counted, so a column over a hollow goes on to firm ground: with two blocks to
    // go and three open cells first, it lays five.
    void GrowRoots(int x) const {
        int y = _baseRow + 1;
        for (int blocks = GenDice::Next(1, 6); blocks > 0; y++) {
            blocks -= ToInt(SolidTile(x, y));
            Put({x, y}, TileID::LivingWood, false);
        }
        for (int roots = GenDice::Between(2, _girth); roots > 0; roots--) {
            // Columns left of the middle send roots left and those right of it send them right.
            // The middle column passes 0, which lets its roots wander.
            GrowRoot({x, y}, SignOf(x - _base.Middle()));
        }
    }

    void GrowRoot(Point cell, int direction) const {
        Point step(direction, 1);
        for (int steps = GenDice::Next(3.5 * _girth, 6 * _girth); steps > 0; steps--) {
            cell.X += step.X;
            PutRoot(cell);
            cell.Y += step.Y;
            PutRoot(cell);
            if (IsOpen(cell.X, cell.Y + 1)) {
                step = {0, 1};
            }
            if (GenDice::OneIn(3)) {
                // For direction 1 this switches X between 1 and 0, for -1 between -1 and 0, so a
                // side root never turns back. Y switches between 0 and 1 below, so no root climbs.
                step.X = direction == 0 ? GenDice::Between(-1, 1) : direction - step.X;
            }
            if (GenDice::OneIn(3)) {
                step.Y = 1 - step.Y;
            }
        }
    }

    void GrowLeaves(const Bud& bud) const {
        const int size = GenDice::Next(5, 8);
        // With girth 4 and size 7, a small ball has radius 1.2 * 7 = 8.4, cut to 8. At squash 2 it
        // then reaches 7 cells sideways but 3 up and down. Big balls are round and ignore squash.
        const int radius = bud.big ? GenDice::Next(6, 12) + _girth : ToInt((1 + 0.05 * _girth) * size);
        const double squash = 2 - 0.1 * GenDice::Next(5);
        const Run rows{bud.cell.Y - 2 * radius, bud.cell.Y + 2 * radius};
        // The box is twice as wide as the ball, so leaves can also drop in the columns beside it.
        for (int x = bud.cell.X - 2 * radius; x <= bud.cell.X + 2 * radius; x++) {
            for (int y = rows.first; y <= rows.last; y++) {
                const Point offset(Abs(x - bud.cell.X), Abs(y - bud.cell.Y));
                const bool inBall =
                    bud.big ? Length(offset.X, offset.Y) < 0.9 * radius : squash * offset.Y + offset.X < radius;
                if (inBall && !Cells::Holds(x, y, TileID::LivingWood)) {
                    Put({x, y}, TileID::LeafBlock, true);
                }
            }
            if (_kind == Kind::Living && GenDice::OneIn(30)) {
                HeapLeavesOnTop(x, rows);
            }
            if (_kind == Kind::Living && !bud.big && GenDice::OneIn(15)) {
                DropLeaves(x, rows.last);
            }
        }
    }

    static void HeapLeavesOnTop(int x, Run rows) {
        const int top = Cells::Ground(x, rows.first, rows.last);
        if (top > rows.first && Cells::Holds(x, top, TileID::LeafBlock)) {
            Furnish(x, top - 1, TileID::LargePiles2, GenDice::Next(50, 52));
        }
    }

    static void DropLeaves(int x, int from) {
        constexpr int kSmallLeafPile = 72;
        const int ground = Cells::Ground(x, from, from + 100);
        // Gives up when the search began inside the ground, found none within 100 rows, or came
        // down on other leaves.
        if (ground == from || IsOpen(x, ground) || Cells::Holds(x, ground, TileID::LeafBlock)) {
            return;
        }
        if (GenDice::OneIn(2)) {
            Furnish(x, ground - 1, TileID::LargePiles2, GenDice::Next(47, 50));
        } else {
            const int size = GenDice::Next(2);
            PlaceSmallPile(x, ground - 1, size == 1 ? GenDice::Next(59, 62) : kSmallLeafPile, size);
        }
    }

    Kind _kind;
    Run _base;
    int _baseRow;
    int _girth;
    List<Fork> _forks;
    List<Bud> _buds;
};

} // namespace

bool GrowLivingTree(int i, int j, bool patch) {
    if (!CanTakeRoot(i, j)) {
        return false;
    }
    Run base = RollBase(i);
    // Taken before a patch tree gets its own base, so its crown, roots and leaves are sized by the
    // first roll and not by the trunk it ends up with.
    const int girth = base.Extent();
    if (patch) {
        base = {i - GenDice::Next(1, 3), i + GenDice::Next(1, 3)};
    }
    if (!HasHeadroom(i, j, patch)) {
        return false;
    }

    // Held until the function returns, so the solidity tests made while the tree and its passage
    // are built see spikes as not solid.
    const ScopedValue softSpikes(Main::tileSolid[TileID::Spikes], false);
    GiantTree(GiantTree::Kind::Living, base, j, girth).Grow();
    if (!StandsOverOpenGround(base, j)) {
        GrowLivingTree_MakePassage(j, girth, base.first, base.last, patch);
    }
    return true;
}

// Tests nothing about the spot. There has to be ground below, since GrowRoots goes down until it
// has met enough solid blocks.
void GrowDungeonTree(int i, int j) {
    const Run base = RollBase(i);
    const ScopedValue softSpikes(Main::tileSolid[TileID::Spikes], false);
    GiantTree(GiantTree::Kind::Dungeon, base, j, base.Extent()).Grow();
    GrowDungeonTree_MakePassage(j, base.Extent(), base.first, base.last);
}

} // namespace sod::WorldGen
