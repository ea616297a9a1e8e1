// Which page a group shows, where it stands, and how the focus enters it.
#include "interface/pages/GUIPageIconGrouping.h"

#include "game/entities/PlayerPool.h"
#include "interface/core/InterfaceProfile_Layout.h"
#include "interface/core/InterfaceStyles_Layout.h"
#include "interface/core/LayoutCalculator.h"
#include "interface/hud/GUIMultiplayerChat.h"
#include "interface/layouts/InterfaceEdit_Layout.h"
#include "interface/layouts/PageIconsExtended_Layout.h"
#include "interface/menus/GUIInterfaceEdit.h"
#include "interface/navigation/GUIPageContentController.h"
#include "interface/navigation/pages/GUIControllerAmmo.h"
#include "interface/navigation/pages/GUIControllerCoins.h"
#include "interface/navigation/pages/GUIControllerInventory.h"
#include "interface/navigation/pages/GUIControllerTrash.h"
#include "interface/pages/GUIChest.h"
#include "interface/pages/GUICraftGuide.h"
#include "interface/pages/GUICrafting.h"
#include "interface/pages/GUIDisplayDoll.h"
#include "interface/pages/GUIEquipment.h"
#include "interface/pages/GUIHatRack.h"
#include "interface/pages/GUIHousingMenu.h"
#include "interface/pages/GUIInventory.h"
#include "interface/pages/GUIItemDuplication.h"
#include "interface/pages/GUIItemFilter.h"
#include "interface/pages/GUIPVPIcons.h"
#include "interface/pages/GUIReforge.h"
#include "interface/pages/GUIResearchPage.h"
#include "interface/pages/GUIShop.h"
#include "interface/pages/PageContext.h"
#include "interface/widgets/ItemGrid_Layout.h"

