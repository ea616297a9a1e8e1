/*
 * Turns the gamepad's steps into a selection on the character creation screen, and that selection
 * into a rectangle on it. Navigate picks a handler by the area in focus and, within the page, by
 * the menu's current tab. Handlers move an index, or leave the page through EnterTabs at its top
 * and EnterMainButtons at its bottom. The region methods read the same indices, so both halves
 * must agree on the number of columns and on the order of buttons. The hair grid's scroll offset
 * belongs to the menu and is also changed by dragging, so it is adjusted here whenever the
 * selected row is set.
 */
#include "interface/menus/creation/GUIPlayerCreateController.h"

#include "content/assets/SpriteSheets.h"
#include "content/assets/TextureAssets.h"
#include "game/entities/Player.h"
#include "game/player/HairstyleUnlocksHelper.h"
#include "game/state/LocalUserGameState.h"
#include "interface/core/LayoutCalculator.h"
#include "interface/layouts/PlayerCreateMenu_Layout.h"
#include "interface/menus/GUIPlayerCreateMenu.h"
#include "interface/menus/creation/NewCharacter.h"

namespace sod {

namespace {

using Tab = GUIPlayerCreateMenu::ItemSelection;

// Also the border between the two style grids: places below 5 are in the upper row, the rest in
// the lower one.
constexpr int kStylesPerRow = 5;
constexpr int kHairPerRow = 7;
/// The tab that stands over the hair grid's first column.
constexpr int kTabOverFirstHair = 3;
constexpr int kLastSlider = 2;
constexpr int kDifficulties = 4;

PlayerCreateMenu_Layout& Layout() {
    return *PlayerCreateMenu_Layout::Instance;
}

const Player& Character() {
    return Deref(Main::PendingPlayer());
}

Vector2 FirstCell(const ItemGrid_Layout& grid) {
    return LayoutCalculator::GetAnchoredPosition(grid.FirstAnchorControl, grid.FirstItemAnchor, grid.FirstItemLocation);
}

Vector2 HairCellSize() {
    return Deref(TextureAssets::InventoryBack10.Value()).Bounds().Size() * Layout().HairScale;
}

Vector2 HairCellPitch() {
    return HairCellSize() + Layout().HairGrid.ExtraElementSpacing;
}

/// The column and row of the last hair style.
Point LastHairCell() {
    // Expects at least one available style. With 30 of them the last index is 29, which gives
    // column 1 of row 4.
    const int last = Main::Hairstyles.AvailableHairstyles.Count() - 1;
    return {last % kHairPerRow, last / kHairPerRow};
}

} // namespace

void GUIPlayerCreateController::SelectCurrentStyle() {
    // A style that is not in the order gives a distance equal to the length, which the remainder
    // turns into place 0.
    styleIndex = ToInt(std::ranges::find(actualStyleOrder, Character().skinVariant) - actualStyleOrder.begin()) %
                 actualStyleOrder.Length();
}

void GUIPlayerCreateController::SelectCurrentHair() {
    // A hair that is not available gives -1, which is raised to the first cell. Index 23 becomes
    // row 3, column 2.
    const int index = Max(Main::Hairstyles.AvailableHairstyles.IndexOf(Character().hair), 0);
    itemRow = index / kHairPerRow;
    itemColumn = index % kHairPerRow;
    UpdateScroll();
}

void GUIPlayerCreateController::NavigateIntoCurrentPage(bool fromTabSwitch) {
    area = Area::Page;
    if (_menu.CurrentSelection == Tab::Info) {
        // With the list open, the focus goes to the option of the character's present difficulty.
        // Difficulty 3 gives element 5, the last in InfoRegion's array.
        infoElement = _menu.displayOptions ? FirstOption + Character().difficulty : Name;
    } else if (_menu.CurrentSelection == Tab::Gender) {
        SelectCurrentStyle();
    } else if (_menu.CurrentSelection != Tab::ChangeHair) {
        sliderIndex = 0;
    } else if (fromTabSwitch) {
        SelectCurrentHair();
    } else {
        // Lands below the highlighted tab: tab 5 leads to column 2, and tabs 0 to 3 to column 0.
        itemColumn = Max(HighlightedTab - kTabOverFirstHair, 0);
        // Picks the row nearest to the top of the scrolled view instead of jumping back to the
        // chosen hair. An offset of 130 with rows 50 apart gives 2.6, rounded to row 3.
        itemRow = ToInt(_menu.hairScrollOffset / HairCellPitch().Y + 0.5f);
        UpdateScroll();
    }
}

void GUIPlayerCreateController::EnterPageFromBelow() {
    // Indexed by Back, Randomise and Create, so it follows the order of MainButton. The values are
    // places in the lower row of styles, in columns 0, 1 and 4.
    constexpr Array<int, 3> kStyleOverButton{5, 6, 9};
    constexpr int kHairOverCreate = 4;
    area = Area::Page;
    if (_menu.CurrentSelection == Tab::Info) {
        infoElement = Difficulty;
    } else if (_menu.CurrentSelection == Tab::Gender) {
        styleIndex = kStyleOverButton[mainButton];
    } else if (_menu.CurrentSelection == Tab::ChangeHair) {
        itemRow = LastHairCell().Y;
        // The last row may be too short to have a cell over Create; then its first cell is taken.
        itemColumn = mainButton == Create && LastHairCell().X >= kHairOverCreate ? kHairOverCreate : 0;
        UpdateScroll();
    } else {
        sliderIndex = kLastSlider;
    }
}

void GUIPlayerCreateController::EnterTabs() {
    area = Area::Tabs;
    HighlightedTab = _menu.CurrentSelection;
}

void GUIPlayerCreateController::EnterMainButtons(MainButton button) {
    area = Area::MainButtons;
    mainButton = button;
}

GUIControllerItem* GUIPlayerCreateController::Navigate(Vector2 navigationVector) {
    // Only the sign of each axis counts, so a push of any strength moves one place. Positive Y is
    // down.
    const Point step((navigationVector.X > 0) - (navigationVector.X < 0),
                     (navigationVector.Y > 0) - (navigationVector.Y < 0));
    // Leaving an area up or down is tested before moving sideways, so a diagonal push down from
    // the tabs enters the page.
    if (area == Area::Tabs && step.Y > 0) {
        NavigateIntoCurrentPage(false);
    } else if (area == Area::Tabs) {
        // This moves only the highlight. The menu's current tab stays, and stepping down enters
        // that tab's page.
        HighlightedTab = Clamp(HighlightedTab + step.X, 0, Tab::TabCount - 1);
    } else if (area == Area::MainButtons && step.Y < 0) {
        EnterPageFromBelow();
    } else if (area == Area::MainButtons) {
        mainButton = Clamp(mainButton + step.X, int{Back}, int{Create});
    } else if (_menu.CurrentSelection == Tab::Info) {
        NavigateInfo(step.Y);
    } else if (_menu.CurrentSelection == Tab::Gender) {
        NavigateStyles(step);
    } else if (_menu.CurrentSelection == Tab::ChangeHair) {
        NavigateHair(step);
    } else {
        NavigateSliders(step.Y);
    }
    return this;
}

void GUIPlayerCreateController::NavigateInfo(int down) {
    // Options wrap around at both ends. Adding the count keeps the remainder from going negative:
    // down from difficulty 0 gives (0 - 1 + 4) % 4 = 3, and up from 3 gives 0.
    if (infoElement >= FirstOption) {
        // The list runs upward.
        infoElement = FirstOption + (infoElement - FirstOption - down + kDifficulties) % kDifficulties;
    } else if (infoElement + down < Name) {
        EnterTabs();
    } else if (infoElement + down > Difficulty) {
        EnterMainButtons(Create);
    } else {
        infoElement += down;
    }
}

void GUIPlayerCreateController::NavigateStyles(Point step) {
    const int row = styleIndex / kStylesPerRow + step.Y;
    if (row < 0) {
        EnterTabs();
    } else if (row > 1) {
        EnterMainButtons(Create);
    } else {
        // Sideways steps stop at the ends of a row and do not run on into the other one: right
        // from place 4 stays at 4.
        styleIndex = row * kStylesPerRow + Clamp(styleIndex % kStylesPerRow + step.X, 0, kStylesPerRow - 1);
    }
}

void GUIPlayerCreateController::NavigateHair(Point step) {
    const Point last = LastHairCell();
    if (itemRow + step.Y < 0) {
        EnterTabs();
        // Has to follow EnterTabs, which sets the highlight to the current tab. This replaces it
        // with the tab above the column, so column 2 leads to tab 5.
        HighlightedTab = itemColumn + kTabOverFirstHair;
    } else if (itemRow + step.Y > last.Y) {
        // Columns 0 to 3 lead to Randomise, 4 to 6 to Create.
        EnterMainButtons(itemColumn <= kHairPerRow / 2 ? Randomise : Create);
    } else {
        itemRow += step.Y;
        const int lastColumn = itemRow == last.Y ? last.X : kHairPerRow - 1;
        // The column is brought into a short last row before the sideways step is added, so the
        // step counts from a real cell. From column 6 into a row that ends at 2, a diagonal push
        // to the left lands on 1.
        itemColumn = Clamp(Min(itemColumn, lastColumn) + step.X, 0, lastColumn);
        UpdateScroll();
    }
}

void GUIPlayerCreateController::NavigateSliders(int down) {
    if (sliderIndex + down < 0) {
        EnterTabs();
    } else if (sliderIndex + down > kLastSlider) {
        EnterMainButtons(Create);
    } else {
        sliderIndex += down;
    }
}

void GUIPlayerCreateController::UpdateScroll() {
    const DraggableItemGrid_Layout& grid = Layout().HairGrid;
    const Vector2 end = LayoutCalculator::GetAnchoredPosition(
        grid.DragRegionEndAnchorControl, grid.DragRegionEndItemAnchor, grid.DragRegionEndItemLocation);
    const float top = HairCellPitch().Y * ToFloat(itemRow);
    float& offset = _menu.hairScrollOffset;
    // Scrolls no further than needed to show the whole row. With rows 50 apart, cells 40 high and
    // a view of 200, row 6 starts at 300: an offset of 0 becomes 300 + 40 - 200 = 140, one of 320
    // becomes 300, and one between those stays.
    offset = offset > top ? top : Max(offset, top + HairCellSize().Y - (end.Y - FirstCell(grid).Y));
}

Rectangle GUIPlayerCreateController::GetSelectedItemRegion() {
    const PlayerCreateMenu_Layout& layout = Layout();
    if (area == Area::Tabs) {
        return GUITransactionButton::GetRegion(GUIPlayerCreateMenu::TabButton(HighlightedTab));
    }
    if (area == Area::MainButtons) {
        return GUITransactionButton::GetRegion(mainButton == Back     ? layout.Back
                                               : mainButton == Create ? layout.Create
                                                                      : layout.Randomise);
    }
    return PageRegion();
}

Rectangle GUIPlayerCreateController::InfoRegion() {
    const PlayerCreateMenu_Layout& layout = Layout();
    // Asking for the region also moves the focus: while the name is being typed, it is held on the
    // name.
    if (_menu.editingPlayerName) {
        infoElement = Name;
    }
    // Must keep the order of InfoElement, with the options after it in the order of their
    // difficulties.
    const Array<const TransactionButton_Layout*, 6> buttons{&layout.PlayerName,     &layout.Difficulty,
                                                            &layout.SoftcoreOption, &layout.MediumCoreOption,
                                                            &layout.HardCoreOption, &layout.JourneyOption};
    Rectangle region = GUITransactionButton::GetRegion(*buttons[infoElement]);
    // The open list is drawn shifted, so its options need the same shift; the two fixed fields do
    // not.
    region.Y += infoElement >= FirstOption ? ToInt(_menu._pulldownShift) : 0;
    return region;
}

Rectangle GUIPlayerCreateController::PageRegion() {
    const PlayerCreateMenu_Layout& layout = Layout();
    switch (_menu.CurrentSelection) {
    case Tab::Info:
        return InfoRegion();
    case Tab::Gender: {
        const ItemGrid_Layout& grid = styleIndex < kStylesPerRow ? layout.MalePresetsGrid : layout.FemalePresetsGrid;
        const float across =
            (layout.StyleBacking.Size.X + grid.ExtraElementSpacing.X) * ToFloat(styleIndex % kStylesPerRow);
        return TruncatedRectangle(FirstCell(grid) + Vector2(across, 0.0f), layout.StyleBacking.Size);
    }
    case Tab::ChangeHair:
        // The scroll offset is taken off the cell's place in the full grid: row 6 at 50 per row,
        // scrolled by 140, lies 160 below the first cell's place.
        return TruncatedRectangle(FirstCell(layout.HairGrid) + HairCellPitch() * Vector2(itemColumn, itemRow) -
                                      Vector2(0.0f, _menu.hairScrollOffset),
                                  HairCellSize());
    default:
        return GUISlider::GetRegion(sliderIndex == 0   ? layout.Hue
                                    : sliderIndex == 1 ? layout.Saturation
                                                       : layout.Lightness);
    }
}

} // namespace sod
