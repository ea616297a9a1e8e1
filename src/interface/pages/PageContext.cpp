/*
 * Answers the pages' common questions about input, focus, the held item and layout, and carries
 * out the small acts that they share. It keeps no state of its own: answers are read afresh from
 * the active GUIInstance, from Main and from the controller and layout singletons, so
 * GUIInstance::Active must be set before anything that goes through Gui(). Where anchors or sprite
 * batches are changed for a caller, the caller's work is passed in as a callback and scope guards
 * put the state back afterwards.
 */
#include "interface/pages/PageContext.h"

#include "content/assets/TextureAssets.h"
#include "content/ids/GameStateIDs.h"
#include "content/ids/SoundKinds.h"
#include "framework/graphics/SpriteBatch.h"
#include "framework/graphics/SpriteBatchItem.h"
#include "framework/platform/QelPlatform.h"
#include "framework/runner/XNAEmberRunner.h"
#include "game/audio/SoundEngine.h"
#include "game/chat/ChatManager.h"
#include "game/entities/PlayerPool.h"
#include "game/items/PopupText.h"
#include "game/items/recipes/Recipe.h"
#include "game/state/Drawing.h"
#include "game/state/Pulses.h"
#include "game/state/WorldModes.h"
#include "interface/core/InterfaceProfile_Layout.h"
#include "interface/core/InterfaceStyles_Layout.h"
#include "interface/core/LayoutCalculator.h"
#include "interface/hud/GUIControlsBanner.h"
#include "interface/hud/GUIHotbar.h"
#include "interface/hud/GUIMouseItem.h"
#include "interface/input/controller/ControllerActionManager.h"
#include "interface/input/controller/ControllerActions.h"
#include "interface/input/controller/GUIControllerMappings.h"
#include "interface/input/cursors/XNAUIInputLayer.h"
#include "interface/input/keyboard/GUIKeyboardMappings.h"
#include "interface/input/keyboard/KeyboardInput.h"
#include "interface/input/touch/GUIVirtualInputController.h"
#include "interface/itemslot/ItemSlot.h"
#include "interface/menus/GUISettings.h"
#include "interface/menus/GUISettingsPauseMenu.h"
#include "interface/navigation/GUIControllerNavigationController.h"
#include "interface/pages/GUIPageIconGrouping.h"
#include "interface/widgets/GUIItemGrid.h"
#include "interface/widgets/GUIString.h"
#include "interface/widgets/ItemGrid_Layout.h"

