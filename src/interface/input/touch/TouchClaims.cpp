// Decides, as a touch begins, whether it is for one of the controls or for the interface beside them.
#include "framework/runner/XNAEmberRunner.h"
#include "game/state/LocalUserGameState.h"
#include "interface/core/ControlAnchor.h"
#include "interface/core/GUIInputRegionManager.h"
#include "interface/core/InterfaceProfile_Layout.h"
#include "interface/core/LayoutCalculator.h"
#include "interface/hud/GUIBuffs.h"
#include "interface/hud/GUIHearts.h"
#include "interface/hud/GUIHotbar.h"
#include "interface/hud/GUIMana.h"
#include "interface/hud/GUIMultiplayerChat.h"
#include "interface/hud/GUIQuickActionButton.h"
#include "interface/input/keyboard/GUIKeyboardMappings.h"
#include "interface/input/touch/GUIAxis.h"
#include "interface/input/touch/TouchSlots.h"
#include "interface/layouts/ChestQuickStack_Layout.h"
#include "interface/layouts/ChestSort_Layout.h"
#include "interface/layouts/ChestSplitStack_Layout.h"
#include "interface/layouts/Chest_Layout.h"
#include "interface/layouts/ClothesWindow_Layout.h"
#include "interface/layouts/Crafting_Layout.h"
#include "interface/layouts/Equipment_Layout.h"
#include "interface/layouts/HairWindow_Layout.h"
#include "interface/layouts/HatRack_Layout.h"
#include "interface/layouts/InventorySort_Layout.h"
#include "interface/layouts/InventorySplitStack_Layout.h"
#include "interface/layouts/InventoryTransactions_Layout.h"
#include "interface/layouts/Inventory_Layout.h"
#include "interface/layouts/ItemFilter_Layout.h"
#include "interface/layouts/Map_Layout.h"
#include "interface/layouts/PageIconsExtended_Layout.h"
#include "interface/layouts/Research_Layout.h"
#include "interface/map/GUIMap.h"
#include "interface/menus/GUIProfileSwitch.h"
#include "interface/pages/GUIAmmo.h"
#include "interface/pages/GUIBuilderAccToggles.h"
#include "interface/pages/GUICoins.h"
#include "interface/pages/GUINPCDialogue.h"
#include "interface/pages/GUIPageIconGrouping.h"
#include "interface/pages/PageContext.h"
#include "interface/widgets/GUIButton.h"
#include "interface/widgets/GUIPanel.h"
#include "interface/widgets/GUITransactionButton.h"

