/*
 * Gives the inventory pages one shared set of helpers for input state, focus, selection, layout
 * and drawing. Most are thin queries over global interface objects, so their answers can change
 * from one call to the next. The input tests build on each other: PadActive feeds PadMode,
 * FocusIsExclusive and PadHoverSelects. Other helpers change shared state for a moment, such as
 * anchors, focus or the text batch, and put it back before they return.
 */
#include "gui/pages/PageContext.h"

#include "content/assets/TextureAssets.h"
#include "features/audio/SoundEngine.h"
#include "features/chat/ChatManager.h"
#include "framework/graphics/SpriteBatch.h"
#include "framework/graphics/SpriteBatchItem.h"
#include "framework/runner/XNAEmberRunner.h"
#include "game/state/Drawing.h"
#include "game/state/Pulses.h"
#include "game/state/WorldModes.h"
#include "gui/core/InterfaceProfile_Layout.h"
#include "gui/core/InterfaceStyles_Layout.h"
#include "gui/core/LayoutCalculator.h"
#include "gui/hud/GUIControlsBanner.h"
#include "gui/hud/GUIHotbar.h"
#include "gui/hud/GUIMouseItem.h"
#include "gui/menus/GUISettings.h"
#include "gui/menus/GUISettingsPauseMenu.h"
#include "gui/navigation/GUIControllerNavigationController.h"
#include "gui/pages/GUIPageIconGrouping.h"
#include "gui/widgets/GUIItemGrid.h"
#include "gui/widgets/ItemGrid_Layout.h"
#include "input/controller/ControllerActionManager.h"
#include "input/controller/ControllerActions.h"
#include "input/controller/GUIControllerMappings.h"
#include "input/cursors/XNAUIInputLayer.h"
#include "input/keyboard/GUIKeyboardMappings.h"
#include "input/keyboard/KeyboardInput.h"
#include "input/touch/GUIVirtualInputController.h"
#include "items/recipes/Recipe.h"
#include "platform/QelPlatform.h"
#include "player/PlayerPool.h"

