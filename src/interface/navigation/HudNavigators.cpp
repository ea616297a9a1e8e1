/*
 * Moves one cursor over the inventory slots and another over the active buffs, and turns each into
 * a slot or buff number and a screen rectangle. The slot cursor is a column and a row whose
 * meaning depends on hotbarMode and on the orientation of the inventory. CellOf turns a slot into
 * such a cell and GetSelectedItem turns it back, so their formulas must change together. Activate
 * puts the cursor on the player's selected item; Navigate and GetSelectedItemRegion do so again
 * once the inventory page has opened or closed. The buff cursor is a plain index, clamped before
 * it is stepped or measured.
 */
#include "interface/navigation/HudNavigators.h"

#include "content/assets/TextureAssets.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "interface/core/LayoutCalculator.h"
#include "interface/hud/GUIBuffs.h"
#include "interface/hud/HudContext.h"
#include "interface/layouts/Hotbar_Layout.h"
#include "interface/layouts/Inventory_Layout.h"
#include "interface/layouts/Resources_Layouts.h"
#include "interface/navigation/GUIControllerNavigationController.h"
#include "interface/pages/GUIPageIcons.h"
#include "interface/widgets/GUIItemGrid.h"

namespace sod {
namespace {

using Hud::Gui;

constexpr int kLastRow = 4;
constexpr int kLastColumn = 9;
constexpr int kPouchColumn = 10;
// Column 10 stacks two blocks of this height: rows 0 to 3 are slots 50 to 53, and rows 4 to 7 are
// slots 54 to 57.
constexpr int kPouchRows = 4;
constexpr int kHotbarSlots = 10;
constexpr int kFirstCoinSlot = 50;

bool Horizontal() {
    return Gui().GUIPageIcons->UseHorizontalInventory;
}

bool InventoryOpen() {
    return Gui().GUIPageIcons->IsPageSelected(PageCategory::Inventory);
}

/// Column and row.
Point CellOf(int slot, bool hotbarMode) {
    if (!hotbarMode && slot >= kFirstCoinSlot) {
        return {kPouchColumn, slot - kFirstCoinSlot};
    }
    // In the page, slot 23 becomes column 3, row 2. In the bar the slot itself is the column, so
    // slot 15 gives a column beyond the last one.
    if (Horizontal()) {
        return hotbarMode ? Point(slot, 0) : Point(slot % 10, slot / 10);
    }
    // The upright bar fills from the bottom, two to a row: slot 0 is at column 0, row 4, and slot
    // 9 at column 1, row 0.
    if (hotbarMode || slot < kHotbarSlots) {
        return {slot % 2, kLastRow - slot / 2};
    }
    // The other slots count back from 49, five to a column: slot 49 gives column 2, row 4, and
    // slot 10 gives column 9, row 0.
    return {(49 - slot) / 5 + 2, kLastRow - (49 - slot) % 5};
}

Rectangle CellRegion(const ItemGrid_Layout& grid, Point cell, Vector2 size) {
    const Vector2 first =
        LayoutCalculator::GetAnchoredPosition(grid.FirstAnchorControl, grid.FirstItemAnchor, grid.FirstItemLocation);
    return TruncatedRectangle(first + (size + grid.ExtraElementSpacing) * Vector2(cell.X, cell.Y), size);
}

} // namespace

void GUIControllerHotbarRadial::Activate() {
    // Set before UpdateCursorPosition, so that a call back into GetSelectedItemRegion finds the
    // mode current and does not enter Activate again.
    hotbarMode = !InventoryOpen();
    const Point cell = CellOf(Main::LocalPlayer().selectedItem, hotbarMode);
    selectedColumn = cell.X;
    selectedRow = cell.Y;
    Gui().GUIControllerNavigationController->UpdateCursorPosition();
}

void GUIControllerHotbarRadial::FollowInventoryPage() {
    // hotbarMode is meant to be the opposite of InventoryOpen, so equal values show that the page
    // changed after the last Activate.
    if (hotbarMode == InventoryOpen()) {
        Activate();
    }
}

GUIControllerItem* GUIControllerHotbarRadial::Navigate(Vector2 navigationVector) {
    FollowInventoryPage();
    if (hotbarMode) {
        StepInHotbar(navigationVector);
    } else {
        StepInInventory(navigationVector);
    }
    return this;
}

void GUIControllerHotbarRadial::StepInHotbar(Vector2 step) {
    SelectionRadial& radial = Main::LocalPlayer().DpadRadial;
    if (radial.SelectedItem() >= kHotbarSlots) {
        radial.ChangeSelection(-1);
    }

    // A selection outside the bar starts the cursor beyond it; the first step brings it back.
    if (Horizontal()) {
        // The flat bar wraps at both ends. A column of 15 becomes 9 on a step left and 0 on a step
        // right.
        if (step.X < 0) {
            selectedColumn = selectedColumn > 0 ? Min(selectedColumn - 1, kLastColumn) : kLastColumn;
        } else if (step.X > 0) {
            selectedColumn = selectedColumn < kLastColumn ? selectedColumn + 1 : 0;
        }
        return;
    }
    if (step.X != 0) {
        selectedColumn = step.X < 0 ? 0 : 1;
    }
    // The upright bar does not wrap. The clamp also recovers a far row: slot 40 gives row -16,
    // which becomes 0.
    selectedRow = sod::Clamp(selectedRow + SignOf(step.Y), 0, kLastRow);
}

void GUIControllerHotbarRadial::StepInInventory(Vector2 step) {
    // Coin row 2 lies beside row 3 of column 9. From the ammunition, left first reaches the coin
    // in the same line, row 6 to row 2, and only the next step enters the grid.
    if (step.X < 0) {
        if (selectedColumn != kPouchColumn) {
            selectedColumn = Max(selectedColumn - 1, 0);
        } else if (selectedRow >= kPouchRows) {
            selectedRow -= kPouchRows;
        } else {
            selectedColumn = kLastColumn;
            selectedRow++;
        }
    } else if (step.X > 0) {
        // Row 0 of column 9 has no coin beside it, so a step right from there changes nothing.
        if (selectedColumn < kLastColumn) {
            selectedColumn++;
        } else if (selectedColumn == kLastColumn && selectedRow >= 1) {
            selectedColumn = kPouchColumn;
            selectedRow--;
        } else if (selectedColumn == kPouchColumn && selectedRow < kPouchRows) {
            selectedRow += kPouchRows;
        }
    }

    // Read after the sideways step, so that a diagonal push is bounded by the column it arrives
    // in.
    const bool inPouches = selectedColumn == kPouchColumn;
    // Rows 3 and 4 of column 10 are neighbours in number only: one ends the coins and the other
    // starts the ammunition, so vertical steps stop at both.
    if (step.Y < 0 && selectedRow > 0 && !(inPouches && selectedRow == kPouchRows)) {
        selectedRow--;
    } else if (step.Y > 0 && (inPouches ? selectedRow % kPouchRows != kPouchRows - 1 : selectedRow < kLastRow)) {
        selectedRow++;
    }
}

int GUIControllerHotbarRadial::GetSelectedItem() const {
    if (!hotbarMode && selectedColumn == kPouchColumn) {
        return kFirstCoinSlot + selectedRow;
    }
    if (Horizontal()) {
        return hotbarMode ? selectedColumn : selectedRow * 10 + selectedColumn;
    }
    // Column 1, row 3 gives 8 - 6 + 1 = slot 3.
    if (hotbarMode || selectedColumn < 2) {
        return 8 - 2 * selectedRow + selectedColumn;
    }
    // Column 5, row 2 gives 55 - 25 + 2 = slot 32.
    return 55 - 5 * selectedColumn + selectedRow;
}

Rectangle GUIControllerHotbarRadial::GetSelectedItemRegion() {
    // The page can open or close without any movement of the stick, so the mode is checked here as
    // well.
    FollowInventoryPage();
    Hud::LoadInventoryAnchor();
    const Vector2 slot = GUIItemGrid::CellSize(TextureAssets::InventoryBack.Value());
    if (hotbarMode) {
        const Hotbar_Layout& hotbar = Hotbar_Layout::Instance();
        return CellRegion(hotbar.HotbarGrid, {selectedColumn, selectedRow}, slot * hotbar.NormalScale);
    }

    const Inventory_Layout& page = Inventory_Layout::Instance();
    if (selectedColumn < 2) {
        return CellRegion(page.HotbarGrid, {selectedColumn, selectedRow}, slot * page.ItemScale);
    }
    return CellRegion(page.ItemGrid, {selectedColumn - 2, selectedRow}, slot * page.ItemScale);
}

void GUIControllerBuff::Clamp() {
    // The inner Max keeps the index at 0 when no buff is active.
    selectedItem = Min(selectedItem, Max(Gui().GUIBuffs->numActiveBuffs - 1, 0));
}

void GUIControllerBuff::Step(int direction) {
    Clamp();
    const int count = Gui().GUIBuffs->numActiveBuffs;
    // Adding count keeps the sum from going negative: with five buffs, a step back from 0 gives 4.
    // With none, the modulo must not run.
    selectedItem = count > 0 ? (selectedItem + direction + count) % count : 0;
}

GUIControllerItem* GUIControllerBuff::Navigate(Vector2 navigationVector) {
    if (navigationVector.X < 0) {
        NavigatePrevious();
    } else if (navigationVector.X > 0) {
        NavigateNext();
    }
    return this;
}

Rectangle GUIControllerBuff::GetSelectedItemRegion() {
    Clamp();
    Hud::LoadInventoryAnchor();
    const ItemGrid_Layout& grid = GUIBuffs::Grid();
    const int line = grid.ItemLineCount;
    // A line count of 0 means one endless row. With 11 to a line, buff 13 is at column 2, row 1.
    const Point cell = line != 0 ? Point(selectedItem % line, selectedItem / line) : Point(selectedItem, 0);
    return CellRegion(grid, cell, GUIItemGrid::CellSize(GUIBuffs::CellTexture()) * Buffs_Layout::Instance().ItemScale);
}

} // namespace sod
