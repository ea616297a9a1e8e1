/*
 * While a `CalmCells` object lives, cells that flicker hold an earlier look in the tile arrays in
 * place of their present one. The constructor compares the surroundings of the view with a copy
 * from the last frame, notes which cells changed, and swaps in the looks to be held; the
 * destructor swaps the real ones back. Anything written to a held cell in between is lost with
 * that swap. The swapped state is shared by the whole program, so two such objects must not
 * overlap.
 */
#include "game/world/tiles/CalmCells.h"

#include "base/core/Clock.h"
#include "framework/platform/users/PerUser.h"
#include "game/state/ChangeTimes.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/TileProperties.h"
#include "game/world/light/AreaToLight.h"
#include "game/world/tiles/Tile.h"

#include <map>

namespace sod {
namespace {

// Has all the parts that `GetTileDefinition` asks for, and the wall, so that a past state can be
// rebuilt as a real cell.
struct Look {
    std::uint16_t type = 0;
    std::int16_t sHeader = 0;
    std::int16_t frameX = 0;
    std::int16_t frameY = 0;
    std::uint8_t bHeader = 0;
    std::uint8_t bHeader2 = 0;
    std::uint8_t bHeader3 = 0;
    std::uint16_t wall = 0;

    static Look Of(Tile tile) {
        return {tile.type(),        tile.sTileHeader(),  tile.frameX(),       tile.frameY(),
                tile.bTileHeader(), tile.bTileHeader2(), tile.bTileHeader3(), tile.wall()};
    }

    bool IsActive() const { return (sHeader & Tile::kActiveBit) != 0; }

    /// But for wires and liquid, and for the edges that blocks get from their neighbours.
    bool IsLike(const Look& other) const {
        // The exclusive or leaves the bits that differ, and the mask drops those that do not
        // matter here.
        constexpr int kShape =
            Tile::kPaintMask | Tile::kActiveBit | Tile::kActuatedBit | Tile::kHalfBrickBit | Tile::kSlopeMask;
        constexpr int kCoatings =
            Tile::kInvisibleBlockBit | Tile::kInvisibleWallBit | Tile::kFullbrightBlockBit | Tile::kFullbrightWallBit;
        if (((sHeader ^ other.sHeader) & kShape) != 0 || ((bHeader3 ^ other.bHeader3) & kCoatings) != 0 ||
            ((bHeader ^ other.bHeader) & Tile::kWallPaintMask) != 0 || wall != other.wall) {
            return false;
        }
        // The active bit is part of `kShape`, so both cells agree on it by now and asking one is
        // enough. An empty cell may still carry an old type and frames, which are ignored.
        return !IsActive() || (type == other.type &&
                               (!Main::tileFrameImportant[type] || (frameX == other.frameX && frameY == other.frameY)));
    }
};

/// A cell that has changed within the last second.
struct Change {
    // What the user is being shown, which may be older than the last change.
    Look seen;
    ChangeTimes times;
};

/// With what light reaches the view from, and so large that it need not follow each of its steps.
Rectangle AreaAround(Rectangle view) {
    constexpr int kStep = 16;
    constexpr int kReach = 20;
    // Rounds to steps of 16 after stepping back 20. A view from column 100 to 180 gives an area
    // from 80 to 208, which stays the same until the view crosses a step.
    const auto start = [](int cell) { return (cell - kReach) / kStep * kStep; };
    const Point corner(start(view.X), start(view.Y));
    const Point end(start(view.Right() + 2 * kReach) + kStep, start(view.Bottom() + 2 * kReach) + kStep);
    return Rectangle::Intersect({corner.X, corner.Y, end.X - corner.X, end.Y - corner.Y},
                                {0, 0, TileData::Width(), TileData::Height()});
}

/// What one user sees.
class Sight {
public:
    /// The view, in cells.
    void Follow(Rectangle view, TimeSpan now);
    /// Calls `hold(cell, look)` for each cell that is seen otherwise than it is.
    void ForEachHeld(TimeSpan now, const auto& hold);

private:
    void CompareColumn(int column, TimeSpan now);
    void Remember(Rectangle area);

    Point _worldSize;
    Rectangle _area;
    // Of each cell of the area, down the columns, when the last frame was drawn.
    std::vector<std::uint32_t> _definitions;
    std::vector<std::uint16_t> _walls;
    std::vector<Look> _looks;

