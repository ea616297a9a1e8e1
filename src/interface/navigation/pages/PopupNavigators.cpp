// The navigators of the popups and strips that belong to the crafting pages.
#include "base/core/Clock.h"
#include "game/creative/ItemFilters.h"
#include "interface/layouts/CraftGuidePopup_Layout.h"
#include "interface/layouts/CraftGuide_Layout.h"
#include "interface/layouts/Crafting_Layout.h"
#include "interface/layouts/ItemFilter_Layout.h"
#include "interface/navigation/GUIPageContentController.h"
#include "interface/navigation/pages/GUIControllerCraftingGuidePopup.h"
#include "interface/navigation/pages/GUIControllerCraftingMaterials.h"
#include "interface/navigation/pages/GUIControllerItemFilter.h"
#include "interface/pages/GUICraftGuidePopup.h"
#include "interface/pages/GUICrafting.h"
#include "interface/pages/GUIItemFilter.h"
#include "interface/pages/PageContext.h"
#include "interface/widgets/ItemGrid_Layout.h"

namespace sod {
namespace {

using namespace Page;

// Both constructor lambdas and methods go through this accessor, so the popup is looked up at each
// use and no reference to it is kept.
GUICraftGuidePopup& Popup() {
    return *Gui().GUICraftGuidePopup;
}

// A negative focusGuideRecipe means that no recipe is in focus. Grid, count, scale and scroll
// offset all ask this one question, so they switch together between recipe list and materials.
bool ListShown() {
    return Popup().focusGuideRecipe < 0;
}

// Returning a reference lets the constructor use this both to read the offset and to write it. The
// two views keep separate offsets, so looking at a recipe's materials leaves the scroll of the
// list alone.
float& PopupScroll() {
    return ListShown() ? Popup().craftScrollOffset : Popup().materialScrollOffset;
}

// At least 1, because Navigate takes a remainder by it and GetSelectedItemRegion clamps to one
// less.
int MaterialCount() {
    return Max(Gui().GUICrafting->SelectedNumMaterials(), 1);
}

} // namespace

GUIControllerItemFilter::GUIControllerItemFilter(sod::PageCategory page)
    : GUIPageContentController(page), _accessoryNav(
                                          this, []() -> auto& { return ItemFilter_Layout::Instance().ItemFilters; },
                                          [] { return static_cast<int>(GUIItemFilter::CategoryFilter::Count); },
                                          [] { return ItemFilter_Layout::Instance().ItemFilterScale; }) {}

GUIControllerItem* GUIControllerItemFilter::Navigate(Vector2 navigationVector) {
    LoadPageAnchor();
    _accessoryNav.Navigate(navigationVector);
    return this;
}

Rectangle GUIControllerItemFilter::GetSelectedItemRegion() {
    LoadPageAnchor();
    return _accessoryNav.GetSelectedItemRegion();
}

// Everything the grid needs is passed as functions, because list and materials can swap while this
// navigator lives.
GUIControllerCraftingGuidePopup::GUIControllerCraftingGuidePopup()
    : _gridNav(
          nullptr,
          []() -> auto& {
              return ListShown() ? CraftGuidePopup_Layout::Instance->CraftItems
                                 : CraftGuidePopup_Layout::Instance->MaterialsGrid;
          },
          [] { return ListShown() ? Popup().numAvailableGuideRecipes() : Popup().SelectedNumMaterials(); },
          [] {
              return ListShown() ? CraftGuidePopup_Layout::Instance->CraftItemScale
                                 : CraftGuidePopup_Layout::Instance->MaterialItemScale;
          },
          PopupScroll, [](float offset) { PopupScroll() = offset; }, {}, {}) {}

GUIControllerItem* GUIControllerCraftingGuidePopup::Navigate(Vector2 navigationVector) {
    if (_onCloseButton) {
        // Only an upward step leaves the button. The grid's selection is untouched meanwhile, so
        // focus returns to the cell it came from.
        _onCloseButton = navigationVector.Y >= 0;
    } else if (navigationVector.Y > 0 && _gridNav.itemRow >= _gridNav.MaxRowColumn_Vertical() - 1) {
        // With MaxRowColumn_Vertical() at 3, a downward step from row 2 lands here instead of in
        // the grid.
        _onCloseButton = true;
    } else {
        Popup().LoadRegion();
        _gridNav.Navigate(navigationVector);
    }
    return this;
}

Rectangle GUIControllerCraftingGuidePopup::GetSelectedItemRegion() {
    CraftGuidePopup_Layout& layout = *CraftGuidePopup_Layout::Instance;
    Popup().LoadRegion();
    // The shift moves only the materials grid, and it has to be in place before the return
    // expression asks for the cell.
    const ScopedValue shift(layout.MaterialsGrid.FirstItemLocation.Y,
                            layout.MaterialsGrid.FirstItemLocation.Y + Popup().ContentShift());
    return _onCloseButton ? GUITransactionButton::GetRegion(layout.Close) : _gridNav.GetSelectedItemRegion();
}

void GUIControllerCraftingMaterials::Activate() {
    // Stamping the time along with the reset makes UITextAlpha start again from 1.
    selectedItem = 0;
    LastActivated = Clock::Now();
}

GUIControllerItem* GUIControllerCraftingMaterials::Navigate(Vector2 navigationVector) {
    const int count = MaterialCount();
    // Wraps at both ends. Adding count keeps the remainder from going negative: with 5 materials,
    // left from 0 gives (0 - 1 + 5) % 5 = 4. The Min first pulls in a selection left over from a
    // recipe with more materials.
    selectedItem = (Min(selectedItem, count - 1) + SignOf(navigationVector.X) + count) % count;
    LastActivated = Clock::Now();
    return this;
}

// Fades evenly to nothing within a second of the last activation or step: 0.25 s gives 0.75, and
// from 1 s on it stays 0.
float GUIControllerCraftingMaterials::UITextAlpha() const {
    return Max(1 - ToFloat((Clock::Now() - LastActivated).TotalSeconds()), 0.0f);
}

Rectangle GUIControllerCraftingMaterials::GetSelectedItemRegion() {
    const ItemGrid_Layout& grid = CraftGuide_Layout::Instance().MaterialsGridController;
    // Keeps the division and remainder below from dividing by zero.
    const int line = Max(grid.ItemLineCount, 1);
    // The recipe may have changed since the last step, so the selection is cut to the present
    // count here too.
    selectedItem = Min(selectedItem, MaterialCount() - 1);

    // The last row stands to the right.
    const int row = selectedItem / line;
    // The number of empty cells in a short row. With 4 per line and 6 materials, row 1 holds 2, so
    // the shift is 2 and items 4 and 5 stand in columns 2 and 3. Fuller rows give zero or less,
    // which becomes 0.
    const int shift = Max(line - (MaterialCount() - line * row), 0);
    return CellRegion(grid, Crafting_Layout::Instance().MaterialItemScale, selectedItem % line + shift, row);
}

} // namespace sod
