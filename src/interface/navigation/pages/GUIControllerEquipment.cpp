/*
 * Turns gamepad steps into a focused slot on the equipment page, and that slot into a screen
 * region. The side page walks eight separate grids, one for each column, while the page in a group
 * counts nine columns from the group's icons and mirrors them on the right side. Open popups come
 * first: they take over movement and region until their flags are cleared. In a group, a sideways
 * step is tried before a vertical one, and either may hand the focus to a neighbour. Rows are
 * limited again when the region is read, because the number of usable slots can change.
 */
#include "interface/navigation/pages/GUIControllerEquipment.h"

#include "game/entities/PlayerPool.h"
#include "interface/hud/GUIAccessoryInfo.h"
#include "interface/layouts/Equipment_Layout.h"
#include "interface/pages/GUIEquipment.h"
#include "interface/pages/GUIEquipmentLoadout.h"
#include "interface/pages/GUIPageIconGrouping.h"
#include "interface/pages/PageContext.h"

namespace sod {
namespace {

using namespace Page;
using Layout = Equipment_Layout;
using InGroup = GUIControllerEquipment4Page;
namespace Out = GUIControllerNavigationDirections;

constexpr int kLastRow = kPageRows - 1;
constexpr int kLastArmourRow = 2;
constexpr int kButtonColumn = 8;
constexpr int kLastToggleColumn = 3;
constexpr int kFirstArmourColumn = 5;
// The first column of each collapsed set, then the buttons. It must stay sorted for the binary
// search in `DisplayPosition`, and its second and third entries also serve as limits elsewhere.
constexpr std::array kCollapsedColumns{0, 3, 6, kButtonColumn};
// Indexed by `itemColumn`; the three armour grids must start at `kFirstArmourColumn`, since the
// row limit depends on it.
constexpr std::array kSidePageColumns{
    &Layout::AccessoryDye, &Layout::AccessoryVanity, &Layout::Accessory,    &Layout::QuickSlotDye,
    &Layout::QuickSlot,    &Layout::ArmourDye,       &Layout::ArmourVanity, &Layout::Armor};

int InfoCount() {
    return Gui().GUIAccessoryInfo->numInfoAccessories;
}

bool Collapsed() {
    return Gui().GUIEquipment->collapsed();
}

} // namespace

// The popup fills columns of three from the right, so only the leftmost can be short. With 7
// accessories the first column is 4 - 9 / 3 = 1 and holds (7 + 2) % 3 = 0 as its last row; with 8
// it holds rows 0 and 1. A count of zero is treated as one column, which keeps the column range
// valid.
void GUIControllerEquipment::ClampAccessories() {
    const int firstColumn = kLastToggleColumn + 1 - (Max(InfoCount(), 1) + 2) / 3;
    itemColumn = Clamp(itemColumn, firstColumn, kLastToggleColumn);
    itemRow = Clamp(itemRow, 0, itemColumn == firstColumn ? (InfoCount() + 2) % 3 : 2);
}

GUIControllerItem* GUIControllerEquipment::Navigate(Vector2 navigationVector) {
    if (!inAccessories && navigationVector.X < 0 && itemColumn == 0) {
        return Navigators().NavigateIntoLeft(itemRow);
    }

    // The column moves first, because the row limit below is that of the new column: stepping from
    // a long accessory column into armour pulls the row up to 2.
    itemColumn = Clamp(itemColumn + SignOf(navigationVector.X), 0, ToInt(kSidePageColumns.size()) - 1);
    itemRow =
        Clamp(itemRow + SignOf(navigationVector.Y), 0,
              itemColumn >= kFirstArmourColumn ? kLastArmourRow : kLastRow + Main::LocalPlayer().extraAccessorySlots);
    if (inAccessories) {
        ClampAccessories();
    }
    return this;
}

Rectangle GUIControllerEquipment::GetSelectedItemRegion() {
    Layout& layout = Layout::Instance();
    if (!inAccessories) {
        // Each column is a grid of its own, so the cell's column within it is 0.
        return CellRegion(layout.*kSidePageColumns.at(itemColumn), layout.AccessoryScale, 0, itemRow);
    }
    // Repeated here because the accessory count may have dropped since the last step.
    ClampAccessories();
    return CellRegion(layout.DisplayInfoAccessories(), layout.InfoAccessoriesScale, itemColumn, itemRow);
}

// The popups get functions instead of values, so counts, scales and layouts are looked up when
// needed and not fixed at construction.
InGroup::GUIControllerEquipment4Page()
    : AccessoryNav(
          this, []() -> auto& { return Layout::Instance().DisplayInfoAccessories(); }, InfoCount,
          [] { return Layout::Instance().InfoAccessoriesScale; }),
      LoadoutNav(
          this, []() -> auto& { return Layout::Instance().DisplayLoadouts(); },
          [] { return GUIEquipmentLoadout::LoadoutCount; }, [] { return Layout::Instance().LoadoutScale; }) {}

void InGroup::Activate() {
    itemRow = itemColumn = 0;
    if (inAccessories) {
        AccessoryNav.Activate(0);
    }
    if (inLoadout) {
        LoadoutNav.Activate(0);
    }
}

bool InGroup::OnLeftSide() const {
    return ParentGrouping() == nullptr || ParentGrouping()->LeftSideGrouping();
}

// Collapsed, a column belongs to the last set that starts at or before it: column 4 gives position
// 1, and column 8 gives 3.
int InGroup::DisplayPosition() const {
    return Collapsed() ? ToInt(std::ranges::upper_bound(kCollapsedColumns, itemColumn) - kCollapsedColumns.begin()) - 1
                       : itemColumn;
}

// The way back from `DisplayPosition`. Collapsed, position 1 gives column 3, so going there and
// back snaps column 4 to the start of its set. The row limits follow because they depend on the
// new column.
void InGroup::MoveToPosition(int position) {
    itemColumn = Collapsed() ? kCollapsedColumns.at(Clamp(position, 0, ToInt(kCollapsedColumns.size()) - 1))
                             : Clamp(position, 0, kButtonColumn);
    ClampExtraAccessories();
    ClampMenu();
}

void InGroup::ClampMenu() {
    // The button column has two rows, and the upper one can be reached only while there are info
    // accessories.
    if (itemColumn == kButtonColumn && (itemRow > 1 || InfoCount() == 0)) {
        itemRow = 1;
    }
}

void InGroup::ClampExtraAccessories() {
    if (itemColumn < kCollapsedColumns[1]) {
        itemRow = Min(itemRow, kLastArmourRow + Main::LocalPlayer().extraAccessorySlots);
    }
}

GUIControllerItem* InGroup::Navigate(Vector2 navigationVector) {
    LoadPageAnchor();
    if (inAccessories || inLoadout) {
        return (inAccessories ? AccessoryNav : LoadoutNav).Navigate(navigationVector);
    }
    if (ParentGrouping() == nullptr) {
        return this;
    }

    // Mirrored on the right side, so a positive step leads away from the icons on both sides.
    GUIControllerItem* next = StepInward(SignOf(OnLeftSide() ? navigationVector.X : -navigationVector.X));
    next = next != nullptr ? next : StepDown(SignOf(navigationVector.Y));
    return next != nullptr ? next : this;
}

/// Gives what takes the focus, or null when it stays.
GUIControllerItem* InGroup::StepInward(int step) {
    // `Navigate` has already returned when there is no group, so the pointer can be followed here
    // and in `StepDown`.
    GUIPageIconGrouping& group = *ParentGrouping();
    if (step < 0 && itemColumn == 0) {
        group.MenuController()->MenuRow = itemRow;
        return group.MenuController();
    }
    if (step > 0 && itemColumn == kButtonColumn) {
        return OnLeftSide() ? group.NavigateRight(itemRow) : group.NavigateLeft(itemRow);
    }
    // Steps by position, not by column, so a collapsed page goes from column 3 straight to 6.
    MoveToPosition(DisplayPosition() + step);
    return nullptr;
}

GUIControllerItem* InGroup::StepDown(int step) {
    if (step < 0 && itemRow == 0) {
        // The neighbour gets the position on screen: collapsed column 6 is passed as 2.
        return ParentGrouping()->NavigateUp(DisplayPosition());
    }
    if (step > 0 && itemRow == kLastRow) {
        return ParentGrouping()->NavigateDown(DisplayPosition());
    }
    itemRow += step;
    ClampMenu();
    return nullptr;
}

int InGroup::GetNavigationOutDirs() {
    if (inAccessories || inLoadout) {
        // An open popup keeps the focus inside.
        return 0;
    }
    const bool atFarSide = itemColumn >= (Collapsed() ? kCollapsedColumns[2] : kButtonColumn - 1);
    return (itemRow == 0 ? Out::Up : 0) | (itemRow == kLastRow ? Out::Down : 0) |
           (itemColumn == 0 ? (OnLeftSide() ? Out::Left : Out::Right) : 0) |
           (atFarSide ? (OnLeftSide() ? Out::Right : Out::Left) : 0);
}

Rectangle InGroup::GetSelectedItemRegion() {
    LoadPageAnchor();
    if (inAccessories || inLoadout) {
        return (inAccessories ? AccessoryNav : LoadoutNav).GetSelectedItemRegion();
    }
    // `StepDown` limits the row only in the button column; this applies the accessory limit too,
    // and snaps to a set if the page has just collapsed.
    MoveToPosition(DisplayPosition());
    return CellRegion(Layout::Instance().Armor, Layout::Instance().AccessoryScale,
                      OnLeftSide() ? DisplayPosition() : -DisplayPosition(), itemRow);
}

void InGroup::NavigateInto(int column, int row) {
    // The row is set first, since `MoveToPosition` may still lower it for the column it lands on.
    itemRow = Clamp(row, 0, kLastRow);
    MoveToPosition(column);
}

} // namespace sod
