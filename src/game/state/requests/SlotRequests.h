#pragma once

// The kinds of item slot, and what the simulation asks of them without depending on the pages that show them.

namespace sod {

class Item;

/// What the next left click will do, as `Main::cursorOverride()` shows it. The values index `TextureAssets::Cursors`.
namespace CursorHint {
inline constexpr int None = -1;
inline constexpr int ChatLink = 2;
inline constexpr int Favorite = 3;
inline constexpr int Trash = 6;
inline constexpr int ToInventory = 7;
inline constexpr int ChestToInventory = 8;
inline constexpr int ToContainer = 9;
inline constexpr int Sell = 10;
inline constexpr int Visibility = 18;
inline constexpr int SuperCart = 19;
} // namespace CursorHint

namespace ItemSlot {

namespace Context {
inline constexpr int InventoryItem = 0;
inline constexpr int InventoryCoin = 1;
inline constexpr int InventoryAmmo = 2;
inline constexpr int ChestItem = 3;
inline constexpr int BankItem = 4;
inline constexpr int PrefixItem = 5;
inline constexpr int TrashItem = 6;
inline constexpr int GuideItem = 7;
inline constexpr int EquipArmor = 8;
inline constexpr int EquipArmorVanity = 9;
inline constexpr int EquipAccessory = 10;
inline constexpr int EquipAccessoryVanity = 11;
inline constexpr int EquipDye = 12;
inline constexpr int HotbarItem = 13;
inline constexpr int ChatItem = 14;
inline constexpr int ShopItem = 15;
inline constexpr int EquipGrapple = 16;
inline constexpr int EquipMount = 17;
inline constexpr int EquipMinecart = 18;
inline constexpr int EquipPet = 19;
inline constexpr int EquipLight = 20;
inline constexpr int MouseItem = 21;
inline constexpr int CraftingMaterial = 22;
inline constexpr int DisplayDollArmor = 23;
inline constexpr int DisplayDollAccessory = 24;
inline constexpr int DisplayDollDye = 25;
inline constexpr int HatRackHat = 26;
inline constexpr int HatRackDye = 27;
inline constexpr int GoldDebug = 28;
inline constexpr int CreativeInfinite = 29;
inline constexpr int CreativeSacrifice = 30;
inline constexpr int InWorld = 31;
inline constexpr int VoidItem = 32;
inline constexpr int EquipMiscDye = 33;
inline constexpr int CreativeResearch = 34;
inline constexpr int RubbleMaker = 35;
inline constexpr int Count = 36;
} // namespace Context

/// The answers of `PickItemMovementAction`.
namespace MoveAction {
enum : int { Refused = -1, Plain, Equip, Dye, Buy, Sell, Duplicate };
} // namespace MoveAction

/// Set when another chest is opened: the next upkeep puts out the chest's glows.
inline bool forceClearGlowsOnChest = false;

/// Whether Shift counts as held for a click on a slot.
bool ShiftInUse();
/// Starts the glow of a slot of the inventory or the open chest. A negative hue puts a chest's glow out.
void SetGlow(int index, float hue, bool chest);
/// Tells the server about a slot of a chest, a doll or a rack; other contexts need nothing.
void SyncSlot(int context, int slot);
/// Starts the flash of the equipment slots.
void RecordLoadoutChange();

/// The `MoveAction` that putting `checkItem` into the slot would be.
int PickItemMovementAction(std::span<Item> inv, int context, int slot, const Item& checkItem,
                           bool backwardCheck = false);

/// Whether an accessory counts as worn already, and so may not go into `slot` (-1 for any).
bool AccCheck(std::span<const Item> itemCollection, const Item& item, int slot);
bool IsMiscEquipment(const Item& item);

} // namespace ItemSlot
} // namespace sod