namespace sod {

bool Page::PadActive() {
    return Gui().GUIVirtualInputController->ControllerActive;
}

// Wider than PadActive: it also holds while controller mode is locked, even with no active
// controller.
bool Page::PadMode() {
    return PadActive() || XNAEmberRunner::ControllerModeLocked();
}

bool Page::PadConnected() {
    return ControllerActionManager::AnyControllerConnected();
}

bool Page::KeyboardMode() {
    return Gui().GUIKeyboardMappings->KeyboardEnabled();
}

bool Page::HasPointer() {
    return XNAUIInputLayer::Instance->GetUICursor() != nullptr;
}

// mouseLeftRelease trails the button itself. Both true marks the start of a press and both false
// marks its end, as in JustReleased; when they differ, the button is simply staying down or
// staying up.
bool Page::FreshPress() {
    return Main::mouseLeft() && Main::mouseLeftRelease();
}

bool Page::JustReleased() {
    return !Main::mouseLeft() && !Main::mouseLeftRelease();
}

// The secondary click is read as a key, so it needs both a UI cursor and keyboard input enabled.
// This one holds for the whole press, while SecondaryPressed reports only its start.
bool Page::SecondaryHeld() {
    return HasPointer() && KeyboardMode() && KeyboardInput::GetKey(KeyCode::Mouse1);
}

bool Page::SecondaryPressed() {
    return HasPointer() && KeyboardMode() && KeyboardInput::GetKeyDown(KeyCode::Mouse1);
}

bool Page::WentDown(ControllerActionButton* action) {
    return action->GetButtonDown(ControllerActionManager::Instance->ActiveController());
}

bool Page::WentUp(ControllerActionButton* action) {
    return action->GetButtonUp(ControllerActionManager::Instance->ActiveController());
}

ControllerActionButton* Page::BackAction() {
    return Gui().GUIControllerNavigationController->UIAction[1];
}

// One conflict among the eight chest actions is enough.
bool Page::EquipConflictsWithChest() {
    const GUIControllerMappings& pad = Mappings();
    return std::ranges::any_of(
        std::array{pad.ChestQuickStack, pad.ChestLootAll, pad.ChestDepositAll, pad.ChestRestock, pad.ChestRename,
                   pad.ChestLoot, pad.ChestDeposit, pad.ChestSort},
        [&pad](const ControllerActionButton* action) { return pad.EquipmentEquip->Conflicts(action); });
}

void Page::Offer(ActionSource source, ControllerActionButton* action, const std::string& label, bool disabled) {
    Gui().GUIControlsBanner->AddAction(source, action, label, nullptr, nullptr, disabled);
}

float Page::ElapsedSeconds() {
    return ControllerActionAxis::ElapsedTime;
}

// Always true on Switch, even while the gamepad is inactive.
bool Page::FocusIsExclusive() {
    return QelPlatform::IsCurrentPlatform(QelPlatformType::Switch) || PadActive();
}

// The focus is set first because UpdateCursorPosition moves the cursor to whatever element is
// focused.
void Page::MoveFocus(GUIControllerItem* item) {
    Focus() = item;
    Gui().GUIControllerNavigationController->UpdateCursorPosition();
}

bool Page::JourneyMode() {
    return Main::GameMode() == GameModeID::Creative;
}

// With no active profile, no page counts as collapsed.
bool Page::IsCollapsed(PageCategory category) {
    InterfaceProfile_Layout* profile = InterfaceStyles_Layout::Active();
    return profile != nullptr && profile->IsCollapsed(category);
}

bool Page::CoinsCollapsed() {
    return RightSideHUDAnchorUpdator::UseCollpasedCoinsAmmo();
}

bool Page::MenuCoversPages() {
    return Gui().GUISettingsPauseMenu->Enabled || Gui().GUISettings->Visible();
}

// Runs action with the anchor of the category's group loaded and returns its result. Without an
// active profile or a matching group, action is not called and the result is false, so a caller
// cannot tell that case from an action that returned false.
bool Page::WithAnchorOf(PageCategory category, const std::function<bool()>& action) {
    const InterfaceProfile_Layout* profile = InterfaceStyles_Layout::Active();
    GUIPageIconGrouping* group = profile != nullptr ? profile->GetCategoryGrouping(category, true) : nullptr;
    if (group == nullptr) {
        return false;
    }

    // Each guard is given the value already in place, so nothing changes yet. They must exist
    // before LoadPageAnchor runs, so that the regions and side flag from before the call are the
    // ones restored when action is done.
    const ScopedValue keepGroup(Gui().PageGroupRegion, Gui().PageGroupRegion);
    const ScopedValue keepContent(Gui().PageContentRegion, Gui().PageContentRegion);
    const ScopedValue keepSide(Icons().UsePageLeftStyle, Icons().UsePageLeftStyle);
    group->LoadPageAnchor();
    return action();
}

bool Page::HoldingItem() {
    return Gui().GUIMouseItem->HoldingItem();
}

bool Page::DroppingItem() {
    return HoldingItem() && Gui().GUIMouseItem->IsItemDropped();
}

void Page::FindRecipes() {
    Recipe::FindRecipes(false);
}

void Page::Tick() {
    SoundEngine::PlaySound(SoundID::MenuTick);
}

// Clears the radial choice and the three auto select toggles, so AutoSelecting is false
// afterwards. The slot goes into changeItem, not selectedItem, so the method does not itself
// update the selection that other helpers compare against.
void Page::SelectInventorySlot(int slot) {
    Player& player = Main::LocalPlayer();
    GUIVirtualInputController& controls = *Gui().GUIVirtualInputController;
    player.DpadRadial.ChangeSelection(-1);
    controls.AutoSelectToggleTouchValue = false;
    controls.AutoSelectToggleControllerValue = false;
    controls.AutoSelectToggleKeyboardValue = false;
    player.changeItem = slot;
}

bool Page::AutoSelecting() {
    const GUIVirtualInputController& controls = *Gui().GUIVirtualInputController;
    return controls.AutoSelectToggleTouchValue || controls.AutoSelectToggleControllerValue ||
           controls.AutoSelectToggleKeyboardValue;
}

// Hovering selects only a slot that is not yet selected, and only with nothing on the mouse. With
// excludeFocus set, the radial must also point at the slot or the hotbar be active. The radial
// stores inventory slots negated: slot 50 matches a radial value of -50.
bool Page::PadHoverSelects(int slot) {
    Player& player = Main::LocalPlayer();
    return PadActive() && slot != player.selectedItem && Main::mouseItem().IsAir() &&
           (!Icons().excludeFocus || player.DpadRadial.SelectedItem() == -slot || Gui().GUIHotbar->hotbarActive);
}

bool Page::HotbarWheelPointsAt(int slot) {
    return Icons().excludeFocus && Gui().GUIHotbar->menuTogglePressed &&
           slot == Gui().GUIHotbar->hotbarController.GetSelectedItem();
}

// Borrows the focus to move the mouse onto the navigator's element. If something already has
// focus, nothing happens.
void Page::PointAtSelection(GUIControllerItem* navigator) {
    if (Focus() != nullptr) {
        return;
    }

    MoveFocus(navigator);
    // MoveFocus has just placed the emulated cursor, so its position must be read after that call.
    // It is converted from real screen to UI coordinates before it is stored as the mouse
    // position.
    const Vector2 point =
        XNAEmberRunner::AdjustRealScreenForUI(Gui().GUIControllerNavigationController->EmulatedCursor.Position);
    Main::mouseX() = ToInt(point.X);
    Main::mouseY() = ToInt(point.Y);
    // The focus was null on entry and is put back; if it stayed set, the next call would return
    // early.
    Focus() = nullptr;
}

// Fades white with mouseTextColor: 255 gives full brightness, 155 gives about 0.8 and 0 gives 0.5.
// Multiplying a colour also scales its alpha, so alpha is set back to 255 to keep the title
// opaque.
Color Page::TitleColour() {
    Color colour = Color::White * (1 - 0.5f * (255 - Main::mouseTextColor) / 255);
    colour.A = 255;
    return colour;
}

// The handler holds its own copy of scale and ignores the cell index, so it can outlive this call.
GUIItemGrid::GetItemScaleHandler Page::UniformScale(float scale) {
    return [scale](int) { return scale; };
}

// Cells are stepped by scaled size plus spacing, and the spacing itself is not scaled. With a
// scaled width of 40 and a spacing of 4, column 2 starts 88 to the right of the first cell.
Rectangle Page::CellRegion(const ItemGrid_Layout& grid, float scale, int column, int row) {
    const Vector2 size = GUIItemGrid::CellSize(TextureAssets::InventoryBack10.Value()) * scale;
    const Vector2 first =
        LayoutCalculator::GetAnchoredPosition(grid.FirstAnchorControl, grid.FirstItemAnchor, grid.FirstItemLocation);
    return TruncatedRectangle(first + (size + grid.ExtraElementSpacing) * Vector2(column, row), size);
}

// Offsets the two corners separately, so a negative topLeft and a positive bottomRight enlarge the
// area. For X 100 and width 200, offsets of -10 and 10 give X 90 and width 220. Subtracting
// topLeft from the size keeps the far edge from moving along with the near one.
Rectangle Page::WithMargins(Rectangle cells, Vector2 topLeft, Vector2 bottomRight) {
    return {cells.X + ToInt(topLeft.X), cells.Y + ToInt(topLeft.Y),
            cells.Width + ToInt(bottomRight.X) - ToInt(topLeft.X),
            cells.Height + ToInt(bottomRight.Y) - ToInt(topLeft.Y)};
}

// Outside pad mode the current dimming is left as it is.
void Page::Undim() {
    if (PadMode()) {
        SpriteBatchItem::ColourScale = 1;
    }
}

// Expects spriteBatch to be begun already and leaves it begun again, so callers can go on drawing.
void Page::DrawWithTextOnTop(const std::function<void()>& draw) {
    Main::spriteBatch->End();
    Main::spriteBatch->Begin(SpriteSortMode::Deferred, false, true);
    Main::spriteBatch2->Begin(SpriteSortMode::Deferred, false, true);
    // Text drawn through ChatManager goes to the second batch while draw runs.
    const ScopedValue textBatch(ChatManager::overloadedSpriteBatch, Main::spriteBatch2.get());
    // Runs on every way out of the method, including an exception from draw. The main batch is
    // ended before the text batch, which keeps the text above the rest, and both are flushed
    // before drawing resumes.
    const ScopeGuard finish([] {
        Main::spriteBatch->End();
        Main::spriteBatch2->End();
        Main::FlushBatches();
        Main::spriteBatch->Begin(SpriteSortMode::Deferred, false, false);
    });
    draw();
}

} // namespace sod
