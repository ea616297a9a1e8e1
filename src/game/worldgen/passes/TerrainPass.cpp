/*
 * Lays the bare ground of a new world column by column from left to right: empty cells, then dirt,
 * then stone. ApplyPass moves two lines, the surface and the top of the rock; Landform picks the
 * shape in progress, GenerateWorldSurfaceOffset turns it into a step, and DriftRock pulls the rock
 * line along. SurfaceHistory keeps the last surface rows so that land too low at the right beach
 * can be redrawn as a ramp. RecordLayers runs last and stores the heights that later passes read.
 * Rows count downwards, so a smaller row is higher ground.
 */
#include "game/worldgen/passes/TerrainPass.h"

#include "content/ids/TileID.h"
#include "framework/threading/MainThreadExecution.h"
#include "game/state/Dice.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldSize.h"
#include "game/texts/Lang.h"
#include "game/world/tiles/Cells.h"
#include "game/world/tiles/Tile.h"
#include "game/worldgen/GenVars.h"
#include "game/worldgen/pipeline/GameConfiguration.h"
#include "game/worldgen/pipeline/GenerationProgress.h"
#include "game/worldgen/pipeline/WorldGenConfiguration.h"

namespace sod {

namespace {

// The order carries meaning: Advance draws 0 to 4 for the full set and 0 to 2 for the gentle
// shapes, and treats Mountain and what follows it as steep.
enum class TerrainFeatureType { Plateau, Hill, Dale, Mountain, Valley };

/// The surface rows of the last columns, oldest first.
class SurfaceHistory {
public:
    static constexpr int Length = 500;

    void Record(double height) {
        _heights[_index] = height;
        _index = (_index + 1) % Length;
    }

    // Age 0 is the oldest. After the first Record _index is 1, so age 499 gives (499 + 1) % 500 =
    // 0, the entry just written.
    double& operator[](int age) { return _heights[(age + _index) % Length]; }

private:
    Array<double, Length> _heights{};
    int _index = 0;
};

/// A line that wanders across the world, with the least and greatest rows it has had.
struct LayerLine {
    explicit LayerLine(double start) : row(start), low(start), high(start) {}

    void NoteExtremes() {
        low = Min(low, row);
        high = Max(high, row);
    }

