// One step of one cell: meeting other liquids, falling, and levelling out with its row.
#include "content/ids/TileID.h"
#include "game/state/GenRandom.h"
#include "game/state/TileProperties.h"
#include "game/state/WorldSize.h"
#include "game/world/liquid/Liquid.h"
#include "game/world/liquid/LiquidCells.h"
#include "game/world/tiles/Tile.h"

namespace sod {
namespace {

using LiquidCells::Blocks;
using LiquidCells::kFull;

/// A count of unchanged steps that is sure to retire the record.
constexpr int kRetire = 999;
constexpr int kLavaDelay = 5;
constexpr int kHoneyDelay = 10;
/// A cell above this amount levels with its nearest neighbours only.
constexpr int kNearlyFull = 250;

void WakeNeighboursOfType(int x, int y, int liquidType) {
    for (const Point side : LiquidCells::kNeighbours) {
        if (Main::tile(x + side.X, y + side.Y).liquidType() == liquidType) {
            Liquid::AddWater(x + side.X, y + side.Y);
        }
    }
}

/// The usual case, in which there is no other liquid to wake.
bool IsWaterAmidWater(int x, int y, Tile cell) {
    int types = cell.liquidType();
    for (const Point side : LiquidCells::kNeighbours) {
        types |= Main::tile(x + side.X, y + side.Y).liquidType();
    }
    return types == Tile::Liquid_Water;
}

/// Whether a slow liquid has waited long enough to move.
bool HasWaited(Liquid& record, int steps) {
    if (Liquid::quickFall) {
        return true;
    }
    if (record.delay < steps) {
        ++record.delay;
        return false;
    }
    record.delay = 0;
    return true;
}

/// Of two liquids that meet, the later in the order water, shimmer, honey, lava does the merging, and the other only
/// wakes it. Returns whether the cell moves in this step.
bool MeetOtherLiquids(Liquid& record, Tile cell) {
    const int x = record.x;
    const int y = record.y;
    if (cell.lava()) {
        Liquid::LavaCheck(x, y);
        return HasWaited(record, kLavaDelay);
    }
    if (IsWaterAmidWater(x, y, cell)) {
        return true;
    }
    WakeNeighboursOfType(x, y, Tile::Liquid_Lava);
    if (cell.honey()) {
        Liquid::HoneyCheck(x, y);
        return HasWaited(record, kHoneyDelay);
    }
    WakeNeighboursOfType(x, y, Tile::Liquid_Honey);
    if (cell.shimmer()) {
        Liquid::ShimmerCheck(x, y);
    } else {
        WakeNeighboursOfType(x, y, Tile::Liquid_Shimmer);
    }
    return true;
}

bool Admits(Tile tile, int liquidType) {
    return !Blocks(tile) && (tile.liquid() == 0 || tile.liquidType() == liquidType);
}

void Fall(int x, int y, Tile cell) {
    const Tile below = Main::tile(x, y + 1);
    if (below.liquid() == kFull || !Admits(below, cell.liquidType())) {
        return;
    }
    const int moved = Min(kFull - below.liquid(), int{cell.liquid()});
    // The last drop is free, or a deep pool would never look full.
    const bool staysFull = cell.liquid() == kFull && moved == 1;
    if (!staysFull) {
        cell.liquid(cell.liquid() - moved);
    }
    below.liquid(below.liquid() + moved);
    below.liquidType(cell.liquidType());
    Liquid::AddWater(x, y + 1);
    cell.skipLiquid(true);
    below.skipLiquid(true);

    if (Liquid::quickSettle && cell.liquid() > kNearlyFull) {
        cell.liquid(kFull);
    } else if (!staysFull) {
        Liquid::AddWater(x - 1, y);
        Liquid::AddWater(x + 1, y);
    }
}

/// Shares a cell's liquid with up to three neighbours on each side, which are named by their offset.
class Levelling {
public:
    Levelling(int x, int y, Tile cell) : _x(x), _y(y), _cell(cell), _type(cell.liquidType()), _amount(cell.liquid()) {}

    void Run() const {
        const bool leftOpen = IsOpen(-1);
        const bool rightOpen = IsOpen(1);
        if (leftOpen != rightOpen) {
            WithOneSide(leftOpen ? -1 : 1);
        } else if (leftOpen) {
            WithBothSides();
        }
    }

private:
    using Offsets = std::initializer_list<int>;

