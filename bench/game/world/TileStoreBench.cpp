// The tile store's budgets, on a large world: a read sweep within twice the time of a plain array, and 25 ns for a
// write that re-interns.

#include "MemoryCounters.h"
#include "game/world/tiles/Tile.h"

#include <benchmark/benchmark.h>

namespace sod {
namespace {

constexpr int kWidth = 8400;
constexpr int kHeight = 2400;
constexpr int kCells = kWidth * kHeight;

struct PlainCell {
    uint16_t type = 0;
    int16_t header = 0;
    int16_t frameX = 0;
    int16_t frameY = 0;
    uint16_t wall = 0;
    uint8_t liquid = 0;
    uint8_t bytes[3] = {};
};

/// Patches of forty kinds of block. Most cells are in a patch's interior, and the rest have any frame and slope.
PlainCell TerrainAt(int x, int y, UnifiedRandom& random) {
    const int patch = (x / 37 * 31 + y / 23 * 17) % 60;
    if (patch >= 40) {
        return {.wall = ToUShort(patch % 3), .liquid = ToByte(patch % 7 == 0 ? 255 : 0)};
    }
    const bool isEdge = random.Next(6) == 0;
    const int variant = random.Next(3);
    const int slope = isEdge ? random.Next(5) : 0;
    const int column = isEdge ? random.Next(4) : 0;
    const int row = isEdge ? random.Next(5) : 1;
    return {.type = ToUShort(patch),
            .header = ToShort(Tile::kActiveBit | slope << 12),
            .frameX = ToShort((column * 3 + variant + 1) * 18),
            .frameY = ToShort(row * 18),
            .wall = ToUShort(patch % 3),
            .bytes = {0, ToByte(variant << 4), 0}};
}

const std::vector<PlainCell>& PlainWorld() {
    static const std::vector<PlainCell> world = [] {
        UnifiedRandom random(1);
        std::vector<PlainCell> cells(kCells);
        for (int index = 0; index < kCells; ++index) {
            cells[index] = TerrainAt(index / kHeight, index % kHeight, random);
        }
        return cells;
    }();
    return world;
}

void FillStore() {
    TileData::Allocate(kWidth, kHeight);
    int index = 0;
    for (const PlainCell& cell : PlainWorld()) {
        TileData::SetEverything(index++, cell.type, cell.header, cell.frameX, cell.frameY, cell.bytes[0], cell.bytes[1],
                                cell.bytes[2], cell.wall, cell.liquid);
    }
}

/// Down the columns, as the cells lie.
template <typename Read>
void Sweep(benchmark::State& state, Read read) {
    for (auto _ : state) {
        int64_t sum = 0;
        for (int x = 0; x < kWidth; ++x) {
            for (int y = 0; y < kHeight; ++y) {
                sum += read(x, y);
            }
        }
        benchmark::DoNotOptimize(sum);
    }
}

void TileSweepPlainArray(benchmark::State& state) {
    const PlainCell* cells = PlainWorld().data();
    Sweep(state, [cells](int x, int y) {
        const PlainCell& cell = cells[x * kHeight + y];
        return ((cell.header & Tile::kActiveBit) != 0 ? cell.type + cell.frameX : 0) + cell.wall + cell.liquid;
    });
}

void TileSweepStore(benchmark::State& state) {
    FillStore();
    Sweep(state, [](int x, int y) {
        const Tile tile = Main::tile(x, y);
        return (tile.active() ? tile.type() + tile.frameX() : 0) + tile.wall() + tile.liquid();
    });
    state.counters["definitions"] = TileData::TotalTileCount;
}

void TileWriteReinterning(benchmark::State& state) {
    FillStore();
    int index = 0;
    for (auto _ : state) {
        const Tile tile(index);
        tile.frameX((tile.frameX() / 18 % 12 + 1) * 18);
        index = index + 1 < kCells ? index + 1 : 0;
    }
}

/// The budget is nine bytes a cell, beside the fixed tables that the first, empty store has paid for.
void TileStoreAllocate(benchmark::State& state) {
    TileData::Allocate(0, 0);
    const double before = PeakBytes();
    for (auto _ : state) {
        TileData::Allocate(kWidth, kHeight);
    }
    state.counters["bytes_per_cell"] = (PeakBytes() - before) / kCells;
}

BENCHMARK(TileStoreAllocate)->Unit(benchmark::kMillisecond)->Iterations(1);
BENCHMARK(TileSweepPlainArray)->Unit(benchmark::kMillisecond);
BENCHMARK(TileSweepStore)->Unit(benchmark::kMillisecond)->Iterations(10);
BENCHMARK(TileWriteReinterning)->Iterations(kCells);

} // namespace
} // namespace sod
