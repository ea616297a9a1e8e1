/*
 * Brings the liquid of each connected body to one level without simulating its flow. Bodies cuts
 * the world into vertical runs of liquid, joins those that touch, and reports the bodies whose
 * open surfaces lie in different rows. A Body then takes liquid from its highest surfaces and puts
 * it over its lowest ones, row by row, until the two meet. Last come the dry pockets beside half
 * blocks, which depend on where the levelled liquid stands.
 */
#include "game/worldgen/generation/LevelPools.h"

#include "game/state/WorldSize.h"
#include "game/world/liquid/LiquidCells.h"
#include "game/world/tiles/Tile.h"

namespace sod::WorldGen {
namespace {

using LiquidCells::Blocks;
using LiquidCells::kFull;

// The margin also keeps the looks at neighbouring cells inside the world.
constexpr int kEdge = 5;
/// At rest, a cell under others may lack that much.
constexpr int kNearlyFull = 250;

/// A row and a column, so that the highest come first.
using Place = std::pair<int, int>;

// A Place holds the row first, while Main::tile takes the column first, hence the swapped order
// here and below.
bool IsWet(Place place, int type) {
    const Tile tile = Main::tile(place.second, place.first);
    return tile.liquid() > 0 && tile.liquidType() == type;
}

bool IsOpen(Place place) {
    const Tile tile = Main::tile(place.second, place.first);
    return tile.liquid() == 0 && !Blocks(tile);
}

/// Wet cells of one liquid, one upon the other.
struct Column {
    int x;
    int top;
    // The last wet row, itself included.
    int bottom;
    int type;
};

/// All columns of liquid in the world, and which of them are one body.
class Bodies {
public:
    Bodies() {
        std::size_t before = 0;
        for (int x = kEdge; x < Main::maxTilesX - kEdge; x++) {
            const std::size_t first = _columns.size();
            FindColumns(x);
            // Walks down two neighbouring columns of the world at once, as both lists run from top
            // to bottom. `before` and `first` are where the runs of the left and the right one
            // begin.
            for (std::size_t left = before, right = first; left < first && right < _columns.size();) {
                const Column& one = _columns[left];
                const Column& other = _columns[right];
                if (one.type == other.type && one.top <= other.bottom && other.top <= one.bottom) {
                    _parents[RootOf(right)] = RootOf(left);
                }
                // The run that ends higher can't touch anything further down, but the other still
                // can. If the left run covers rows 10 to 20 and the right ones 15 to 17 and 19 to
                // 30, the left run stays until it has met both.
                one.bottom < other.bottom ? left++ : right++;
            }
            before = first;
        }
    }

    /// The open surfaces of each body that has some in different rows.
    std::vector<std::pair<int, std::set<Place>>> FindUneven() {
        // A body without an open surface keeps these values, and since the highest is then not
        // above the lowest, it is left out.
        std::vector<Place> highest(_columns.size(), Place(Main::maxTilesY, 0));
        std::vector<int> lowest(_columns.size(), 0);
        const auto isSurface = [this](std::size_t index) {
            return IsOpen({_columns[index].top - 1, _columns[index].x});
        };
        for (std::size_t index = 0; index < _columns.size(); index++) {
            if (isSurface(index)) {
                const std::size_t root = RootOf(index);
                highest[root] = Min(highest[root], Place(_columns[index].top, _columns[index].x));
                lowest[root] = Max(lowest[root], _columns[index].top);
            }
        }
        std::map<std::size_t, std::set<Place>> surfaces;
        // A second pass is needed because the extremes of a body are known only once all its runs
        // were seen.
        for (std::size_t index = 0; index < _columns.size(); index++) {
            const std::size_t root = RootOf(index);
            if (highest[root].first < lowest[root] && isSurface(index)) {
                surfaces[root].insert({_columns[index].top, _columns[index].x});
            }
        }
        std::vector<std::pair<int, std::set<Place>>> uneven;
        for (auto& [root, places] : surfaces) {
            uneven.emplace_back(_columns[root].type, std::move(places));
        }
        return uneven;
    }

private:
    void FindColumns(int x) {
        for (int y = kEdge; y < Main::maxTilesY - kEdge; y++) {
            const Tile tile = Main::tile(x, y);
            if (tile.liquid() == 0) {
                continue;
            }
            Column column{x, y, y, tile.liquidType()};
            while (column.bottom + 1 < Main::maxTilesY - kEdge && IsWet({column.bottom + 1, x}, column.type)) {
                column.bottom++;
            }
            // The loop's own step then goes on below the run. Another liquid directly beneath
            // starts a run of its own.
            y = column.bottom;
            // Each run begins as its own root. This must come before the run is added, while the
            // size is still its index.
            _parents.push_back(_columns.size());
            _columns.push_back(column);
        }
    }

