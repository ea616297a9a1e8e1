#pragma once

/// What inventory and crafting code asks of the current user's interface, without depending on its pages.
namespace sod::GUI {

/// `GUICrafting::RefreshGridNav`.
void RefreshCraftingGrid();
/// `GUIMouseItem::mouseItemHoldDrag`: the cursor carries an item only while it is held down.
bool IsMouseItemHoldDrag();
/// A finger or a button still holds on to the item on the cursor.
bool IsMouseItemHeld();
/// From now on the item stays on the cursor without being held.
void CarryMouseItem();
/// The item was let go where it could be meant for the interface, so it goes back and is not thrown.
bool ShouldReturnMouseItem();
/// The pause menu or the settings are open. Whoever leaves the world from there takes along what is on the cursor, but
/// not what lies about.
bool IsSettingsOpen();
/// `WasSplit` of the inventory's or the chest's split-stack page.
bool WasStackSplit();

} // namespace sod::GUI