namespace sod {
namespace {

using namespace Page;
using Category = PageCategory;

// The columns by which neighbours address the parts of the inventory page.
constexpr int kTrashColumn = 9;
constexpr int kCoinColumn = 10;
constexpr int kAmmoColumn = 11;
// EnterInventory tests for this value exactly. Any other column past kAmmoColumn also lands in the
// second ammo column, but at its lowest row, while this one keeps the row the caller came from.
constexpr int kInnermostColumn = 100;
constexpr int kLastPouchRow = 3;

// Callers need an active profile. The Navigate methods and SetSelectedCategory go through it to
// reach the other groups.
InterfaceProfile_Layout& Profile() {
    return Deref(InterfaceStyles_Layout::Active());
}

// Crafting and Duplicate stand in for each other: SetSelectedCategory carries the filter's choice
// between them, and SortCategory lets one take the other's rank.
bool HasFilter(Category category) {
    return category == Category::Crafting || category == Category::Duplicate;
}

// Hands over to the page, which places itself by the anchor and side that LoadPageAnchor has just
// published. A category without a case, such as None, publishes no page region.
void LoadPageRegion(Category category) {
    const GUIInstance& gui = Gui();
    switch (category) {
    case Category::Crafting:
        return gui.GUICrafting->LoadPageRegion();
    case Category::CraftingGuide:
        return gui.GUICraftGuide->LoadPageRegion();
    case Category::Inventory:
        return gui.GUIInventory->LoadPageRegion();
    case Category::Chest:
        return gui.GUIChest->LoadPageRegion();
    case Category::Shop:
        return gui.GUIShop->LoadPageRegion();
    case Category::Housing:
        return gui.GUIHousingMenu->LoadPageRegion();
    case Category::Equipment:
        return gui.GUIEquipment->LoadPageRegion();
    case Category::PVP:
        return gui.GUIPVPIcons->LoadPageRegion();
    case Category::Reforge:
        return gui.GUIReforge->LoadPageRegion();
    case Category::Chat:
        return gui.GUIMultiplayerChat->LoadPageRegion();
    case Category::Duplicate:
        return gui.GUIItemDuplication->LoadPageRegion();
    case Category::DisplayDoll:
        return gui.GUIDisplayDoll->LoadPageRegion();
    case Category::HatRack:
        return gui.GUIHatRack->LoadPageRegion();
    case Category::Research:
        return gui.GUIResearchPage->LoadPageRegion();
    default:
        return;
    }
}

// Turns a neighbour's column into the part of the inventory page that takes the focus, and sets
// that part's cursor before returning it. The caller has already dealt with negative columns.
GUIControllerItem* EnterInventory(int row, int column) {
    // Columns 0 to 8 are item slots. The row is ignored and the cursor lands on the bottom one, so
    // row 2, column 4 enters at the last row in column 4.
    if (column < kTrashColumn) {
        Navigators().Inventory()->itemRow = kPageRows - 1;
        Navigators().Inventory()->itemColumn = column;
        return Navigators().Inventory();
    }
    if (column == kTrashColumn) {
        return Navigators().Trash();
    }
    if (column == kCoinColumn) {
        Navigators().Coins()->itemRow = kLastPouchRow;
        return Navigators().Coins();
    }

    GUIControllerAmmo* ammo = Navigators().Ammo();
    // Column 11 gives ammo column 0 at its lowest row. Column 100 with row 5 gives ammo column 1
    // and row 3, since the row is clamped to 0 through kLastPouchRow.
    ammo->itemColmun = column == kAmmoColumn ? 0 : 1;
    ammo->itemRow = column == kInnermostColumn ? Clamp(row, 0, kLastPouchRow) : ammo->LowestRow();
    return ammo;
}

Vector2 FullSize(bool inventory) {
    const InterfaceEdit_Layout& sizes = *InterfaceEdit_Layout::Instance;
    if (Icons().UsingTouchUI()) {
        return inventory ? sizes.InventoryPageSize : sizes.GeneralPageSize;
    }
    return inventory ? sizes.InventoryPageSize_Console : sizes.GeneralPageSize_Console;
}

/// These never have more columns than others when collapsed.
bool IsNarrow(PageCategory page) {
    return page == PageCategory::DisplayDoll || page == PageCategory::HatRack;
}

} // namespace

bool GUIPageIconGrouping::CanCollapse(PageCategory category) {
    using enum PageCategory;
    using Mode = GUIPageIcons::PageCollapseMode;
    // Both conditions must hold, so pages outside the list, such as Inventory, Chest, Shop and
    // Chat, keep their full size in every mode.
    return (Icons().PageMode == Mode::CollapsedFullClosed || Icons().PageMode == Mode::CollapsedFull) &&
           std::ranges::count(
               std::array{Crafting, CraftingGuide, Housing, Equipment, PVP, Reforge, Duplicate, Research}, category) >
               0;
}

// Answers what is shown, not what is stored. A group hidden by this keeps its _selectedCategory,
// so its page comes back once the housing page closes or excludeFocus is cleared.
PageCategory GUIPageIconGrouping::SelectedCategory() const {
    const bool housing = Gui().GUIHousingMenu->Visible;
    if (!housing && !Icons().excludeFocus) {
        return _selectedCategory;
    }
    // With housing visible, the group that holds Housing reports it and a group that holds
    // Equipment reports None. Housing is tested before excludeFocus, so the inventory is hidden as
    // well when both apply.
    return _selectedCategory == (housing ? Category::Housing : Category::Inventory) ? _selectedCategory
                                                                                    : Category::None;
}

// Runs a change of page in order: another group's housing page is put away, the old page is
// closed, the new one is stored and then opened. Filters are carried over last.
void GUIPageIconGrouping::SetSelectedCategory(PageCategory category) {
    if (category != Category::None && Gui().GUIHousingMenu->Visible) {
        // Housing may be open in another group. That group first goes back to the page it showed
        // before, which also runs Housing's closing step. The nested call finds itself as the host
        // and so goes no deeper.
        if (GUIPageIconGrouping* host = Profile().GetCategoryGrouping(Category::Housing, true);
            host != nullptr && host != this) {
            host->SetSelectedCategory(host->_preHousingCategory == Category::Housing ? Category::None
                                                                                     : host->_preHousingCategory);
        }
    }
    const Category previous = _selectedCategory;
    // Choosing the same page again runs no closing or opening step and leaves the remembered page
    // as it was.
    if (category == previous) {
        return;
    }

    // Visible is raised here because SelectedCategory reads it in every group. The previous page
    // is kept so that the nested call above can restore it later.
    if (category == Category::Housing) {
        Gui().GUIHousingMenu->Visible = true;
        _preHousingCategory = previous;
    }
    // Closing comes before opening because both write the same state: for Housing, closing sets
    // mouseNPCType to -1 and opening sets it to 0.
    if (!ignoreShutdown) {
        GUIPageIcons::OnCategoryClosed(previous);
    }
    // Coming to the inventory from no page at all resets both filters. Coming from another page of
    // the group keeps them.
    if (category == Category::Inventory && previous == Category::None) {
        GUIItemFilter::Of(Category::Crafting).Reset(false);
        GUIItemFilter::Of(Category::Duplicate).Reset(false);
    }

    _selectedCategory = category;
    // Housing and the interaction pages are not remembered, so after a chest LastSelectedCategory
    // still names the page chosen before it. None is remembered too, which is why _lastSelectedSet
    // is needed to tell it from nothing stored yet.
    if (category != Category::Housing && !ignoreClose && !InteractionCategory(category)) {
        _lastSelectedSet = true;
        _lastSelectedCategory = category;
    }
    if (!ignoreShutdown) {
        GUIPageIcons::OnCategoryOpened(category);
    }
    if (HasFilter(previous) && HasFilter(category)) {
        GUIItemFilter::Of(category).CopyChoice(GUIItemFilter::Of(previous));
    }
}

PageCategory GUIPageIconGrouping::LastSelectedCategory() const {
    const bool valid =
        _lastSelectedSet && (_lastSelectedCategory == Category::None || _options.Contains(_lastSelectedCategory));
    // The fallback depends on the order that SortOptionsAndRefresh gave the options.
    return valid ? _lastSelectedCategory : _options[0];
}

// The rank is the place in AllowedCategories. With Crafting, Equipment, Chest allowed, Reforge
// ranks 2 through Chest, and Duplicate is not found itself but ranks 0 through Crafting. A page
// with no match ranks -1 and sorts first.
int GUIPageIconGrouping::SortCategory(PageCategory category) const {
    const int rank = AllowedCategories.IndexOf(InteractionCategory(category) ? Category::Chest : category);
    if (rank != -1 || !HasFilter(category)) {
        return rank;
    }
    return AllowedCategories.IndexOf(category == Category::Crafting ? Category::Duplicate : Category::Crafting);
}

void GUIPageIconGrouping::SortOptionsAndRefresh() {
    // The sort must be stable: interaction pages share one rank, and they keep the order in which
    // the profile added them.
    std::ranges::stable_sort(_options, {}, [this](Category category) { return SortCategory(category); });
    // This asks for the shown page, not the stored one, so a group hidden by housing does not lose
    // its page here.
    const Category shown = SelectedCategory();
    if (shown == Category::None || _options.Contains(shown)) {
        return;
    }

    // Settled before the selection changes: the replacement takes the focus only if the page that
    // goes away held it.
    const bool hadFocus = Focus() == Navigators().GetItemController(shown);
    SetSelectedCategory(_options.empty() ? Category::None : _options[0]);
    if (hadFocus && _options.empty()) {
        Focus() = nullptr;
    } else if (hadFocus) {
        // ActivateController clears excludeFocus. The scope puts the present value back, so a
        // refresh does not take the focus away from the world.
        const ScopedValue keep(Icons().excludeFocus, Icons().excludeFocus);
        ActivateController(true);
    }
}

void GUIPageIconGrouping::LoadPageAnchor() {
    RightSideHUDAnchorUpdator::Update();
    // The group's anchor is a rectangle without size. Its corner and the side must be set before
    // the page loads its region, which is why LoadPageRegion comes last.
    ControlAnchor::PageGroupRegion() = TruncatedRectangle(LayoutCalculator::GetAnchoredPosition(*this), Vector2::Zero);
    Icons().UsePageLeftStyle = LeftSideGrouping();
    LoadPageRegion(SelectedCategory());
}

void GUIPageIconGrouping::LoadSettingAnchor(SettingCategory category) {
    LoadPageAnchor();
    LoadColourState(true);

    const PageIconsExtended_Layout& layout = *PageIconsExtended_Layout::Instance;
    const ItemGrid_Layout& grid = LeftSideGrouping() ? layout.PageGridLeft : layout.PageGridRight;
    // Stored in the member before the position is worked out, since the row step below uses its
    // height.
    pageButtonRegionSize = GUITransactionButton::GetRegion(layout.SingleEntry).Size();
    Vector2 position =
        LayoutCalculator::GetAnchoredPosition(grid.FirstAnchorControl, grid.FirstItemAnchor, grid.FirstItemLocation);
    // The first setting, index 0, stands kPageRows - 1 steps below the grid's first place, in the
    // last row, and each later one stands a step higher. The category must be among _settings: an
    // index of -1 would fall one step below the last row.
    position.Y += (pageButtonRegionSize.Y + grid.ExtraElementSpacing.Y) * (kPageRows - 1 - _settings.IndexOf(category));
    ControlAnchor::SetGridItemRegion(TruncatedRectangle(position, pageButtonRegionSize));
}

// Measuring has a side effect: it publishes this group's anchors. A right-hand group grows
// leftwards, so with its anchor at X 1000 and a width of 300 it covers 700 to 1000, while a
// left-hand one covers 1000 to 1300.
Rectangle GUIPageIconGrouping::RegionOfSize(Vector2 size) {
    LoadPageAnchor();
    return TruncatedRectangle(
        ControlAnchor::PageGroupRegion().TopLeft() - Vector2(LeftSideGrouping() ? 0 : size.X, 0.0f), size);
}

Rectangle GUIPageIconGrouping::GetRegion() {
    const InterfaceEdit_Layout& sizes = *InterfaceEdit_Layout::Instance;
    const bool touch = Icons().UsingTouchUI();
    const bool inventory = AllowedCategories.Contains(Category::Inventory);
    const Vector2 collapsedSize = touch ? sizes.GeneralPageSizeCollapsed : sizes.GeneralPageSizeCollapsed_Console;
    const Category shown = SelectedCategory();

    Vector2 size = FullSize(inventory);
    if (inventory) {
        // Without a page, a touch inventory group shrinks to its column of icons. With console
        // sizes it keeps the full width.
        size.X = touch && shown == Category::None ? kPageCellPitch : size.X;
    } else if (shown == Category::None && !Gui().GUIInterfaceEdit->Enabled) {
        // Only the column of icons is left. While the interface editor is on, this case is skipped
        // and the group keeps its full size, as None can neither collapse nor count as narrow.
        size = {ToFloat(kPageCellPitch), collapsedSize.Y};
    } else if ((CanCollapse(shown) && IsCollapsed(shown)) || IsNarrow(shown)) {
        size = collapsedSize;
    }
    return RegionOfSize(size);
}

Rectangle GUIPageIconGrouping::GetUIScaleRegion() {
    return RegionOfSize(FullSize(AllowedCategories.Contains(Category::Inventory)));
}

PageCategory GUIPageIconGrouping::GetCategoryFromActiveController() {
    return Navigators().GetCategoryFromNavigationItem(Focus());
}

void GUIPageIconGrouping::ActivateController(bool pageContent) {
    // Null when the icons were asked for, or when the page has no controller of its own. Both
    // cases end at the icons, the second at row 0.
    GUIControllerItem* page = pageContent ? Navigators().GetItemController(SelectedCategory()) : nullptr;
    if (page == nullptr) {
        _menuController.MenuRow = pageContent ? 0 : _options.IndexOf(SelectedCategory());
    }

    Focus() = page != nullptr ? page : MenuController();
    Focus()->Activate();
    if (page == Navigators().Inventory()) {
        Navigators().Inventory()->NavigateToItem(Main::LocalPlayer().selectedItem);
    }
    // Cleared after the selection was read above, so the choice of page was made under the old
    // value.
    Icons().excludeFocus = false;
    MoveFocus(Focus());
}

// The inventory is entered by its special columns. Other pages get the column and row through
// NavigateInto, and a missing page falls back to the icons with the row clamped to an existing
// entry.
GUIControllerItem* GUIPageIconGrouping::GetControllerNavigateController(int row, int column) {
    if (column >= 0 && SelectedCategory() == Category::Inventory) {
        return EnterInventory(row, column);
    }

    GUIControllerItem* page = column >= 0 ? Navigators().GetItemController(SelectedCategory()) : nullptr;
    if (page == nullptr) {
        _menuController.MenuRow = row;
        _menuController.ClampMenuItem(true);
        return MenuController();
    }
    // NavigateInto takes the column first, the reverse of this method's order. A controller of
    // another kind keeps the cursor it had.
    if (auto* content = dynamic_cast<GUIPageContentController*>(page)) {
        content->NavigateInto(column, row);
    }
    return page;
}

GUIControllerItem* GUIPageIconGrouping::NavigateFromMenuIntoPage(int MenuRow) {
    GUIControllerItem* page = Navigators().GetItemController(SelectedCategory());
    // The cast of a null page gives null, so a page without a controller falls through and null is
    // returned. The icon's row carries over into the page's first column.
    if (auto* content = dynamic_cast<GUIPageContentController*>(page)) {
        content->NavigateInto(0, MenuRow);
    }
    return page;
}

// A group does not know its neighbours. It passes itself to the profile, with the column for
// vertical moves and the row for horizontal ones, so that the cursor can enter the next group at a
// matching place.
GUIControllerItem* GUIPageIconGrouping::NavigateUp(int column) {
    return Profile().GetGroupUp(this, column);
}

GUIControllerItem* GUIPageIconGrouping::NavigateDown(int column) {
    return Profile().GetGroupDown(this, column);
}

GUIControllerItem* GUIPageIconGrouping::NavigateLeft(int row) {
    return Profile().GetGroupLeft(this, row);
}

GUIControllerItem* GUIPageIconGrouping::NavigateRight(int row) {
    return Profile().GetGroupRight(this, row);
}

} // namespace sod
