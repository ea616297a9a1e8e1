// How hard each kind of block is.
#include "base/utils/AnyOf.h"
#include "content/ids/TileID.h"
#include "game/entities/Player.h"
#include "game/player/actions/ItemUse.h"
#include "game/player/actions/Mining.h"
#include "game/player/actions/Supplies.h"
#include "game/state/InterfaceState.h"
#include "game/state/TileProperties.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldSize.h"
#include "game/world/editing/HitTile.h"
#include "game/world/tiles/Tile.h"

namespace sod {
namespace {

struct Hardness {
    int tile;
    /// The pickaxe's power is divided by this.
    int divisor;
    // A weaker pickaxe does no damage at all; 0 lets any pickaxe through.
    int minimumPower;
};

constexpr Hardness kHardBlocks[] = {
    {TileID::Ebonstone, 2, 65},      {TileID::Hellstone, 2, 65},      {TileID::Pearlstone, 2, 65},
    {TileID::Crimstone, 2, 65},      {TileID::Meteorite, 1, 50},      {TileID::Obsidian, 1, 55},
    {TileID::LihzahrdBrick, 4, 210}, {TileID::LihzahrdAltar, 1, 210}, {TileID::Cobalt, 2, 100},
    {TileID::Palladium, 2, 100},     {TileID::Mythril, 3, 110},       {TileID::Orichalcum, 3, 110},
    {TileID::Adamantite, 4, 150},    {TileID::Titanium, 4, 150},      {TileID::Chlorophyte, 5, 200}};

// Some blocks are harder in certain places, so the answer depends on the cell as well as on the
// type. Rows grow downwards, so a larger y is deeper.
Hardness HardnessAt(int x, int y, Tile tile) {
    const int type = tile.type();
    const bool underground = y > Main::worldSurface;
    if (Main::tileDungeon[type]) {
        // The outer 35% on either side: in a world 8400 wide, x below 2940 or above 5460.
        const bool nearEdge = x < Main::maxTilesX * 0.35 || x > Main::maxTilesX * 0.65;
        return {type, 2, underground && nearEdge ? 100 : 0};
    }
    switch (type) {
    case TileID::Tombstones:
        return {type, Main::getGoodWorld ? 4 : 3, 0};
    case TileID::Demonite:
    case TileID::Crimtane:
        return {type, 1, underground ? 55 : 0};
    case TileID::Hellforge:
        return {type, 1, y >= Main::UnderworldLayer() ? 65 : 0};
    case TileID::Traps: {
        // Frame rows are 18 high. A trap with frameY 36 is in row 2 and needs a power of 210; one
        // in row 0 needs none.
        const bool isTemples = IsBetween(tile.frameY() / 18, 1, 4);
        return {type, 1, isTemples ? 210 : 0};
    }
    default: {
        const auto* hard = std::ranges::find(kHardBlocks, type, &Hardness::tile);
        // A type that is not in the table takes the pickaxe's full power and has no minimum.
        return hard != std::end(kHardBlocks) ? *hard : Hardness{type, 1, 0};
    }
    }
}

/// Moves the hit to the cell that records what a mannequin or an old rack displays, and tells whether it shows
/// anything.
bool IsHoldingItems(Player& player, int x, int y, int record, Tile tile) {
    if (tile.type() == TileID::Mannequin || tile.type() == TileID::Womannequin) {
        // These frames belong to the right-hand column, so the hit moves one cell left. The
        // decrement also changes the x that the test below reads.
        if (tile.frameX() == 18 || tile.frameX() == 54) {
            player.hitTile.UpdatePosition(record, --x, y);
        }
        return Main::tile(x, y).frameX() >= 100;
    }
    if (tile.type() != TileID::WeaponsRack) {
        return false;
    }

    constexpr int kWeaponFrames = 5000;
    // The contents are recorded in the middle row, so a hit on the top row goes down one and a hit
    // on the bottom row goes up one.
    if (tile.frameY() == 0 || tile.frameY() == 36) {
        y += tile.frameY() == 0 ? 1 : -1;
        player.hitTile.UpdatePosition(record, x, y);
    }
    const int frame = Main::tile(x, y).frameX();
    // A frame below 5000 still tells the column, and the first column is then looked at: frame 90
    // gives 90 % 54 / 18 = 2, two cells to the left. A frame of 5000 or more is an answer in
    // itself.
    return frame >= kWeaponFrames || Main::tile(x - frame % 54 / 18, y).frameX() >= kWeaponFrames;
}

} // namespace

// 0 means the pickaxe can't hurt the tile. Asking is not free of effects: the hit record may move
// to another cell, and a tile that displays something blocks the mouse.
int GetPickaxeDamage(Player& player, int x, int y, int pickPower, int hitBufferIndex, Tile tileTarget) {
    const int type = tileTarget.type();
    // Comes before any look at pickPower, so even the weakest pickaxe gets the full 100 here.
    if (type == TileID::Stalactite || type == TileID::CrimsonGrass || Main::tileRope[type]) {
        return 100;
    }
    if (IsHoldingItems(player, x, y, hitBufferIndex, tileTarget)) {
        Main::blockMouse = true;
        return 0;
    }
    const Hardness hardness = HardnessAt(x, y, tileTarget);
    if (pickPower < hardness.minimumPower) {
        return 0;
    }

    const bool soft =
        IsAnyOf(type, {TileID::Spikes, TileID::WoodenSpikes, TileID::SnowBlock, TileID::Dirt, TileID::ClayBlock,
                       TileID::Sand, TileID::Ash, TileID::Mud, TileID::Silt, TileID::Slush, TileID::HardenedSand});
    // The division drops the remainder: power 65 gives 32 on Ebonstone and 130 on Dirt. Power 40
    // on DesertFossil gives 45. A tileNoFail type gets 100 on top of its share.
    return (Main::tileNoFail[type] ? 100 : 0) + (soft ? 2 * pickPower : pickPower / hardness.divisor) +
           (type == TileID::DesertFossil ? 5 : 0);
}

// A type marked for both axe and hammer goes by the axe; one marked for neither goes by the
// pickaxe.
int PowerOver(int tileType, const Item& tool) {
    return Main::tileAxe[tileType] ? tool.axe : Main::tileHammer[tileType] ? tool.hammer : tool.pick;
}

// Looks only at the minimum power. Unlike GetPickaxeDamage, it leaves the hit records and the
// mouse alone.
bool IsTooHardFor(int pickPower, Point cell) {
    return pickPower < HardnessAt(cell.X, cell.Y, Main::tile(cell.X, cell.Y)).minimumPower;
}

const Item* GetBestPickaxe(const Player& player) {
    const Item* best = nullptr;
    for (int slot = 0; slot < kFirstCoinSlot; ++slot) {
        const Item& item = player.inventory[slot];
        // Of equally strong pickaxes the first slot wins. Starting from 0 leaves out items without
        // pickaxe power, so the result is null when there are none.
        if (item.stack > 0 && item.pick > (best != nullptr ? best->pick : 0)) {
            best = &item;
        }
    }
    return best;
}

// Uses the real damage calculation, so a mannequin that displays something counts as unhurt, and
// the hit record may be moved as it would by a blow.
bool Player::HasEnoughPickPowerToHurtTile(int x, int y) {
    const Item* pickaxe = GetBestPickaxe(*this);
    return pickaxe != nullptr &&
           GetPickaxeDamage(*this, x, y, pickaxe->pick, hitTile.HitObject(x, y, HitTile::TILE), Main::tile(x, y)) != 0;
}

} // namespace sod
