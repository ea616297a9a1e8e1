/*
 * Forms a granite cave by simulating magma that presses out from the origin. MagmaMap reads the
 * ground once and runs the whole simulation in its constructor; after that, its active cells
 * decide which tiles the other functions visit. PlaceGranite lays stone and opens hollows,
 * CleanupTiles drops loose blocks, and PlaceDecorations frames and smooths what is left, so their
 * order matters. Place chooses the stone once and hands it to the first two.
 */
#include "game/worldgen/biomes/GraniteBiome.h"

#include "base/random/FastRandom.h"
#include "content/ids/TileID.h"
#include "game/entities/WorldFileData.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldInfo.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/framing/TileFrame.h"
#include "game/world/objects/Stalactites.h"
#include "game/world/tiles/Cells.h"
#include "game/world/tiles/Tile.h"
#include "game/worldgen/GenVars.h"
#include "game/worldgen/biomes/CaveStone.h"
#include "game/worldgen/generation/Scans.h"
#include "game/worldgen/toolkit/StructureMap.h"
#include "game/worldgen/toolkit/WorldUtils.h"

namespace sod {
namespace {

constexpr int kGridSize = 200;
constexpr int kCentre = kGridSize / 2;
constexpr int MAX_MAGMA_ITERATIONS = 300;

struct Magma {
    static Magma CreateEmpty(double resistance) { return {0, resistance, false}; }
    static Magma CreateFlow(double pressure, double resistance = 0) { return {pressure, resistance, true}; }
    Magma ToFlow() const { return CreateFlow(Pressure, Resistance); }

    double Pressure = 0;
    double Resistance = 0;
    bool IsActive = false;
};

struct Neighbour {
    Point offset;
    Vector2D direction;
};

constexpr double kDiagonal = 1 / std::numbers::sqrt2;
constexpr Neighbour kNeighbours[] = {
    {{-1, -1}, {-kDiagonal, -kDiagonal}},
    {{-1, 0}, {-1, 0}},
    {{-1, 1}, {-kDiagonal, kDiagonal}},
    {{0, -1}, {0, -1}},
    {{0, 1}, {0, 1}},
    {{1, -1}, {kDiagonal, -kDiagonal}},
    {{1, 0}, {1, 0}},
    {{1, 1}, {kDiagonal, kDiagonal}},
};

/// Magma pressed into the ground at the middle of a grid of tiles.
class MagmaMap {
public:
    explicit MagmaMap(Point centre) : _tileOrigin(centre - Point(kCentre, kCentre)) {
        BuildMagmaMap();
        SimulatePressure();
    }

    /// The tiles around all that the magma reached.
    Rectangle Area() const {
        return {_tileOrigin.X + _min.X, _tileOrigin.Y + _min.Y, _max.X - _min.X + 1, _max.Y - _min.Y + 1};
    }

    void ForEachReachedTile(auto visit) const {
        Cells::ForArea(Area(), [&](int x, int y) {
            if (const Magma& magma = _sourceMagmaMap(x - _tileOrigin.X, y - _tileOrigin.Y); magma.IsActive) {
                visit(x, y, magma);
            }
        });
    }

private:
    void BuildMagmaMap() {
        Cells::ForEach(0, 0, kGridSize - 1, kGridSize - 1, [this](int x, int y) {
            // Solid ground resists four times as much as open space, so the magma favours existing
            // caves.
            _sourceMagmaMap(x, y) = Magma::CreateEmpty(WorldGen::SolidTile(_tileOrigin + Point(x, y)) ? 4 : 1);
        });
        // Both grids have to start alike, since a skipped cell keeps whatever its grid held.
        _targetMagmaMap = _sourceMagmaMap;
    }

    /// The box grows during a sweep, and a cell that a sweep skips keeps its value of two sweeps ago.
    void SimulatePressure() {
        // A sweep reads the source grid and writes the target, and the swap makes the newest
        // values the source, which is also what ForEachReachedTile reads afterwards.
        for (int iteration = 0; iteration < MAX_MAGMA_ITERATIONS; iteration++) {
            for (int x = _min.X; x <= _max.X; x++) {
                for (int y = _min.Y; y <= _max.Y; y++) {
                    if (_sourceMagmaMap(x, y).IsActive) {
                        Flow(x, y);
                    }
                }
            }
            // The grids swap after every sweep, so it takes two sweeps to put the spring into
            // both.
            if (iteration < 2) {
                _targetMagmaMap(kCentre, kCentre) = Magma::CreateFlow(25);
            }
            std::swap(_sourceMagmaMap, _targetMagmaMap);
        }
    }

    void Flow(int x, int y) {
        const Magma cell = _sourceMagmaMap(x, y);
        Vector2D flow;
        double total = 0;
        for (const auto& [offset, direction] : kNeighbours) {
            const Magma& neighbour = _sourceMagmaMap(x + offset.X, y + offset.Y);
            // A neighbour is merely woken here, with its values unchanged; its own pressure is
            // worked out in a later sweep.
            if (cell.Pressure > 0.01 && !neighbour.IsActive) {
                Widen(_min.X, _max.X, x, offset.X);
                Widen(_min.Y, _max.Y, y, offset.Y);
                _targetMagmaMap(x + offset.X, y + offset.Y) = neighbour.ToFlow();
            }
            // Equal pressures on opposite sides cancel in `flow` but still add to `total`.
            flow += direction * neighbour.Pressure;
            total += neighbour.Pressure;
        }

        const double average = total / 8;
        // Beside the fresh spring of 25, with calm cells otherwise, the average is 25 / 8 = 3.125.
        // Rock with resistance 4 therefore stays as it is, while an open cell with resistance 1
        // gets pressure 3.125 - 1 = 2.125 and its resistance wears down to 0.9575.
        if (average <= cell.Resistance) {
            return;
        }
        const double push = flow.Length() / 8;
        const double pressure =
            Max(0.0, cell.Pressure * 0.875 + push + Max(average - push - cell.Pressure, 0.0) - cell.Resistance);
        _targetMagmaMap(x, y) = Magma::CreateFlow(pressure, Max(0.0, cell.Resistance - pressure * 0.02));
    }

