/*
 * Takes the shown item off a piece of furniture, by a route that depends on where the item is
 * kept. KnockOffFramedItem decodes it from the frames of mannequins and plain racks, then writes
 * the bare frames back. PopOutHeldItem finds the tile entity at the furniture's corner and lets
 * that drop its item. Either way, the frame of the cell that was hit leads to the cell that holds
 * the data.
 */
#include "game/world/editing/DisplayedItems.h"

#include "content/ids/TileID.h"
#include "framework/services/NetMode.h"
#include "game/entities/ItemPool.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/TileSize.h"
#include "game/world/editing/CellEffects.h"
#include "game/world/tileentities/TEFoodPlatter.h"
#include "game/world/tileentities/TEItemFrame.h"
#include "game/world/tileentities/TEWeaponsRack.h"

namespace sod::WorldGen {
namespace {

/// A mannequin's left cell adds the armour slot, times this, to its frame.
constexpr int kArmourStride = 100;
// A rack's left cell holds its column and the item's type, and the middle one holds the prefix.
constexpr int kRackStride = 5000;
constexpr int kRackItemBias = 100;
// Both biases keep the column readable by BareRackFrameX: 10000 decodes to column 1 and 25000 to
// column 4, the middle of a mirrored rack.
constexpr int kRackPrefixBias = 10000;
constexpr int kMirroredRackPrefixBias = 25000;

/// A damaged world may name a slot that does not exist.
int ArmourInSlot(std::span<const int> items, int slot) {
    return slot < std::ssize(items) ? items[slot] : 0;
}

void UndressMannequin(int i, int j, Tile tile) {
    // A right cell with frameX 118 leaves 18 and sends the lookup one cell left. A left cell with
    // 536 means slot 5 on a bare frame of 36.
    const Tile left = tile.frameX() % kArmourStride % 36 == 18 ? Main::tile(i - 1, j) : tile;
    const int slot = left.frameX() / kArmourStride;
    if (slot <= 0) {
        return;
    }
    const int row = left.frameY() / 18;
    const int piece = row == 0   ? ArmourInSlot(Item::headType, slot)
                      : row == 1 ? ArmourInSlot(Item::bodyType, slot)
                      : row == 2 ? ArmourInSlot(Item::legType, slot)
                                 : 0;
    if (piece > 0) {
        DropInCell(i, j, piece);
    }
    // The slot is removed even when no item was found for it, so the next hit has nothing to drop.
    left.frameX(left.frameX() % kArmourStride);
}

int BareRackFrameX(int frameX) {
    // A left cell of 20124 gives (20124 - 5000) / 5000 = 3, thus a bare frameX of 54; its item
    // type is 124 - 100 = 24.
    return frameX < kRackStride ? frameX : (frameX - kRackStride) / kRackStride * 18;
}

void DropRackedWeapon(int i, int j, int type, int prefix) {
    Item weapon;
    weapon.netDefaults(type);
    weapon.Prefix(prefix);
    const int slot = Item::NewItem(IEntitySource{}, i * kTileSize, j * kTileSize, 16, 16, type, 1, true);
    // The spawned item is replaced as a whole to carry the prefix, so its position must be saved
    // first. Sending comes last, or others would be told of the item without its prefix.
    weapon.position = Main::item[slot].position;
    Main::item[slot] = weapon;
    NetMessage::SendItem(slot);
}

void EmptyWeaponsRack(int i, int j, Tile tile) {
    const int leftX = i - BareRackFrameX(tile.frameX()) % 54 / 18;
    const Tile left = Main::tile(leftX, j);
    const Tile middle = Main::tile(leftX + 1, j);
    if (left.frameX() < kRackStride) {
        return;
    }
    if (Main::LogicHost()) {
        const int prefixBias = middle.frameX() < kMirroredRackPrefixBias ? kRackPrefixBias : kMirroredRackPrefixBias;
        DropRackedWeapon(i, j, left.frameX() % kRackStride - kRackItemBias, middle.frameX() - prefixBias);
    }
    // Runs on a client too, which drops nothing itself. The left cell must be bared first, because
    // the middle one is derived from it: 54 gives 72.
    left.frameX(BareRackFrameX(left.frameX()));
    middle.frameX(left.frameX() + 18);
}

template <class Holder>
bool PopOutOf(int left, int top, int type) {
    const auto entry = TileEntity::ByID.find(Holder::Find(left, top));
    const auto holder = entry != TileEntity::ByID.end() ? std::dynamic_pointer_cast<Holder>(entry->second) : nullptr;
    // A missing entity, one of another kind and an empty holder all end here, and the hit is not
    // absorbed.
    if (holder == nullptr || holder->item.stack <= 0) {
        return false;
    }
    holder->DropItem();
    if (Main::LogicClient()) {
        Main::player[Main::myPlayer()].InterruptItemUsageIfOverTile(type);
    }
    return true;
}

} // namespace

void KnockOffFramedItem(int i, int j, Tile tile) {
    if (tile.type() == TileID::Mannequin || tile.type() == TileID::Womannequin) {
        UndressMannequin(i, j, tile);
    } else if (tile.type() == TileID::WeaponsRack) {
        EmptyWeaponsRack(i, j, tile);
    }
}

bool PopOutHeldItem(int i, int j, Tile tile) {
    switch (const int type = tile.type()) {
    case TileID::ItemFrame:
        return PopOutOf<TEItemFrame>(i - tile.frameX() % 36 / 18, j - tile.frameY() % 36 / 18, type);
    case TileID::WeaponsRack2:
        // A frameX of 90 leaves 36, which is column 2, so the corner lies two cells to the left. A
        // platter is a single cell and needs no such step.
        return PopOutOf<TEWeaponsRack>(i - tile.frameX() % 54 / 18, j - tile.frameY() % 54 / 18, type);
    case TileID::FoodPlatter:
        return PopOutOf<TEFoodPlatter>(i, j, type);
    default:
        return false;
    }
}

} // namespace sod::WorldGen
