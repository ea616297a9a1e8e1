/*
 * Carves a ball of stone with a domed cave and a pool of shimmer, and tidies it in a separate
 * pass. ShimmerMakeBiome draws a random Grotto, tests the spot and builds it cell by cell. The
 * clean-up takes its centre from GenVars::shimmerPosition, which has to be set before it runs.
 * Flooding below the lake shares numTileCount and ShimmerTiles: Shimmerator resets them,
 * ShimmeratorNext fills them and Shimminate uses the list.
 */
#include "game/worldgen/biomes/ShimmerLake.h"

#include "base/utils/AnyOf.h"
#include "content/ids/TileSets.h"
#include "content/ids/WallID.h"
#include "content/ids/WorldInteractionIDs.h"
#include "game/state/Dice.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldGenScratch.h"
#include "game/world/editing/Breakability.h"
#include "game/world/editing/KillTile.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/growth/Trees.h"
#include "game/world/hardmode/Conversion.h"
#include "game/world/liquid/Liquid.h"
#include "game/world/objects/Stalactites.h"
#include "game/worldgen/GenVars.h"
#include "game/worldgen/structures/Masonry.h"

namespace sod::WorldGen {

using namespace Masonry;

namespace {

constexpr int kWorldMargin = 50;
constexpr int kHalfFull = 127;
constexpr int kFull = 255;

// Only lengthens: by default 100 becomes something from 100 to 102. Each call draws anew, so one
// cell measured twice can give two distances.
double Roughen(double length, double share = 0.02) {
    return length * (1 + share * GenDice::NextDouble());
}

/// The distance to the centre, counting rows `stretch` times, and made a little longer at random.
int RoughDistance(Point offset, double stretch) {
    // A statement of its own fixes which draw comes first. Between two arguments of one call C++
    // leaves the order open, and one seed could give different worlds.
    const double across = Roughen(Abs(offset.X));
    return ToInt(Length(across, Roughen(Abs(offset.Y) * stretch)));
}

// Rows weigh more than columns, and more so above the centre: a radius of 105 reaches about 87
// rows down but only 75 up.
int SphereDistance(Point offset) {
    return RoughDistance(offset, offset.Y > 0 ? 1.2 : 1.4);
}

void PourShimmer(int x, int y, int amount) {
    Main::tile(x, y).liquid(amount);
    Main::tile(x, y).shimmer(true);
}

bool HoldsShimmer(int x, int y) {
    return Main::tile(x, y).liquid() > 0 && Main::tile(x, y).shimmer();
}

bool HoldsOtherLiquid(int x, int y) {
    return Main::tile(x, y).liquid() > 0 && !Main::tile(x, y).shimmer();
}

/// Digs outwards from the cave until it breaks into the open.
void ShimmerMakeBiomeOpening(int direction, int X, int Y, int caveOpenningSize) {
    for (int x = X; Abs(x - X) <= 100; x += direction) {
        const int next = x + direction;
        bool isThrough = caveOpenningSize > 3;
        for (int y = Y - caveOpenningSize + 2; y <= Y - 2; y++) {
            // The rows must be open three columns ahead, so a narrow gap does not end the tunnel.
            // The test has to precede Dig, which opens the column itself.
            isThrough &= !SolidTile(next, y) && !SolidTile(next + direction, y) && !SolidTile(next + 2 * direction, y);
            Dig(next, y);
        }
        Cells::ForEach(x, Y - caveOpenningSize + 1, x, Y - 1, Dig);
        for (const int y : {Y - caveOpenningSize, Y}) {
            if (SolidTile(x, y)) {
                Main::tile(x, y).wall(WallID::None);
            }
        }
        if (GenDice::OneIn(2)) {
            Y += GenDice::Between(-1, 1);
        }
        // Comes after the digging, so the last column is finished too. Without a way out the
        // tunnel stops after 101 columns.
        if (isThrough || next < kWorldMargin || next > Main::maxTilesX - kWorldMargin) {
            return;
        }
    }
}

/// A ball of stone around a domed cave with a pool. Its members are drawn in the order of their declaration.
class Grotto {
public:
    explicit Grotto(Point centre) : _centre(centre) {}

    bool Fits() const {
        return !Cells::AnyAround(_centre.X, _centre.Y, _radius, [](int x, int y) {
            return !InWorld(x, y, kWorldMargin) || Cells::Holds(x, y, TileID::Crimstone, TileID::Ebonstone);
        });
    }

