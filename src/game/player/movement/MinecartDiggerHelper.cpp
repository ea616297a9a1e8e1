/*
 * Extends a minecart track by one cell in front of a digging cart. TryDigging does nothing if the
 * track already leads on. Otherwise it checks the whole column ahead and looks for a track item
 * before it changes the world, then clears the column, places the piece, pays for it and turns
 * both pieces to meet. The checks must stay ahead of Tunnel, because nothing here puts killed
 * tiles back.
 */
#include "game/player/movement/MinecartDiggerHelper.h"

#include "base/core/ScopeGuard.h"
#include "content/ids/ItemID.h"
#include "content/ids/TileSets.h"
#include "game/achievements/AchievementsHelper.h"
#include "game/entities/Player.h"
#include "game/player/actions/Supplies.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldSize.h"
#include "game/world/editing/Breakability.h"
#include "game/world/editing/PlaceTile.h"
#include "game/world/editing/TileEdits.h"
#include "game/world/framing/Framing.h"
#include "game/world/tracks/MinecartTracks.h"

namespace sod::MinecartDiggerHelper {
namespace {

/// The cart and its rider pass under this many open cells.
constexpr int kTunnelHeight = 5;
constexpr int kInventorySlots = 58;

bool IsTrack(Point cell) {
    const Tile tile = Framing::GetTileSafely(cell);
    return tile.active() && tile.type() == TileID::MinecartTrack;
}

/// The rows to which two neighbouring tracks must lead for a cart to roll from one to the other. A side that faces
/// away from the other tile is free.
struct Connection {
    // An empty value asks nothing of that side; a number is the row offset to the neighbour,
    // negative for up.
    std::optional<int> startLeft;
    std::optional<int> startRight;
    std::optional<int> endLeft;
    std::optional<int> endRight;

    // From (10, 50) to (11, 49) the rise is -1, so startRight is -1 and endLeft is 1. Unless the
    // columns are exactly one apart, all four stay empty.
    Connection(Point start, Point end) {
        const int rise = end.Y - start.Y;
        if (end.X - start.X == 1) {
            startRight = rise;
            endLeft = -rise;
        } else if (end.X - start.X == -1) {
            startLeft = rise;
            endRight = -rise;
        }
    }
};

bool AlreadyLeadsIntoWantedTrack(Point start, Point end) {
    const Connection wanted(start, end);
    return IsTrack(start) && IsTrack(end) &&
           Minecart::GetAreExpectationsForSidesMet(start, wanted.startLeft, wanted.startRight) &&
           Minecart::GetAreExpectationsForSidesMet(end, wanted.endLeft, wanted.endRight);
}

void CorrectTrackConnections(Point start, Point end) {
    const Connection wanted(start, end);
    if (IsTrack(start)) {
        Minecart::TryFittingTileOrientation(start, wanted.startLeft, wanted.startRight);
    }
    if (IsTrack(end)) {
        Minecart::TryFittingTileOrientation(end, wanted.endLeft, wanted.endRight);
    }
}

// An empty cell passes once the breakability and stored item tests are met. Tiles of a falling
// kind are refused, and a demon altar counts as passable only in hard mode.
bool CanGetPastTile(int x, int y) {
    if (WorldGen::CheckTileBreakability(x, y) != WorldGen::kTileBreakable || WorldGen::HoldsItems(x, y)) {
        return false;
    }
    const Tile tile = Main::tile(x, y);
    return !tile.active() || (!TileID::Sets::Falling[tile.type()] &&
                              (tile.type() != TileID::DemonAltar || Main::hardMode) && WorldGen::CanKillTile(x, y));
}

// Tests the column from the top down, so that Tunnel never starts on one it cannot finish for lack
// of pick power. With bottom at 60 the rows are 56 to 60.
bool CanTunnel(Player& player, int x, int bottom) {
    for (int y = bottom - kTunnelHeight + 1; y <= bottom; y++) {
        if (!CanGetPastTile(x, y) || !player.HasEnoughPickPowerToHurtTile(x, y)) {
            return false;
        }
    }
    return true;
}

// The selected slot is passed over while an item is in use, so a stack in the middle of being used
// is not spent here. The result points into the inventory, or is null when no slot qualifies.
Item* FindMinecartTrackItem(Player& player) {
    const bool isUsingItem = player.itemAnimation > 0 || player.reuseDelay > 0 || player.itemTime > 0;
    for (int slot = 0; slot < kInventorySlots; slot++) {
        Item& item = player.inventory[slot];
        if (item.type == ItemID::MinecartTrack && item.stack > 0 && !(isUsingItem && slot == player.selectedItem)) {
            return &item;
        }
    }
    return nullptr;
}

void Tunnel(int x, int bottom) {
    // CurrentlyMining is held at true just for this loop and restored on return.
    const ScopedValue countsAsMining(AchievementsHelper::CurrentlyMining, true);
    for (int y = bottom - kTunnelHeight + 1; y <= bottom; y++) {
        if (Main::tile(x, y).active()) {
            KillTileAndReport(x, y);
        }
    }
}

bool PlaceATrack(int x, int y) {
    if (!WorldGen::PlaceTile(x, y, TileID::MinecartTrack, false, false, Main::myPlayer())) {
        return false;
    }
    // Sent only once the piece has been placed here, so a failed placement is not announced.
    SendTileEdit(TileEdit::PlaceTile, x, y, TileID::MinecartTrack);
    return true;
}

} // namespace

void TryDigging(Player& player, Vector2 trackWorldPosition, int digDirectionX, int /*digDirectionY*/) {
    const Point start = trackWorldPosition.ToTileCoordinates();
    const Point end(start.X + digDirectionX, start.Y);
    if (Framing::GetTileSafely(start).type() != TileID::MinecartTrack || start.Y < Main::worldSurface) {
        return;
    }
    // Looks at the same row, one up and one down, so an existing slope counts as a way on and is
    // not dug through.
    for (const int rise : {0, -1, 1}) {
        if (AlreadyLeadsIntoWantedTrack(start, {end.X, end.Y + rise})) {
            return;
        }
    }
    Item* track = FindMinecartTrackItem(player);
    if (!CanTunnel(player, end.X, end.Y) || track == nullptr) {
        return;
    }

    Tunnel(end.X, end.Y);
    // The item is spent only if the piece went down, although the column has been cleared by then.
    if (PlaceATrack(end.X, end.Y)) {
        SpendOne(*track);
    }
    // Holds the cart to a speed of 1 either way after a dig, so 6 becomes 1 and -6 becomes -1.
    player.velocity.X = Clamp(player.velocity.X, -1, 1);
    if (!AlreadyLeadsIntoWantedTrack(start, end)) {
        CorrectTrackConnections(start, end);
    }
}

} // namespace sod::MinecartDiggerHelper
