/*
 * Declares how item slots are handled and drawn, and how items move through them. Most calls name
 * a slot by three things: the array that holds the items, a context number for the kind of slot,
 * and the index within the array. One set of functions can thus serve inventory, chests, equipment
 * and shops, with the context telling them apart.
 */
#pragma once

namespace sod {

// Only declared here; a caller that builds a std::span of items needs the full definition of Item.
class Item;
class Player;
class SpriteBatch;
struct TransactionButton_Layout;

namespace ItemSlot {

namespace Context {
// The values run from 0 to 35 without gaps or repeats. They are plain ints, as slot indices are,
// so the compiler does not notice when context and slot are swapped.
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
} // namespace Context

void RecordLoadoutChange();
void SetGlow(int index, float hue, bool chest);
/// -1 when the item may not be put into that slot.
int PickItemMovementAction(std::span<Item> inv, int context, int slot, const Item& checkItem);
/// Acts on the mouse over a slot.
void Handle(std::span<Item> inv, int context, int slot);
void Draw(SpriteBatch& spriteBatch, std::span<Item> inv, int context, int slot, Vector2 position);

// For a single item outside an array, so there is no slot index to pass.
void Draw(SpriteBatch& spriteBatch, Item& inv, int context, Vector2 position, Color lightColor = {});
float DrawItemIcon(const Item& item, int context, SpriteBatch& spriteBatch, Vector2 center, float scale,
                   float sizeLimit, Color environmentColor);
// Colour and scale are passed by reference, so the caller's own values can change; pass copies if
// the originals are still needed.
void GetItemLight(Color& currentColor, float& scale, const Item& item);
void UpdateTooltipButton(const TransactionButton_Layout& layout);

void UpdateInterface();

// Being inline, both opacities are single variables shared by all files that include this header.
inline float CircularRadialOpacity = 0;
inline float QuicksRadialOpacity = 0;
bool IsABuildingItem(const Item& item);
void PickupItemIntoMouse(std::span<Item> inv, int context, int slot, Player& player);

} // namespace ItemSlot

} // namespace sod
