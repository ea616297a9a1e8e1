/*
 * Measures how far a player can walk from a place and looks for a good spot to fight. EndOfField
 * goes column by column, with FloorFrom finding the next footing, until the way is blocked, and
 * FieldAround does so in both directions. WidestFieldNear scans the columns around a place for
 * floors and weighs each by its field and the open space above.
 */
#include "playtest/Field.h"

#include "game/state/TileProperties.h"
#include "game/state/WorldSize.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/tiles/Tile.h"

namespace sod::playtest {
namespace {

constexpr int kMargin = 50;

// Whether the three rows above that floor are neither solid nor wet. Even a little liquid rules
// the place out.
bool IsFree(int x, int floor) {
    constexpr int kPlayerHeight = 3;
    for (int y = floor - kPlayerHeight; y < floor; y++) {
        if (WorldGen::SolidTile(x, y) || Main::tile(x, y).liquid() > 0) {
            return false;
        }
    }
    return true;
}

/// The floor of that column for whoever comes from the next one.
std::optional<int> FloorFrom(int row, int x) {
    constexpr int kHighestStep = 5;
    for (int step = 0; step <= kHighestStep; step++) {
        // The nearest floor wins, and of two equally near the higher one.
        for (const int y : {row - step, row + step}) {
            const Tile tile = Main::tile(x, y);
            const bool isFloor = tile.active() && (Main::tileSolid[tile.type()] || Main::tileSolidTop[tile.type()]);
            if (isFloor && IsFree(x, y)) {
                return y;
            }
        }
    }
    return std::nullopt;
}

int EndOfField(Point feet, int step) {
    constexpr int kHighestRise = 15;
    int end = feet.X;
    int row = feet.Y;
    for (int x = feet.X; x > kMargin && x < Main::maxTilesX - kMargin; x += step) {
        const std::optional<int> floor = FloorFrom(row, x);
        // Each column may differ by 5 rows from the last, but never by more than 15 from the
        // start, so a long slope ends the field too.
        if (!floor || Abs(*floor - feet.Y) > kHighestRise) {
            break;
        }
        end = x;
        row = *floor;
    }
    return end;
}

} // namespace

Field FieldAround(Point feet) {
    return {EndOfField(feet, -1), EndOfField(feet, 1)};
}

std::optional<Point> WidestFieldNear(Point place, const std::function<bool(Point)>& isWanted) {
    // A boss comes along that far.
    constexpr int kFarthest = 100;
    constexpr int kStep = 5;
    constexpr int kRows = 60;
    constexpr int kWideEnough = 50;
    constexpr int kHighEnough = 25;
    const bool isUnderground = place.Y > Main::worldSurface;
    std::optional<Point> best;
    int most = 0;
    const auto weigh = [&](Point feet, int headroom) {
        const Field field = FieldAround(feet);
        // The shorter side counts, up to 50 columns: 30 to the left, 80 to the right and a
        // headroom of 20 make 600. A spot at the very end of its field gets 0 and is never taken.
        const int room = std::min({feet.X - field.left, field.right - feet.X, kWideEnough}) * headroom;
        if (room > most && isWanted(feet)) {
            most = room;
            best = feet;
        }
    };
    for (int distance = 0; distance <= kFarthest; distance += kStep) {
        for (const int x : {place.X - distance, place.X + distance}) {
            if (x < kMargin || x >= Main::maxTilesX - kMargin) {
                continue;
            }
            int headroom = 0;
            const int lowest = isUnderground ? place.Y + kRows : ToInt(Main::worldSurface);
            // Above ground the scan comes down from the sky and ends at the first solid tile.
            // Underground it passes through up to 60 rows either way and weighs each floor with
            // more than 3 free rows above it.
            for (int y = isUnderground ? Max(place.Y - kRows, ToInt(Main::worldSurface)) : kMargin; y < lowest; y++) {
                if (!WorldGen::SolidTile(x, y)) {
                    headroom++;
                    continue;
                }
                if (headroom > 3) {
                    weigh({x, y}, Min(headroom, kHighEnough));
                }
                headroom = 0;
                if (!isUnderground) {
                    break;
                }
            }
        }
    }
    return best;
}

} // namespace sod::playtest
