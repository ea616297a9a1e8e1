// The navigators of the windows that residents and dressers open. None of them hands the focus on.
#include "content/assets/TextureAssets.h"
#include "game/entities/PlayerPool.h"
#include "interface/core/LayoutCalculator.h"
#include "interface/layouts/ClothesWindow_Layout.h"
#include "interface/layouts/HairWindow_Layout.h"
#include "interface/layouts/NPCDialogue_Layout.h"
#include "interface/layouts/ReforgePopup_Layout.h"
#include "interface/navigation/pages/GUIControllerDresser.h"
#include "interface/navigation/pages/GUIControllerHairStylist.h"
#include "interface/navigation/pages/GUIControllerNPCDialogue.h"
#include "interface/navigation/pages/GUIControllerReforgePopup.h"
#include "interface/pages/GUIClothesWindow.h"
#include "interface/pages/GUIHairWindow.h"
#include "interface/pages/GUINPCDialogue.h"
#include "interface/pages/GUIReforgePopup.h"
#include "interface/pages/PageContext.h"
#include "interface/widgets/GUIPanel.h"
#include "interface/widgets/GUISlider.h"

namespace sod {
namespace {

using namespace Page;

// Shared by the stylist and the dresser, which number their sliders in opposite directions: the
// stylist's top one is 2, the dresser's is 0.
constexpr int kSliders = 3;

// Moves one place at most, whatever the strength of the input, and stops at the ends instead of
// wrapping: from 2 with last 2, a step of 0.7 stays at 2.
int StepWithin(int value, float direction, int last) {
    return Clamp(value + SignOf(direction), 0, last);
}

} // namespace

// Dialogue.

GUIControllerItem* GUIControllerNPCDialogue::Navigate(Vector2 navigationVector) {
    const GUINPCDialogue& dialogue = *Gui().GUINPCDialogue;
    // X is negated because the indices grow to the left. The last index is always Close: two
    // options with happiness shown make 0 and 1 the options, 2 Happiness and 3 Close.
    _selected = StepWithin(_selected, -navigationVector.X, dialogue.NumberOfOptions + dialogue.ShowHappiness);
    return this;
}

Rectangle GUIControllerNPCDialogue::GetSelectedItemRegion() {
    GUINPCDialogue& dialogue = *Gui().GUINPCDialogue;
    const NPCDialogue_Layout& layout = *NPCDialogue_Layout::Instance;
    const int last = dialogue.NumberOfOptions + dialogue.ShowHappiness;
    // The number of buttons can shrink between a step and this call, so the selection is cut back
    // before it is matched to a button.
    _selected = Min(_selected, last);
    dialogue.LoadRegion();
    // Close has to be tested first. Without the happiness button, last equals NumberOfOptions, and
    // testing for Happiness first would pick a button that isn't shown.
    return GUITransactionButton::GetRegion(_selected == last                       ? layout.Close
                                           : _selected == dialogue.NumberOfOptions ? layout.Happiness
                                           : _selected != 0                        ? layout.Option2
                                                                                   : layout.Option1);
}

// Reforging.

GUIControllerItem* GUIControllerReforgePopup::Navigate(Vector2 navigationVector) {
    // Vertical input is ignored, and a step chooses its side outright, so repeating it changes
    // nothing.
    if (navigationVector.X != 0) {
        selectedControl = navigationVector.X < 0 ? Close : Reforge;
    }
    return this;
}

Rectangle GUIControllerReforgePopup::GetSelectedItemRegion() {
    const ReforgePopup_Layout& layout = *ReforgePopup_Layout::Instance;
    Gui().GUIReforgePopup->LoadRegion();
    return GUITransactionButton::GetRegion(selectedControl == Close ? layout.Close : layout.Reforge);
}

// The stylist.

void GUIControllerHairStylist::Activate() {
    // Subtracting one before dividing keeps a full last row from adding an empty one. If a row
    // held 10, then 20 styles would give last row 1 and last column 9, and 21 would give row 2 and
    // column 0.
    const int styles = GUIHairWindow::unlockedMaxHair();
    maxRowIndex = (styles - 1) / kStylesPerRow;
    maxRowColumn = (styles - 1) % kStylesPerRow;
    // The selection starts on the hair the player is wearing, and the scroll follows so that this
    // row is in view.
    itemRow = Main::LocalPlayer().hair / kStylesPerRow;
    itemColumn = Main::LocalPlayer().hair % kStylesPerRow;
    UpdateScroll();
    itemSlider = kSliders - 1;
}

// Puts the focus in the middle of the window, which holds either sliders or styles. The caller
// passes the entry point for both, and only the one that applies is used: from the tabs the top
// slider or first row, from the buttons the bottom slider or last row.
void GUIControllerHairStylist::EnterElement(int slider, int row) {
    selectedControl = Element;
    if (Gui().GUIHairWindow->DrawSliders) {
        itemSlider = slider;
    } else {
        itemRow = row;
        UpdateScroll();
    }
}

GUIControllerItem* GUIControllerHairStylist::Navigate(Vector2 navigationVector) {
    // Relies on the order of the control values: tabs come before Element, the lower buttons after
    // it.
    const bool onTabs = selectedControl < Element;
    if (selectedControl == Element) {
        Gui().GUIHairWindow->DrawSliders ? NavigateSliders(navigationVector.Y) : NavigateStyles(navigationVector);
    } else if (onTabs && navigationVector.Y > 0) {
        EnterElement(kSliders - 1, 0);
    } else if (!onTabs && navigationVector.Y < 0) {
        EnterElement(0, maxRowIndex);
    } else if (navigationVector.X != 0) {
        // Relies on the right-hand control of each pair being numbered one above the left-hand
        // one.
        selectedControl = (onTabs ? StyleTab : Back) + (navigationVector.X > 0 ? 1 : 0);
    }
    return this;
}

void GUIControllerHairStylist::NavigateSliders(float y) {
    // Going down lowers the index, as Hue on top is 2. Down from 0 gives -1 and leaves for Buy, up
    // from 2 gives 3 and leaves for the tab.
    const int next = itemSlider - SignOf(y);
    if (next >= 0 && next < kSliders) {
        itemSlider = next;
    } else {
        selectedControl = next < 0 ? Buy : StyleTab;
    }
}

void GUIControllerHairStylist::NavigateStyles(Vector2 step) {
    const int nextRow = itemRow + SignOf(step.Y);
    if (nextRow >= 0 && nextRow <= maxRowIndex) {
        itemRow = nextRow;
        UpdateScroll();
    } else {
        // Leaving the grid keeps itemRow as it was, so the row stays within range for the code
        // that reads it.
        selectedControl = nextRow < 0 ? StyleTab : Buy;
    }
    // The last row may be short, so the limit depends on the row just chosen. If it ends at column
    // 2, coming down from column 6 lands on 2 before the sideways step is applied.
    const int lastColumn = itemRow == maxRowIndex ? maxRowColumn : kStylesPerRow - 1;
    itemColumn = StepWithin(Min(itemColumn, lastColumn), step.X, lastColumn);
}

// Scrolls only as far as needed to bring the selected row into view. It is const because it
// changes the window's offset, not the navigator.
void GUIControllerHairStylist::UpdateScroll() const {
    GUIHairWindow& window = *Gui().GUIHairWindow;
    const HairWindow_Layout& layout = *HairWindow_Layout::Instance;
    const DraggableItemGrid_Layout& grid = layout.HairGrid;
    window.LoadRegion();

    const float gap = grid.ExtraElementSpacing.Y;
    // The height from one row's top to the next, spacing included.
    const float pitch = GUIItemGrid::CellSize(TextureAssets::InventoryBack10.Value()).Y * layout.HairScale + gap;
    const float top = pitch * itemRow;
    // The height of the view: from the first item's position down to the end of the drag region.
    const float visible =
        LayoutCalculator::GetAnchoredPosition(grid.DragRegionEndAnchorControl, grid.DragRegionEndItemAnchor,
                                              grid.DragRegionEndItemLocation)
            .Y -
        LayoutCalculator::GetAnchoredPosition(grid.FirstAnchorControl, grid.FirstItemAnchor, grid.FirstItemLocation).Y;
    // The offset is held between the value that shows the row's bottom edge and the one that puts
    // its top at the top of the view. With pitch 50, gap 4, visible 150 and row 4, the limits are
    // 96 and 200: an offset of 0 becomes 96, 250 becomes 200 and 120 stays.
    window.hairScrollOffset = Min(Max(window.hairScrollOffset, top + pitch - gap - visible), top);
}

Rectangle GUIControllerHairStylist::GetSelectedItemRegion() {
    const GUIHairWindow& window = *Gui().GUIHairWindow;
    const HairWindow_Layout& layout = *HairWindow_Layout::Instance;
    window.LoadRegion();
    switch (selectedControl) {
    case StyleTab:
        return GUITransactionButton::GetRegion(layout.HairStyleButton);
    case ColourTab:
        return GUITransactionButton::GetRegion(layout.ColourButton);
    case Buy:
        return GUITransactionButton::GetRegion(layout.ActionButton);
    case Element:
        break;
    default:
        return GUITransactionButton::GetRegion(layout.Close);
    }
    if (window.DrawSliders) {
        return GUISlider::GetRegion(itemSlider == 2   ? layout.Hue
                                    : itemSlider == 1 ? layout.Saturation
                                                      : layout.Lightness);
    }
    Rectangle cell = CellRegion(layout.HairGrid, layout.HairScale, itemColumn, itemRow);
    // The cell is computed as if nothing were scrolled, so the offset is taken off afterwards.
    cell.Y -= ToInt(window.hairScrollOffset);
    return cell;
}

// The dresser.

void GUIControllerDresser::SelectElement(int slider) {
    // Item has two uses: the slider index while a colour is edited, the style's column on the
    // style page. There the slider argument is ignored and focus starts on the current style, or
    // on 0 when GetSelectedStyle is negative.
    Item = Main::selClothes() != GUIClothesWindow::Style ? slider : Max(Gui().GUIClothesWindow->GetSelectedStyle(), 0);
}

GUIControllerItem* GUIControllerDresser::Navigate(Vector2 navigationVector) {
    if (selectedControl == Element) {
        Main::selClothes() != GUIClothesWindow::Style ? NavigateSliders(navigationVector.Y)
                                                      : NavigateStyles(navigationVector);
        return this;
    }

    const bool onTabs = selectedControl < Element;
    // The tabs stand above the middle and the buttons below it, so each group enters it by the
    // opposite vertical step.
    if (onTabs ? navigationVector.Y > 0 : navigationVector.Y < 0) {
        selectedControl = Element;
        SelectElement(onTabs ? 0 : kSliders - 1);
    } else if (onTabs) {
        // Tab values run from 0 to Shoes without gaps, so a clamped step cannot run into Element.
        selectedControl = StepWithin(selectedControl, navigationVector.X, Shoes);
    } else if (navigationVector.X != 0) {
        selectedControl = navigationVector.X < 0 ? Back : Change;
    }
    return this;
}

void GUIControllerDresser::NavigateSliders(float y) {
    // Here going down raises the index. Past 2 the focus moves to Change, and above 0 it returns
    // to the tab of the part being edited.
    const int next = Item + SignOf(y);
    if (next >= 0 && next < kSliders) {
        Item = next;
    } else if (next > 0) {
        selectedControl = Change;
    } else {
        // The window counts the eyes before the skin.
        const int part = Main::selClothes();
        // selectedControl holds tab numbers, so the window's part number must be translated. Eyes
        // and skin trade places, while the other parts are taken over unchanged.
        selectedControl = part == GUIClothesWindow::Eyes ? Eyes : part == GUIClothesWindow::Skin ? Skin : part;
    }
}

void GUIControllerDresser::NavigateStyles(Vector2 step) {
    // The styles form a single row, so any vertical step leaves it.
    if (step.Y != 0) {
        selectedControl = step.Y < 0 ? Style : Change;
    }
    Item = StepWithin(Item, step.X, GUIClothesWindow::kStyles - 1);
}

Rectangle GUIControllerDresser::GetSelectedItemRegion() {
    const ClothesWindow_Layout& layout = *ClothesWindow_Layout::Instance;
    ControlAnchor::SetGridItemRegion(GUIPanel::Region(layout.Backing));
    // Indexed by selectedControl, so the order must match the numbering of the tabs.
    const TransactionButton_Layout* const buttons[] = {&layout.Style,      &layout.Skin,  &layout.Eyes, &layout.Shirt,
                                                       &layout.Undershirt, &layout.Pants, &layout.Shoes};
    if (selectedControl != Element) {
        return GUITransactionButton::GetRegion(selectedControl < Element   ? *buttons[Max(selectedControl, 0)]
                                               : selectedControl == Change ? layout.ChangeButton
                                                                           : layout.Close);
    }
    if (Main::selClothes() != GUIClothesWindow::Style) {
        return GUISlider::GetRegion(Item == 1 ? layout.Saturation : Item == 2 ? layout.Lightness : layout.Hue);
    }
    const ItemGrid_Layout& grid = layout.StylesGrid;
    const Vector2 cell = layout.StyleBacking.Size;
    const Vector2 first =
        LayoutCalculator::GetAnchoredPosition(grid.FirstAnchorControl, grid.FirstItemAnchor, grid.FirstItemLocation);
    // With cells 60 wide and a spacing of 4, style 3 begins 192 to the right of the first.
    return TruncatedRectangle(first + Vector2((cell.X + grid.ExtraElementSpacing.X) * Item, 0), cell);
}

} // namespace sod