    std::size_t RootOf(std::size_t index) {
        while (_parents[index] != index) {
            // Points each visited run at its grandparent, which shortens the way for later
            // searches.
            index = _parents[index] = _parents[_parents[index]];
        }
        return index;
    }

    std::vector<Column> _columns;
    std::vector<std::size_t> _parents;
};

/// One body, whose liquid goes from its highest surfaces to its lowest.
class Body {
public:
    Body(int type, std::set<Place> surfaces) : _type(type), _surfaces(std::move(surfaces)) {}

    void Level() {
        for (bool isLevel = false; !isLevel && !_surfaces.empty();) {
            // The set is ordered by row, so this finds the first surface of the lowest row, and
            // the rest of the set belongs to that row.
            const auto first = _surfaces.lower_bound({_surfaces.rbegin()->first, 0});
            // A copy, because the loop below erases from the set.
            const std::vector<Place> lowest(first, _surfaces.end());
            const bool areFull = std::ranges::all_of(
                lowest, [](Place place) { return Main::tile(place.second, place.first).liquid() >= kNearlyFull; });
            // Once the lowest surfaces are full, the row above them is next. With surfaces in rows
            // 40 and 50, a full row 50 makes 49 the target.
            const int row = lowest.front().first - areFull;
            // No surface is as high as the target, so nothing is left that could flow down.
            if (_surfaces.begin()->first > row) {
                return;
            }
            _basin.clear();
            int end = 0;
            for (const Place place : lowest) {
                // The places come from left to right, so one before the last wall already lies in
                // the basin just added.
                if (place.second < end) {
                    continue;
                }
                if (const int wall = AddBasin({row, place.second}); wall > 0) {
                    end = wall;
                } else {
                    // Liquid added here would run off, so the surface is given up. Each such pass
                    // shortens the set, and the loop comes to an end.
                    _surfaces.erase(place);
                }
            }
            isLevel = !_basin.empty() && Fill();
        }
    }

private:
    /// Adds the cells of a row that fill together. Returns the column of the wall at their right, or 0 if the liquid
    /// would run off.
    int AddBasin(Place start) {
        const std::size_t before = _basin.size();
        int wall = 0;
        _basin.push_back(start);
        for (const int way : {-1, 1}) {
            // A cell is added only after it has passed the checks, so the wall itself never gets
            // into the basin.
            for (Place at = start;; _basin.push_back(at)) {
                at.second += way;
                const Tile tile = Main::tile(at.second, at.first);
                // Nothing flows beyond the edge of the world.
                if (at.second < kEdge || at.second >= Main::maxTilesX - kEdge || Blocks(tile)) {
                    // The right side is searched last, so its wall is the one returned. It lies
                    // beyond kEdge, which leaves 0 free to mean failure.
                    wall = at.second;
                    break;
                }
                const Tile below = Main::tile(at.second, at.first + 1);
                const bool isHeld = Blocks(below) || (below.liquid() >= kNearlyFull && below.liquidType() == _type);
                const bool isOther = tile.liquid() > 0 && tile.liquidType() != _type;
                if (!isHeld || isOther) {
                    // Takes back the start and whatever was added on both sides, but keeps the
                    // basins found earlier in the same row.
                    _basin.resize(before);
                    return 0;
                }
            }
        }
        return wall;
    }

