/*
 * Lists the materials in the player's inventory while the guide's crafting menu is open, and opens
 * the recipe popup for the selected one. Draw rebuilds the list of inventory slots each frame
 * before the grid's callbacks index into it. DrawGuideList relies on the list, selection and
 * `cursorOver` that Draw leaves behind.
 */
#include "interface/pages/GUICraftGuide.h"

#include "game/entities/PlayerPool.h"
#include "game/items/recipes/Recipe.h"
#include "interface/itemslot/ItemSlot.h"
#include "interface/layouts/CraftGuide_Layout.h"
#include "interface/navigation/pages/GUIControllerCraftingGuide.h"
#include "interface/pages/GUICraftGuidePopup.h"
#include "interface/pages/PageContext.h"
#include "interface/widgets/GUIString.h"

namespace sod {

using namespace Page;

bool GUICraftGuide::HasFocus() const {
    return !FocusIsExclusive() || Focus() == Navigators().CraftingGuide();
}

bool GUICraftGuide::Collapsed() const {
    return IsCollapsed(PageCategory::CraftingGuide);
}

// With nothing to select this is the default recipe item, so callers needn't handle an empty list.
const Item& GUICraftGuide::guideItem() const {
    return _materialItems.IndexInRange(_selectedItem) ? Main::LocalPlayer().inventory[_materialItems[_selectedItem]]
                                                      : Recipe::defaultRecipeItem;
}

// Stores inventory slots, while the selection is a place in that list. With materials in slots 2,
// 5 and 9, selection 1 means slot 5; once slot 2 is emptied, it means slot 9.
void GUICraftGuide::RefreshItems() {
    _materialItems.Clear();
    for (int slot = 0; const Item& item : Main::LocalPlayer().inventory) {
        if (item.type > 0 && item.material) {
            _materialItems.Add(slot);
        }
        slot++;
    }
    if (!_materialItems.IndexInRange(_selectedItem)) {
        _selectedItem = 0;
    }
}

void GUICraftGuide::LoadPageRegion() {
    const CraftGuide_Layout& layout = CraftGuide_Layout::Instance();
    ControlAnchor::PageContentRegion() =
        GUIItemGrid::CalculateRegion(layout.DisplayGrid(), UniformScale(layout.CraftItemScale));
}

void GUICraftGuide::Draw() {
    const CraftGuide_Layout& layout = CraftGuide_Layout::Instance();
    if (!Icons().UsingTouchUI()) {
        GUIString::Draw(layout.Title, Language::GetTextValue("NPCName.Guide"), TitleColour());
    }

    Player& player = Main::LocalPlayer();
    // A chest, a shop, the reforge menu or the end of the talk closes the guide's menu. Nothing is
    // drawn then, and the list keeps its last contents.
    if (player.chest != -1 || Main::npcShop() != 0 || player.talkNPC == -1 || Main::InReforgeMenu()) {
        Main::InGuideCraftMenu() = false;
        player.dropItemCheck();
        FindRecipes();
        return;
    }

    RefreshItems();
    cursorOver = -1;
    DrawGrid(
        layout.DisplayGrid(), layout.CraftItemScale, _materialItems.Count(), layout.DrawEmptySlots,
        [this](int cell) { GuideItemOver(cell); },
        [this](int cell, Vector2 position, float scale) { GuideItemDraw(cell, position, scale); });
}

void GUICraftGuide::GuideItemOver(int cell) {
    cursorOver = cell;
    // Empty cells still set `cursorOver`, so it must be range-checked before it indexes the list.
    if (!_materialItems.IndexInRange(cell)) {
        return;
    }

    ItemSlot::MouseHover(Main::LocalPlayer().inventory[_materialItems[cell]], ItemSlot::Context::GuideItem);
    ItemSlot::UpdateTooltipContext(ItemSlot::Context::GuideItem, cell);
    // A gamepad selects by hovering; otherwise a fresh press is needed.
    if (!FreshPress() && !PadActive()) {
        return;
    }

    // The exchange stores the new cell and yields the old one, so the sound and the popup's new
    // search happen only on a real change.
    if (std::exchange(_selectedItem, cell) != cell) {
        Tick();
        if (Gui().GUICraftGuidePopup->PopupDisplayed) {
            Gui().GUICraftGuidePopup->FindRecipes(guideItem());
        }
    }
    if (!PadActive() && !Icons().DisplayTouchOptions() && Icons().UseConsoleStyle) {
        Navigators().CraftingGuide()->GridNav().Activate(cell);
        MoveFocus(Navigators().CraftingGuide());
    }
}

void GUICraftGuide::GuideItemDraw(int cell, Vector2 position, float scale) const {
    const CraftGuide_Layout& layout = CraftGuide_Layout::Instance();
    if (!_materialItems.IndexInRange(cell)) {
        RecipeCells::DrawEmpty(layout, position, scale);
        return;
    }

    if (cell == cursorOver) {
        ItemSlot::CursorHighlight = HasFocus();
    }
    // In gamepad mode the selection is lit only while the cursor is on it.
    if (cell == _selectedItem && (!PadMode() || cell == cursorOver)) {
        ItemSlot::SetSelectHighlight(HasFocus(), layout.CraftItemHighlightScale);
    }
    RecipeCells::DrawItem(Main::LocalPlayer().inventory[_materialItems[cell]], position, scale);
}

void GUICraftGuide::DrawGuideList() {
    const Item& material = guideItem();
    // A mouse click on a filled cell opens the popup without the button; gamepad and touch have to
    // use the button.
    bool opens =
        !PadActive() && !Icons().DisplayTouchOptions() && _materialItems.IndexInRange(cursorOver) && JustReleased();
    if (!KeyboardMode() && (!PadActive() || cursorOver != -1)) {
        const bool padFocus = !PadActive() || (HasFocus() && !Navigators().CraftingGuide()->IsInMenu());
        float scale = 0;
        // `|=` doesn't short-circuit, so the button is still drawn when the click has already
        // decided. It is disabled for anything that isn't a material, which covers the default
        // item of an empty list.
        opens |= GUITransactionButton::DrawWithBanner(
                     ActionSource::InterfaceRight, Mappings().PickupPlaceItem,
                     CraftGuide_Layout::Instance().GuideButton, &material, Language::GetTextValue("Mobile.GuideButton"),
                     material.type < 1 || !material.material, scale, false, padFocus) == InputState::Clicked;
    }
    if (opens) {
        Gui().GUICraftGuidePopup->OpenPopup(material);
    }
}

} // namespace sod
