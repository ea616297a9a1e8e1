// The beds that a character wakes up in: one for each world, the most recently chosen first.
#include "content/ids/TileID.h"
#include "game/entities/Player.h"
#include "game/state/TileProperties.h"
#include "game/state/WorldInfo.h"
#include "game/state/WorldSize.h"
#include "game/world/tiles/Tile.h"

namespace sod {
namespace {

/// Whether a bed stands there, as far as this machine knows. A larger world from the same seed has cells that this one
/// lacks.
bool MayHoldBed(int x, int y) {
    const Tile bed = Main::tile(x, y - 1);
    const bool isInside = x < Main::maxTilesX && y < Main::maxTilesY;
    return isInside && (!bed.IsLoaded() || (bed.active() && bed.type() == TileID::Beds));
}

/// The current world's entry, or -1. An empty name ends the list.
int FindEntry(const Player& player) {
    int formerName = -1;
    for (int entry = 0; entry < player.spN.Length() && !player.spN[entry].empty(); ++entry) {
        if (player.spI[entry] != Main::worldID) {
            continue;
        }
        if (player.spN[entry] == Main::worldName) {
            return entry;
        }
        // A world that is renamed keeps its id and its beds. Another one from the same seed shares only the id.
        if (formerName < 0 && MayHoldBed(player.spX[entry], player.spY[entry])) {
            formerName = entry;
        }
    }
    return formerName;
}

void SwapWithNext(Player& player, int entry) {
    std::swap(player.spN[entry], player.spN[entry + 1]);
    for (auto* column : {&player.spI, &player.spX, &player.spY}) {
        std::swap((*column)[entry], (*column)[entry + 1]);
    }
}

void WriteEntry(Player& player, int entry, const std::string& world, int worldId, Point spot) {
    player.spN[entry] = world;
    player.spI[entry] = worldId;
    player.spX[entry] = spot.X;
    player.spY[entry] = spot.Y;
}

} // namespace

void Player::FindSpawn() {
    const int entry = FindEntry(*this);
    SpawnX = entry >= 0 ? spX[entry] : -1;
    SpawnY = entry >= 0 ? spY[entry] : -1;
}

void Player::ChangeSpawn(int x, int y) {
    const int known = FindEntry(*this);
    for (int entry = (known >= 0 ? known : spN.Length() - 1) - 1; entry >= 0; --entry) {
        SwapWithNext(*this, entry);
    }
    WriteEntry(*this, 0, Main::worldName, Main::worldID, {x, y});
    FindSpawn();
}

void Player::RemoveSpawn() {
    SpawnX = -1;
    SpawnY = -1;
    int entry = FindEntry(*this);
    if (entry < 0) {
        return;
    }
    WriteEntry(*this, entry, {}, 0, {});
    for (; entry + 1 < spN.Length(); ++entry) {
        SwapWithNext(*this, entry);
    }
}

bool Player::CheckSpawn(int x, int y) {
    // Bubbles count as the walls of a bedroom.
    const ScopedValue solidBubbles(Main::tileSolid[TileID::Bubble], true);
    return CheckSpawn_Internal(x, y);
}

bool Player::IsHoveringOverABottomSideOfABed(int x, int y) {
    const int frame = Main::tile(x, y).frameX();
    return (frame / 72 == 1) != (frame % 72 < 36);
}

} // namespace sod
