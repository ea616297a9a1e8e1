/*
 * Turns stick movement into a new row and column, or into the neighbour that takes the focus. A
 * page grid first flips the movement into page terms, then handles the sideways part, and goes on
 * to the vertical part if the focus stays. At an edge it asks the page's group for a neighbour,
 * and a null answer leaves the focus on the page. Layouts and item counts come from callbacks and
 * may change between calls, so the selection is clamped again before its screen region is
 * computed.
 */
#include "interface/navigation/GridNavigators.h"

#include "content/assets/TextureAssets.h"
#include "interface/core/LayoutCalculator.h"
#include "interface/navigation/GUIControllerPageGroup.h"
#include "interface/pages/GUIPageIconGrouping.h"
#include "interface/widgets/GUIItemGrid.h"

namespace sod {
namespace {

namespace Directions = GUIControllerNavigationDirections;
using Grid = GUIControllerGridNavigator;
using PageGrid = GUIControllerPageGridNavigator;
using StaticGrid = GUIControllerStaticGridNavigator;
using PopupGrid = GUIControllerPageMenuPopupGridNavigator;

// Rows count from 0, so with a page's five rows this is 4.
constexpr int kLastRow = kPageRows - 1;

} // namespace

Grid::GUIControllerGridNavigator(GUIPageContentController* controller, GetGrid grid, GetItemScale itemScale)
    : _controller(controller), _grid(std::move(grid)), _itemScale(std::move(itemScale)) {}

// Asked again at each use rather than stored, because the group depends on the active profile.
// Null also when there is no controller.
GUIPageIconGrouping* Grid::Group() const {
    return _controller != nullptr ? _controller->ParentGrouping() : nullptr;
}

bool Grid::LeftSideController() const {
    return Group() == nullptr || Group()->LeftSideGrouping();
}

// Zero items give row 0 and column 0, the same as one item. With 23 items in lines of 10 the last
// index is 22, so the last row is 2 and the last column is 2.
int Grid::LastRowOf(int count) const {
    return Max(count - 1, 0) / LineCount();
}

int Grid::LastColumnOf(int count) const {
    return Max(count - 1, 0) % LineCount();
}

// The index must not be negative and is not checked against the number of items. Index 13 in lines
// of 5 gives row 2, column 3.
void Grid::Select(int itemIndex) {
    itemRow = itemIndex / LineCount();
    itemColumn = itemIndex % LineCount();
}

bool Grid::IsPastLastItem(int count) const {
    return itemRow == LastRowOf(count) && itemColumn > LastColumnOf(count);
}

// The last row may be partly filled, so a column beyond its last item ends one row earlier. With
// 23 items in lines of 10, row 1 has an item below it at column 1 but not at column 5.
bool Grid::HasItemBelow(int count) const {
    return itemRow < LastRowOf(count) - (itemColumn > LastColumnOf(count) ? 1 : 0);
}

void Grid::LeaveEmptyCell(int count) {
    // Rows above the last are full, so one step up is sure to reach an item.
    if (IsPastLastItem(count) && itemRow > 0) {
        itemRow--;
    } else if (IsPastLastItem(count)) {
        // With a single row there is nothing above: 3 items in lines of 5 turn column 4 into
        // column 2.
        itemColumn = LastColumnOf(count);
    }
}

// The row is the one on screen, so a scrolled grid has to subtract its offset first. Mirroring
// changes just the drawn place, not the selection: in lines of 10, column 0 is drawn at column 9.
Rectangle Grid::CellRegion(int row, bool mirrored) const {
    const ItemGrid_Layout& grid = GridLayout();
    const Vector2 size = GUIItemGrid::CellSize(TextureAssets::InventoryBack10.Value()) * itemScale();
    const Vector2 first =
        LayoutCalculator::GetAnchoredPosition(grid.FirstAnchorControl, grid.FirstItemAnchor, grid.FirstItemLocation);
    const Vector2 cell(mirrored ? LineCount() - 1 - itemColumn : itemColumn, row);
    return TruncatedRectangle(first + (size + grid.ExtraElementSpacing) * cell, size);
}

// Either count function may be empty, which counts as no entries of that kind.
PageGrid::GUIControllerPageGridNavigator(GUIPageContentController* controller, GetGrid grid, GetItemScale itemScale,
                                         GetCollectionCount menuItemCount, GetCollectionCount displayItemCount)
    : Grid(controller, std::move(grid), std::move(itemScale)), _menuItemCount(std::move(menuItemCount)),
      _displayItemCount(std::move(displayItemCount)) {}

// Display entries fill the menu from the bottom, so a single one makes the page's last row
// reachable. Without them the menu ends at its last top entry.
int PageGrid::LastMenuRow() const {
    return DisplayItemCount() > 0 ? kLastRow : MenuItemCount() - 1;
}

int PageGrid::Outward() const {
    return LeftSideController() ? Directions::Left : Directions::Right;
}

int PageGrid::Inward() const {
    return LeftSideController() ? Directions::Right : Directions::Left;
}

// Makes a negative X mean toward column 0 on both sides of the screen. Pushing right on a right
// page gives X = -1 and lowers the column.
Vector2 PageGrid::InPageTerms(Vector2 navigationVector) const {
    return {LeftSideController() ? navigationVector.X : -navigationVector.X, navigationVector.Y};
}

// With five rows, 2 top entries and 1 bottom entry, rows 2 and 3 are empty: preferUp picks row 1,
// otherwise row 4. If just one kind of entry exists, the row goes to that kind whatever preferUp
// says.
void PageGrid::ClampMenu(bool preferUp) {
    const int firstDisplayRow = kPageRows - DisplayItemCount();
    if (menuRow >= MenuItemCount() && menuRow < firstDisplayRow) {
        menuRow = (preferUp && MenuItemCount() > 0) || DisplayItemCount() == 0 ? MenuItemCount() - 1 : firstDisplayRow;
    }
}

GUIControllerItem* PageGrid::NavigateMenuOutOfGrid() {
    if (Group() == nullptr) {
        return nullptr;
    }
    GUIControllerPageGroup* icons = Group()->MenuController();
    icons->MenuRow = VisibleRow();
    return icons;
}

GUIControllerItem* PageGrid::NavigateInnerOutOfGrid() {
    GUIControllerItem* next = nullptr;
    if (!InMenu() && HasMenu()) {
        // Must run before itemColumn changes, since VisibleRow() answers with the old menuRow once
        // the selection is in the menu.
        menuRow = VisibleRow();
        itemColumn = MenuColumn();
        ClampMenu(true);
    } else if (Group() != nullptr) {
        next = LeftSideController() ? Group()->NavigateRight(VisibleRow()) : Group()->NavigateLeft(VisibleRow());
    }
    return next != nullptr ? next : _controller;
}

GUIControllerItem* PageGrid::NavigateUpOutOfGrid() {
    GUIControllerItem* next = Group() != nullptr ? Group()->NavigateUp(itemColumn) : nullptr;
    return next != nullptr ? next : _controller;
}

GUIControllerItem* PageGrid::NavigateDownOutOfGrid() {
    GUIControllerItem* next = Group() != nullptr ? Group()->NavigateDown(itemColumn) : nullptr;
    return next != nullptr ? next : _controller;
}

GUIControllerItem* PageGrid::StepUp() {
    // The column alone decides which counter moves, and it does not change here. The grid's
    // counter is the true row, so a scrolled grid leaves upward from its first row, not from the
    // first one in view.
    int& row = InMenu() ? menuRow : itemRow;
    if (row <= 0) {
        return NavigateUpOutOfGrid();
    }
    row--;
    if (InMenu()) {
        ClampMenu(true);
    }
    return _controller;
}

GUIControllerItem* PageGrid::StepDownInMenu() {
    if (menuRow >= LastMenuRow()) {
        return NavigateDownOutOfGrid();
    }
    // Stepping into the empty middle skips to the bottom entries: with rows 2 and 3 empty, row 1
    // becomes 2 and then 4.
    menuRow++;
    ClampMenu(false);
    return _controller;
}

StaticGrid::GUIControllerStaticGridNavigator(GUIPageContentController* controller, GetGrid grid, GetItemScale itemScale,
                                             GetCollectionCount menuItemCount, GetCollectionCount displayItemCount)
    : PageGrid(controller, std::move(grid), std::move(itemScale), std::move(menuItemCount),
               std::move(displayItemCount)) {}

// Despite its name this also handles Y, so one diagonal push can move both ways. The vertical part
// is skipped once another navigator takes the focus.
GUIControllerItem* StaticGrid::NavigateHorizontal(Vector2 step) {
    GUIControllerItem* next = nullptr;
    if (step.X < 0 && itemColumn == 0) {
        next = NavigateMenuOutOfGrid();
    } else if (step.X < 0) {
        // Coming out of the menu, this carries the menu's row into the grid. It has to precede the
        // column change, which ends InMenu().
        itemRow = VisibleRow();
        itemColumn--;
    } else if (step.X > 0 && itemColumn >= LineCount() - 1) {
        next = NavigateInnerOutOfGrid();
    } else if (step.X > 0) {
        itemColumn++;
    }
    // Moving into the menu column answers with the page's own navigator, so the vertical step
    // still follows, now within the menu.
    if (HandsOn(next)) {
        return next;
    }
    if (step.Y <= 0) {
        return step.Y < 0 ? StepUp() : _controller;
    }
    if (InMenu()) {
        return StepDownInMenu();
    }
    if (itemRow >= kLastRow) {
        return NavigateDownOutOfGrid();
    }
    itemRow++;
    return _controller;
}

void StaticGrid::ClampPosition() {
    if (InMenu()) {
        ClampMenu(true);
    } else {
        itemRow = Min(itemRow, kLastRow);
        itemColumn = Min(itemColumn, LineCount() - 1);
    }
}

// Both row counters are set because the column, clamped next, decides which one counts. In lines
// of 10, column 12 becomes the menu column 10 if there is a menu, and 9 if not.
void StaticGrid::NavigateInto(int column, int row) {
    itemRow = Clamp(row, 0, kLastRow);
    menuRow = itemRow;
    itemColumn = Clamp(column, 0, HasMenu() ? MenuColumn() : LineCount() - 1);
    ClampPosition();
}

Rectangle StaticGrid::GetSelectedItemRegion() {
    ClampPosition();
    return CellRegion(VisibleRow(), !LeftSideController());
}

// Directions are bits that add up: on a left page without a menu, in lines of several items, the
// top cell of the last column gives Right and Up.
int StaticGrid::GetNavigationOutDirs() const {
    const bool inMenu = HasMenu() && InMenu();
    const int row = inMenu ? menuRow : itemRow;
    int directions = inMenu || itemColumn == LineCount() - 1 ? Inward() : 0;
    directions |= HasMenu() && itemColumn == 0 ? Outward() : 0;
    directions |= row == 0 ? Directions::Up : 0;
    directions |= row == (inMenu ? MenuItemCount() - 1 : kLastRow) ? Directions::Down : 0;
    return directions;
}

PopupGrid::GUIControllerPageMenuPopupGridNavigator(GUIPageContentController* controller, GetGrid grid,
                                                   GetCollectionCount collectionCount, GetItemScale itemScale)
    : Grid(controller, std::move(grid), std::move(itemScale)), _collectionCount(std::move(collectionCount)) {}

void PopupGrid::Activate(int itemIndex) {
    if (itemIndex >= 0) {
        Select(itemIndex);
    }
}

GUIControllerItem* PopupGrid::Navigate(Vector2 navigationVector) {
    if (navigationVector.X != 0) {
        // The popup is mirrored the opposite way to its page, so pushing right on a left page
        // lowers the column.
        const int step = (navigationVector.X > 0) == LeftSideController() ? -1 : 1;
        itemColumn = Clamp(itemColumn + step, 0, LineCount() - 1);
        // A sideways step may land beyond the last item. With 7 items in lines of 5, going from
        // row 1, column 1 to column 2 moves up to row 0.
        LeaveEmptyCell(itemCount());
    }
    if (navigationVector.Y < 0 && itemRow > 0) {
        itemRow--;
    } else if (navigationVector.Y > 0 && HasItemBelow(itemCount())) {
        itemRow++;
    }
    return _controller;
}

void PopupGrid::ClampPosition() {
    // The row comes first, because LeaveEmptyCell acts just on the last row. If 23 items in lines
    // of 10 shrink to 12, row 2, column 5 becomes row 1 and then row 0.
    itemRow = Min(itemRow, MaxRow_Horizontal());
    itemColumn = Min(itemColumn, LineCount() - 1);
    LeaveEmptyCell(itemCount());
}

Rectangle PopupGrid::GetSelectedItemRegion() {
    ClampPosition();
    return CellRegion(itemRow, LeftSideController());
}

} // namespace sod
