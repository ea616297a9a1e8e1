/*
 * Lists the inventory slots whose items can still be researched and leads the chosen one to the
 * research popup. Draw rebuilds the list before its grid callbacks index it. The hover callback
 * notes the cell under the cursor and moves the selection, and DrawResearch then turns a press or
 * the button into a call of the popup's Open. DrawResearch reads the cursor cell that Draw left
 * behind, so it belongs after Draw in a frame. Cells count places in the list, while the selection
 * is an inventory slot.
 */
#include "interface/pages/GUIResearchPage.h"

#include "game/entities/PlayerPool.h"
#include "game/state/Drawing.h"
#include "interface/itemslot/ItemSlot.h"
#include "interface/layouts/ResearchPage_Layout.h"
#include "interface/navigation/pages/GUIControllerResearchPage4Page.h"
#include "interface/pages/GUIResearch.h"
#include "interface/pages/PageContext.h"
#include "interface/widgets/GUIDraggableItemGrid.h"
#include "interface/widgets/GUIString.h"

namespace sod {

using namespace Page;

bool GUIResearchPage::Collapsed() const {
    return IsCollapsed(PageCategory::Research);
}

// With a pad, the popup takes the focus from the page as long as it shows.
bool GUIResearchPage::HasFocus() const {
    if (PadActive() && Gui().GUIResearch->Displaying) {
        return false;
    }
    return !FocusIsExclusive() || Focus() == Navigators().ResearchPage.get();
}

const Item& GUIResearchPage::ResearchItem() const {
    // Static, because the function returns a reference that must outlive the call. A selection of
    // -1 is not in the list, so it ends here and never indexes the inventory.
    static const Item nothing;
    return _researchItems.Contains(_selectedSlot) ? Main::LocalPlayer().inventory[_selectedSlot] : nothing;
}

void GUIResearchPage::RefreshItems() {
    const auto& inventory = Main::LocalPlayer().inventory;
    _researchItems.Clear();
    // The last slot is left out: an inventory of 59 slots is read from 0 to 57.
    for (int slot = 0; slot < inventory.Length() - 1; slot++) {
        if (GUIResearch::CanBeResearched(inventory[slot]) == GUIResearch::ResearchState::Valid) {
            _researchItems.Add(slot);
        }
    }
    // The selected item may have been used up or moved since the last refresh. The lowest listed
    // slot takes over, or -1 when nothing is listed.
    if (!_researchItems.Contains(_selectedSlot)) {
        _selectedSlot = _researchItems.empty() ? -1 : _researchItems[0];
    }
}

void GUIResearchPage::FocusSlot(int slot) {
    // Turns the slot into its cell: in a list of slots 3, 7 and 12, slot 7 activates cell 1. A
    // slot that is not listed changes nothing.
    if (const int cell = _researchItems.IndexOf(slot); cell != -1) {
        _selectedSlot = slot;
        Navigators().ResearchPage->GridNav().Activate(cell);
    }
}

void GUIResearchPage::LoadPageRegion() {
    const ResearchPage_Layout& layout = ResearchPage_Layout::Instance();
    ControlAnchor::PageContentRegion() =
        GUIItemGrid::CalculateRegion(layout.DisplayItemGrid(), UniformScale(layout.ItemScale));
}

void GUIResearchPage::Draw() {
    RefreshItems();
    const ResearchPage_Layout& layout = ResearchPage_Layout::Instance();
    if (!Icons().UsingTouchUI()) {
        GUIString::Draw(layout.Title, Language::GetTextValue("Mobile.Research"), TitleColour());
    }
    // Stays -1 if the grid reports no cell under the cursor in this frame.
    cursorOver = -1;
    Scroll.DrawGrid(
        layout.DisplayItemGrid(), layout.ItemScale, _researchItems.Count(), layout.DrawEmptySlots,
        [this](int cell) { ResearchItemOver(cell); },
        [this](int cell, Vector2 position, float scale) { ResearchItemDraw(cell, position, scale); });
    if (Scroll.craftScrollDragging == GUIDraggableItemGrid::kDragging) {
        Navigators().ResearchPage->GridNav().DisableScrollUntilChange();
    }
}

void GUIResearchPage::ResearchItemOver(int cell) {
    cursorOver = cell;
    // Empty cells past the end of the list are reported too. They count as hovered but select
    // nothing.
    if (!_researchItems.IndexInRange(cell)) {
        return;
    }
    const int slot = _researchItems[cell];
    ItemSlot::MouseHover(Main::LocalPlayer().inventory, ItemSlot::Context::InventoryItem, slot);
    // A pad selects by moving onto a cell, a pointer only by a new press.
    if (!PadActive() && !FreshPress()) {
        return;
    }
    // The exchange stores the new slot and gives the old one, so Tick runs only on a real change.
    if (std::exchange(_selectedSlot, slot) != slot) {
        Tick();
    }
    if (!PadActive() && !Icons().DisplayTouchOptions()) {
        Navigators().ResearchPage->GridNav().Activate(cell);
        MoveFocus(Navigators().ResearchPage.get());
    }
}

void GUIResearchPage::ResearchItemDraw(int cell, Vector2 position, float scale) const {
    const ResearchPage_Layout& layout = ResearchPage_Layout::Instance();
    if (!_researchItems.IndexInRange(cell)) {
        if (layout.DrawEmptySlots) {
            RecipeCells::DrawEmpty(layout, position, scale);
        }
        return;
    }
    if (cell == cursorOver) {
        ItemSlot::CursorHighlight = HasFocus();
    }
    if (_researchItems[cell] == _selectedSlot) {
        ItemSlot::SetSelectHighlight(HasFocus(), layout.ItemHighlightScale);
    }
    // ItemSlot::Draw takes no scale of its own, so it has to be set beforehand.
    Main::inventoryScale() = scale;
    ItemSlot::Draw(*Main::spriteBatch, Main::LocalPlayer().inventory[_researchItems[cell]],
                   ItemSlot::Context::CreativeResearch, position);
}

void GUIResearchPage::DrawResearch() {
    const bool onItem = _researchItems.IndexInRange(cursorOver);
    bool opens = false;
    // No button is drawn in this mode; a press on an item opens the popup. ResearchItemOver has
    // already selected the pressed slot.
    if (KeyboardMode()) {
        opens = onItem && FreshPress();
    } else if (!PadActive() || cursorOver != -1) {
        const bool focused =
            !PadActive() || (HasFocus() && (!Icons().UseConsoleStyle || !Navigators().ResearchPage->IsInMenu()));
        const Item& item = ResearchItem();
        opens = GUITransactionButton::DrawWithBanner(
                    ActionSource::InterfaceRight, Mappings().PickupPlaceItem,
                    ResearchPage_Layout::Instance().ResearchButton, &item, Language::GetTextValue("Mobile.Research"),
                    GUIResearch::CanBeResearched(item) != GUIResearch::ResearchState::Valid, reforgeActionScale, false,
                    focused) == InputState::Clicked;
        // A pointer also opens the popup by releasing on an item, whatever the button reported.
        opens |= !PadActive() && onItem && JustReleased() && !Icons().DisplayTouchOptions();
    }
    if (opens && _selectedSlot != -1) {
        Gui().GUIResearch->Open(_selectedSlot);
    }
}

} // namespace sod
