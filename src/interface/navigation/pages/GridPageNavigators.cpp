/*
 * Moves a gamepad cursor over pages that show one grid of items, and finds the screen region of
 * the selected cell. Navigate() changes itemRow and itemColumn or returns the controller that
 * takes over; where a list sets limits, GetSelectedItemRegion() first pulls the position back
 * inside them. Scrolling pages count columns from the right-hand end, so a list wider than eight
 * columns has negative column numbers, which scrollOffset turns into columns on the screen. Pages
 * within a group instead build a grid navigator from callbacks that read the page's current grid,
 * scale and count.
 */
#include "interface/navigation/pages/GridPageNavigators.h"

#include "game/entities/Chest.h"
#include "interface/layouts/Chest_Layout.h"
#include "interface/layouts/CraftGuide_Layout.h"
#include "interface/layouts/Crafting_Layout.h"
#include "interface/layouts/HousingMenu_Layout.h"
#include "interface/layouts/Inventory_Layout.h"
#include "interface/layouts/Reforge_Layout.h"
#include "interface/layouts/ResearchPage_Layout.h"
#include "interface/layouts/Research_Layout.h"
#include "interface/layouts/Shop_Layout.h"
#include "interface/navigation/GUIPageContentController.h"
#include "interface/navigation/pages/GUIControllerChest.h"
#include "interface/navigation/pages/GUIControllerCrafting.h"
#include "interface/navigation/pages/GUIControllerCraftingGuide.h"
#include "interface/navigation/pages/GUIControllerHousing.h"
#include "interface/navigation/pages/GUIControllerItemDuplication.h"
#include "interface/navigation/pages/GUIControllerReforge.h"
#include "interface/navigation/pages/GUIControllerResearchPage4Page.h"
#include "interface/navigation/pages/GUIControllerShop.h"
#include "interface/pages/GUIChestSplitStack.h"
#include "interface/pages/GUICraftGuide.h"
#include "interface/pages/GUICrafting.h"
#include "interface/pages/GUIHousingMenu.h"
#include "interface/pages/GUIItemDuplication.h"
#include "interface/pages/GUIItemFilter.h"
#include "interface/pages/GUIReforge.h"
#include "interface/pages/GUIResearch.h"
#include "interface/pages/GUIResearchPage.h"
#include "interface/pages/PageContext.h"
#include "interface/widgets/GUIPanel.h"