    // Finishes each cell in one visit: drained, turned to stone, then hollowed for cave and pool.
    // Stone laid after the digging would fill both again. The stalactites wait for the whole
    // ceiling, and the trees come last, on the finished ground.
    void Build() {
        _floorRow = _centre.Y - (GenDice::OneIn(4) ? GenDice::Next(2) : 0);
        _roofRow = _centre.Y - _openingSize - (GenDice::OneIn(4) ? GenDice::Next(2) : 0);
        for (int y = _centre.Y - _radius; y <= _centre.Y + _radius; y++) {
            for (int x = _centre.X - _radius; x <= _centre.X + _radius; x++) {
                Drain(x, y);
                // About a quarter of the cells redraw each line and the rest keep the last value,
                // so floor and roof shift in uneven stretches.
                _floorRow = GenDice::OneIn(4) ? _centre.Y - GenDice::Next(2) : _floorRow;
                _roofRow = GenDice::OneIn(4) ? _centre.Y - _openingSize + GenDice::Next(2) : _roofRow;
                LayStone(x, y);
                DigCave(x, y);
                DigPool(x, y);
            }
        }
        if (_hasStalactites) {
            HangStalactites();
        }
        for (const int side : {-1, 1}) {
            ShimmerMakeBiomeOpening(side, _centre.X + side * _radius, _centre.Y, _openingSize);
        }
        PlantGemTrees();
    }

private:
    double PoolRadius() const { return _poolScale * 0.3 * _radius; }

    void LayStone(int x, int y) const {
        const int distance = SphereDistance(Point(x, y) - _centre);
        if (distance >= _radius) {
            return;
        }
        const Tile tile = Main::tile(x, y);
        tile.color(PaintID::None);
        tile.wallColor(PaintID::None);
        Cells::Flatten(x, y);
        tile.type(TileID::Stone);
        // Within five or six columns of the left and right ends only the type is set, so cells
        // that were open stay open.
        if (x > _centre.X - _radius + 5 + GenDice::Next(2) && x < _centre.X + _radius - 5 - GenDice::Next(2)) {
            tile.active(true);
        }
        if (distance < 0.9 * _radius) {
            tile.wall(WallID::None);
        }
    }

    // Stalactites come with a narrower and much lower dome: at radius 110 with both scales at 1,
    // 60 columns to a side and 30 rows high instead of 66 and 50.
    void DigCave(int x, int y) const {
        const int domeWidth = ToInt((_hasStalactites ? 0.55 : 0.6) * _widthScale * _radius);
        const int distance = RoughDistance(Point(x, y) - _centre, (_hasStalactites ? 2.0 : 1.3) * _heightScale);
        // Rows between the roof and floor lines are dug at any distance, which carries the cave to
        // both ends of the ball, where the openings start.
        if (y < _floorRow && (distance < ToInt(Roughen(domeWidth)) || y > _roofRow)) {
            Dig(x, y);
        }
    }

    void DigPool(int x, int y) const {
        const int radius = ToInt(PoolRadius());
        const int distance = RoughDistance(Point(x, y) - _centre, 2);
        if (y < _centre.Y - 1 || distance >= ToInt(Roughen(radius, 0.025))) {
            return;
        }
        // Below the first rows, about half of the cells on the rim stay stone, which leaves a
        // ragged bed.
        if (y <= _centre.Y + 2 || distance != radius - 1 || !GenDice::OneIn(2)) {
            Dig(x, y);
        }
        if (y >= _centre.Y) {
            PourShimmer(x, y, y == _centre.Y ? kHalfFull : kFull);
        }
    }

    void HangStalactites() const {
        // Next gives -15 to 0 here, so the first one hangs between 5 columns left of the pool's
        // edge and 10 columns right of it.
        int x = ToInt(_centre.X - PoolRadius()) - 5 - GenDice::Next(-15, 1);
        const int end = ToInt(_centre.X + PoolRadius()) + GenDice::Next(16);
        while (x < end) {
            // Starting four rows above the first filled cell roots the stone in the ceiling.
            x = HangStalactite(x, Seek({x, _centre.Y - 3}, {0, -1}, IsFilled).Y - 4);
            x += GenDice::Next(9, 14);
        }
    }