    Tile At(int offset) const { return Main::tile(_x + offset, _y); }
    void Wake(int offset) const { Liquid::AddWater(_x + offset, _y); }

    bool IsOpen(int offset) const { return Admits(At(offset), _type); }
    bool Joins(int offset) const { return At(offset).liquid() > 0 && IsOpen(offset); }

    int Mean(Offsets offsets) const {
        // A film of liquid shrinks a little each time, so that it cannot spread for ever.
        int sum = _amount < 3 ? _amount - 1 : _amount;
        for (const int offset : offsets) {
            sum += At(offset).liquid();
        }
        return ToInt(Round(ToFloat(sum) / ToFloat(ToInt(offsets.size()) + 1)));
    }

    /// Returns whether the amount changed.
    bool Set(int offset, int level) const {
        const Tile tile = At(offset);
        const bool changed = tile.liquid() != level;
        tile.liquidType(_type);
        if (level == 0) {
            // A dry cell does not wake, and nothing else would tell of it.
            LiquidCells::SetResting(_x + offset, _y, 0);
        }
        tile.liquid(level);
        return changed;
    }

    void WithOneSide(int side) const {
        const int level = Mean({side});
        At(side).liquidType(_type);
        LiquidCells::SetResting(_x + side, _y, level);
        if (level != _amount) {
            Wake(side);
        }
        _cell.liquid(level);
    }

    void WithBothSides() const {
        const bool farLeft = _amount <= kNearlyFull && Joins(-2);
        const bool farRight = _amount <= kNearlyFull && Joins(2);
        if (farLeft != farRight) {
            Lopsided(farLeft ? -2 : 2);
        } else if (!farLeft) {
            Narrow();
        } else if (Joins(-3) && Joins(3)) {
            Wide({-1, 1, -2, 2, -3, 3});
        } else {
            Wide({-1, 1, -2, 2});
        }
    }

    void Narrow() const {
        int level = Mean({-1, 1});
        if (level == kFull - 1 && WorldGen::genRand().Next(30) == 0) {
            level = kFull;
        }
        for (const int side : {-1, 1}) {
            if (Set(side, level)) {
                Wake(side);
            }
        }
        _cell.liquid(level);
    }

    void Lopsided(int farOffset) const {
        const int level = Mean({-1, 1, farOffset});
        for (const int offset : {-1, 1, farOffset}) {
            if (Set(offset, level) || level != _amount) {
                Wake(offset);
            }
        }
        _cell.liquid(level);
    }

    void Wide(Offsets offsets) const {
        const int level = Mean(offsets);
        bool anyChanged = false;
        for (const int offset : offsets) {
            if (Set(offset, level)) {
                Wake(offset);
                anyChanged = true;
            }
        }
        if (level != _amount) {
            for (const int offset : offsets) {
                Wake(offset);
            }
        }
        // Under a stream, rounding would otherwise swallow every drop that arrives.
        if (anyChanged || Main::tile(_x, _y - 1).liquid() == 0) {
            _cell.liquid(level);
        }
    }

    int _x;
    int _y;
    Tile _cell;
    int _type;
    int _amount;
};

} // namespace

void Liquid::Update() {
    Main::tileSolid[TileID::Bubble] = true;
    const Tile cell = Main::tile(x, y);
    if (Blocks(cell)) {
        kill = kRetire;
        return;
    }

    const int startAmount = cell.liquid();
    if (y > Main::UnderworldLayer() && cell.liquidType() == Tile::Liquid_Water) {
        cell.liquid(Max(startAmount - 2, 0));
    }
    if (cell.liquid() == 0) {
        kill = kRetire;
        return;
    }
    if (!MeetOtherLiquids(*this, cell)) {
        return;
    }

    Fall(x, y, cell);
    if (cell.liquid() > 0) {
        Levelling(x, y, cell).Run();
    }

    if (cell.liquid() == startAmount) {
        ++kill;
    } else if (startAmount == kFull && cell.liquid() == kFull - 1) {
        if (quickSettle) {
            cell.liquid(kFull);
        }
        ++kill;
    } else {
        AddWater(x, y - 1);
        kill = 0;
    }
}

} // namespace sod
