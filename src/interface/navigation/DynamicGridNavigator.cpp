/*
 * Moves the gamepad's focus through a scrolling grid of items and the menu column beside it, and
 * keeps the scroll offset in step. Navigate picks the row or the column layout on each call and
 * changes itemRow, itemColumn or menuRow, or gives the focus away at a border.
 * GetSelectedItemRegion then clamps that position and scrolls before it measures the cell, so
 * asking for the region also changes state.
 */
#include "content/assets/TextureAssets.h"
#include "framework/input/Mouse.h"
#include "interface/core/GUIInstance.h"
#include "interface/input/keyboard/GUIKeyboardMappings.h"
#include "interface/navigation/GUIControllerNavigationController.h"
#include "interface/navigation/GUIControllerPageGroup.h"
#include "interface/navigation/GridNavigators.h"
#include "interface/pages/GUIPageIconGrouping.h"
#include "interface/pages/GUIPageIcons.h"
#include "interface/widgets/GUIItemGrid.h"

namespace sod {
namespace {

namespace Directions = GUIControllerNavigationDirections;
using Navigator = GUIControllerDynamicGridNavigator;

constexpr Rectangle kOffScreen{-1000, -1000, 0, 0};

bool InRows() {
    return GUIInstance::Active->GUIPageIcons->UseHorizontalPages();
}

// UpdateCursorPosition asks the focused item for its region. When that is this navigator, the call
// also clamps and scrolls, so a step that needs the new place at once goes through here.
void PlaceCursorNow() {
    GUIInstance::Active->GUIControllerNavigationController->UpdateCursorPosition();
    Mouse::UpdateUICursorPoint();
}

} // namespace

Navigator::GUIControllerDynamicGridNavigator(GUIPageContentController* controller, GetGrid grid,
                                             GetCollectionCount collectionCount, GetItemScale itemScale,
                                             GetScrollOffset getScrollOffset, SetScrollOffset setScrollOffset,
                                             GetCollectionCount menuItemCount, GetCollectionCount displayItemCount)
    : GUIControllerPageGridNavigator(controller, std::move(grid), std::move(itemScale), std::move(menuItemCount),
                                     std::move(displayItemCount)),
      _collectionCount(std::move(collectionCount)), _getScrollOffset(std::move(getScrollOffset)),
      _setScrollOffset(std::move(setScrollOffset)) {}

// The value of itemColumn that stands for the menu. With rows it is one past the last grid column,
// so 10 items to a line use columns 0 to 9 and the menu is column 10.
int Navigator::MenuColumn() const {
    return InRows() ? LineCount() : MaxDisplayRow_Horizontal();
}

void Navigator::Activate(int itemIndex) {
    scrollDisabledUntilChange = false;
    // Without an index, a scrolled grid starts in the second visible row, because UpdateScroll
    // keeps a row of margin and would scroll back for the first. With scrollOffset 3 and 10 items
    // to a line this gives index 40, in row 4.
    Select(itemIndex >= 0 ? itemIndex : scrollOffset == 0 ? 0 : (scrollOffset + 1) * LineCount());
    // An empty grid has no cell to focus, so the focus goes to the category menu, on the selected
    // category or on row 0 if that is not among the options.
    if (GUIPageIconGrouping* group = Group(); itemIndex < 0 && itemCount() == 0 && group != nullptr) {
        group->MenuController()->MenuRow = Max(group->_options.IndexOf(group->SelectedCategory()), 0);
        GUIInstance::Active->GUIControllerNavigationController->CurrentNavigationItem = group->MenuController();
    }
    UpdateScroll();
}

GUIControllerItem* Navigator::Navigate(Vector2 navigationVector) {
    if (navigationVector != Vector2::Zero) {
        scrollDisabledUntilChange = false;
    }
    const Vector2 step = InPageTerms(navigationVector);
    return InRows() ? NavigateHorizontal(step) : NavigateVertical(step);
}

// Gives null when the step stays in the grid, so that NavigateHorizontal can still apply the
// vertical part of a diagonal.
GUIControllerItem* Navigator::StepAlongRow(float x) {
    if (x < 0) {
        if (itemColumn == 0 || itemCount() == 0) {
            return NavigateMenuOutOfGrid();
        }
        itemRow = VisibleRow() + scrollOffset;
        itemColumn--;
        LeaveEmptyCell(itemCount());
    } else if (x > 0) {
        // A single row may end before the line is full. With 3 items the step leaves from column
        // 2, as the columns after it hold nothing.
        const bool endOfOnlyRow = MaxRow_Horizontal() == 0 && itemColumn >= MaxRowColumn_Horizontal();
        if (itemColumn >= LineCount() - 1 || endOfOnlyRow) {
            return NavigateInnerOutOfGrid();
        }
        itemColumn++;
        LeaveEmptyCell(itemCount());
    }
    return nullptr;
}

GUIControllerItem* Navigator::NavigateHorizontal(Vector2 step) {
    if (GUIControllerItem* next = StepAlongRow(step.X); HandsOn(next)) {
        return next;
    }
    if (step.Y <= 0) {
        return step.Y < 0 ? StepUp() : _controller;
    }
    if (InMenu()) {
        return StepDownInMenu();
    }
    if (!HasItemBelow(itemCount())) {
        return NavigateDownOutOfGrid();
    }
    itemRow++;
    PlaceCursorNow();
    return _controller;
}

// In the column layout the last column may be shorter than the others, so a row that exists
// elsewhere can be empty there.
bool Navigator::IsBelowLastColumnItem() const {
    return itemColumn == MaxRowColumn_Vertical() - 1 && itemRow > LastColumnOf(itemCount());
}

GUIControllerItem* Navigator::StepAcrossColumns(float x) {
    const int lastColumn = MaxRowColumn_Vertical() - 1;
    if (x < 0) {
        if (itemColumn == 0) {
            return NavigateMenuOutOfGrid();
        }
        itemRow = InMenu() ? menuRow : itemRow;
        if (itemCount() == 0) {
            return NavigateMenuOutOfGrid();
        }
        // The menu column may lie far beyond the last filled one. From column 5 with 3 filled
        // columns, Min(4, 2) lands on column 2.
        itemColumn = Min(itemColumn - 1, lastColumn);
        if (IsBelowLastColumnItem() && itemColumn > 0) {
            itemColumn--;
        }
    } else if (x > 0 && itemColumn == lastColumn) {
        return NavigateInnerOutOfGrid();
    } else if (x > 0 && itemColumn < lastColumn) {
        itemColumn++;
    }
    if (x != 0 && IsBelowLastColumnItem()) {
        itemRow = LastColumnOf(itemCount());
    }
    return nullptr;
}

GUIControllerItem* Navigator::NavigateVertical(Vector2 step) {
    if (GUIControllerItem* next = StepAcrossColumns(step.X); HandsOn(next)) {
        return next;
    }
    if (step.Y <= 0) {
        return step.Y < 0 ? StepUp() : _controller;
    }
    if (InMenu()) {
        return StepDownInMenu();
    }
    if (itemRow >= MaxRow_Vertical() - 1) {
        return NavigateDownOutOfGrid();
    }
    itemRow++;
    // If the last of 3 columns ends at row 1, a step down from row 1, column 2 goes on to row 2,
    // column 1.
    if (IsBelowLastColumnItem()) {
        itemColumn--;
        PlaceCursorNow();
    }
    return _controller;
}

float Navigator::CellHeight() const {
    return GUIItemGrid::CellSize(TextureAssets::InventoryBack10.Value()).Y * itemScale();
}

// The inverse of ScrollToRow. The first row scrolled away counts without spacing, later ones with
// it: at height 50 and spacing 4, an offset of 158 leaves 108 after the first row, and 1 + 108 /
// 54 is 3. Offsets between two rows round down.
int Navigator::RowsScrolled() const {
    const float pastFirstRow = GridScrollOffset() - CellHeight();
    return pastFirstRow < 0 ? 0 : 1 + ToInt(pastFirstRow / (CellHeight() + GridLayout().ExtraElementSpacing.Y));
}

void Navigator::ScrollToRow(int row) {
    scrollOffset = Clamp(row, 0, MaxScrollOffset_Horizontal());
    _setScrollOffset(scrollOffset * CellHeight() + Max(scrollOffset - 1, 0) * GridLayout().ExtraElementSpacing.Y);
}

void Navigator::UpdateScroll() {
    scrollDisabledUntilChange = scrollDisabledUntilChange && itemCount() == itemCountAtDisableScroll;
    // A mouse picks what is in view already, and its next click has to find everything where it was.
    if (scrollDisabledUntilChange || GUIInstance::Active->GUIKeyboardMappings->KeyboardEnabled()) {
        scrollOffset = RowsScrolled();
        return;
    }
    const int top = Min(RowsScrolled(), MaxScrollOffset_Horizontal());
    // Keeps one more row in view above and below the focus where there is one. With 5 rows shown
    // from row 3, focus on row 5 leaves the top alone, row 7 moves it to 4 and row 3 moves it to
    // 2. Row 0 asks for -1, which ScrollToRow clamps.
    ScrollToRow(itemRow - 1 < top ? itemRow - 1 : Max(top, itemRow + 2 - MaxDisplayRow_Horizontal()));
}

// Snaps an offset that lies between two rows to the upper one and brings scrollOffset in line with
// it.
void Navigator::RefreshScrollOffset() {
    ScrollToRow(RowsScrolled());
}

// Holds until the item count differs from the one noted here, or until Activate or a nonzero step
// lifts it.
void Navigator::DisableScrollUntilChange() {
    scrollDisabledUntilChange = true;
    itemCountAtDisableScroll = itemCount();
}

void Navigator::ClampPosition() {
    if (itemCount() == 0 && HasMenu()) {
        itemColumn = MenuColumn();
    }
    if (InMenu()) {
        ClampMenu(true);
        return;
    }
    if (InRows()) {
        itemRow = Min(itemRow, MaxRow_Horizontal());
        itemColumn = Min(itemColumn, LineCount() - 1);
        LeaveEmptyCell(itemCount());
    }
    UpdateScroll();
}

// The row counts from the top of the view, so row 2 with scrollOffset 3 means item row 5. Both
// menuRow and itemRow are set, as the column may turn out to be the menu's.
void Navigator::NavigateInto(int column, int row) {
    menuRow = Clamp(row, 0, kPageRows - 1);
    itemRow = menuRow + scrollOffset;
    itemColumn = Clamp(column, 0, HasMenu() ? MenuColumn() : LineCount() - 1);
    ClampPosition();
}

Rectangle Navigator::GetSelectedItemRegion() {
    ClampPosition();
    if (!InMenu() && (VisibleRow() < 0 || VisibleRow() > MaxDisplayRow_Horizontal())) {
        Log::Message("Cursor outside visible");
        return kOffScreen;
    }
    return CellRegion(VisibleRow(), !LeftSideController());
}

int Navigator::GetNavigationOutDirs() const {
    if (_controller == nullptr) {
        return 0;
    }
    const int lastRow = InRows() ? MaxRow_Horizontal() : MaxRow_Vertical();
    const int lastColumn = InRows() ? MaxRowColumn_Horizontal() : MaxRowColumn_Vertical();
    const bool inMenu = HasMenu() && InMenu();
    const bool endOfOnlyRow = lastRow == 0 && itemRow == 0 && itemColumn >= lastColumn;

    int directions = itemColumn == 0 ? Outward() : 0;
    directions |= inMenu || itemColumn == LineCount() - 1 || endOfOnlyRow ? Inward() : 0;
    directions |= itemRow == 0 || (inMenu && menuRow == 0) ? Directions::Up : 0;
    // Columns past the end of a partly filled last row end one row earlier. With rows, if row 3 is
    // the last and stops at column 4, column 7 already borders on Down in row 2.
    directions |= itemRow == lastRow - (itemColumn > lastColumn ? 1 : 0) || (inMenu && menuRow == LastMenuRow())
                      ? Directions::Down
                      : 0;
    return directions;
}

// On the right side the next item is the one in the column before. After column 0 comes the far
// end of the next row: with 10 to a line, row 1 goes on at index 29, or at 24 if row 2 is the last
// and ends at column 4.
void Navigator::NextItem() {
    const int index = itemColumn + itemRow * LineCount();
    if (LeftSideController()) {
        Activate(index + 1 < itemCount() ? index + 1 : 0);
    } else if (itemColumn > 0) {
        Activate(index - 1);
    } else {
        const int row = itemRow < MaxRow_Horizontal() ? itemRow + 1 : 0;
        Activate(row * LineCount() + (row == MaxRow_Horizontal() ? MaxRowColumn_Horizontal() : LineCount() - 1));
    }
}

void Navigator::PreviousItem() {
    const int index = itemColumn + itemRow * LineCount();
    if (LeftSideController()) {
        Activate(index > 0 ? index - 1 : Max(itemCount() - 1, 0));
    } else if (itemColumn < (itemRow == MaxRow_Horizontal() ? MaxRowColumn_Horizontal() : LineCount() - 1)) {
        Activate(index + 1);
    } else {
        Activate((itemRow > 0 ? itemRow - 1 : MaxRow_Horizontal()) * LineCount());
    }
}

// With rows, no item matches while the menu has the focus, since a remainder never reaches
// LineCount.
bool Navigator::isSelectedItem(int itemIndex) const {
    return itemIndex / LineCount() == itemRow && itemIndex % LineCount() == itemColumn;
}

} // namespace sod