    /// Returns the column to which its middle has wandered.
    static int HangStalactite(int x, int y) {
        const auto putStone = [](int i, int j) { Cells::Put(i, j, TileID::Stone); };
        int halfWidth = GenDice::Next(5, 10);
        int rowsBeforeTaper = GenDice::Next(15, 21);
        int rightEdge = x;
        for (int sinceNarrowing = 0; halfWidth > 0; y++) {
            rightEdge = x + halfWidth;
            Cells::ForEach(x - halfWidth, y, rightEdge - 1, y, putStone);
            // The count is compared with 0, 1 or 2, so a narrowing comes after three rows at the
            // latest.
            if (++sinceNarrowing > GenDice::Next(3)) {
                sinceNarrowing = 0;
                halfWidth--;
                x += GenDice::Between(-1, 1);
            }
            halfWidth -= ToInt(--rowsBeforeTaper < 0);
        }
        // The last row is at least two cells wide, and the tip takes one of its two rightmost
        // columns, so it hangs from that row.
        const int tipColumn = rightEdge - GenDice::Next(1, 3);
        const int tipRow = y + ToInt(GenDice::OneIn(2));
        Cells::ForEach(tipColumn, y - 2, tipColumn, tipRow, putStone);
        PlaceTight(tipColumn, tipRow + 1);
        return x;
    }

    // Makes 500 random tries near the pool and lets the misses go. Drawing the type from a range
    // relies on the gem tree ids being consecutive.
    void PlantGemTrees() const {
        for (int i = 0; i < 500; i++) {
            const int x = _centre.X + GenDice::Next(-70, 70);
            const int y = _centre.Y + GenDice::Between(-2, 2);
            const int type = GenDice::Between(TileID::TreeTopaz, TileID::TreeAmber);
            if (SolidTile(x - 1, y) && SolidTile(x + 1, y)) {
                TryGrowingTreeByType(type, x, y);
            }
        }
    }

