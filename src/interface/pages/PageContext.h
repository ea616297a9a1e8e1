// What every page asks about the current user's input, focus and hand. For the pages' source files, not their headers.
#pragma once

#include "content/ids/SoundID.h"
#include "content/localization/Language.h"
#include "game/entities/Item.h"
#include "game/entities/Player.h"
#include "game/state/InterfaceState.h"
#include "interface/core/ControlAnchor.h"
#include "interface/core/GUIInstance.h"
#include "interface/hud/ActionSource.h"
#include "interface/input/controller/GUIControllerMappings.h"
#include "interface/navigation/GUIControllerNavigationController.h"
#include "interface/navigation/GUIControllerPageRedirect.h"
#include "interface/pages/GUIPageIcons.h"
#include "interface/widgets/GUIItemGrid.h"
#include "interface/widgets/GUITransactionButton.h"

namespace sod {

struct Panel_Layout;
struct String_Layout;

namespace Page {

using GUITransactionButton::InputState;

inline constexpr int kFirstCoinSlot = 50;
inline constexpr int kFirstAmmoSlot = 54;
/// How far buttons move aside for what is drawn small: three cells.
inline constexpr float kCollapsedShift = 123;
inline constexpr int kCaretBlinkFrames = 20;

inline GUIInstance& Gui() {
    return *GUIInstance::Active;
}

inline GUIPageIcons& Icons() {
    return *Gui().GUIPageIcons;
}

inline GUIControllerMappings& Mappings() {
    return *Gui().GUIControllerMappings;
}

inline GUIControllerPageRedirect& Navigators() {
    return *Gui().GUIControllerPageRedirect;
}

inline GUIControllerItem*& Focus() {
    return Gui().GUIControllerNavigationController->CurrentNavigationItem;
}

/// The variant of a layout field for the current way of playing.
template <class Layout>
Layout& TouchOr(Layout& touch, Layout& other) {
    return Icons().DisplayTouchOptions() ? touch : other;
}

// Input.

/// A gamepad drives the interface.
bool PadActive();
/// It does, or the player has locked the game to it.
bool PadMode();
bool PadConnected();
bool KeyboardMode();
bool HasPointer();
bool FreshPress();
bool JustReleased();
// The right mouse button.
bool SecondaryHeld();
bool SecondaryPressed();
bool WentDown(ControllerActionButton* action);
bool WentUp(ControllerActionButton* action);
ControllerActionButton* BackAction();
/// Whether the equip action shares a button with one of the chest's.
bool EquipConflictsWithChest();
/// Lists the action in the controls banner.
void Offer(ActionSource source, ControllerActionButton* action, const std::string& label, bool disabled = false);
float ElapsedSeconds();
inline bool IsPress(InputState state) {
    return state == InputState::Clicked || state == InputState::Down;
}
/// A button's state, but for a press that began elsewhere and only slid onto it.
inline InputState HeldSinceClick(InputState state, InputState before) {
    return state == InputState::Down && !IsPress(before) ? InputState::None : state;
}

// Focus and state.

/// Otherwise every page has the focus.
bool FocusIsExclusive();
/// Gives it the focus and puts the gamepad's cursor on it.
void MoveFocus(GUIControllerItem* item);
bool JourneyMode();
bool IsCollapsed(PageCategory category);
bool CoinsCollapsed();
/// The pause menu or the settings lie over the pages.
bool MenuCoversPages();
/// Runs `action` with the layouts anchored to the page's group, and puts the anchors back. False without such a group.
bool WithAnchorOf(PageCategory category, const std::function<bool()>& action);

// Items.

inline bool IsNonEmpty(const Item& item) {
    return item.type >= 1 && item.stack >= 1;
}

bool HoldingItem();
/// The held item is let go of in this frame.
bool DroppingItem();
/// Shows so many of the held item as received.
void AnnounceHeldItem(int count);
void FindRecipes();
void Tick();
/// Ends the automatic choice of a tool, and has the player take up that slot.
void SelectInventorySlot(int slot);
bool AutoSelecting();
/// Whether a gamepad's cursor resting on the slot should select it.
bool PadHoverSelects(int slot);
/// Whether the hotbar's wheel, turned while the world has the focus, points at the slot.
bool HotbarWheelPointsAt(int slot);
/// Puts the pointer on the navigator's selection, if nothing else has the focus.
void PointAtSelection(GUIControllerItem* navigator);

// Drawing.

/// White that pulses with the mouse text.
Color TitleColour();
GUIItemGrid::GetItemScaleHandler UniformScale(float scale);
/// A cell of a grid of standard slots.
Rectangle CellRegion(const ItemGrid_Layout& grid, float scale, int column, int row);
/// The box around a popup's cells with its margins.
Rectangle WithMargins(Rectangle cells, Vector2 topLeft, Vector2 bottomRight);
/// Popups are never dimmed with the page that they belong to.
void Undim();
/// Sends text to the second batch while `draw` runs, so that it lands on top of the sprites.
void DrawWithTextOnTop(const std::function<void()>& draw);
/// What the player has in the banks, with its caption.
void DrawSavings(const Panel_Layout& backing, const String_Layout& place, Vector2 iconOffset,
                 const String_Layout& caption);

} // namespace Page

} // namespace sod