    double row;
    double low;
    double high;
};

/// How many times in a row a chance of one in `odds` comes up, or fails to.
int Streak(int odds, bool ofHits = true) {
    int length = 0;
    while (GenDice::OneIn(odds) == ofHits) {
        length++;
    }
    return length;
}

// A negative offset raises the land. On an ordinary mountain the streak that lifts averages 1 and
// the one that lowers 0.2, so a column climbs about 0.8 rows; a rugged one climbs about 1.8, since
// misses at one in three average 2.
int GenerateWorldSurfaceOffset(TerrainFeatureType feature) {
    const bool rugged =
        (WorldGen::drunkWorldGen || WorldGen::getGoodWorldGen || WorldGen::remixWorldGen) && GenDice::OneIn(2);
    int offset = 0;
    switch (feature) {
    case TerrainFeatureType::Plateau:
        while (GenDice::OneIn(rugged ? 6 : 7)) {
            offset += GenDice::Next(-1, 2);
        }
        return offset;
    case TerrainFeatureType::Hill:
        offset = Streak(rugged ? 3 : 4);
        return Streak(10) - offset;
    case TerrainFeatureType::Dale:
        offset = Streak(rugged ? 3 : 4);
        return offset - Streak(10);
    case TerrainFeatureType::Mountain:
        offset = rugged ? Streak(3, false) : Streak(2);
        return Streak(6) - offset;
    case TerrainFeatureType::Valley:
        offset = rugged ? Streak(3, false) : Streak(2);
        return offset - Streak(5);
    }
    return offset;
}

void SetUnframed(int x, int y, int type, bool active) {
    Main::tile(x, y).SetEverything(ToUShort(type), ToShort(active ? Tile::kActiveBit : 0), -1, -1, 0, 0, 0, 0, 0);
}

void FillColumn(int x, double surface, double rock) {
    const int ground = ToInt(surface);
    for (int y = 0; y < Main::maxTilesY; y++) {
        // Sharing the definition of the cell above spares the store a lookup.
        if (y == 0 || y == ground || y == ToInt(std::ceil(rock))) {
            // The content can change only at these three rows. With a surface of 300.6 and rock at
            // 420.2, row 300 starts the dirt and row 421 the stone; where the rock line is above
            // the ground, stone starts at the ground row.
            SetUnframed(x, y, y >= ground && y >= rock ? TileID::Stone : TileID::Dirt, y >= ground);
        } else {
            Main::tile(x, y).CopyFrom(Main::tile(x, y - 1));
        }
    }
}

void RetargetColumn(int x, double surface) {
    for (int y = 0; y < Main::maxTilesY; y++) {
        const Tile tile = Main::tile(x, y);
        if (y < surface) {
            tile.active(false);
            tile.SetFrameXY(-1, -1);
        }
        if (y >= ToInt(surface) && !Cells::Holds(x, y, TileID::Stone)) {
            Cells::Put(x, y, TileID::Dirt);
            tile.SetFrameXY(-1, -1);
        }
    }
}

/// Ramps the last columns up, so that the newest meets the beach's height.
void RetargetSurfaceHistory(SurfaceHistory& history, int x, double target) {
    constexpr int kNewest = SurfaceHistory::Length - 1;
    // Each round lifts the newest columns by one row, over a span two columns shorter than the
    // round before. For land 7 rows too low the spans run from 500 down to 488, which leaves a
    // slope of one row in two columns at the old end, unless a column that reaches the target
    // stops a round early.
    for (int round = 0; round < SurfaceHistory::Length / 2 && history[kNewest] > target; round++) {
        for (int back = 0; back < SurfaceHistory::Length - 2 * round; back++) {
            if (--history[kNewest - back] <= target) {
                break;
            }
        }
    }
    for (int back = 0; back <= kNewest; back++) {
        RetargetColumn(x - back, history[kNewest - back]);
    }
}

void DriftRock(double& rock, double surface) {
    while (GenDice::OneIn(3)) {
        rock += GenDice::Next(-2, 3);
    }
    if (WorldGen::remixWorldGen) {
        rock -= ToInt(rock > Main::maxTilesY * (Main::maxTilesX > 2500 ? 0.7 : 0.6));
        return;
    }
    // This is a pull of one row per column and not a hard limit: in a world 1200 high, the rock is
    // nudged back when it lies less than 72 or more than 420 rows below the surface.
    rock += ToInt(rock < surface + Main::maxTilesY * 0.06);
    rock -= ToInt(rock > surface + Main::maxTilesY * 0.35);
}

void RecordLayers(LayerLine surface, LayerLine rock) {
    // The title hangs its sky and its hills by these.
    MainThreadExecution::ExecuteOnMainThread([&] {
        Main::worldSurface = ToInt(surface.high + 25);
        // Puts the rock layer a multiple of 6 below the surface: with 350 and a rock.high of 473,
        // 123 / 6 is cut to 20, giving 470.
        Main::rockLayer = ToInt(Main::worldSurface + 6 * ToInt((rock.high - Main::worldSurface) / 6));
    });
    GenVars::waterLine = ToInt(Main::rockLayer + Main::maxTilesY) / 2 + GenDice::Next(-100, 20);
    const int dryBand = GenDice::Next(50, 80);
    GenVars::lavaLine =
        WorldGen::remixWorldGen ? ToInt(rock.row + Main::worldSurface * 4) / 5 : GenVars::waterLine + dryBand;
    if (rock.low < surface.high + 20) {
        // Spreads the two around their middle until they are at least 20 rows apart: a surface of
        // 400 and rock at 410 become 395 and 415.
        const double middle = (rock.low + surface.high) / 2;
        const double half = Max(Abs(rock.low - surface.high), 20) / 2;
        rock.low = middle + half;
        surface.high = middle - half;
    }
    GenVars::rockLayer = rock.row;
    GenVars::rockLayerHigh = rock.high;
    GenVars::rockLayerLow = rock.low;
    GenVars::worldSurface = surface.row;
    GenVars::worldSurfaceHigh = surface.high;
    GenVars::worldSurfaceLow = surface.low;
}

/// The landform in progress and the columns it has left.
struct Landform {
    TerrainFeatureType feature = TerrainFeatureType::Plateau;
    int countdown = 0;

