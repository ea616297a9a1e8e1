// The navigators of what surrounds the pages: their groups' icons, the page selectors and yes-or-no prompts.
#include "interface/core/ControlAnchor.h"
#include "interface/core/InterfaceStyles_Layout.h"
#include "interface/core/LayoutCalculator.h"
#include "interface/input/controller/ControllerActionManager.h"
#include "interface/layouts/PageIconsExtended_Layout.h"
#include "interface/layouts/PageIcons_Layout.h"
#include "interface/layouts/ResetSettings_Layout.h"
#include "interface/navigation/GUIControllerModalResponse.h"
#include "interface/navigation/GUIControllerNavigationController.h"
#include "interface/navigation/GUIControllerPageGroup.h"
#include "interface/navigation/GUIControllerPageSelectors.h"
#include "interface/navigation/GUIPageContentController.h"
#include "interface/pages/GUIPageIconGrouping.h"
#include "interface/pages/GUIPageIcons.h"
#include "interface/widgets/GUIItemGrid.h"
#include "interface/widgets/GUIPanel.h"
#include "interface/widgets/GUITransactionButton.h"

namespace sod {
namespace {

/// Tells a group that the focus arrives at its icons, not at its page.
constexpr int kIconColumn = -1;

GUIPageIcons& Pages() {
    return *GUIInstance::Active->GUIPageIcons;
}

bool IconsAtBottom() {
    return Pages().PageControls == GUIPageIcons::PageControlsType::Bottom;
}

Rectangle CellOf(const ItemGrid_Layout& grid, Vector2 size, int column, int row) {
    const Vector2 first =
        LayoutCalculator::GetAnchoredPosition(grid.FirstAnchorControl, grid.FirstItemAnchor, grid.FirstItemLocation);
    // Spacing is added to the size before multiplying, so column 3 starts three sizes and three
    // gaps after the first cell.
    return TruncatedRectangle(first + (size + grid.ExtraElementSpacing) * Vector2(column, row), size);
}

} // namespace

// Returns null when no interface profile is active, so callers have to check. A page category
// takes precedence; the setting category is consulted only when there is none.
GUIPageIconGrouping* GUIPageContentController::ParentGrouping() const {
    const InterfaceProfile_Layout* profile = InterfaceStyles_Layout::Active();
    if (profile == nullptr) {
        return nullptr;
    }
    return PageCategory != sod::PageCategory::None ? profile->GetCategoryGrouping(PageCategory, true)
                                                   : profile->GetSettingGrouping(SettingCategory);
}

void GUIPageContentController::LoadPageAnchor() const {
    if (GUIPageIconGrouping* group = ParentGrouping()) {
        group->LoadPageAnchor();
    }
}

bool GUIPageContentController::IsPageContoller(const GUIControllerItem* item) const {
    GUIPageIconGrouping* group = ParentGrouping();
    // The check for a group comes first because MenuController is called on it; a page without a
    // group matches no item.
    return group != nullptr && item == group->MenuController();
}

GUIControllerPageGroup::~GUIControllerPageGroup() {
    // Without an active interface there is nothing that could still point here, and Pages would
    // dereference null.
    if (GUIInstance::Active == nullptr) {
        return;
    }
    for (GUIControllerItem** holder :
         {&GUIInstance::Active->GUIControllerNavigationController->CurrentNavigationItem, &Pages().lastActive}) {
        // Both holders are plain pointers that would dangle after the destruction. They are
        // cleared only if they point to this group, so that the focus of another item survives.
        if (*holder == this) {
            *holder = nullptr;
        }
    }
}

// Options fill the column from the top and settings from the bottom, so any setting at all makes
// the last row of the column the last one in use. Without settings the options end at their count
// minus one.
int GUIControllerPageGroup::LastRow() const {
    return Grouping->_settings.empty() ? Grouping->_options.Count() - 1 : kPageRows - 1;
}

GUIControllerItem* GUIControllerPageGroup::Navigate(Vector2 navigationVector) {
    const bool left = Grouping->LeftSideGrouping();
    // Groups on the left open toward the right and the others toward the left. The page itself is
    // asked first, then whatever the grouping has on that side. If neither takes the focus, a
    // diagonal push still gets its vertical step below.
    if (left ? navigationVector.X > 0 : navigationVector.X < 0) {
        GUIControllerItem* inward = Grouping->NavigateFromMenuIntoPage(MenuRow);
        if (inward == nullptr) {
            inward = left ? Grouping->NavigateRight(MenuRow) : Grouping->NavigateLeft(MenuRow);
        }
        if (inward != nullptr) {
            return inward;
        }
    }
    if (navigationVector.Y == 0) {
        return this;
    }
    const bool up = navigationVector.Y < 0;
    // With settings alone the rows above them are empty, so an upward step has to leave the group
    // at the first setting instead of at row 0.
    const int firstRow =
        Grouping->_options.empty() && !Grouping->_settings.empty() ? kPageRows - Grouping->_settings.Count() : 0;
    if (up ? MenuRow > firstRow : MenuRow < LastRow()) {
        MenuRow += up ? -1 : 1;
        // The step may land in the gap between options and settings; passing the direction carries
        // it across instead of back.
        ClampMenuItem(up);
        return this;
    }
    // Past either end the focus goes to the neighbouring group, or stays here if there is none.
    GUIControllerItem* neighbour = up ? Grouping->NavigateUp(kIconColumn) : Grouping->NavigateDown(kIconColumn);
    return neighbour != nullptr ? neighbour : this;
}

// Moves a row from the gap to the nearest icon in the preferred direction. Supposing five rows,
// two options and one setting, the gap is rows 2 and 3: going down from row 1 ends at row 4, and
// going up from row 4 ends at row 1.
void GUIControllerPageGroup::ClampMenuItem(bool preferUp) {
    const int options = Grouping->_options.Count();
    const int firstSetting = kPageRows - Grouping->_settings.Count();
    MenuRow = Clamp(MenuRow, 0, kPageRows - 1);
    if (MenuRow >= options && MenuRow < firstSetting) {
        // The preference counts only if both kinds exist; otherwise the row goes to the kind that
        // is there.
        MenuRow = (options > 0 && preferUp) || Grouping->_settings.empty() ? options - 1 : firstSetting;
    }
}

int GUIControllerPageGroup::GetNavigationOutDirs() {
    return (MenuRow == 0 ? GUIControllerNavigationDirections::Up : 0) |
           (MenuRow == LastRow() ? GUIControllerNavigationDirections::Down : 0);
}

Rectangle GUIControllerPageGroup::GetSelectedItemRegion() {
    // The number of icons may have changed since the last step, so the row is corrected before it
    // is measured.
    ClampMenuItem(true);
    // Has to precede CellOf, which resolves the grid's position through its anchor.
    Grouping->LoadPageAnchor();
    const PageIconsExtended_Layout& layout = *PageIconsExtended_Layout::Instance;
    return CellOf(Pages().UsePageLeftStyle ? layout.PageGridLeft : layout.PageGridRight, Grouping->pageButtonRegionSize,
                  0, MenuRow);
}

void GUIControllerPageSelector::Activate() {
    // The cursor starts on the page that is currently selected on this side, not on the first
    // icon.
    selectedIndex =
        _left ? Pages().leftItems.IndexOf(Pages().selectedLeft()) : Pages().rightItems.IndexOf(Pages().selectedRight());
}

GUIControllerItem* GUIControllerPageSelector::Navigate(Vector2 navigationVector) {
    // With a controller connected, the icons are stepped through sideways even where they are
    // drawn as a column.
    const bool inRow = ControllerActionManager::AnyControllerConnected() || IconsAtBottom();
    // Forward means a higher index: up in a column, right for the left selector and left for the
    // right one, whose order is mirrored.
    const float forward = !inRow ? -navigationVector.Y : _left ? navigationVector.X : -navigationVector.X;
    if (forward < 0 && selectedIndex > 0) {
        selectedIndex--;
    } else if (forward > 0 && selectedIndex < (_left ? Pages().leftItems : Pages().rightItems).Count() - 1) {
        selectedIndex++;
    }
    return this;
}

Rectangle GUIControllerPageSelector::GetSelectedItemRegion() {
    const PageIcons_Layout& layout = *PageIcons_Layout::Instance;
    const Vector2 size = GUIItemGrid::CellSize() * layout.ItemScale;
    if (IconsAtBottom()) {
        // The right icons are laid out backward: index 0 is in column 2 and index 1 in column 1,
        // which matches the mirrored direction in Navigate.
        return _left ? CellOf(layout.LeftItems_Horizontal, size, selectedIndex, 0)
                     : CellOf(layout.RightItems_Horizontal, size, 2 - selectedIndex, 0);
    }
    // Index 0 is the lowest icon, so that moving up raises the index: index 1 is in row 2 on the
    // left and in row 3 on the right.
    return _left ? CellOf(layout.LeftItems, size, 0, 3 - selectedIndex)
                 : CellOf(layout.RightItems, size, 0, 4 - selectedIndex);
}

GUIControllerItem* GUIControllerModalResponse::Navigate(Vector2 navigationVector) {
    // Vertical movement keeps the choice. Sideways the side decides, not the previous choice, so
    // repeating a push changes nothing.
    if (navigationVector.X != 0) {
        selectedControl = navigationVector.X < 0 ? Controls::Cancel : Controls::Confirm;
    }
    return this;
}

Rectangle GUIControllerModalResponse::GetSelectedItemRegion() {
    const ResetSettings_Layout& prompt = *ResetSettings_Layout::Instance;
    // The buttons are placed relative to the prompt's panel, so its region is set before theirs is
    // asked for.
    ControlAnchor::SetGridItemRegion(GUIPanel::Region(prompt.Backing));
    return GUITransactionButton::GetRegion(selectedControl == Controls::Confirm ? prompt.Yes : prompt.No);
}

} // namespace sod
