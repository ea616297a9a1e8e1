/*
 * Moves the focus over the grid of creatures or over one of three lists opened on top of it:
 * filters, orders or drops. The Activate and Deactivate methods of the lists set the flags, of
 * which at most one is true, and these decide where a step goes, what SelectEntry changes and
 * which rectangle is returned. The grid and the filters each have a row and a column, while orders
 * and drops share SelectedIndex. Steps also write the page's scroll offsets, which the rectangles
 * then subtract, so that the focus stays in view.
 */
#include "interface/navigation/pages/GUIControllerBestiary.h"

#include "interface/core/ControlAnchor.h"
#include "interface/core/LayoutCalculator.h"
#include "interface/layouts/Bestiary_Layout.h"
#include "interface/pages/GUIBestiary.h"
#include "interface/widgets/GUIPanel.h"
#include "interface/widgets/GUITransactionButton.h"

namespace sod {
namespace {

Bestiary_Layout& Layout() {
    return *Bestiary_Layout::Instance;
}

// Rounds up to whole rows: 13 entries at 5 to a row give 17 / 5 - 1 = 2. An empty list gives -1,
// which is why the steps wrap it in Max before clamping.
int LastRow(int count, int lineCount) {
    return (count + lineCount - 1) / lineCount - 1;
}

/// The last column of the last row.
int LastColumn(int count, int lineCount) {
    // 13 entries at 5 to a row end in column 2, and 10 end in column 4, since the count is reduced
    // by one before the modulo.
    return count == 0 ? 0 : (count - 1) % lineCount;
}

Vector2 FirstCell(const ItemGrid_Layout& grid) {
    return LayoutCalculator::GetAnchoredPosition(grid.FirstAnchorControl, grid.FirstItemAnchor, grid.FirstItemLocation);
}

Rectangle Cell(const ItemGrid_Layout& grid, Vector2 size, int column, int row, float scrolled = 0) {
    const Vector2 pitch = size + grid.ExtraElementSpacing;
    const Vector2 corner = FirstCell(grid) + Vector2(pitch.X * ToFloat(column), pitch.Y * ToFloat(row) - scrolled);
    return TruncatedRectangle(corner, size);
}

// Changes the offset by the least that shows the whole row, and not at all if it is already
// visible. With a step of 50 and a view of 120, going to row 3 from offset 0 gives 200 - 120 = 80;
// going on to row 1 gives 50.
void ScrollTo(int row, const DraggableItemGrid_Layout& grid, float cellHeight, float& offset) {
    const float view =
        LayoutCalculator::GetAnchoredPosition(grid.DragRegionEndAnchorControl, grid.DragRegionEndItemAnchor,
                                              grid.DragRegionEndItemLocation)
            .Y -
        FirstCell(grid).Y;
    const float step = cellHeight + grid.ExtraElementSpacing.Y;
    if (offset > step * ToFloat(row)) {
        offset = step * ToFloat(row);
    } else if (view + offset < step * ToFloat(row + 1)) {
        offset = step * ToFloat(row + 1) - view;
    }
}

int StepOf(float axis) {
    return axis > 0 ? 1 : axis < 0 ? -1 : 0;
}

} // namespace

void GUIControllerBestiary::Activate() {
    // The flags are left alone, so a list that is open stays open and starts from its first item.
    SelectedRow = SelectedColumn = SelectedIndex = filterSelectedColumn = filterSelectedRow = 0;
    UpdateScroll();
}

void GUIControllerBestiary::UpdateScroll() {
    // The grids are anchored to the page, so its region has to be set before ScrollTo measures
    // them.
    ControlAnchor::SetMainMenuPageRegion(GUIPanel::Region(Layout().Backing));
    if (dropsActive) {
        // Drops are a single column, so the index serves as the row. Filters and orders do not
        // scroll.
        ScrollTo(SelectedIndex, Layout().LootGrid, Layout().LootEntry.overloadedSize.Y, _page.LootScrollOffset);
    } else if (!filtersActive && !ordersActive) {
        ScrollTo(SelectedRow, Layout().BestiaryGrid, Layout().ItemBacking.Size.Y, _page.ScrollOffset);
    }
}

void GUIControllerBestiary::ActivateFilters() {
    // The page calls this in each frame while the list is open; without the check the cursor would
    // jump back to the start every time.
    if (!filtersActive) {
        filterSelectedColumn = filterSelectedRow = 0;
        onFilterSearchItem = ordersActive = dropsActive = false;
        filtersActive = true;
    }
}

void GUIControllerBestiary::DeactivateFilters() {
    if (filtersActive) {
        // Cleared before SelectEntry, which would otherwise move the filter cursor instead of the
        // one in the grid.
        onFilterSearchItem = filtersActive = false;
        // The new filter may have moved or removed the selected creature. The grid cursor follows
        // it to its new place, or goes to the first entry if it is not found.
        SelectEntry(Max(_page.SortedEntries.IndexOf(_page.SelectedEntry), 0));
        UpdateScroll();
    }
}

void GUIControllerBestiary::ActivateOrders(int orderCount, int selectedOrder) {
    if (!ordersActive) {
        // Starts on the order in use, whereas drops start at 0. Both share this index, so it is
        // set again on each opening.
        SelectedIndex = selectedOrder;
        filtersActive = dropsActive = false;
        ordersActive = true;
        // Taken only on opening; later calls with another count do not change the limit until the
        // list has been deactivated.
        maxItemIndex = orderCount - 1;
    }
}

void GUIControllerBestiary::ActivateDrops(int dropCount) {
    if (!dropsActive) {
        SelectedIndex = 0;
        filtersActive = ordersActive = false;
        dropsActive = true;
        maxItemIndex = dropCount - 1;
    }
}

void GUIControllerBestiary::SelectEntry(int index) {
    // The flags must already describe the open list, since they alone decide which cursor the
    // index is written to.
    if (ordersActive || dropsActive) {
        SelectedIndex = index;
    } else if (filtersActive) {
        SelectFilterEntry(index);
    } else {
        SelectNPCEntry(index);
    }
}

void GUIControllerBestiary::SelectNPCEntry(int index) {
    SelectedRow = index / Layout().BestiaryGrid.ItemLineCount;
    SelectedColumn = index % Layout().BestiaryGrid.ItemLineCount;
}

void GUIControllerBestiary::SelectFilterEntry(int index) {
    filterSelectedRow = index / Layout().FiltersGrid.ItemLineCount;
    filterSelectedColumn = index % Layout().FiltersGrid.ItemLineCount;
}

int GUIControllerBestiary::GetSelectedIndex() const {
    // Inverse of SelectFilterEntry: row 2, column 1 at 4 to a row gives 9. The grid's row and
    // column play no part here.
    return filtersActive ? filterSelectedColumn + filterSelectedRow * Layout().FiltersGrid.ItemLineCount
                         : SelectedIndex;
}

GUIControllerItem* GUIControllerBestiary::Navigate(Vector2 navigationVector) {
    if (filtersActive) {
        NavigateFilters(navigationVector);
    } else if (ordersActive) {
        // Orders grow upward, so moving up raises the index; drops below run downward. The Max
        // keeps the range valid for an empty list, where maxItemIndex is -1.
        SelectedIndex = Clamp(SelectedIndex - StepOf(navigationVector.Y), 0, Max(maxItemIndex, 0));
    } else if (dropsActive) {
        SelectedIndex = Clamp(SelectedIndex + StepOf(navigationVector.Y), 0, Max(maxItemIndex, 0));
        UpdateScroll();
    } else {
        NavigateEntries(navigationVector);
    }
    return this;
}

void GUIControllerBestiary::NavigateFilters(Vector2 step) {
    if (onFilterSearchItem) {
        // The search button lies below the filters, so up is the only way off it, and it leads
        // back to the first filter.
        if (step.Y < 0) {
            onFilterSearchItem = false;
            filterSelectedRow = filterSelectedColumn = 0;
        }
        return;
    }
    const int lineCount = Layout().FiltersGrid.ItemLineCount;
    const int count = _page.filterEnabled.Count();
    const int lastRow = LastRow(count, lineCount);
    // Rows count upward from the buttons, so row 0 is the lowest and a step down from it reaches
    // the search button.
    if (step.Y > 0 && filterSelectedRow == 0) {
        onFilterSearchItem = true;
    } else {
        filterSelectedRow = Clamp(filterSelectedRow - StepOf(step.Y), 0, Max(lastRow, 0));
    }
    if (step.X < 0) {
        filterSelectedColumn = Max(filterSelectedColumn - 1, 0);
    } else if (step.X > 0) {
        // Uses the row as it stands after the vertical step, because the last row may be shorter
        // than the others.
        const int last = filterSelectedRow < lastRow ? lineCount - 1 : LastColumn(count, lineCount);
        filterSelectedColumn = Min(filterSelectedColumn + 1, last);
    }
}

void GUIControllerBestiary::NavigateEntries(Vector2 step) {
    const int lineCount = Layout().BestiaryGrid.ItemLineCount;
    const int count = _page.SortedEntries.Count();
    const int lastRow = LastRow(count, lineCount);
    // Only the row is settled here. Moving down into a short last row can leave the column past
    // its end, until ClampGrid corrects it.
    SelectedRow = Clamp(SelectedRow + StepOf(step.Y), 0, Max(lastRow, 0));
    if (step.X < 0) {
        SelectedColumn = Max(SelectedColumn - 1, 0);
    } else if (step.X > 0) {
        const int last = SelectedRow < lastRow ? lineCount - 1 : LastColumn(count, lineCount);
        SelectedColumn = Min(SelectedColumn + 1, last);
    }
    UpdateScroll();
}

/// A filter may have shortened the list.
void GUIControllerBestiary::ClampGrid() {
    const int lineCount = Layout().BestiaryGrid.ItemLineCount;
    const int count = _page.SortedEntries.Count();
    const int lastRow = LastRow(count, lineCount);
    // SortedEntries can change without a step, so the row is brought back and scrolled to before
    // the column is checked against the last row.
    if (SelectedRow > lastRow) {
        SelectedRow = lastRow;
        UpdateScroll();
    }
    if (SelectedRow == lastRow) {
        // With 13 entries at 5 to a row, column 4 becomes 2 in the last row. Other rows are full
        // and need no limit.
        SelectedColumn = Min(SelectedColumn, LastColumn(count, lineCount));
    }
}

Rectangle GUIControllerBestiary::FilterRegion() const {
    return onFilterSearchItem ? GUITransactionButton::GetRegion(Layout().BeginSearch)
                              : Cell(Layout().FiltersGrid, Layout().FilterEntry.overloadedSize, filterSelectedColumn,
                                     filterSelectedRow);
}

Rectangle GUIControllerBestiary::GetSelectedItemRegion() {
    const Bestiary_Layout& layout = Layout();
    ControlAnchor::SetMainMenuPageRegion(GUIPanel::Region(layout.Backing));
    if (filtersActive) {
        return FilterRegion();
    }
    if (ordersActive) {
        return Cell(layout.OrdersGrid, layout.OrderEntry.overloadedSize, 0, SelectedIndex);
    }
    if (dropsActive) {
        return Cell(layout.LootGrid, layout.LootEntry.overloadedSize, 0, SelectedIndex, _page.LootScrollOffset);
    }
    // Has to come before Cell, as it may change the row, the column and the scroll offset that are
    // passed on.
    ClampGrid();
    return Cell(layout.BestiaryGrid, layout.ItemBacking.Size, SelectedColumn, SelectedRow, _page.ScrollOffset);
}

} // namespace sod