    /// The box stays off the grid's rim, so that every cell in it has neighbours.
    static void Widen(int& least, int& greatest, int coordinate, int step) {
        // A step of 0 takes the second branch and changes nothing, because the coordinate is
        // already inside the box.
        if (step < 0) {
            least = Clamp(coordinate + step, 1, least);
        } else {
            greatest = Clamp(coordinate + step, greatest, kGridSize - 2);
        }
    }

    Point _tileOrigin;
    Array2D<Magma> _sourceMagmaMap{kGridSize, kGridSize};
    Array2D<Magma> _targetMagmaMap;
    Point _min{kCentre, kCentre};
    Point _max{kCentre, kCentre};
};

// Lava starts 30 rows above the lava line, and only where a 100 by 100 square around the origin
// has no snow or ice.
bool ShouldUseLava(Point origin) {
    const auto isFrozen = [](int x, int y) {
        return Cells::Holds(x, y, TileID::SnowBlock, TileID::IceBlock, TileID::BreakableIce, TileID::CorruptIce,
                            TileID::FleshIce);
    };
    return origin.Y > GenVars::lavaLine - 30 &&
           !Cells::Any(origin.X - 50, origin.Y - 50, origin.X + 49, origin.Y + 49, isFrozen);
}

void PlaceGranite(const MagmaMap& map, CaveStone stone, bool useLava) {
    map.ForEachReachedTile([&](int x, int y, const Magma& magma) {
        const Tile tile = Main::tile(x, y);
        // The wave lays the stone down in strata.
        const double wave = std::sin(y * 0.4) * 0.7 + 1.2;
        const double excess = std::sqrt(Max(0.0, magma.Pressure - magma.Resistance));
        // At a wave of 1.2 and an excess of 2 the density from the wave is 1 - 1.2 * 0.45 = 0.46,
        // enough to turn rock to stone but not to fill open space. Pressure above 12.75 passes the
        // 0.85 limit and fills that too. The test on `excess` avoids a division by zero.
        const double density = Max(excess > 0 ? 1 - wave * (0.5 / excess + 0.2) : 0, magma.Pressure / 15);
        if (density > (WorldGen::SolidTile(x, y) ? 0.35 : 0.85)) {
            stone.Petrify(tile);
            tile.wall(stone.wall);
        } else if (magma.Resistance < 0.01) {
            // The magma has worn the resistance away here, so the cell is hollowed out; a cell
            // that meets neither test keeps its tile and wall.
            WorldUtils::ClearTile(x, y);
            tile.wall(stone.wall);
        }
        if (useLava && tile.liquid() > 0) {
            tile.liquidType(Tile::Liquid_Lava);
        }
    });
}

/// Removes blocks that touch at most one other.
void CleanupTiles(const MagmaMap& map, CaveStone stone) {
    // Blocks are collected first and removed afterwards, so that one removal does not make its
    // neighbours count as loose.
    List<Point> crumbs;
    map.ForEachReachedTile([&](int x, int y, const Magma&) {
        if (!WorldGen::SolidTile(x, y)) {
            return;
        }
        const auto isSolid = [&](const Neighbour& side) { return WorldGen::SolidTile(Point(x, y) + side.offset); };
        if (std::ranges::count_if(kNeighbours, isSolid) <= 1) {
            crumbs.Add({x, y});
        }
    });
    for (const auto [x, y] : crumbs) {
        WorldUtils::ClearTile(x, y, true);
        Main::tile(x, y).wall(stone.wall);
    }
}

void PlaceDecorations(const MagmaMap& map) {
    // Each tile derives its own generator from the world seed and its position, so its rolls do
    // not depend on the order of the visits or on the shared generator.
    const FastRandom base = FastRandom(Deref(Main::ActiveWorldFileData).Seed).WithModifier(0xFFA0);
    map.ForEachReachedTile([&](int x, int y, const Magma&) {
        WorldUtils::TileFrame(x, y);
        WorldGen::SquareWallFrame(x, y);
        FastRandom random = base.WithModifier(x, y);
        if (random.Next(8) == 0 && Main::tile(x, y).active()) {
            for (const int row : {y + 1, y - 1}) {
                if (!Main::tile(x, row).active()) {
                    const bool preferSmall = random.Next(2) == 0;
                    WorldGen::PlaceUncheckedStalactite(x, row, preferSmall, random.Next(3), false);
                }
            }
        }
        if (random.Next(2) == 0) {
            Tile::SmoothSlope(x, y);
        }
    });
}

} // namespace

// Place repeats the test for an open origin but not the biome check, so that rule holds only for
// callers that ask here first.
bool GraniteBiome::CanPlace(Point origin, StructureMap&) {
    return !Main::tile(origin.X, origin.Y).active() && !WorldGen::BiomeTileCheck(origin.X, origin.Y);
}

bool GraniteBiome::Place(Point origin, StructureMap& structures) {
    if (Main::tile(origin.X, origin.Y).active()) {
        return false;
    }
    const CaveStone stone = WorldGen::drunkWorldGen ? kMarbleStone : kGraniteStone;
    const MagmaMap map(origin);
    PlaceGranite(map, stone, ShouldUseLava(origin));
    CleanupTiles(map, stone);
    PlaceDecorations(map);
    structures.AddStructure(map.Area(), 8);
    return true;
}

} // namespace sod