    void Advance(int x) {
        if (countdown <= 0) {
            feature = TerrainFeatureType{GenDice::Next(0, 5)};
            countdown = GenDice::Next(5, 40);
            if (feature == TerrainFeatureType::Plateau) {
                countdown *= ToInt(GenDice::Next(5, 30) * 0.2);
            }
        }
        // The land is gentle where players start.
        if (Cells::InBand(x, 0.45, 0.55) && feature >= TerrainFeatureType::Mountain) {
            feature = TerrainFeatureType{GenDice::Next(3)};
        }
        if (Cells::InBand(x, 0.48, 0.52)) {
            feature = TerrainFeatureType::Plateau;
        }
        countdown--;
    }
};

} // namespace

void TerrainPass::ApplyPass(GenerationProgress& progress, const GameConfiguration& configuration) {
    const int padding = configuration.Get<int>("FlatBeachPadding");
    const int inlandStart = GenVars::leftBeachEnd + padding;
    const int inlandEnd = GenVars::rightBeachStart - padding;
    progress.SetMessage(Lang::gen[GenText::Terrain].Value());
    LayerLine surface(Main::maxTilesY * 0.3 * (GenDice::Next(90, 110) * 0.005));
    LayerLine rock((surface.row + Main::maxTilesY * 0.2) * (GenDice::Next(90, 110) * 0.01));
    if (WorldGen::remixWorldGen) {
        rock = LayerLine(Main::maxTilesY * (Main::maxTilesX > 2500 ? 0.6 : 0.5) * (GenDice::Next(95, 106) * 0.01));
    }
    const double beachRow = Main::maxTilesY * 0.23;
    const double highest = Main::maxTilesY * (WorldGen::drunkWorldGen ? 0.15 : 0.17);
    const double lowest = Main::maxTilesY * (WorldGen::drunkWorldGen ? 0.28 : 0.26);
    SurfaceHistory history;
    Landform landform{.countdown = inlandStart};
    for (int x = 0; x < Main::maxTilesX; x++) {
        progress.SetFraction(x, Main::maxTilesX);
        surface.NoteExtremes();
        rock.NoteExtremes();
        landform.Advance(x);
        surface.row += GenerateWorldSurfaceOffset(landform.feature);
        if (x < inlandStart || x > inlandEnd) {
            surface.row = Clamp(surface.row, Main::maxTilesY * 0.17, beachRow);
        } else if (surface.row < highest || surface.row > lowest) {
            surface.row = Clamp(surface.row, highest, lowest);
            // Ends a shape that has hit a limit, so the next column draws a new one and does not
            // press on against it.
            landform.countdown = 0;
        }
        DriftRock(rock.row, surface.row);
        history.Record(surface.row);
        FillColumn(x, surface.row, rock.row);
        if (x == inlandEnd) {
            if (surface.row > beachRow) {
                RetargetSurfaceHistory(history, x, beachRow);
            }
            // Holds a plateau to the right edge, as the starting countdown does on the left: it
            // outlasts the remaining columns, so Advance draws no new shape.
            landform = {.countdown = Main::maxTilesX - x};
        }
    }
    RecordLayers(surface, rock);
}

} // namespace sod