namespace sod {

bool Page::PadActive() {
    return Gui().GUIVirtualInputController->ControllerActive;
}

bool Page::PadMode() {
    return PadActive() || XNAEmberRunner::ControllerModeLocked();
}

// True for a controller that is plugged in but idle, where PadActive would be false.
bool Page::PadConnected() {
    return ControllerActionManager::AnyControllerConnected();
}

bool Page::KeyboardMode() {
    return Gui().GUIKeyboardMappings->KeyboardEnabled();
}

bool Page::HasPointer() {
    return XNAUIInputLayer::Instance->GetUICursor() != nullptr;
}

// The release flag trails the button. Down with the flag set is the start of a press; up with the
// flag not yet set, as in JustReleased, is its end.
bool Page::FreshPress() {
    return Main::mouseLeft() && Main::mouseLeftRelease();
}

bool Page::JustReleased() {
    return !Main::mouseLeft() && !Main::mouseLeftRelease();
}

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

// Compares bindings, not presses, so the answer follows the player's own mapping and holds while
// no button is touched.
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

// On a Switch the focus is exclusive even while PadActive is false.
bool Page::FocusIsExclusive() {
    return QelPlatform::IsCurrentPlatform(QelPlatformType::Switch) || PadActive();
}

void Page::MoveFocus(GUIControllerItem* item) {
    // Set first, since the cursor is then placed by the current navigation item.
    Focus() = item;
    Gui().GUIControllerNavigationController->UpdateCursorPosition();
}

bool Page::JourneyMode() {
    return Main::GameMode() == GameModeID::Creative;
}

bool Page::IsCollapsed(PageCategory category) {
    InterfaceProfile_Layout* profile = InterfaceStyles_Layout::Active();
    // Without an active profile nothing counts as collapsed.
    return profile != nullptr && profile->IsCollapsed(category);
}

bool Page::CoinsCollapsed() {
    return RightSideHUDAnchorUpdator::UseCollpasedCoinsAmmo();
}

bool Page::MenuCoversPages() {
    return Gui().GUISettingsPauseMenu->Enabled || Gui().GUISettings->Visible();
}

bool Page::WithAnchorOf(PageCategory category, const std::function<bool()>& action) {
    const InterfaceProfile_Layout* profile = InterfaceStyles_Layout::Active();
    GUIPageIconGrouping* group = profile != nullptr ? profile->GetCategoryGrouping(category, true) : nullptr;
    if (group == nullptr) {
        return false;
    }

    // These guards start with the value that is already there, so they change nothing now and
    // merely restore it on leaving. They must come before LoadPageAnchor, which moves the anchors,
    // and they last until the action has returned. The action's own result is passed on, so false
    // can mean a missing group or an action that said no.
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

void Page::AnnounceHeldItem(int count) {
    PopupText::NewText(PopupTextContext::ItemCraft, Main::mouseItem(), count);
}

void Page::FindRecipes() {
    Recipe::FindRecipes(false);
}

void Page::Tick() {
    SoundEngine::PlaySound(SoundID::MenuTick);
}

void Page::SelectInventorySlot(int slot) {
    Player& player = Main::LocalPlayer();
    GUIVirtualInputController& controls = *Gui().GUIVirtualInputController;
    // The three toggles belong to touch, controller and keyboard, and AutoSelecting is true while
    // even one is set, so all of them are cleared. The slot goes into changeItem as a request;
    // selectedItem is not touched here.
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

bool Page::PadHoverSelects(int slot) {
    Player& player = Main::LocalPlayer();
    // The slot must not be selected already and the hand must be empty. While the pages have the
    // focus that is enough; once excludeFocus is set, one of the further conditions has to hold as
    // well.
    return PadActive() && slot != player.selectedItem && Main::mouseItem().IsAir() &&
           (!Icons().excludeFocus || player.DpadRadial.SelectedItem() == -slot || Gui().GUIHotbar->hotbarActive);
}

bool Page::HotbarWheelPointsAt(int slot) {
    return Icons().excludeFocus && Gui().GUIHotbar->menuTogglePressed &&
           slot == Gui().GUIHotbar->hotbarController.GetSelectedItem();
}

void Page::PointAtSelection(GUIControllerItem* navigator) {
    if (Focus() != nullptr) {
        return;
    }

    // Borrows the focus just long enough for the emulated cursor to move to the navigator's
    // selection. The position is then converted from the real screen to interface coordinates for
    // the mouse. Setting the focus back to null restores what was there, because the check above
    // let nothing else through.
    MoveFocus(navigator);
    const Vector2 point =
        XNAEmberRunner::AdjustRealScreenForUI(Gui().GUIControllerNavigationController->EmulatedCursor.Position);
    Main::mouseX() = ToInt(point.X);
    Main::mouseY() = ToInt(point.Y);
    Focus() = nullptr;
}

Color Page::TitleColour() {
    // At mouseTextColor 255 the factor is 1, plain white; at 0 it is 0.5, half as bright. The
    // multiplication scales alpha too, so alpha is set back to opaque.
    Color colour = Color::White * (1 - 0.5f * (255 - Main::mouseTextColor) / 255);
    colour.A = 255;
    return colour;
}

GUIItemGrid::GetItemScaleHandler Page::UniformScale(float scale) {
    // The handler carries its own copy of the scale and ignores the cell's index, so it can
    // outlive this call.
    return [scale](int) { return scale; };
}

Rectangle Page::CellRegion(const ItemGrid_Layout& grid, float scale, int column, int row) {
    const Vector2 size = GUIItemGrid::CellSize(TextureAssets::InventoryBack10.Value()) * scale;
    const Vector2 first =
        LayoutCalculator::GetAnchoredPosition(grid.FirstAnchorControl, grid.FirstItemAnchor, grid.FirstItemLocation);
    // The cell is scaled but the spacing is not. A cell of 50 at scale 0.8 is 40 wide, and with a
    // spacing of 4 column 2 starts 88 to the right of the first.
    return TruncatedRectangle(first + (size + grid.ExtraElementSpacing) * Vector2(column, row), size);
}

Rectangle Page::WithMargins(Rectangle cells, Vector2 topLeft, Vector2 bottomRight) {
    // The margins are signed offsets of the two corners, so a negative topLeft makes the box grow.
    // Cells at 100, 100 of 200 by 80, with -10, -20 and 10, 20, give 90, 80 of 220 by 120.
    return {cells.X + ToInt(topLeft.X), cells.Y + ToInt(topLeft.Y),
            cells.Width + ToInt(bottomRight.X) - ToInt(topLeft.X),
            cells.Height + ToInt(bottomRight.Y) - ToInt(topLeft.Y)};
}

void Page::Undim() {
    // The scale is shared and stays at 1 after the call, until something else sets it.
    if (PadMode()) {
        SpriteBatchItem::ColourScale = 1;
    }
}

void Page::DrawWithTextOnTop(const std::function<void()>& draw) {
    // The main batch must be open on entry, as it is ended here and begun again with other
    // settings. At the end the sprites' batch is ended before the text's, which is what puts the
    // text on top. The guard then reopens the main batch for the caller, even if the callback
    // throws, and runs before the chat's batch is restored, being declared after it.
    Main::spriteBatch->End();
    Main::spriteBatch->Begin(SpriteSortMode::Deferred, false, true);
    Main::spriteBatch2->Begin(SpriteSortMode::Deferred, false, true);
    const ScopedValue textBatch(ChatManager::overloadedSpriteBatch, Main::spriteBatch2.get());
    const ScopeGuard finish([] {
        Main::spriteBatch->End();
        Main::spriteBatch2->End();
        Main::FlushBatches();
        Main::spriteBatch->Begin(SpriteSortMode::Deferred, false, false);
    });
    draw();
}

void Page::DrawSavings(const Panel_Layout& backing, const String_Layout& place, Vector2 iconOffset,
                       const String_Layout& caption) {
    const Vector2 corner = LayoutCalculator::GetAnchoredPosition(place);
    // Hands on the second batch, which DrawWithTextOnTop keeps open while its callback runs.
    ItemSlot::DrawSavings(*Main::spriteBatch, backing, Main::spriteBatch2.get(), corner.X, corner.Y, iconOffset);
    GUIString::Draw(caption, Language::GetTextValue("Mobile.Savings"), TitleColour());
}

} // namespace sod
