/*
 * Puts the held wall at the cursor, either by swapping the wall there or by placing a new one. A
 * swap is tried first; only a fresh placement goes on to fill one-cell holes beside it. Successful
 * edits are reported as they are made, and each new wall is then offered to automatic painting.
 * The item time starts once per use, however many walls were placed.
 */
#include "content/ids/WallID.h"
#include "game/entities/Player.h"
#include "game/player/actions/ItemUse.h"
#include "game/player/actions/Mining.h"
#include "game/player/actions/Placing.h"
#include "game/player/actions/Supplies.h"
#include "game/player/actions/Supports.h"
#include "game/world/editing/TileEdits.h"
#include "game/world/editing/Walls.h"
#include "game/world/objects/Anchors.h"
#include "game/world/tiles/Tile.h"

namespace sod {
namespace {

// Passes false for the item time, because PlaceThing_Walls starts it for the whole use.
void AutoPaintWall(Player& player, int x, int y) {
    if (player.autoPaint && IsToggleOn(player, Player::BuilderAccToggleIDs::AutoPaint)) {
        TryPainting(player, x, y, true, false);
    }
}

bool PlaceWallAndReport(int x, int y, int wall) {
    WorldGen::PlaceWall(x, y, wall);
    // PlaceWall's success is judged by reading the cell back, so a refused wall is neither
    // reported nor paid for.
    if (Main::tile(x, y).wall() != wall) {
        return false;
    }
    ReportTileEdit(TileEdit::PlaceWall, x, y, wall);
    return true;
}

bool TrySwappingWall(const Player& player, int x, int y, int wall) {
    // ReplaceWall does the actual swap, so it has to stay last, after the tests that may rule it
    // out.
    if (!TileReplacementEnabled(player) || Main::tile(x, y).wall() == WallID::None ||
        !WorldGen::NearFriendlyWall(x, y) || !WorldGen::ReplaceWall(x, y, wall)) {
        return false;
    }
    SendTileEdit(TileEdit::ReplaceWall, x, y, wall);
    return true;
}

/// Closes the holes of one cell that the new wall has surrounded, keeping the last item to pay for that wall.
void PlaceThing_Walls_FillEmptySpace(Player& player, Item& item) {
    constexpr Point kSides[] = {{-1, 0}, {1, 0}, {0, -1}, {0, 1}};
    for (const Point side : kSides) {
        const int x = Player::tileTargetX() + side.X;
        const int y = Player::tileTargetY() + side.Y;
        // Looks at the four neighbours of the side cell, one of which is the wall just placed.
        // With a stack of 3, at most two holes are filled, as each costs one and the last is kept.
        const bool surrounded = std::ranges::all_of(
            kSides, [&](Point next) { return Main::tile(x + next.X, y + next.Y).wall() == item.createWall; });
        if (item.stack > 1 && Main::tile(x, y).wall() == WallID::None && surrounded &&
            PlaceWallAndReport(x, y, item.createWall)) {
            SpendOne(item);
            AutoPaintWall(player, x, y);
        }
    }
}

} // namespace

void PlaceThing_Walls(Player& player) {
    Item& item = player.HeldItem();
    if (item.createWall < 0 || !IsTargetInBuildingRange(player)) {
        return;
    }
    player.cursorItemIconEnabled = true;
    const auto [x, y] = TargetCell();
    // A cell that already has this wall is refused, so holding the button over it uses up neither
    // items nor time.
    if (!IsReadyToAct(player) || !TouchesTileOrWall(x, y) || TargetTile().wall() == item.createWall) {
        return;
    }

    if (!TrySwappingWall(player, x, y, item.createWall)) {
        if (!PlaceWallAndReport(x, y, item.createWall)) {
            return;
        }
        PlaceThing_Walls_FillEmptySpace(player, item);
    }
    ApplyItemTime(player, item, player.wallSpeed);
    AutoPaintWall(player, x, y);
}

} // namespace sod
