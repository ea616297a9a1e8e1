/*
 * Shows a grid of the items that research has unlocked and puts copies of the focused one into the
 * player's hand. Draw refreshes the filtered list, then draws the grid, whose callbacks record the
 * cell under the cursor and move the focus. DrawCraftButton then turns a button, a mouse or finger
 * press on the cell, or a pad action into item slot clicks on the sample item. It relies on the
 * hovered cell left by Draw and on the state it kept from the previous frame.
 */
#include "interface/pages/GUIItemDuplication.h"

#include "game/creative/LocalResearch.h"
#include "game/creative/SortingSteps.h"
#include "game/items/ContentSamples.h"
#include "interface/input/keyboard/GUIKeyboardMappings.h"
#include "interface/input/touch/GUIVirtualInputController.h"
#include "interface/itemslot/ItemSlot.h"
#include "interface/layouts/Crafting_Layout.h"
#include "interface/navigation/pages/GUIControllerItemDuplication.h"
#include "interface/pages/GUIPageOptions.h"
#include "interface/pages/PageContext.h"
#include "interface/widgets/GUIDraggableItemGrid.h"
#include "interface/widgets/GUIString.h"

namespace sod {

using namespace Page;

namespace {

// At 1/60 of a second per frame this is about 21 frames.
constexpr float kHoldSeconds = 0.35f;

// This is the shared sample itself and not a copy. Clicks on it use the CreativeInfinite context.
Item& SampleOf(int type) {
    return ContentSamples::ItemsByType[type];
}

// True when the hand cannot take one more of this item: it holds something else, or a full stack
// of the same.
bool HoldingAnother(const Item& item) {
    const Item& held = Main::mouseItem();
    return HoldingItem() && (!held.IsTheSameAs(item) || held.stack >= held.maxStack);
}

/// Adds one copy to the hand, at the pace of splitting a stack.
void TakeOne(Item& item) {
    Main::mouseRight() = true;
    ItemSlot::RightClick(item, ItemSlot::Context::CreativeInfinite);
}

} // namespace

// Rebuilds the list only when the research, the category or the search term has changed since the
// last build, or when forced. Draw calls this each frame, and a rebuild tests every researched
// item and sorts the result, so the early return matters.
void GUIItemDuplication::UpdateFilter(bool force) {
    const ItemsSacrificedUnlocksTracker& research = Main::LocalPlayerCreativeTracker().ItemSacrifices;
    if (!force && LastId == research.LastEditId && LastCategory == Filter.ActiveCategory &&
        LastSearch == Filter.SearchTerm) {
        return;
    }

    // The key is stored before building. Anything new that decides the list's content must be
    // added both here and to the comparison above.
    LastId = research.LastEditId;
    LastCategory = Filter.ActiveCategory;
    LastSearch = Filter.SearchTerm;
    List<int> available;
    research.FillListOfItemsThatCanBeObtainedInfinitely(available);
    // FocusItem is a position and is not moved with the items, so after a rebuild it may point at
    // another item or past the end. Its users check the range first.
    FilteredItems.Clear();
    for (const int type : available) {
        if (Filter.Matches(type)) {
            FilteredItems.Add(type);
        }
    }
    SortingSteps::Sort(FilteredItems, SortingSteps::MakeItemSorter());
}

void GUIItemDuplication::ResetFilters() {
    Filter.SetFilterCategory(GUIItemFilter::CategoryFilter::All);
    // No filter has Count as its active category, so this alone makes the next UpdateFilter
    // rebuild the list.
    LastId = -1;
    LastCategory = GUIItemFilter::CategoryFilter::Count;
    LastSearch.clear();
}

// When focus is not exclusive the page always counts as focused. Otherwise its own navigators
// count, and so does that of its category filter, so opening the categories does not take the
// focus away from the page.
bool GUIItemDuplication::HasFocus() const {
    return !FocusIsExclusive() || Focus() == Navigators().Duplicate() ||
           Focus() == GUIItemFilter::Of(PageCategory::Duplicate).Navigator() ||
           Navigators().Duplicate()->IsPageContoller(Focus());
}

bool GUIItemDuplication::Collapsed() const {
    return IsCollapsed(PageCategory::Duplicate);
}

void GUIItemDuplication::LoadPageRegion() {
    const Crafting_Layout& layout = Crafting_Layout::Instance();
    ControlAnchor::PageContentRegion() =
        GUIItemGrid::CalculateRegion(layout.DuplicateGrid(), UniformScale(layout.CraftItemScale));
}

void GUIItemDuplication::Draw() {
    UpdateFilter(false);
    const Crafting_Layout& layout = Crafting_Layout::Instance();
    if (!Icons().UsingTouchUI()) {
        GUIString::Draw(layout.Title, Language::GetTextValue("Mobile.Duplication"), TitleColour());
    }

    // Cleared each frame, so a cell counts as hovered only if the grid reports it again.
    cursorOver = -1;
    {
        // Limited to the grid: the flag returns to its old value at the end of this block.
        const ScopedValue showsFullStacks(ItemSlot::DuplicationMode, true);
        DrawGrid(
            layout.DuplicateGrid(), layout.CraftItemScale, FilteredItems.Count(), layout.DrawEmptySlots,
            [this](int cell) { CraftItemOver(cell); },
            [this](int cell, Vector2 position, float scale) { CraftItemDraw(cell, position, scale); });
    }
    // While the list is dragged by hand, the navigator must not scroll it back to its own cell.
    if (craftScrollDragging == GUIDraggableItemGrid::kDragging && Icons().UseConsoleStyle) {
        Navigators().Duplicate4Page->GridNav().DisableScrollUntilChange();
    }

    if (FilteredItems.empty()) {
        GUIString::Draw(PadConnected() ? layout.NoRecipesController : layout.NoRecipes,
                        Language::GetTextValue("Mobile.NoRecipes"), TitleColour());
    }
}

void GUIItemDuplication::CraftItemOver(int cell) {
    cursorOver = cell;
    const bool secondary = HasPointer() && KeyboardMode() && SecondaryHeld();
    // Detects the moment the right button goes down. It is noted before the range check, so a
    // press that began over an empty cell is not taken for a new one when the cursor reaches an
    // item, and dragging with the button held does not move the focus.
    const bool secondaryBegins = !std::exchange(lastRightDown, secondary) && secondary;
    if (!FilteredItems.IndexInRange(cell)) {
        return;
    }
    // A pad focuses whatever it is over, while a pointer has to press.
    if (PadActive() || FreshPress() || secondaryBegins) {
        FocusCell(cell);
    }

    Main::craftingHide = true;
    const Item& item = SampleOf(FilteredItems[cell]);
    Main::HoverItem = item;
    Main::hoverItemName = item.maxStack > 1 ? fmt::format("{} ({})", item.Name(), item.maxStack) : item.Name();
    ItemSlot::UpdateTooltipContext(ItemSlot::GUIFakeTooltipContext::ItemDuplication, cell);
}

// Does nothing for the cell already in focus, so the tick sounds once per change.
void GUIItemDuplication::FocusCell(int cell) {
    if (std::exchange(FocusItem, cell) == cell) {
        return;
    }
    Tick();
    // In the console style a pointer's choice is passed on to the pad's navigation, so both go on
    // from the same cell.
    if (!PadActive() && !Icons().DisplayTouchOptions() && Icons().UseConsoleStyle) {
        Navigators().Duplicate4Page->GridNav().Activate(cell);
        MoveFocus(Navigators().Duplicate());
    }
}

void GUIItemDuplication::CraftItemDraw(int cell, Vector2 position, float scale) const {
    const Crafting_Layout& layout = Crafting_Layout::Instance();
    if (!FilteredItems.IndexInRange(cell)) {
        if (layout.DrawEmptySlots) {
            static const Texture_Layout backing{"Images/Inventory_Back13"};
            RecipeCells::DrawEmpty(backing, layout.DisabledDuplicationBackingColor,
                                   layout.DisabledDuplicationBackingIcon, layout.DisabledDuplicationBackingIconColor,
                                   position, scale);
        }
        return;
    }

    if (cell == cursorOver) {
        ItemSlot::CursorHighlight = HasFocus();
    }
    // Without a pad the focused cell stays marked wherever the cursor is. In pad mode it must also
    // be under the cursor, with no menu open in the navigator.
    if (cell == FocusItem && (!PadMode() || (cell == cursorOver && !Navigators().Duplicate()->IsInMenu()))) {
        ItemSlot::SetSelectHighlight(HasFocus(), layout.CraftItemHighlightScale);
    }
    RecipeCells::DrawItem(SampleOf(FilteredItems[cell]), position, scale);
}

void GUIItemDuplication::DrawCraftButton() {
    if (!FilteredItems.IndexInRange(FocusItem) || (Filter.Expanded && PadConnected())) {
        return;
    }

    Item& item = SampleOf(FilteredItems[FocusItem]);
    InputState state = InputState::None;
    // Keyboard mode draws no button, so its state can come only from the press on the item below.
    if (!KeyboardMode()) {
        const bool padFocus =
            PadActive() && Focus() == Navigators().Duplicate() && !Navigators().Duplicate()->IsInMenu();
        state = GUITransactionButton::DrawWithBanner(ActionSource::InterfaceRight, Mappings().CraftItem,
                                                     Crafting_Layout::Instance().DuplicationButton, &item,
                                                     Language::GetTextValue("Mobile.Duplicate"),
                                                     !PadActive() && HoldingItem(), CraftButtonScale, false, padFocus);
    }
    // A press on the focused cell replaces the state read from the button.
    if (!PadActive() && cursorOver == FocusItem && !Icons().DisplayTouchOptions()) {
        state = ReadHeldItem();
        if (state == InputState::Down && lastState != InputState::Down && !Gui().GUIKeyboardMappings->Enabled) {
            state = InputState::Clicked;
        }
    }

    if (state == InputState::Clicked) {
        // A pad empties the hand first, so that the click takes a new item instead of meeting the
        // old one.
        if (PadActive() && HoldingItem()) {
            Gui().GUIPageOptions->DepositHeldItem();
        }
        ItemSlot::LeftClick(item, ItemSlot::Context::CreativeInfinite);
    } else if (state == InputState::Over && HasPointer() && KeyboardMode() && SecondaryHeld()) {
        // With the right button held, this branch runs again each frame.
        TakeOne(item);
    } else if (lastState == InputState::Clicked || lastState == InputState::Down) {
        if (PadActive() && Gui().GUIVirtualInputController->StashCraftedItems && Main::mouseItemSource().empty() &&
            !Main::mouseItem().IsAir()) {
            Gui().GUIPageOptions->DepositHeldItem();
        }
    } else if (PadActive() && HasFocus()) {
        TakeOneByPad(item);
    }
    lastState = state;
}

/// A mouse takes at once; a finger must stay a while, for it may only mean to select or scroll.
InputState GUIItemDuplication::ReadHeldItem() {
    // The wait starts over while the button is up or when the last frame had no state, such as
    // when the cursor has just arrived.
    if (!Main::mouseLeft() || lastState == InputState::None) {
        hoverCraftDelay = kHoldSeconds;
    }
    if (!Main::mouseLeft()) {
        return InputState::Over;
    }
    // Once a press has begun it stays down without waiting again.
    if (KeyboardMode() || lastState == InputState::Clicked || lastState == InputState::Down) {
        return InputState::Down;
    }
    hoverCraftDelay -= 1 / 60.0f;
    return hoverCraftDelay < 0 ? InputState::Down : InputState::Over;
}

void GUIItemDuplication::TakeOneByPad(Item& item) {
    Offer(ActionSource::MainMenu, Mappings().TakeOne, Language::GetTextValue("ControllerMappings.TakeOne"));
    if (!WentDown(Mappings().TakeOne)) {
        return;
    }
    // Makes room first, since one more copy can join only a matching stack that is not full.
    if (HoldingAnother(item)) {
        Gui().GUIPageOptions->DepositHeldItem();
    }
    TakeOne(item);
}

} // namespace sod
