/*
 * Moves over the slots of the display doll and the hat rack from a table of columns, each with its
 * own grid and number of rows. A lone page can be left only to the left; a page in a group may
 * pass the focus on at all four edges. The constructors at the end supply the tables, with the
 * order reversed for a group so that column 0 lies next to the icons. The row is cut to the
 * column's length whenever the column changes.
 */
#include "interface/navigation/pages/GUIControllerOutfit.h"

#include "interface/layouts/DisplayDoll_Layout.h"
#include "interface/layouts/HatRack_Layout.h"
#include "interface/navigation/pages/GUIControllerDisplayDoll.h"
#include "interface/navigation/pages/GUIControllerHatRack.h"
#include "interface/pages/GUIPageIconGrouping.h"
#include "interface/pages/PageContext.h"

namespace sod {
namespace {

using namespace Page;
namespace Out = GUIControllerNavigationDirections;

constexpr int kClothes = 3;
constexpr int kAccessories = 5;
constexpr int kHats = 2;

// The grid is a template argument, so each use is a plain function without captures that fits the
// pointer in `Column`. The layout is looked up at each call.
template <ItemGrid_Layout DisplayDoll_Layout::* Grid>
const ItemGrid_Layout& DollGrid() {
    return DisplayDoll_Layout::Instance().*Grid;
}

template <ItemGrid_Layout HatRack_Layout::* Grid>
const ItemGrid_Layout& RackGrid() {
    return HatRack_Layout::Instance().*Grid;
}

float DollScale() {
    return DisplayDoll_Layout::Instance().AccessoryScale;
}

float RackScale() {
    return HatRack_Layout::Instance().HatScale;
}

} // namespace

// The column must be set first, as `LastRow` reads it. On the display doll, going from row 4 of
// the accessories to the armour dyes gives row 2, and going back does not restore row 4.
void GUIControllerOutfit::MoveToColumn(int column) {
    itemColumn = Clamp(column, 0, LastColumn());
    itemRow = Min(itemRow, LastRow());
}

GUIControllerItem* GUIControllerOutfit::Navigate(Vector2 navigationVector) {
    // Tested before the move, so a diagonal step at the left edge leaves the page and its vertical
    // part is dropped.
    if (navigationVector.X < 0 && itemColumn == 0) {
        return Navigators().NavigateIntoLeft(itemRow);
    }
    MoveToColumn(itemColumn + SignOf(navigationVector.X));
    itemRow = Clamp(itemRow + SignOf(navigationVector.Y), 0, LastRow());
    return this;
}

Rectangle GUIControllerOutfit::GetSelectedItemRegion() {
    // Every column has its own grid, so the cell is always in that grid's column 0.
    return CellRegion(_columns[itemColumn].grid(), _cellScale(), 0, itemRow);
}

bool GUIControllerOutfit::OnLeftSide() const {
    // A page without a group counts as being on the left.
    return ParentGrouping() == nullptr || ParentGrouping()->LeftSideGrouping();
}

// The sideways exit is tested in the old column and the vertical one in the new. In a grouped
// display doll, a diagonal step from row 2 of the armour dyes lands in the five-row accessories,
// so it goes on to row 3 and does not leave downwards.
GUIControllerItem* GUIControllerOutfit::NavigateInGroup(Vector2 navigationVector) {
    LoadPageAnchor();
    const int inward = SignOf(OnLeftSide() ? navigationVector.X : -navigationVector.X);
    const int down = SignOf(navigationVector.Y);
    if (GUIControllerItem* next = LeaveSideways(inward)) {
        return next;
    }
    // Also reached when a neighbour gave null, in which case the clamp holds the focus at the
    // edge.
    MoveToColumn(itemColumn + inward);
    if (GUIControllerItem* next = LeaveVertically(down)) {
        return next;
    }
    itemRow = Clamp(itemRow + down, 0, LastRow());
    return this;
}

/// What takes the focus beyond the first or the last column; null elsewhere, and where nothing does.
GUIControllerItem* GUIControllerOutfit::LeaveSideways(int inward) {
    GUIPageIconGrouping* group = ParentGrouping();
    if (group != nullptr && inward < 0 && itemColumn == 0) {
        // Set before the focus is handed over, so the icons take it at the same height.
        group->MenuController()->MenuRow = itemRow;
        return group->MenuController();
    }
    if (group != nullptr && inward > 0 && itemColumn == LastColumn()) {
        return OnLeftSide() ? group->NavigateRight(itemRow) : group->NavigateLeft(itemRow);
    }
    return nullptr;
}

// Null lets the caller move within the column; the column is passed on so that the neighbour can
// take the focus in line with it.
GUIControllerItem* GUIControllerOutfit::LeaveVertically(int down) {
    GUIPageIconGrouping* group = ParentGrouping();
    if (group != nullptr && down < 0 && itemRow == 0) {
        return group->NavigateUp(itemColumn);
    }
    return group != nullptr && down > 0 && itemRow == LastRow() ? group->NavigateDown(itemColumn) : nullptr;
}

// Follows the same edges as the two leave methods. On a hat rack each cell is a corner, so exactly
// two flags are set: row 0 of column 1 on the right side gives up and left.
int GUIControllerOutfit::OutDirectionsInGroup() const {
    return (itemRow == 0 ? Out::Up : 0) | (itemRow == LastRow() ? Out::Down : 0) |
           (itemColumn == 0 ? (OnLeftSide() ? Out::Left : Out::Right) : 0) |
           (itemColumn == LastColumn() ? (OnLeftSide() ? Out::Right : Out::Left) : 0);
}

GUIControllerDisplayDoll::GUIControllerDisplayDoll(std::span<const Column> columns)
    : GUIControllerOutfit(sod::PageCategory::DisplayDoll, columns, DollScale) {}

GUIControllerDisplayDoll::GUIControllerDisplayDoll()
    : GUIControllerDisplayDoll([]() -> std::span<const Column> {
          using Layout = DisplayDoll_Layout;
          // Static because the base stores only a span of it, which would dangle if the array
          // ended with the lambda.
          static constexpr Column kColumns[] = {{DollGrid<&Layout::AccessoryDye>, kAccessories},
                                                {DollGrid<&Layout::Accessory>, kAccessories},
                                                {DollGrid<&Layout::ArmourDye>, kClothes},
                                                {DollGrid<&Layout::Armor>, kClothes}};
          return kColumns;
      }()) {}

GUIControllerDisplayDoll4Page::GUIControllerDisplayDoll4Page()
    : OutfitInGroup([]() -> std::span<const Column> {
          using Layout = DisplayDoll_Layout;
          // Reversed, with the short columns next to the icons; each grid keeps its row count
          // beside it, so the limits move along with it.
          static constexpr Column kColumns[] = {{DollGrid<&Layout::Armor>, kClothes},
                                                {DollGrid<&Layout::ArmourDye>, kClothes},
                                                {DollGrid<&Layout::Accessory>, kAccessories},
                                                {DollGrid<&Layout::AccessoryDye>, kAccessories}};
          return kColumns;
      }()) {}

// The scale is passed as a function, so it is read anew for each region.
GUIControllerHatRack::GUIControllerHatRack(std::span<const Column> columns)
    : GUIControllerOutfit(sod::PageCategory::HatRack, columns, RackScale) {}

GUIControllerHatRack::GUIControllerHatRack()
    : GUIControllerHatRack([]() -> std::span<const Column> {
          static constexpr Column kColumns[] = {{RackGrid<&HatRack_Layout::HatDye>, kHats},
                                                {RackGrid<&HatRack_Layout::Hat>, kHats}};
          return kColumns;
      }()) {}

GUIControllerHatRack4Page::GUIControllerHatRack4Page()
    : OutfitInGroup([]() -> std::span<const Column> {
          // Both columns have two rows, so the row is cut only when a larger one comes from
          // outside: entering at row 5 gives row 1.
          static constexpr Column kColumns[] = {{RackGrid<&HatRack_Layout::Hat>, kHats},
                                                {RackGrid<&HatRack_Layout::HatDye>, kHats}};
          return kColumns;
      }()) {}

} // namespace sod