namespace sod {
namespace {

using namespace Page;
using Scrolling = GUIControllerScrollingSidePage;
using DynamicGrid = GUIControllerDynamicGridNavigator;
using StaticGrid = GUIControllerStaticGridNavigator;

constexpr int kLastRow = kPageRows - 1;
constexpr int kLastColumn = GUIControllerSidePage::kColumns - 1;
constexpr int kPageCells = kPageRows * GUIControllerSidePage::kColumns;
constexpr int kChestButtons = 4;

// Rounds up, so 11 entries take (11 + 4) / 5 = 3 columns and an empty list takes none.
int ColumnsFor(int count) {
    return (count + kLastRow) / kPageRows;
}

/// A recipe cell's width, and the gap after it.
std::pair<float, float> ColumnMetrics() {
    const Crafting_Layout& layout = Crafting_Layout::Instance();
    return {GUIItemGrid::CellSize().X * layout.CraftItemScale, layout.CraftItemGrid.ExtraElementSpacing.X};
}

// The scroll value is captured by reference, so the navigator and the page share one float, and
// whatever owns it must outlive the navigator.
DynamicGrid ListNavigator(GUIPageContentController* owner, DynamicGrid::GetGrid grid,
                          DynamicGrid::GetCollectionCount count, DynamicGrid::GetItemScale scale, float& pixelScroll,
                          DynamicGrid::GetCollectionCount menuEntries = {}) {
    return {owner,
            std::move(grid),
            std::move(count),
            std::move(scale),
            [&pixelScroll] { return pixelScroll; },
            [&pixelScroll](float offset) { pixelScroll = offset; },
            std::move(menuEntries),
            {}};
}

Rectangle ChestSplitRegion() {
    return GUIPanel::Region(Gui().GUIChestSplitStack->CurrentControls().backing);
}

} // namespace

GUIControllerItem* GUIControllerSidePage::Navigate(Vector2 navigationVector) {
    // The test is <= because MinColumns() can rise past the cursor when a list shrinks. Any other
    // step left starts to the right of that column, so below only the upper end needs a limit.
    if (navigationVector.X < 0 && itemColumn <= MinColumns()) {
        return Navigators().NavigateIntoLeft(itemRow);
    }
    itemColumn = Min(itemColumn + SignOf(navigationVector.X), kLastColumn);
    StepVertically(navigationVector.Y);
    return this;
}

void GUIControllerSidePage::StepVertically(float y) {
    itemRow = Clamp(itemRow + SignOf(y), 0, kLastRow);
}

int Scrolling::MinColumns() const {
    // 12 entries take 3 columns, so the list begins at column 5, or at column 0 with horizontal
    // pages, which count as at least eight wide. 60 entries take 12 columns and begin at -4 either
    // way.
    return kColumns - Max(ColumnsFor(EntryCount()), Icons().UseHorizontalPages() ? kColumns : 1);
}

// Puts the cursor on the focused entry, or on the first one if the index is negative. Without
// horizontal pages entries run upwards from the bottom right corner, so entry 12 lies in row 4 - 2
// = 2 and column 7 - 2 = 5.
void Scrolling::Activate() {
    const int entry = Max(FocusedEntry(), 0);
    const bool horizontal = Icons().UseHorizontalPages();
    const bool inRows = horizontal && entry < kPageCells;
    itemRow = inRows ? entry / kColumns : horizontal ? entry % kPageRows : kLastRow - entry % kPageRows;
    itemColumn = inRows ? entry % kColumns : kLastColumn - entry / kPageRows;
    UpdateScroll();
}

// Pulls the cursor back onto an entry, as the list may have changed since the last step.
void Scrolling::ClampPosition() {
    const int count = EntryCount();
    const int last = Max(count - 1, 0);
    itemColumn = Max(itemColumn, MinColumns());
    if (Icons().UseHorizontalPages() && count <= kPageCells) {
        // With 12 entries the last index is 11, so the rows end at 1 and row 1 ends at column 3.
        itemRow = Min(itemRow, last / kColumns);
        itemColumn = itemRow == last / kColumns ? Min(itemColumn, last % kColumns) : itemColumn;
    } else if (itemColumn == MinColumns()) {
        // Only the leftmost column can be partly filled. Its entries sit at the top with
        // horizontal pages and at the bottom otherwise, where 12 entries leave it just rows 3 and
        // 4.
        itemRow = Icons().UseHorizontalPages() ? Min(itemRow, last % kPageRows) : Max(itemRow, MinRow(count));
    }
    UpdateScroll();
}

void Scrolling::RefreshScrollOffset() {
    const auto [width, gap] = ColumnMetrics();
    // Inverts WriteScroll(): with a width of 40 and a gap of 4, 128 pixels give 1 + 88 / 44 = 3
    // columns. A value between two columns is cut down to the lower one.
    scrollOffset = PixelScroll() < width ? 0 : 1 + ToInt((PixelScroll() - width) / (width + gap));
    // A list that begins at column -4 scrolls by 4 columns at most, and one that fits the page
    // stays at 0.
    scrollOffset = Clamp(scrollOffset, 0, Max(-MinColumns(), 0));
    WriteScroll();
}

void Scrolling::UpdateScroll() {
    // The qualified name bypasses any override of this virtual method, so just the shared snapping
    // runs here.
    Scrolling::RefreshScrollOffset();
    if (MinColumns() >= 0) {
        return;
    }

    // The column left of the cursor shows too, while there is one.
    const int leftmost = itemColumn - (MinColumns() < -scrollOffset ? 1 : 0);
    // Columns -scrollOffset to 7 - scrollOffset are on the screen. At offset 0, with more columns
    // to the left, a cursor in column 0 wants column -1 visible and the offset becomes 1. At
    // offset 4 a cursor in column 5 lowers it to 7 - 5 = 2.
    scrollOffset = leftmost < -scrollOffset ? -leftmost : Min(scrollOffset, kLastColumn - itemColumn);
    WriteScroll();
}

void Scrolling::WriteScroll() {
    const auto [width, gap] = ColumnMetrics();
    // Three columns are three widths and the two gaps between them. The Max keeps offset 0 from
    // subtracting a gap.
    PixelScroll() = width * scrollOffset + gap * Max(scrollOffset - 1, 0);
}

Rectangle Scrolling::GetSelectedItemRegion() {
    // Clamping also refreshes scrollOffset, which the sum below needs to turn a list column into a
    // screen column: column -1 at offset 2 is drawn in column 1.
    ClampPosition();
    return CellRegion(Crafting_Layout::Instance().CraftItemGrid, Crafting_Layout::Instance().CraftItemScale,
                      itemColumn + scrollOffset, itemRow);
}

DynamicGrid Scrolling::MakeGridNavigator(GUIControllerGridNavigator::GetGrid grid) {
    return ListNavigator(
        this, std::move(grid), [this] { return EntryCount(); },
        [] { return Crafting_Layout::Instance().CraftItemScale; }, PixelScroll(),
        [] { return GUIItemFilter::PagesShareAPlace() ? 3 : 2; });
}

// Crafting, duplication and the guide.

int GUIControllerCrafting::EntryCount() const {
    return Gui().GUICrafting->FilteredItems.Count();
}

int GUIControllerCrafting::FocusedEntry() const {
    return Gui().GUICrafting->FilteredItems.IndexOf(Main::focusRecipe());
}

float& GUIControllerCrafting::PixelScroll() const {
    return Gui().GUICrafting->craftScrollOffset;
}

DynamicGrid GUIControllerCrafting4Page::CreateGridNavigator() {
    // The explicit auto& makes the lambda return the layout's own grid and not a copy.
    return MakeGridNavigator([]() -> auto& { return Crafting_Layout::Instance().CraftGrid(); });
}

int GUIControllerItemDuplication::EntryCount() const {
    return Gui().GUIItemDuplication->FilteredItems.Count();
}

int GUIControllerItemDuplication::FocusedEntry() const {
    // Activate() uses this directly as an index into the list, whereas the crafting page has to
    // look its recipe up.
    return Gui().GUIItemDuplication->FocusItem;
}

float& GUIControllerItemDuplication::PixelScroll() const {
    return Gui().GUIItemDuplication->craftScrollOffset;
}

DynamicGrid GUIControllerItemDuplication4Page::CreateGridNavigator() {
    return MakeGridNavigator([]() -> auto& { return Crafting_Layout::Instance().DuplicateGrid(); });
}

DynamicGrid GUIControllerCraftingGuide::CreateGridNavigator() {
    return ListNavigator(
        this, []() -> auto& { return CraftGuide_Layout::Instance().DisplayGrid(); },
        [] { return Gui().GUICraftGuide->_materialItems.Count(); },
        [] { return CraftGuide_Layout::Instance().CraftItemScale; }, Gui().GUICraftGuide->craftScrollOffset);
}

// Chests and shops.

GUIControllerItem* GUIControllerChest::Navigate(Vector2 navigationVector) {
    // The open split popup holds the focus, so every direction is swallowed until it closes.
    return Gui().GUIChestSplitStack->open ? this : GUIControllerSidePage::Navigate(navigationVector);
}

Rectangle GUIControllerChest::GetSelectedItemRegion() {
    return Gui().GUIChestSplitStack->open ? ChestSplitRegion()
                                          : CellRegion(Chest_Layout::Instance().DisplayChestGrid(),
                                                       Inventory_Layout::Instance().ItemScale, itemColumn, itemRow);
}

GUIControllerItem* GUIControllerChest4Page::Navigate(Vector2 navigationVector) {
    return Gui().GUIChestSplitStack->open ? this : InPageGroup::Navigate(navigationVector);
}

Rectangle GUIControllerChest4Page::GetSelectedItemRegion() {
    // Called even while the popup is open, because it also loads the page anchor, which has to
    // happen before the popup's region is read.
    const Rectangle cell = InPageGroup::GetSelectedItemRegion();
    return Gui().GUIChestSplitStack->open ? ChestSplitRegion() : cell;
}

StaticGrid GUIControllerChest4Page::CreateGridNavigator() {
    return {this,
            []() -> auto& { return Chest_Layout::Instance().DisplayChestGrid(); },
            [] { return Chest_Layout::Instance().ItemScale; },
            [] { return kChestButtons; },
            {}};
}

// Starts in the corner where the scrolling pages place their first entry: top left with horizontal
// pages, bottom right otherwise.
void GUIControllerShop::Activate() {
    itemRow = Icons().UseHorizontalPages() ? 0 : kLastRow;
    itemColumn = Icons().UseHorizontalPages() ? 0 : kLastColumn;
}

Rectangle GUIControllerShop::GetSelectedItemRegion() {
    return CellRegion(Shop_Layout::Instance().ShopGrid, Shop_Layout::Instance().ItemScale, itemColumn, itemRow);
}

StaticGrid GUIControllerShop4Page::CreateGridNavigator() {
    // The choice sits inside the lambda because the navigator is built once and kept, while the
    // page style is asked for at each call.
    const auto grid = []() -> auto& {
        return Icons().UseHorizontalPages() ? Shop_Layout::Instance().ShopGridHorizontal
                                            : Shop_Layout::Instance().ShopGrid;
    };
    return {this, grid, [] { return Shop_Layout::Instance().ItemScale; }, {}, {}};
}

// Reforging, research and housing.

int GUIControllerReforge::MinColumns() const {
    // This page does not scroll when it stands alone, so the result stays within 0 to 7: 12 items
    // begin at 8 - 3 = 5, and an empty list still counts as one column and gives 7.
    return kColumns - Clamp(ColumnsFor(Gui().GUIReforge->_reforgeItems.Count()), 1, kColumns);
}

Rectangle GUIControllerReforge::GetSelectedItemRegion() {
    itemColumn = Max(itemColumn, MinColumns());
    // 12 items leave two for the leftmost column, at rows 3 and 4, so a cursor above them drops to
    // row 3.
    if (itemColumn == MinColumns()) {
        itemRow = Max(itemRow, MinRow(Gui().GUIReforge->_reforgeItems.Count()));
    }
    return CellRegion(Reforge_Layout::Instance().DisplayItemGrid(), Reforge_Layout::Instance().ItemScale, itemColumn,
                      itemRow);
}

DynamicGrid GUIControllerReforge4Page::CreateGridNavigator() {
    return ListNavigator(
        this, []() -> auto& { return Reforge_Layout::Instance().DisplayItemGrid(); },
        [] { return Gui().GUIReforge->_reforgeItems.Count(); }, [] { return Reforge_Layout::Instance().ItemScale; },
        Gui().GUIReforge->Scroll.craftScrollOffset);
}

DynamicGrid GUIControllerResearchPage4Page::CreateGridNavigator() {
    return ListNavigator(
        this, []() -> auto& { return ResearchPage_Layout::Instance().DisplayItemGrid(); },
        [] { return Gui().GUIResearchPage->_researchItems.Count(); },
        [] { return ResearchPage_Layout::Instance().ItemScale; }, Gui().GUIResearchPage->Scroll.craftScrollOffset);
}

GUIControllerItem* GUIControllerResearchPage4Page::Navigate(Vector2 navigationVector) {
    if (!Gui().GUIResearch->Displaying) {
        return InPageGroup::Navigate(navigationVector);
    }
    if (navigationVector.X != 0) {
        // True stands for the close button, so a step left selects that and a step right the
        // research action. Purely vertical steps change nothing.
        ResearchButton = navigationVector.X < 0;
    }
    return this;
}

int GUIControllerResearchPage4Page::GetNavigationOutDirs() {
    return Gui().GUIResearch->Displaying ? 0 : InPageGroup::GetNavigationOutDirs();
}

Rectangle GUIControllerResearchPage4Page::GetSelectedItemRegion() {
    if (!Gui().GUIResearch->Displaying) {
        return InPageGroup::GetSelectedItemRegion();
    }

    // This path does not pass through Anchored(), so the anchor has to be loaded here before the
    // layout is read.
    LoadPageAnchor();
    const Research_Layout& layout = Research_Layout::Instance();
    // While the animation runs the selection is forced onto the close button, and it stays there
    // afterwards because the result is stored.
    ResearchButton = ResearchButton || Gui().GUIResearch->ResearchAnimationInProgress;
    ControlAnchor::SetGridItemRegion(GUIPanel::Region(layout.Backing));
    return GUITransactionButton::GetRegion(ResearchButton ? layout.Close : layout.ActionResearch);
}

int GUIControllerHousing::CellCount() {
    // One cell more than there are active NPCs, so the grid has a cell even with none.
    return Gui().GUIHousingMenu->ActiveNPCCount + 1;
}

GUIControllerItem* GUIControllerHousing::Navigate(Vector2 navigationVector) {
    // Mirrors the side page: here the way out is on the right, and column 0 is where steps to the
    // left stop.
    if (navigationVector.X > 0 && itemColumn >= MaxColumns()) {
        return Navigators().NavigateIntoRight(itemRow);
    }
    itemColumn = Max(itemColumn + SignOf(navigationVector.X), 0);
    StepVertically(navigationVector.Y);
    return this;
}

Rectangle GUIControllerHousing::GetSelectedItemRegion() {
    itemColumn = Min(itemColumn, MaxColumns());
    // Six active NPCs make 7 cells, which leaves two for the last column, at rows 3 and 4.
    if (itemColumn == MaxColumns()) {
        itemRow = Max(itemRow, MinRow(CellCount()));
    }
    return CellRegion(HousingMenu_Layout::Instance().DisplayNPCGrid(), HousingMenu_Layout::Instance().NPCScale,
                      itemColumn, itemRow);
}

DynamicGrid GUIControllerHousing4Page::CreateGridNavigator() {
    return ListNavigator(
        this, []() -> auto& { return HousingMenu_Layout::Instance().DisplayNPCGrid(); }, CellCount,
        [] { return HousingMenu_Layout::Instance().NPCScale; }, Gui().GUIHousingMenu->scrollOffset);
}

} // namespace sod
