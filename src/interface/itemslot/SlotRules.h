#pragma once

// What the files of this folder share: kinds of context and item, glows, and telling the server.

#include "base/utils/AnyOf.h"
#include "interface/itemslot/ItemSlot.h"

namespace sod {
class TileEntity;
}

namespace sod::ItemSlot {

/// The main inventory with its coin and ammunition slots.
constexpr bool IsInventory(int context) {
    return IsAnyOf(context, {Context::InventoryItem, Context::InventoryCoin, Context::InventoryAmmo});
}

constexpr bool IsContainer(int context) {
    return IsAnyOf(context, {Context::ChestItem, Context::BankItem, Context::VoidItem});
}

constexpr bool IsDyeSlot(int context) {
    return IsAnyOf(context, {Context::EquipDye, Context::DisplayDollDye, Context::HatRackDye, Context::EquipMiscDye});
}

/// Armour, accessories, their dyes and the five pieces of miscellaneous equipment.
constexpr bool IsWornSlot(int context) {
    return (context >= Context::EquipArmor && context <= Context::EquipDye) ||
           (context >= Context::EquipGrapple && context <= Context::EquipLight) || context == Context::EquipMiscDye;
}

constexpr bool canFavoriteAt(int context) {
    return IsInventory(context) || context == Context::VoidItem;
}

/// How far a vanity slot lies from its partner in `Player::armor`.
inline constexpr int kVanityOffset = 10;
inline constexpr int kFirstAccessorySlot = 3;
/// The accessory and dye slot that a Demon Heart opens.
inline constexpr int kExtraAccessorySlot = 8;

// Values of `Main::EquipPage` and `Main::EquipPageSelected`.
inline constexpr int kArmorPage = 0;
inline constexpr int kDyePage = 1;
inline constexpr int kMiscPage = 2;

/// Throws when the slot is not in the array.
Item& At(std::span<Item> inv, int slot);

bool IsGrapplingHook(const Item& item);
bool IsMinecart(const Item& item);
bool IsRiddenMount(const Item& item);
bool IsLightPet(const Item& item);
bool IsVanityPet(const Item& item);
bool IsArmor(const Item& item);
bool CanBeReforged(const Item& item);

bool InventoryCanTake(const Item& item);
bool OpenContainerCanTake(Item& item, int context);
/// The doll or rack that the player is using, if any.
TileEntity* UsedTileEntity();

bool KeyboardMode();
/// Whether a finger is dragging the carried item.
bool IsDragging();
void BeginDrag();
void ClearMouseItemSource();

void Announce(const Item& item, int fromContext, int toContext, int amount = 0);

struct SlotGlow {
    static constexpr int kTicks = 300;

    float hue = 0;
    int time = 0;
};

inline Array<SlotGlow, 58> inventoryGlow;
inline Array<SlotGlow, 58> inventoryGlowChest;

/// How hard the next item that finds no room is thrown, so that several do not land in one heap.
inline int additionalThrowVelocity = 0;

} // namespace sod::ItemSlot