    // By the index of the cell, so it does not depend on where the area lies.
    std::map<int, Change> _changes;
    std::int64_t _beat = 0;
};

void Sight::Follow(Rectangle view, TimeSpan now) {
    // In a world of another size the stored indices would point at other cells, so everything is
    // dropped. That empties the area too, and the loop below then has nothing to compare.
    if (!TileData::ConfirmWidthHeight(_worldSize.X, _worldSize.Y)) {
        *this = {};
        _worldSize = {TileData::Width(), TileData::Height()};
    }
    // Must come before `Remember`, which overwrites the old copies. Cells that newly enter the
    // area have no earlier look and do not count as changed.
    for (int column = 0; column < _area.Width; ++column) {
        CompareColumn(column, now);
    }
    if (const Rectangle area = AreaAround(view); area != _area) {
        Remember(area);
    }
}

void Sight::Remember(Rectangle area) {
    _area = area;
    _definitions.clear();
    _walls.clear();
    _looks.clear();
    for (int x = area.X; x < area.Right(); ++x) {
        // The cells of a column have consecutive indices, so each column can be copied as one
        // block.
        const int first = TileData::IndexOf(x, area.Y);
        _definitions.insert(_definitions.end(), TileData::TileLookup + first,
                            TileData::TileLookup + first + area.Height);
        _walls.insert(_walls.end(), TileData::TileWall + first, TileData::TileWall + first + area.Height);
        for (int cell = first; cell < first + area.Height; ++cell) {
            _looks.push_back(Look::Of(Tile(cell)));
        }
    }
}

void Sight::CompareColumn(int column, TimeSpan now) {
    const auto height = static_cast<std::size_t>(_area.Height);
    // With an area 96 cells high, the entries of column 2 start at 192.
    const std::size_t start = static_cast<std::size_t>(column) * height;
    const int first = TileData::IndexOf(_area.X + column, _area.Y);
    // Most of the saving is here: a column whose definitions and walls are the same as before is
    // done without taking its cells apart.
    if (std::equal(TileData::TileLookup + first, TileData::TileLookup + first + height, _definitions.begin() + start) &&
        std::equal(TileData::TileWall + first, TileData::TileWall + first + height, _walls.begin() + start)) {
        return;
    }
    for (std::size_t row = 0; row < height; ++row) {
        const int cell = first + static_cast<int>(row);
        const std::size_t index = start + row;
        const Look is = Look::Of(Tile(cell));
        // The stored look moves on to the present one even when the difference is too small to
        // note, so the next frame compares with this one.
        const Look was = std::exchange(_looks[index], is);
        _definitions[index] = TileData::TileLookup[cell];
        _walls[index] = is.wall;
        if (!is.IsLike(was)) {
            // An entry that exists already keeps its `seen`, and just the time is added; `was`
            // serves only for a cell that had been at rest.
            _changes.try_emplace(cell, Change{.seen = was}).first->second.times.Note(now);
        }
    }
}

void Sight::ForEachHeld(TimeSpan now, const auto& hold) {
    const std::int64_t beat = ChangeTimes::BeatAt(now);
    const bool isBetweenBeats = std::exchange(_beat, beat) == beat;
    // Cells whose time is over go first, and so appear as they really are from this frame on.
    std::erase_if(_changes, [&](const auto& entry) { return entry.second.times.AreOver(now); });
    for (auto& [cell, change] : _changes) {
        const Look is = Look::Of(Tile(cell));
        // A shown look is renewed when a new beat begins, when the cell does not flicker, or when
        // it matches the present one anyway. In the remaining case the old look is held until the
        // next beat.
        if (!isBetweenBeats || !change.times.Flicker(now) || change.seen.IsLike(is)) {
            change.seen = is;
        } else {
            hold(cell, change.seen);
        }
    }
}

/// The other state of a cell that is seen otherwise than it is.
struct Held {
    int cell;
    std::uint32_t definition;
    std::uint16_t wall;
};

PerUser<Sight> sights;
// Filled by the constructor and emptied by the destructor. Between the two it stores the real
// state of the cells, which exists nowhere else in that time.
std::vector<Held> held;

Rectangle View() {
    int left = 0;
    int right = 0;
    int top = 0;
    int bottom = 0;
    Main::GetAreaToLight(left, right, top, bottom);
    return {left, top, right - left, bottom - top};
}

} // namespace

CalmCells::CalmCells() {
    // Nothing is held in the menu, so the destructor finds an empty list and does nothing.
    if (Main::gameMenu()) {
        return;
    }
    const TimeSpan now = Clock::Now();
    Sight& sight = sights.Mine();
    sight.Follow(View(), now);
    sight.ForEachHeld(now, [](int cell, const Look& look) {
        // Each definition obtained here is given back by `ReleaseTileDefinition` in the
        // destructor.
        held.push_back({cell,
                        TileData::GetTileDefinition(cell, look.type, look.sHeader, look.frameX, look.frameY,
                                                    look.bHeader, look.bHeader2, look.bHeader3),
                        look.wall});
    });
    // Waits until all looks are collected, because `ForEachHeld` reads the present state from the
    // same arrays.
    Exchange();
}

CalmCells::~CalmCells() {
    // Has to precede the release: only after this swap does each entry contain its borrowed
    // definition again, and not the one that belongs to the world.
    Exchange();
    for (const Held& cell : held) {
        TileData::ReleaseTileDefinition(cell.definition);
    }
    held.clear();
}

// Undoes itself when called a second time, as each index occurs once in the list.
void CalmCells::Exchange() {
    for (Held& cell : held) {
        std::swap(TileData::TileLookup[cell.cell], cell.definition);
        std::swap(TileData::TileWall[cell.cell], cell.wall);
    }
}

} // namespace sod