namespace sod {
namespace {

/// What lies to the right of a collapsed page moves left by three cells, or for the equipment by two.
constexpr float kCollapsedPageShift = 3 * kPageCellPitch;
constexpr float kCollapsedEquipmentShift = 2 * kPageCellPitch;

// Active is dereferenced without a test, so an instance must be set before any helper here runs.
GUIInstance& Gui() {
    return *GUIInstance::Active;
}

// The callers need _active to be set; OverPages tests it for null before its first use of this.
InterfaceProfile_Layout& Pages() {
    return Deref(Gui()._active);
}

bool Inside(Rectangle region, Vector2 point) {
    return region.Contains(point.ToPoint());
}

// The fold stops at the first button whose pick region holds the point, and gives false for an
// empty list.
template <class... Buttons>
bool OverAny(Vector2 point, const Buttons&... buttons) {
    return (Inside(GUITransactionButton::GetPickRegion(buttons), point) || ...);
}

// Tests the three plain buttons where their layouts put them, then the duplication button, which
// counts only in journey mode and moves when the page is collapsed.
bool OverCraftingButtons(PageCategory page, Vector2 point) {
    const ItemFilter_Layout& filter = ItemFilter_Layout::Instance();
    const Crafting_Layout& crafting = Crafting_Layout::Instance();
    if (OverAny(point, crafting.CraftButton, filter.BeginSearch, filter.ButtonCollapsed)) {
        return true;
    }
    // When both groupings exist, the duplication button is not tested at all.
    const bool bothShown = Pages().GetCategoryGrouping(PageCategory::Crafting) != nullptr &&
                           Pages().GetCategoryGrouping(PageCategory::Duplicate) != nullptr;
    // The point is moved right instead of the button being moved left, which gives the same
    // answer. If the shift were 150, a button laid out at 500 would show at 350, and a touch at
    // 360 would be tested as 510, ten units inside it.
    const Vector2 shift(Pages().IsCollapsed(page) ? kCollapsedPageShift : 0, 0.0f);
    return Page::JourneyMode() && !bothShown && OverAny(point + shift, crafting.DuplicationButton);
}

// Joins the inventory's own buttons with the ammunition, the coins, the deposit button and the
// builder toggles. Collapsing the right side drops the research button and moves the deposit
// button.
bool OverInventoryButtons(Vector2 point) {
    const bool collapsed = RightSideHUDAnchorUpdator::UseCollpasedCoinsAmmo();
    const Rectangle toggles = Gui().GUIBuilderAccToggles->GetRegion();
    const Rectangle depositAll = GUITransactionButton::GetPickRegion(Chest_Layout::Instance().ChestDepositAll);
    // The collapsed place of the deposit button: three cells left of the toggles and level with
    // them, keeping its normal size. That is why the toggles' region is read even when they are
    // not enabled.
    const Rectangle besideToggles(toggles.X - ToInt(kCollapsedPageShift), toggles.Y, depositAll.Width,
                                  depositAll.Height);
    const bool canResearch = Page::JourneyMode() && !collapsed;

    return OverAny(point, InventoryTransactions_Layout::Instance().UseButton, Inventory_Layout::Instance().Favorite,
                   InventorySplitStack_Layout::Instance().MainButton,
                   ChestQuickStack_Layout::Instance().ChestQuickStack,
                   InventorySort_Layout::Instance().InventorySort) ||
           (canResearch && OverAny(point, Research_Layout::Instance().InventoryResearch)) ||
           Inside(Gui().GUIAmmo->GetRegion(), point) || Inside(Gui().GUICoins->GetRegion(), point) ||
           Inside(collapsed ? besideToggles : depositAll, point) ||
           (Gui().GUIBuilderAccToggles->Enabled && Inside(toggles, point));
}

bool OverChestButtons(Vector2 point) {
    const Chest_Layout& chest = Chest_Layout::Instance();
    return OverAny(point, chest.ChestRestock, chest.ChestLootAll, chest.ChestRename,
                   ChestSort_Layout::Instance().ChestSort, chest.LootButton,
                   ChestSplitStack_Layout::Instance().MainButton);
}

// Only the set bonus moves with the collapsed page; the three buttons in the first test are looked
// up at their unshifted places.
bool OverEquipmentButtons(Vector2 point) {
    const Equipment_Layout& equipment = Equipment_Layout::Instance();
    const Vector2 shift(Pages().IsCollapsed(PageCategory::Equipment) ? kCollapsedEquipmentShift : 0, 0.0f);
    // The set bonus is picked by the size of this backing texture, so without the texture it
    // cannot be hit.
    const Texture2D* slot = equipment.HideShowButton.BackingNormal.Texture();
    return OverAny(point, equipment.UnequipButton, equipment.HideShowButton, equipment.InfoToggleButtonCollapsed) ||
           (slot != nullptr && GUIButton::IsCursorOver(point + shift, equipment.SetBonus, slot));
}

// Picks the test by the category that is open in one grouping. Categories that are not named,
// among them None, have no side buttons and give false.
bool OverSideButtons(PageCategory page, Vector2 point) {
    switch (page) {
    case PageCategory::Crafting:
    case PageCategory::Duplicate:
        return OverCraftingButtons(page, point);
    // These six pages share a single test, on the remove button of the hat rack's layout.
    case PageCategory::CraftingGuide:
    case PageCategory::Shop:
    case PageCategory::Reforge:
    case PageCategory::DisplayDoll:
    case PageCategory::HatRack:
    case PageCategory::Research:
        return OverAny(point, HatRack_Layout::Instance().RemoveButton);
    case PageCategory::Inventory:
        return OverInventoryButtons(point);
    case PageCategory::Chest:
        return OverChestButtons(point);
    case PageCategory::Equipment:
        return OverEquipmentButtons(point);
    default:
        return false;
    }
}

// The dialogue, clothes and hair windows are measured only while they are open; the test for that
// stands first in each pair and must stay there.
bool OverWindows(Vector2 point) {
    const GUIInstance& gui = Gui();
    return GUIInputRegionManager::Instance->IsIntercepted(point) ||
           (GUINPCDialogue::IsOpen() && gui.GUINPCDialogue->IsOver(point)) || gui.GUIProfileSwitch->IsOver(point) ||
           (Main::clothesWindow() && GUIPanel::IsCursorOver(point, ClothesWindow_Layout::Instance->Backing)) ||
           (Main::hairWindow() && GUIPanel::IsCursorOver(point, HairWindow_Layout::Instance->Backing));
}

// Answers for the page columns and what they open. Without an open page the buffs and the hotbar
// are asked too; with one, only the groupings are.
bool OverPages(Vector2 point) {
    // Both tests must come first, because Pages() needs _active and First() below needs a grouping
    // to return.
    if (Gui()._active == nullptr || Pages().LeftGroupings.empty()) {
        return false;
    }
    if (!Pages().AnyOpen()) {
        return GUIVirtualInputController::IsOverGroupRegion(*Pages().LeftGroupings.First(), point) ||
               Gui().GUIBuffs->IsOver(point) || Gui().GUIHotbar->IsOver(point);
    }
    bool over = false;
    Pages().ForEachGrouping([&](GUIPageIconGrouping& grouping) {
        // Once one grouping is hit, the short circuit keeps IsOverGroupRegion from running for the
        // rest, which would load their anchors for nothing.
        over = over || GUIVirtualInputController::IsOverGroupRegion(grouping, point);
    });
    return over;
}

// Nothing on this side takes a touch unless the HUD may be drawn. The minimap also has to be
// enabled, and is measured with whichever of its two layouts is in use.
bool OverRightHud(Vector2 point) {
    const GUIInstance& gui = Gui();
    const Map_Layout& map = *Map_Layout::Instance;
    return RightSideHUDAnchorUpdator::AllowDraw() &&
           (Inside(gui.GUIHearts->GetHeartsRegion(), point) || Inside(gui.GUIMana->GetManaRegion(), point) ||
            (gui.GUIMap->miniMapEnabled &&
             GUIPanel::IsCursorOver(point, gui.UseLargeMinimap ? map.MinimapLarge : map.Minimap)) ||
            GUIQuickActionButton::IsCursorOver(point, map.MinimapToggle) ||
            GUIQuickActionButton::IsCursorOver(point, map.Map) || gui.GUIMultiplayerChat->IsOverMiniToggle(point));
}

/// A hit lowers the margin to how far outside the control the point is.
bool Hits(const TouchSlot& slot, Vector2 point, float& margin) {
    // The stick test needs these three as arguments, but their values are dropped here, as only
    // the hit and the margin matter.
    Vector2 offset;
    Vector2 axis;
    Vector2 centre;
    // A slot with neither a button nor a stick is never hit, so empty slots can be passed in. Both
    // tests get the same margin, so buttons and sticks compete on equal terms.
    return (slot.button != nullptr && GUIQuickActionButton::IsCursorOverExpanded(point, *slot.button, margin)) ||
           (slot.stick != nullptr &&
            GUIAxis::IsCursorOverExpanded(point, *slot.stick, offset, axis, centre, false, margin, false, false));
}

} // namespace

// Tells whether the point is on a grouping's icons, its open page or the buttons beside that page.
// It loads the page anchor and updates the right HUD anchors as it goes, so it is not a pure
// query.
bool GUIVirtualInputController::IsOverGroupRegion(GUIPageIconGrouping& grouping, Vector2 point) {
    grouping.LoadPageAnchor();
    const PageIconsExtended_Layout& layout = *PageIconsExtended_Layout::Instance;
    const ItemGrid_Layout& grid = Gui().GUIPageIcons->UsePageLeftStyle ? layout.PageGridLeft : layout.PageGridRight;
    const Vector2 fromFirst = point - LayoutCalculator::GetAnchoredPosition(
                                          grid.FirstAnchorControl, grid.FirstItemAnchor, grid.FirstItemLocation);

    // The column has the pages' icons at its top and the settings' at its bottom, with the world showing between.
    const float pitch = grouping.pageButtonRegionSize.Y + grid.ExtraElementSpacing.Y;
    // The end row is not included, so neighbouring rows never overlap. With a pitch of 60, rows 0
    // to 3 cover heights from 0 up to, but not including, 180.
    const auto inRows = [&](int first, int end) {
        return fromFirst.Y >= ToFloat(first) * pitch && fromFirst.Y < ToFloat(end) * pitch;
    };
    const bool inColumn = fromFirst.X >= 0 && fromFirst.X < grouping.pageButtonRegionSize.X;
    // Options fill rows from the top and settings count back from the last row. If kPageRows were
    // 10, with four options and two settings, rows 0 to 3 and 8 to 9 would count and rows 4 to 7
    // would be free.
    const bool onIcon =
        inColumn && (inRows(0, grouping._options.Count()) || inRows(kPageRows - grouping._settings.Count(), kPageRows));
    // With no page open there is no region or side button to ask about, so the icons alone decide.
    if (grouping.SelectedCategory() == PageCategory::None) {
        return onIcon;
    }

    RightSideHUDAnchorUpdator::Update();
    Rectangle region = grouping.GetRegion();
    if (grouping.SelectedCategory() == PageCategory::Inventory && Gui().GUIPageIcons->UsingTouchUI()) {
        // Its last row has room for coins and ammunition, which are asked for below, and else the controls show there.
        region.Height -= ToInt(pitch);
    }
    // The region can cover the icon column as well, so a point in the column must also be on an
    // icon. Otherwise a touch in the gap between options and settings would be kept from the
    // controls.
    if (Inside(region, point) && (!inColumn || onIcon)) {
        return true;
    }
    // The anchor is loaded again because the HUD update and GetRegion have run since the first
    // load, and the side buttons are measured next.
    grouping.LoadPageAnchor();
    return OverSideButtons(grouping.SelectedCategory(), point);
}

// Gives a new touch to a control by setting its InputLayer. A cursor that already has a layer is
// left alone, as is every cursor in the main menu or while a controller or the keyboard is in use.
// A near miss is also refused when the cursor is marked IgnoreForWorld.
void GUIVirtualInputController::ClaimCursor(Cursor& cursor, bool nearMiss) {
    if (Main::gameMenu() || cursor.InputLayer != nullptr || (nearMiss && cursor.IgnoreForWorld) ||
        ControllerActionManager::AnyControllerConnected() || Gui().GUIKeyboardMappings->KeyboardEnabled()) {
        return;
    }
    // The regions are laid out in interface units, so the raw screen position has to be converted
    // before any test.
    const Vector2 point = XNAEmberRunner::AdjustRealScreenForUI(cursor.Position);
    const bool onMap = Main::mapFullscreen();
    // The interface wins over the controls: any hit here leaves the cursor unclaimed. The
    // fullscreen map skips these tests, so its zoom buttons can always be reached.
    if (!onMap && (InGameUIOpen() || OverWindows(point) || OverPages(point) || OverRightHud(point))) {
        return;
    }

    // It is passed on from control to control, so that the nearest takes the finger.
    float margin = nearMiss ? LayoutCalculator::FingerMargin() : 0;
    // All slots are tried, and a later hit replaces an earlier one. With a margin of 20, a control
    // 12 away claims the touch and lowers the margin to 12; one 8 away then takes it over, and one
    // 10 away no longer counts.
    for (int i = 0; i < TouchSlot::Count(); i++) {
        const TouchSlot slot = TouchSlot::Place(i);
        const bool zooms = slot.action == TouchAction::ZoomIn || slot.action == TouchAction::ZoomOut;
        if ((onMap && !zooms) || !Hits(slot, point, margin)) {
            continue;
        }
        cursor.InputLayer = &_inputLayer;
        // The index is the one TouchSlot::Place takes, so the claimed control can be found again
        // from the cursor.
        cursor.InputLayerData = i;
        // The exclusive or flips the value only for the AutoSelect slot, and only while
        // AutoSelectToggleTouch is on; in other cases it changes nothing.
        AutoSelectToggleTouchValue ^= slot.action == TouchAction::AutoSelect && AutoSelectToggleTouch;
    }
    // Both scales are shared by all buttons and sticks, so they are set to 1 whether or not a slot
    // was hit.
    GUIButton::GlobalScale = GUIAxis::GlobalScale = 1;
}

} // namespace sod
