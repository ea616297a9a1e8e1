/*
 * Plans one minecart track in `_history` and changes the world only once the whole plan holds.
 * `Place` lowers the origin to the ground, then `FindPath` grows the path a column at a time,
 * bending its newest entries around rock and tunnelling on where bending fails, before short dips
 * are levelled. The search judges cells through `StateForLocation`, whose remembered answers go
 * stale once tiles change, so each call starts by dropping them. Only the first `_length` entries
 * of `_history` are path; the rest are spare room.
 */
#include "game/worldgen/generation/TrackGenerator.h"

#include "content/ids/TileSets.h"
#include "content/ids/WallID.h"
#include "game/state/Dice.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldSize.h"
#include "game/world/editing/KillTile.h"
#include "game/world/editing/PlaceTile.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/growth/OceanDepths.h"
#include "game/world/tiles/Cells.h"
#include "game/world/tiles/Tile.h"
#include "game/worldgen/GenVars.h"
#include "game/worldgen/generation/Scans.h"
#include "game/worldgen/toolkit/WorldUtils.h"

namespace sod {

namespace {

/// The most rows that a track clears, its own included.
constexpr int kTallestHeadroom = 8;

// One of these walls behind a cell rules out track in that row and in the five rows below it,
// because the headroom of a track is tested along with its own cell.
constexpr int InvalidWalls[] = {WallID::BlueDungeonUnsafe,
                                WallID::BlueDungeonSlabUnsafe,
                                WallID::BlueDungeonTileUnsafe,
                                WallID::GreenDungeonUnsafe,
                                WallID::GreenDungeonSlabUnsafe,
                                WallID::GreenDungeonTileUnsafe,
                                WallID::PinkDungeonUnsafe,
                                WallID::PinkDungeonSlabUnsafe,
                                WallID::PinkDungeonTileUnsafe,
                                WallID::EbonstoneUnsafe,
                                WallID::CrimstoneUnsafe,
                                WallID::Flower,
                                WallID::SpiderUnsafe,
                                WallID::LivingWood,
                                WallID::LihzahrdBrickUnsafe,
                                WallID::HiveUnsafe,
                                WallID::RichMaogany,
                                WallID::Mushroom,
                                WallID::Planked,
                                WallID::BorealWood};
constexpr int InvalidTiles[] = {TileID::LivingMahogany,
                                TileID::LivingMahoganyLeaves,
                                TileID::Chairs,
                                TileID::LivingLoom,
                                TileID::WoodBlock,
                                TileID::BorealWood,
                                TileID::Painting2X3,
                                TileID::Painting3X2,
                                TileID::Painting3X3,
                                TileID::Painting4X3,
                                TileID::Painting6X4,
                                TileID::Anvils,
                                TileID::Chandeliers,
                                TileID::RichMahogany,
                                TileID::SharpeningStation,
                                TileID::Kegs,
                                TileID::ClosedDoor,
                                TileID::Platforms,
                                TileID::Loom,
                                TileID::Extractinator,
                                TileID::RollingCactus,
                                TileID::MushroomBlock,
                                TileID::BouncyBoulder,
                                TileID::LifeCrystalBoulder};

bool IsMinecartTrack(int x, int y) {
    return Cells::Holds(x, y, TileID::MinecartTrack);
}

// The border tests come first, so that the tile reads further down, which reach one column to
// either side, stay inside the world.
bool IsLocationInvalid(int x, int y) {
    constexpr int kShimmerReach = WorldGen::shimmerSafetyDistance / 2;
    if (x < 5 || y > Main::UnderworldLayer() || y < ToInt(Main::worldSurface) || x > Main::maxTilesX - 5 ||
        WorldGen::oceanDepths(x, y)) {
        return true;
    }
    // A square rather than a circle: a cell is refused only when it is near on both axes.
    if (Abs(x - GenVars::shimmerPosition.X) < kShimmerReach && Abs(y - GenVars::shimmerPosition.Y) < kShimmerReach) {
        return true;
    }
    if (std::ranges::count(InvalidWalls, Main::tile(x, y).wall()) > 0 ||
        std::ranges::count(InvalidTiles, Main::tile(x, y).type()) > 0) {
        return true;
    }
    // Here the cells to the left and right count too. Plain rock does not make a cell invalid, as
    // it can be tunnelled through, but a block outside `GeneralPlacementTiles` does. With
    // `fedBigOwls` set, hive is let through as well.
    return Cells::Any(x - 1, y, x + 1, y, [](int i, int j) {
        const int type = Main::tile(i, j).type();
        return Main::tile(i, j).active() &&
               (type == TileID::MinecartTrack || !TileID::Sets::GeneralPlacementTiles[type]) &&
               !(WorldGen::fedBigOwls && type == TileID::Hive);
    });
}

void ReframeUpwards(int x, int y, int count) {
    for (int i = 0; i < count; i++) {
        WorldUtils::TileFrame(x, y - i, true);
    }
}

} // namespace

bool TrackGenerator::Place(Point origin, int minLength, int maxLength) {
    _knownStates.clear();
    if (!FindSuitableOrigin(origin)) {
        return false;
    }
    CreateTrackStart(origin);
    if (!FindPath(minLength, maxLength)) {
        return false;
    }
    PlacePath();
    return true;
}

// `try_emplace` finds the old answer or adds a blank one in a single lookup. The blank reads as
// `Available`, so it must be overwritten before anyone sees it.
TrackGenerator::TrackPlacementState TrackGenerator::StateForLocation(int x, int y) {
    const auto [entry, isNew] = _knownStates.try_emplace(x + y * Main::maxTilesX);
    if (isNew) {
        entry->second = CalculateStateForLocation(x, y);
    }
    return entry->second;
}

// Judges a track cell with five rows of headroom: for row 100 it looks at rows 95 to 100, and at
// rows 100 to 105 for a track close beneath. Invalid is tested before solid, so a forbidden block
// is never taken for rock that a tunnel may cut.
TrackGenerator::TrackPlacementState TrackGenerator::CalculateStateForLocation(int x, int y) {
    if (Cells::Any(x, y - 5, x, y, IsLocationInvalid) || Cells::Any(x, y, x, y + 5, IsMinecartTrack)) {
        return TrackPlacementState::Invalid;
    }
    if (Cells::Any(x, y - 5, x, y, [](int i, int j) { return WorldGen::SolidTile(i, j); })) {
        return TrackPlacementState::Obstructed;
    }
    // Only open cells get this far; solid ones have already returned `Obstructed`. The path being
    // planned is not in the world yet, so it cannot be too near to itself.
    return WorldGen::IsTileNearby(x, y, TileID::MinecartTrack, 30) ? TrackPlacementState::Invalid
                                                                   : TrackPlacementState::Available;
}

// Sinks through open cells to the last one above solid ground. The fall ends at the underworld
// layer at the latest, where cells turn invalid, and that fails the search. The second test
// matters when the very first cell was solid: the one above it must then be open.
bool TrackGenerator::FindSuitableOrigin(Point& origin) {
    TrackPlacementState state{};
    while ((state = StateForLocation(origin.X, origin.Y)) == TrackPlacementState::Available) {
        origin.Y++;
    }
    origin.Y--;
    return state == TrackPlacementState::Obstructed &&
           StateForLocation(origin.X, origin.Y) == TrackPlacementState::Available;
}

// Heads for the farther side edge, which leaves the most room to run. Filling every entry also
// wipes slopes and tunnel marks left by an earlier call.
void TrackGenerator::CreateTrackStart(Point origin) {
    _xDirection = origin.X > Main::maxTilesX / 2 ? -1 : 1;
    _length = 1;
    for (int i = 0; i < kCapacity; i++) {
        _history[i] = {origin.X + _xDirection * i, origin.Y + i, Down};
    }
}

// A slope's value is its step in rows, so it can be added to Y directly. Nothing checks the
// capacity here: the search limit leaves 100 spare entries, and a tunnel adds at most nine at
// once.
void TrackGenerator::AppendToHistory(TrackSlope slope, TrackMode mode) {
    const TrackHistory last = _history[_length - 1];
    _history[_length++] = {last.X + _xDirection, last.Y + slope, slope, mode};
}

// Moves the entry and all after it by the same amount, so the later steps keep their shape and the
// path stays joined. Turning Down (1) into Straight (0) lifts them all by one row.
void TrackGenerator::RewriteSlopeDirection(int index, TrackSlope slope) {
    const int shift = slope - _history[index].Slope;
    _history[index].Slope = slope;
    for (int i = index; i < _length; i++) {
        _history[i].Y += shift;
    }
}

// Invalid outranks everything and ends the scan. Rock counts as an obstacle only for entries that
// are not already marked as tunnel.
TrackGenerator::TrackPlacementState TrackGenerator::GetHistorySegmentPlacementState(int startIndex, int length) {
    auto result = TrackPlacementState::Available;
    for (int i = startIndex; i < startIndex + length; i++) {
        const TrackPlacementState state = StateForLocation(_history[i].X, _history[i].Y);
        if (state == TrackPlacementState::Invalid) {
            return state;
        }
        if (state == TrackPlacementState::Obstructed && _history[i].Mode != TrackMode::Tunnel) {
            result = state;
        }
    }
    return result;
}

bool TrackGenerator::FindPath(int minLength, int maxLength) {
    int goodLength = _length;
    while (_length < kSearchLimit) {
        // The path sinks whenever it can, which keeps it on the cave floor. After a climb it takes
        // one level step first, since a climb may not turn straight into a descent.
        AppendToHistory(_history[_length - 1].Slope == Up ? Straight : Down);
        TrackPlacementState state = TryRewriteHistoryToAvoidTiles();
        if (state == TrackPlacementState::Invalid) {
            break;
        }
        // `goodLength` trails the last length that ended well, so a failed step or tunnel can be
        // cut off afterwards.
        goodLength = _length;
        while (state == TrackPlacementState::Obstructed && _length < kSearchLimit) {
            state = CreateTunnel();
            if (state != TrackPlacementState::Invalid) {
                goodLength = _length;
            }
        }
        if (_length >= maxLength) {
            break;
        }
    }
    _length = Min(maxLength, goodLength);
    if (_length < minLength) {
        return false;
    }
    SmoothTrack();
    // Smoothing has moved entries to rows that the search may not have judged. Rock there is fine,
    // as it gets dug out, but an invalid cell still rejects the track.
    return GetHistorySegmentPlacementState(0, _length) != TrackPlacementState::Invalid;
}

// Bends the last 25 entries at most, flattening descents first and turning level steps into climbs
// only if that fails. Entries at rows 11, 12 and 13 over a floor at row 13 become 11, 12 and 12
// after one change.
TrackGenerator::TrackPlacementState TrackGenerator::TryRewriteHistoryToAvoidTiles() {
    const int count = Min(_length, 25);
    const int first = _length - count;
    const List<TrackHistory> saved = _history.GetRange(first, count);
    const auto isClearFrom = [this](int index) {
        return GetHistorySegmentPlacementState(index, _length - index) == TrackPlacementState::Available;
    };
    for (int i = _length - 1; i >= first; i--) {
        if (_history[i].Slope == Down) {
            if (isClearFrom(i)) {
                return TrackPlacementState::Available;
            }
            RewriteSlopeDirection(i, Straight);
        }
    }
    if (isClearFrom(first)) {
        return TrackPlacementState::Available;
    }
    // By now no descent is left in the window. Its first entry is never made to climb, because the
    // entry before it may still descend.
    for (int i = _length - 1; i > first; i--) {
        if (_history[i].Slope == Straight) {
            if (isClearFrom(first)) {
                return TrackPlacementState::Available;
            }
            RewriteSlopeDirection(i, Up);
        }
    }
    // No bend helped, so the old shape returns with only its last step levelled, and the state
    // tells the caller whether to tunnel or give up.
    std::ranges::copy(saved, &_history[first]);
    RewriteSlopeDirection(_length - 1, Straight);
    return GetHistorySegmentPlacementState(first + 1, count - 1);
}

// Probes up to nine cells ahead in each direction. The shortest way into the open wins, the
// earlier direction on a tie; if none gets out, a level tunnel is preferred and the caller digs on
// from its end.
TrackGenerator::TrackPlacementState TrackGenerator::CreateTunnel() {
    const TrackHistory last = _history[_length - 1];
    auto result = TrackPlacementState::Invalid;
    TrackSlope bestSlope = Straight;
    int bestLength = 10;
    for (const TrackSlope slope : {Up, Straight, Down}) {
        auto state = TrackPlacementState::Obstructed;
        int length = 0;
        while (state == TrackPlacementState::Obstructed && ++length < bestLength) {
            state = StateForLocation(last.X + _xDirection * length, last.Y + slope * length);
        }
        const bool settled = result == TrackPlacementState::Available ||
                             (result == TrackPlacementState::Obstructed && bestSlope == Straight);
        if (state == TrackPlacementState::Available || (state == TrackPlacementState::Obstructed && !settled)) {
            result = state;
            bestSlope = slope;
            bestLength = length;
        }
    }
    // A climb cannot meet a descent.
    if (last.Slope * bestSlope < 0) {
        RewriteSlopeDirection(_length - 1, Straight);
    }
    _history[_length - 1].Mode = TrackMode::Tunnel;
    // Stops one short of the cell that ended the probe: with open space at distance 4, three
    // entries are added.
    for (int i = 1; i < bestLength; i++) {
        AppendToHistory(bestSlope, TrackMode::Tunnel);
    }
    return result;
}

// Walks back from the end and raises entries that lie lower than both sides of a dip. Rows 10, 11,
// 12, 11, 10 all become 10.
void TrackGenerator::SmoothTrack() {
    constexpr int kLongestBridge = 15;
    int anchor = _length - 1;
    bool inDip = false;
    for (int i = _length - 1; i >= 0; i--) {
        const int row = _history[i].Y;
        if (!inDip) {
            inDip = row > _history[anchor].Y;
            if (!inDip) {
                anchor = i;
            }
            continue;
        }
        // Keeps the far side within 15 entries. If that entry lies lower than the current row, the
        // gap is too wide to bridge at this height and is left.
        anchor = Min(i + kLongestBridge, anchor);
        if (row < _history[anchor].Y) {
            continue;
        }
        // The anchor is no lower than `row` here, so the loop stops there at the latest.
        for (int next = i + 1; _history[next].Y > row; next++) {
            _history[next].Y = row;
            _history[next].Slope = Straight;
        }
        inDip = row != _history[anchor].Y;
    }
}

// The height carries over from column to column and changes about once in seven, so the ceiling
// runs in stretches instead of jittering.
void TrackGenerator::VaryHeadroom() {
    if (GenDice::OneIn(7)) {
        playerHeight = GenDice::Next(5, kTallestHeadroom + 1);
    }
}

// Clears the whole path before any track is laid. Plates are noted before `KillTile` removes them,
// as `PlacePath` needs to know where they were.
List<bool> TrackGenerator::ClearHeadroom() {
    List<bool> hadPlate(_length);
    for (int i = 0; i < _length; i++) {
        VaryHeadroom();
        const int x = _history[i].X;
        for (int y = _history[i].Y; y > _history[i].Y - playerHeight; y--) {
            for (int row = y - 1; row <= y + 1; row++) {
                if (Main::tile(x, row).wall() == WallID::LivingWoodUnsafe) {
                    Main::tile(x, row).wall(WallID::None);
                }
            }
            hadPlate[i] |= Cells::Holds(x, y, TileID::PressurePlates);
            WorldGen::KillTile(x, y, false, false, true);
        }
    }
    return hadPlate;
}

void TrackGenerator::PlacePath() {
    constexpr int kPressureTrackStyle = 1;
    const List<bool> hadPlate = ClearHeadroom();
    for (int i = 0; i < _length; i++) {
        VaryHeadroom();
        const int x = _history[i].X;
        const int y = _history[i].Y;
        const Tile tile = Main::tile(x, y);
        Tile::SmoothSlope(x, y + 1);
        Tile::SmoothSlope(x, y - playerHeight);
        // Resetting the cell would lose its wire, so it is read first and put back afterwards.
        const bool wired = tile.wire();
        // A pressure track replaces the plate only on a level stretch, with both neighbours in the
        // same row.
        if (hadPlate[i] && i > 0 && _history[i - 1].Y == y && _history[i + 1].Y == y) {
            tile.ClearEverything();
            WorldGen::PlaceTile(x, y, TileID::MinecartTrack, false, true, -1, kPressureTrackStyle);
        } else {
            tile.ResetToType(TileID::MinecartTrack);
        }
        tile.wire(wired);
        if (i == 0) {
            continue;
        }
        // The entry before is framed only now, when the track on both sides of it exists. Heights
        // are drawn anew in this pass, so eight rows are taken to cover the tallest headroom.
        ReframeUpwards(_history[i - 1].X, _history[i - 1].Y, 8);
        if (i == _length - 1) {
            ReframeUpwards(x, y, playerHeight);
        }
    }
}

} // namespace sod
