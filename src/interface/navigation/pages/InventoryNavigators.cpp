// The inventory page's four navigators, which hand the focus to each other: the grid, coins, ammunition and the bin.
#include "game/entities/PlayerPool.h"
#include "interface/layouts/Ammo_Layout.h"
#include "interface/layouts/BuilderAccToggles_Layout.h"
#include "interface/layouts/ChestQuickStack_Layout.h"
#include "interface/layouts/Chest_Layout.h"
#include "interface/layouts/Coins_Layout.h"
#include "interface/layouts/InventorySort_Layout.h"
#include "interface/layouts/Inventory_Layout.h"
#include "interface/layouts/TrashCan_Layout.h"
#include "interface/navigation/GUIPageContentController.h"
#include "interface/navigation/pages/GUIControllerAmmo.h"
#include "interface/navigation/pages/GUIControllerCoins.h"
#include "interface/navigation/pages/GUIControllerInventory.h"
#include "interface/navigation/pages/GUIControllerTrash.h"
#include "interface/pages/GUIBuilderAccToggles.h"
#include "interface/pages/GUIInventorySplitStack.h"
#include "interface/pages/GUIPageIconGrouping.h"
#include "interface/pages/PageContext.h"
#include "interface/widgets/GUIPanel.h"

namespace sod {
namespace {

using namespace Page;
namespace Out = GUIControllerNavigationDirections;

constexpr int kColumns = 10;
constexpr int kLastColumn = kColumns - 1;
constexpr int kLastRow = kPageRows - 1;
// Coins and ammunition are columns of four slots, rows 0 to 3.
constexpr int kLastPouchRow = 3;
constexpr int kHotbarColumns = 2;
// The columns by which the group below is entered.
constexpr int kUnderCoins = 11;
// Ammunition adds its own column to this, so the group below is given 12 or 13, next to 11 for the
// coins and 0 to 8 for the grid.
constexpr int kUnderAmmo = 12;

bool ToolsOpen() {
    return Gui().GUIBuilderAccToggles->Enabled;
}

bool SplitOpen() {
    return Gui().GUIInventorySplitStack->open;
}

/// The split popup takes the place of whatever is selected.
Rectangle UnlessSplitting(Rectangle region) {
    return SplitOpen() ? GUIPanel::Region(Gui().GUIInventorySplitStack->CurrentControls().backing) : region;
}

// Sets the position directly and without Activate(), which would put the cursor somewhere else.
GUIControllerItem* IntoInventory(int row, int column) {
    Navigators().Inventory()->itemRow = row;
    Navigators().Inventory()->itemColumn = column;
    return Navigators().Inventory();
}

// Also serves for steps within a pouch: given the caller itself, it returns the caller and so
// keeps the focus. The column of the ammunition is left as it was.
template <class Pouch>
GUIControllerItem* Into(Pouch* pouch, int row) {
    pouch->itemRow = row;
    return pouch;
}

// Falls back to the caller when there is no group or nothing below it, so the focus stays put. The
// bin compares the result with itself to learn whether the step led anywhere.
GUIControllerItem* GroupBelow(GUIPageContentController* from, int column) {
    GUIControllerItem* below =
        from->ParentGrouping() != nullptr ? from->ParentGrouping()->NavigateDown(column) : nullptr;
    return below != nullptr ? below : from;
}

} // namespace

GUIControllerItem* GUIControllerInventory::NavigateIntoCoinsAmmo(int row) {
    // Rows 0 to 2 lead to the coins and rows 3 and 4 to the ammunition, except in console style,
    // where every row leads to the ammunition.
    if (!Icons().UseConsoleStyle && row < 3) {
        Navigators().Coins()->NavigateFromInventoryRow(row);
        return Navigators().Coins();
    }
    Navigators().Ammo()->NavigateFromInventoryRow(row);
    return Navigators().Ammo();
}

void GUIControllerInventory::NavigateToItem(int item) {
    // Slots from the first coin slot onwards are not part of this grid and leave the cursor where
    // it was.
    const int fromEnd = kFirstCoinSlot - 1 - item;
    if (fromEnd < 0) {
        return;
    }

    if (Icons().UseHorizontalInventory) {
        // Slot 23 is row 2, column 3.
        itemRow = item / kColumns;
        itemColumn = item % kColumns;
    } else {
        // The first ten slots fill columns 0 and 1 upwards in pairs, so slot 3 is at row 4 - 1 =
        // 3, column 1. The others count back from the last slot before the coins, which sits at
        // row 4, column 2; the slot seven before that one is at row 4 - 7 % 5 = 2, column 7 / 5 +
        // 2 = 3.
        itemRow = kLastRow - (item < kColumns ? item / kHotbarColumns : fromEnd % kPageRows);
        itemColumn = item < kColumns ? item % kHotbarColumns : fromEnd / kPageRows + kHotbarColumns;
    }
}

void GUIControllerInventory::Activate() {
    toolRow = toolColumn = 0;
    NavigateToItem(Main::LocalPlayer().selectedItem);
}

GUIControllerItem* GUIControllerInventory::Navigate(Vector2 navigationVector) {
    if (ToolsOpen()) {
        NavigateTools(navigationVector);
        return this;
    }
    // Checked before the column moves, so that reaching the last column and leaving it take
    // separate steps.
    if (navigationVector.X > 0 && itemColumn == kLastColumn) {
        return NavigateIntoCoinsAmmo(itemRow);
    }

    itemColumn = Max(itemColumn + SignOf(navigationVector.X), 0);
    // The column has already moved, so a step down and right from column 8 of the bottom row
    // reaches the bin too.
    if (navigationVector.Y > 0 && itemRow == kLastRow && itemColumn == kLastColumn) {
        return Navigators().Trash();
    }
    itemRow = Clamp(itemRow + SignOf(navigationVector.Y), 0, kLastRow);
    return this;
}

void GUIControllerInventory::NavigateTools(Vector2 step) {
    // At least 1, because it is a divisor below.
    const int line = Max(BuilderAccToggles_Layout::Instance().ToggleOptionsGrid().ItemLineCount, 1);
    const int last = Max(Gui().GUIBuilderAccToggles->ItemCount() - 1, 0);
    // Steps right and down lower the index. With 7 toggles in lines of 5 the last index is 6, so
    // columns end at 1 and column 1 ends at row 1. The column has to be settled first, as the
    // limit of the row depends on it.
    toolColumn = Clamp(toolColumn - SignOf(step.X), 0, last / line);
    toolRow = Clamp(toolRow - SignOf(step.Y), 0, toolColumn == last / line ? last % line : line - 1);
}

Rectangle GUIControllerInventory::GetSelectedItemRegion() {
    if (ToolsOpen()) {
        BuilderAccToggles_Layout& tools = BuilderAccToggles_Layout::Instance();
        // Cell regions are scaled from the common cell size, so the scale is corrected by the
        // ratio of the two widths: a toggle half as wide as a cell halves it.
        const float scale = tools.ToggleScale * Gui().GUIBuilderAccToggles->toggleSize.X / GUIItemGrid::CellSize().X;
        // Tool row 0 is the bottom one: in lines of 5 it becomes row 4 of the grid.
        return UnlessSplitting(CellRegion(tools.ToggleOptionsGrid(), scale, toolColumn,
                                          tools.ToggleOptionsGrid().ItemLineCount - 1 - toolRow));
    }

    const Inventory_Layout& layout = Inventory_Layout::Instance();
    // The hotbar is a grid of its own, so the other columns are shifted by two: column 5 here is
    // column 3 of the item grid.
    const bool inHotbar = itemColumn < kHotbarColumns;
    return UnlessSplitting(CellRegion(inHotbar ? layout.HotbarGrid : layout.ItemGrid, layout.ItemScale,
                                      inHotbar ? itemColumn : itemColumn - kHotbarColumns, itemRow));
}

GUIControllerInventory4Page::GUIControllerInventory4Page()
    : BuilderToolNav(
          this, []() -> auto& { return BuilderAccToggles_Layout::Instance().ToggleOptionsGrid(); },
          [] { return Gui().GUIBuilderAccToggles->ItemCount(); }, [] { return 0.75f; }) {}

void GUIControllerInventory4Page::Activate() {
    if (ToolsOpen()) {
        BuilderToolNav.Activate(0);
    } else {
        // Starts at the top left, not on the selected item as the standalone page does.
        itemRow = itemColumn = 0;
    }
}

GUIControllerItem* GUIControllerInventory4Page::Navigate(Vector2 navigationVector) {
    LoadPageAnchor();
    if (ToolsOpen()) {
        BuilderToolNav.Navigate(navigationVector);
        return this;
    }
    // The group's menu is entered at the same row. Without a group the step falls through, and the
    // cursor stays in column 0.
    if (GUIPageIconGrouping* group = ParentGrouping(); navigationVector.X < 0 && itemColumn == 0 && group != nullptr) {
        group->MenuController()->MenuRow = itemRow;
        return group->MenuController();
    }
    if (navigationVector.X > 0 && itemColumn == kLastColumn) {
        Navigators().Coins()->NavigateFromInventoryRow(itemRow);
        return Navigators().Coins();
    }

    itemColumn = Max(itemColumn + SignOf(navigationVector.X), 0);
    // A step down and left out of the last column just moves across. In the bottom row it would
    // otherwise go on to the group below.
    if (navigationVector.X < 0 && navigationVector.Y > 0 && itemColumn == kLastColumn - 1) {
        return this;
    }
    // The bin lies under the last column alone. From the other columns a step down leaves for the
    // group below, or stays if there is none.
    if (navigationVector.Y > 0 && itemRow >= kLastRow) {
        return itemColumn == kLastColumn ? Navigators().Trash() : GroupBelow(this, itemColumn);
    }
    itemRow = Clamp(itemRow + SignOf(navigationVector.Y), 0, kLastRow);
    return this;
}

int GUIControllerInventory4Page::GetNavigationOutDirs() {
    // The last column does not count as a way out, because a step down from there goes to the bin.
    // That is also where down and right leads from column 8, hence the extra flag for that column.
    const bool bottom = itemRow == kLastRow && itemColumn != kLastColumn;
    return (itemRow == 0 ? Out::Up : 0) | (itemColumn == 0 ? Out::Left : 0) | (bottom ? Out::Down : 0) |
           (bottom && itemColumn == kLastColumn - 1 ? Out::AllowDownRight : 0);
}

Rectangle GUIControllerInventory4Page::GetSelectedItemRegion() {
    LoadPageAnchor();
    return ToolsOpen() ? UnlessSplitting(BuilderToolNav.GetSelectedItemRegion())
                       : GUIControllerInventory::GetSelectedItemRegion();
}

// Coins.

void GUIControllerCoins::NavigateFromInventoryRow(int row) {
    if (row >= 0 && row <= 2) {
        // Inventory rows 0, 1 and 2 lead to coins 0, 2 and 3, so coin 1 is reached only by moving
        // up or down.
        itemRow = row == 0 ? 0 : row + 1;
    }
}

GUIControllerItem* GUIControllerCoins::Navigate(Vector2 navigationVector) {
    // Sideways is decided first, so a diagonal step counts as a sideways one.
    if (navigationVector.X != 0) {
        return navigationVector.X < 0 ? IntoInventory(GetInventoryRow(), kLastColumn)
                                      : Navigators().NavigateIntoRight(GetInventoryRow());
    }
    if (navigationVector.Y > 0 && itemRow == kLastPouchRow) {
        return Into(Navigators().Ammo(), 0);
    }
    return Into(this, Max(itemRow + SignOf(navigationVector.Y), 0));
}

Rectangle GUIControllerCoins::GetSelectedItemRegion() {
    LoadPageAnchor();
    return UnlessSplitting(
        CellRegion(Coins_Layout::Instance().CoinGrid, Coins_Layout::Instance().ItemScale, 0, itemRow));
}

void GUIControllerCoins4Page::NavigateFromInventoryRow(int row) {
    // Inventory rows 0 to 4 become coins 0, 0, 1, 2 and 3.
    itemRow = Clamp(row - 1, 0, kLastPouchRow);
}

GUIControllerItem* GUIControllerCoins4Page::Navigate(Vector2 navigationVector) {
    const bool offTop = itemRow == 0 && navigationVector.Y < 0;
    const bool offBottom = itemRow == kLastPouchRow && navigationVector.Y > 0;
    if (navigationVector.X < 0) {
        // Diagonals off either end have their own targets: down and left from the last coin is the
        // bin, up and left from the first is the top row of the grid.
        return offBottom ? Navigators().Trash() : IntoInventory(offTop ? 0 : GetInventoryRow(), kLastColumn);
    }
    if (navigationVector.X > 0) {
        // Into() sets just the row, so without this the cursor could land in the column of buttons
        // it was last in.
        Navigators().Ammo()->itemColmun = 0;
        return Into(Navigators().Ammo(), itemRow);
    }
    return offBottom ? GroupBelow(this, kUnderCoins) : Into(this, Max(itemRow + SignOf(navigationVector.Y), 0));
}

int GUIControllerCoins4Page::GetNavigationOutDirs() {
    // The two diagonals are those that Navigate() treats specially on a step to the left.
    return itemRow == 0 ? Out::Up | Out::AllowUpLeft : itemRow == kLastPouchRow ? Out::Down | Out::AllowDownLeft : 0;
}

// Ammunition.

int GUIControllerAmmo::LowestRow() const {
    // The column of buttons is one row shorter unless the chest page is selected, as its last
    // button deposits into a chest.
    return itemColmun == 0 || Icons().IsPageSelected(sod::PageCategory::Chest) ? kLastPouchRow : kLastPouchRow - 1;
}

void GUIControllerAmmo::NavigateFromInventoryRow(int row) {
    if (row == 3 || row == 4) {
        // Rows 3 and 4 become 1 and 2. From the others the earlier position is kept, which matters
        // in console style, where they lead here too.
        itemRow = row - 2;
    }
}

GUIControllerItem* GUIControllerAmmo::Navigate(Vector2 navigationVector) {
    if (navigationVector.X != 0) {
        return navigationVector.X < 0 ? IntoInventory(GetInventoryRow(), kLastColumn)
                                      : Navigators().NavigateIntoRight(GetInventoryRow());
    }
    if (navigationVector.Y < 0 && itemRow == 0) {
        return Into(Navigators().Coins(), kLastPouchRow);
    }
    // A step up from row 0 has already gone to the coins, so only the lower end needs a limit.
    return Into(this, Min(itemRow + SignOf(navigationVector.Y), kLastPouchRow));
}

Rectangle GUIControllerAmmo::GetSelectedItemRegion() {
    return UnlessSplitting(CellRegion(Ammo_Layout::Instance().AmmoGrid, Ammo_Layout::Instance().ItemScale, 0, itemRow));
}

void GUIControllerAmmo4Page::NavigateFromInventoryRow(int row) {
    itemRow = Min(row, kLastPouchRow);
}

GUIControllerItem* GUIControllerAmmo4Page::Navigate(Vector2 navigationVector) {
    if (navigationVector.X < 0 && itemColmun == 0) {
        return Into(Navigators().Coins(), itemRow);
    }
    if (navigationVector.X > 0 && itemColmun == 1 && ParentGrouping() != nullptr) {
        // A null result means that nothing lies across, and the step then carries on below with
        // the column held at 1.
        if (GUIControllerItem* across = ParentGrouping()->NavigateRight(itemRow)) {
            return across;
        }
    }

    itemColmun = Clamp(itemColmun + SignOf(navigationVector.X), 0, 1);
    // The column just entered may be the shorter one: without a chest page, a step right from row
    // 3 lands on row 2.
    itemRow = Min(itemRow, LowestRow());
    if (navigationVector.Y > 0 && itemRow == LowestRow()) {
        return GroupBelow(this, kUnderAmmo + itemColmun);
    }
    return Into(this, Max(itemRow + SignOf(navigationVector.Y), 0));
}

int GUIControllerAmmo4Page::GetNavigationOutDirs() {
    // Down leads out only from the lowest row. Where that is row 2, down and left is flagged as
    // well, since Navigate() takes it to row 3 of the ammunition and not out of the page.
    return Out::Right | (itemRow != LowestRow()     ? 0
                         : itemRow == kLastPouchRow ? Out::Down
                                                    : Out::Down | Out::AllowDownLeft);
}

Rectangle GUIControllerAmmo4Page::GetSelectedItemRegion() {
    LoadPageAnchor();
    // The chest page may have been closed since the last step, which turns row 3 of the buttons
    // into row 2. This also keeps the index below in range, as at() throws beyond the end.
    itemRow = Clamp(itemRow, 0, LowestRow());
    if (itemColmun == 0) {
        return GUIControllerAmmo::GetSelectedItemRegion();
    }

    // The order is that of the rows on screen. The chest button has to stay last, because
    // LowestRow() cuts off row 3.
    const std::array buttons{&BuilderAccToggles_Layout::Instance().ControllerToggleBuilderAccessories,
                             &InventorySort_Layout::Instance().InventorySort,
                             &ChestQuickStack_Layout::Instance().ChestQuickStack,
                             &Chest_Layout::Instance().ChestDepositAll};
    return UnlessSplitting(GUITransactionButton::GetRegion(*buttons.at(itemRow)));
}

// The bin.

GUIControllerItem* GUIControllerTrash::Navigate(Vector2 navigationVector) {
    return navigationVector.Y < 0 ? IntoInventory(kLastRow, kLastColumn) : this;
}

Rectangle GUIControllerTrash::GetSelectedItemRegion() {
    LoadPageAnchor();
    return CellRegion(TrashCan_Layout::Instance().TrashGrid, TrashCan_Layout::Instance().ItemScale, 0, 0);
}

GUIControllerItem* GUIControllerTrash4Page::Navigate(Vector2 navigationVector) {
    if (navigationVector.Y < 0) {
        return IntoInventory(kLastRow, kLastColumn);
    }
    // Without anything below, GroupBelow() returns the bin itself, and a diagonal step goes on to
    // its sideways part.
    if (GUIControllerItem* below = navigationVector.Y > 0 ? GroupBelow(this, kUnderCoins) : this; below != this) {
        return below;
    }
    // The bin sits between the last coin and column 8 of the bottom row, while column 9 is above
    // it.
    return navigationVector.X > 0   ? Into(Navigators().Coins(), kLastPouchRow)
           : navigationVector.X < 0 ? IntoInventory(kLastRow, kLastColumn - 1)
                                    : this;
}

} // namespace sod
