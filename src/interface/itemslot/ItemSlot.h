#pragma once

// What a click or a hover does to one slot of an item array. Every page that shows items calls these with the array,
// the slot's index and a context, which alone decides what is allowed there and how the slot looks.

#include "game/state/requests/SlotRequests.h"
#include "render/scene/ItemIcon.h"

namespace sod {

class Item;
class Player;
class SelectionRadial;
class SpriteBatch;
struct Panel_Layout;
struct TransactionButton_Layout;

namespace ItemSlot {

/// Things other than slots that the cursor can rest on; they continue the contexts' numbers.
namespace GUIFakeTooltipContext {
enum : int {
    DefenseIcon = Context::Count,
    HousingMenu,
    PVPMenu,
    ItemDuplication,
    CraftGuide,
    BestiaryDrop,
    Reforge,
    Team,
    AccessoryInfo,
    BuilderAccessories,
    Hotbar,
    Buffs,
    Loadout,
};
} // namespace GUIFakeTooltipContext

/// The current user's settings.
namespace Options {
/// Shift moves items and Control trashes them; otherwise Shift trashes.
bool& DisableLeftShiftTrashCan();
bool& HighlightNewItems();
bool& DisableQuickTrash();
} // namespace Options

// What lies in a slot.

/// Larger pictures are shrunk to this.
inline constexpr float kLargestIcon = 32;

// State.

/// The currency that the savings display shows, or -1 for coins.
inline int _customCurrencyForSavings = -1;
/// Set while the duplication page draws its list.
inline bool DuplicationMode = false;

// What was last hovered with a mouse.
inline int LastHoverContext = 0;
inline int LastHoverSlot = 0;
inline const TransactionButton_Layout* LastHoverButton = nullptr;
inline int LastButtonFrame = -1;

// Whether a modifier counts as held for a click on a slot.
bool AltInUse();
bool ControlInUse();
bool NotUsingGamepad();
bool DisableTrashing();

/// Once per update.
void UpdateInterface();
void RefreshStackSplitCooldown();

// Clicks.
// The forms for a single item treat it as an array of one.

/// One frame of a slot: the hint, a left click, the right button and the hover.
void Handle(std::span<Item> inv, int context, int slot);
void Handle(Item& inv, int context);

/// Sets the cursor's hint from the modifier keys.
void OverrideHover(std::span<Item> inv, int context, int slot);
void OverrideHover(Item& inv, int context);

/// Every call is one click: the caller decides when the button counts as pressed.
void LeftClick(std::span<Item> inv, int context, int slot);
void LeftClick(Item& inv, int context);

/// Acts on the cursor's hint; false when there is nothing to act on.
bool OverrideLeftClick(std::span<Item> inv, int context, int slot);
bool LeftClick_SellOrTrash(std::span<Item> inv, int context, int slot);
void SellOrTrash(std::span<Item> inv, int context, int slot);

/// Puts all but `keepStack` of an item into an array, at `slot` if it can. What finds no room is thrown.
void PlaceItem(std::span<Item> inv, Item& item, int context, int slot, int keepStack);
void HandleShopSlot(std::span<Item> inv, int slot, bool rightClickIsValid, bool leftClickIsValid);
/// Whether the carried item was taken from this slot.
bool IsMouseItem(std::span<const Item> inv, int slot);
void UpdateChestOnServer(int context, int slot);

/// Reads the right button; true when something happened.
bool RightClick(std::span<Item> inv, int context, int slot);
bool RightClick(Item& inv, int context);

/// Turns an item that has several forms into its next one.
bool TryItemSwap(Item& item);
void AfterItemSwap(int oldType, int newType);
bool TryOpenContainer(Item& item, Player& player);
bool TryPickupDyeToCursor(int context, std::span<Item> inv, int slot, Player& player);
/// Moves one item onto the cursor, which must be empty or hold the same.
void PickupItemIntoMouse(std::span<Item> inv, int context, int slot, Player& player);
void TakeOne(std::span<Item> inv, int context, int slot);

// Hovering.

/// Sets `Main::HoverItem` and `Main::hoverItemName`.
void MouseHover(std::span<Item> inv, int context, int slot);
void MouseHover(Item& inv, int context);
void MouseHover(int context);

/// Restart the tooltip's time when the mouse has moved to something else.
void UpdateTooltipContext(int context, int slot);
void UpdateTooltipButton(const TransactionButton_Layout& layout);

/// The word for a gamepad's quick action on a slot; empty for none.
std::string GetOverrideInstructions(std::span<Item> inv, int context, int slot);
bool IsABuildingItem(const Item& item);
// Equipping.

/// Puts the slot's item on, and what was worn into the slot.
bool SwapEquip(std::span<Item> inv, int context, int slot);
bool SwapEquip(Item& inv, int context);

// Each returns what came off, or the item itself when it was refused.
[[nodiscard]] Item DyeSwap(Item item, bool& success);
[[nodiscard]] Item EquipSwap(Item item, std::span<Item> inv, int slot, bool& success);
[[nodiscard]] Item ArmorSwap(Item item, bool& success);

bool SwapVanityEquip(std::span<Item> inv, int context, int slot, Player& player);
bool Equippable(std::span<const Item> inv, int context, int slot);
bool Equippable(const Item& inv, int context);

constexpr bool isEquipLocked(int /*type*/) {
    return false;
}

// Drawing.

// Requests that the next slot drawn uses up. A scale of -1 is none.
inline bool CursorHighlight = false;
inline bool SelectHighlight = false;
inline float HighlightScale = -1;
inline float ForceRenderScale = -1;

inline void SetCursorHighlight(bool focus) {
    CursorHighlight = focus;
}

inline void SetSelectHighlight(bool /*focus*/, float scale) {
    SelectHighlight = true;
    HighlightScale = scale;
}

inline void SetOverridenScale(float scale) {
    ForceRenderScale = scale;
}

/// Draws a slot by its top-left corner, at `Main::inventoryScale()`. The back's colour defaults to
/// `Main::inventoryBack`.
void Draw(SpriteBatch& spriteBatch, std::span<Item> inv, int context, int slot, Vector2 position,
          Color lightColor = Color::White, std::optional<Color> backColor = std::nullopt);
void Draw(SpriteBatch& spriteBatch, Item& inv, int context, Vector2 position, Color lightColor = Color::White);

Color GetColorByLoadout(int slot, int context);
Color GetHighlightColorByLoadout(int slot, int context);
bool TryGetSlotColor(int loadoutIndex, int context, Color& color);
bool TryGetHighlightedSlotColor(int loadoutIndex, int context, Color& color);
float ShiftHueByLoadout(float hue, int loadoutIndex);
Color GetLoadoutColor(int loadoutIndex);

// The gamepad's item wheels.
inline float CircularRadialOpacity = 0;
inline float QuicksRadialOpacity = 0;
void DrawRadialCircular(SpriteBatch& spriteBatch, Vector2 position, const SelectionRadial& radial,
                        std::span<Item> items);
void DrawRadialQuicks(SpriteBatch& spriteBatch, Vector2 position);
void DrawRadialDpad(SpriteBatch& spriteBatch, Vector2 position);

// Money.
// The numbers go to `textBatch` when there is one.

/// `coins` runs from copper to platinum.
void DrawMoney(SpriteBatch& spriteBatch, std::string_view title, float x, float y, const Array<int, 4>& coins,
               bool horizontal = false, SpriteBatch* textBatch = nullptr);
void DrawCost(SpriteBatch& spriteBatch, float x, float y, int64_t price, SpriteBatch* textBatch = nullptr);
/// What the player keeps in the banks; nothing when they are empty.
void DrawSavings(SpriteBatch& spriteBatch, float x, float y, bool horizontal = false, SpriteBatch* textBatch = nullptr);
void DrawSavings(SpriteBatch& spriteBatch, const Panel_Layout& backing, SpriteBatch* textBatch, float x, float y,
                 Vector2 iconOffset);

} // namespace ItemSlot

namespace Main {
/// The equipment page that a hovered item belongs on, or -1.
inline int EquipPage = -1;
} // namespace Main

} // namespace sod