    /// Returns whether that has brought all surfaces into one row.
    bool Fill() {
        int amount = 0;
        for (const Place place : _basin) {
            amount += Main::tile(place.second, place.first).liquid();
            _surfaces.erase(place);
            // A surface directly under the basin is about to be covered.
            _surfaces.erase({place.first + 1, place.second});
        }
        int count = ToInt(_basin.size());
        const int row = _basin.front().first;
        while (amount < count * kFull && !_surfaces.empty() && _surfaces.begin()->first < row) {
            const Place highest = *_surfaces.begin();
            _surfaces.erase(_surfaces.begin());
            const Tile tile = Main::tile(highest.second, highest.first);
            // Takes no more than the basin still lacks, so the total never goes past what its
            // cells can hold.
            const int taken = Min(int{tile.liquid()}, count * kFull - amount);
            amount += taken;
            tile.liquid(tile.liquid() - taken);
            // A drained cell hands over to the one beneath it, and a partly drained one stays a
            // surface. At the bottom of the run nothing is put back.
            if (const Place next(highest.first + (tile.liquid() == 0), highest.second); IsWet(next, _type)) {
                _surfaces.insert(next);
            }
        }
        // The liquid above has run out before the basin was full, so this row becomes the common
        // level. Other surfaces in it then join to share the amount.
        const bool isLevel = amount < count * kFull;
        for (; isLevel && !_surfaces.empty() && _surfaces.begin()->first == row; count++) {
            _basin.push_back(*_surfaces.begin());
            amount += Main::tile(_basin.back().second, row).liquid();
            _surfaces.erase(_surfaces.begin());
        }
        for (const Place place : _basin) {
            const Tile tile = Main::tile(place.second, place.first);
            // Whole numbers only: 500 over 3 cells gives 166 each, and the remaining 2 are lost.
            tile.liquid(amount / count);
            tile.liquidType(_type);
            // New surfaces go back into the set, so that Level can go on from the row just filled.
            if (tile.liquid() > 0 && IsOpen({place.first - 1, place.second})) {
                _surfaces.insert(place);
            }
        }
        return isLevel;
    }

    int _type;
    // Highest first: Fill draws from the front, Level looks for the lowest at the back.
    std::set<Place> _surfaces;
    // Cells of a single row, perhaps in several stretches between walls. AddBasin gathers them and
    // Fill spreads the liquid over them.
    std::vector<Place> _basin;
};

/// Liquid over a half block never runs off it into a pocket under the rock beside it, which would be a dry hole in the
/// pool.
void FillPocketBeside(int x, int y, int way) {
    const Tile pool = Main::tile(x, y - 1);
    std::vector<Tile> pocket;
    for (Place at(y, x + way); !Blocks(Main::tile(at.second, y)); at.second += way) {
        // One wet cell, or one gap in the roof or floor, rules out the whole pocket, so nothing is
        // filled before the run has reached rock.
        if (!IsOpen(at) || !Blocks(Main::tile(at.second, y - 1)) || !Blocks(Main::tile(at.second, y + 1))) {
            return;
        }
        pocket.push_back(Main::tile(at.second, y));
    }
    for (const Tile tile : pocket) {
        tile.liquid(kFull);
        tile.liquidType(pool.liquidType());
    }
}

} // namespace

void LevelPools() {
    // The list owns its sets, so each can be moved into a Body although the Bodies object is only
    // a temporary.
    for (auto& [type, surfaces] : Bodies().FindUneven()) {
        Body(type, std::move(surfaces)).Level();
    }
    for (int x = kEdge; x < Main::maxTilesX - kEdge; x++) {
        for (int y = kEdge; y < Main::maxTilesY - kEdge; y++) {
            if (Main::tile(x, y - 1).liquid() >= kNearlyFull && Main::tile(x, y).halfBrick()) {
                FillPocketBeside(x, y, -1);
                FillPocketBeside(x, y, 1);
            }
        }
    }
}

} // namespace sod::WorldGen