    Point _centre;
    bool _hasStalactites = GenDice::OneIn(2);
    double _widthScale = 1.05 - 0.1 * GenDice::NextDouble();
    double _heightScale = 1.05 - 0.1 * GenDice::NextDouble();
    double _poolScale = 1 - 0.1 * GenDice::NextDouble();
    int _radius = GenDice::Next(105, 125);
    int _openingSize = GenDice::Next(9, 13);
    int _floorRow = 0;
    int _roofRow = 0;
};

/// Undoes what later passes have grown or spilled on a cell.
void CleanStone(int x, int y) {
    const Tile tile = Main::tile(x, y);
    const bool isForeign = IsAnyOf(tile.type(), {TileID::Cobweb, TileID::Obsidian, TileID::HoneyBlock,
                                                 TileID::CrispyHoneyBlock, TileID::ShimmerBlock, TileID::LongMoss});
    if (isForeign && CanKillTile(x, y)) {
        Dig(x, y);
    } else if (isForeign || IsAnyOf(tile.type(), {TileID::Demonite, TileID::Crimtane}) ||
               TileID::Sets::Conversion::Moss[tile.type()]) {
        // A chest keeps its floor.
        tile.type(TileID::Stone);
    }
}

// Goes down the centre column and fills each row as far as it is open to both sides, until the
// column is blocked.
void RefillPool(Point centre) {
    for (int y = centre.Y; y < Main::maxTilesY && (y == centre.Y || IsOpen(centre.X, y)); y++) {
        const int amount = y == centre.Y ? kHalfFull : kFull;
        // A top row that already holds more than 127, say 200, ends the refill before anything is
        // poured, so a fuller pool is not lowered.
        if (HoldsShimmer(centre.X, y) && Main::tile(centre.X, y).liquid() > amount) {
            return;
        }
        const Run row = RowRun(centre.X, y, IsOpen);
        for (int x = row.first; x <= row.last; x++) {
            PourShimmer(x, y, amount);
        }
    }
}

/// Lists the cells of a body of liquid. One that reaches the world's edge counts as too large.
void ShimmeratorNext(int x, int y) {
    Tile::StartNewSearch();
    List<Point> open;
    // Marking a cell as it is queued, not as it is taken, keeps it from entering the list twice.
    const auto visit = [&](Point cell) {
        if (const Tile tile = Main::tile(cell.X, cell.Y); tile.TileSeachUID() != Tile::CurrentSearchUID) {
            tile.SetTileSeachUID(Tile::CurrentSearchUID);
            open.Add(cell);
        }
    };
    visit({x, y});
    while (!open.empty() && numTileCount < maxTileCount) {
        const Point cell = open.Pop();
        const auto [i, j] = cell;
        // The margin keeps the neighbours inside the world. Setting the count to the limit ends
        // the loop and tells Shimmerator to leave the body alone.
        if (i < 2 || j < 2 || i >= Main::maxTilesX - 1 || j >= Main::maxTilesY - 1) {
            numTileCount = maxTileCount;
        } else if ((HoldsOtherLiquid(i, j) && !SolidTile(i, j)) || Cells::Holds(i, j, TileID::Obsidian)) {
            numTileCount++;
            ShimmerTiles.Add(cell);
            for (int side = 3; side >= 0; side--) {
                visit(cell + Cells::kSides[side]);
            }
        }
    }
}

void Shimminate() {
    for (const auto [x, y] : ShimmerTiles) {
        PourShimmer(x, y, kFull);
        const int type = Main::tile(x, y).type();
        if (IsAnyOf(type, {TileID::Trees, TileID::Obsidian}) || (Main::tileCut[type] && type != TileID::Pots)) {
            KillTile(x, y);
        }
    }
}

/// Turns the body of liquid at a cell into shimmer, unless it is too large.
void Shimmerator(int x, int y) {
    numTileCount = 0;
    ShimmerTiles.Clear();
    ShimmeratorNext(x, y);
    if (numTileCount > 0 && numTileCount < maxTileCount) {
        Shimminate();
    }
}

void SpreadShimmerBelow(Point centre) {
    Cells::ForEach(centre.X - 170, centre.Y + 40, centre.X + 170, Main::maxTilesY - 431, [](int x, int y) {
        if (Cells::Holds(x, y, TileID::HoneyDrip, TileID::LavaDrip, TileID::WaterDrip)) {
            Dig(x, y);
        }
        // A converted body no longer matches, so its other cells start no new search. One that is
        // too large is searched again from each of its cells in the area.
        if (HoldsOtherLiquid(x, y)) {
            Shimmerator(x, y);
        }
    });
}

} // namespace

bool ShimmerMakeBiome(int x, int y) {
    // Draws the whole shape at once, so a refused spot has used up dice too, and another try gets
    // a new grotto.
    Grotto grotto({x, y});
    if (!grotto.Fits()) {
        return false;
    }
    grotto.Build();
    return true;
}

void ShimmerRemoveWater() {
    constexpr int kReach = shimmerSafetyDistance;
    const Point centre = GenVars::shimmerPosition.ToPoint();
    Cells::ForEach(centre.X - kReach, centre.Y - kReach, centre.X + kReach, centre.Y + kReach / 2, [&](int x, int y) {
        if (HoldsOtherLiquid(x, y) && Length(x - centre.X, y - centre.Y) < kReach) {
            Drain(x, y);
        }
    });
}

void ShimmerCleanUp() {
    constexpr int kReach = 120;
    ShimmerRemoveWater();
    const Point centre = GenVars::shimmerPosition.ToPoint();
    Cells::ForEach(centre.X - kReach, centre.Y - kReach, centre.X + kReach, centre.Y + kReach, [&](int x, int y) {
        if (Cells::Distance(x, y, GenVars::shimmerPosition) < kReach) {
            CleanStone(x, y);
        }
        if (SphereDistance(Point(x, y) - centre) < 90) {
            Convert(x, y, BiomeConversionID::Purity, 3);
        }
    });

    // The switch covers both the refill and the spread. RefillPool's early return still comes back
    // here, so it is turned off again.
    Liquid::tilesIgnoreWater(true);
    RefillPool(centre);
    if (tenthAnniversaryWorldGen) {
        SpreadShimmerBelow(centre);
    }
    Liquid::tilesIgnoreWater(false);

    // Comes last and covers the world because the spread can carry shimmer to trees far from the
    // lake.
    Cells::ForWorld(10, [](int x, int y) {
        if (HoldsShimmer(x, y) && Cells::Holds(x, y, TileID::Trees)) {
            KillTile(x, y);
        }
    });
}

} // namespace sod::WorldGen
