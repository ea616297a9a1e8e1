/*
 * Shows recipes as cells: an item or an empty plate in each, in a grid that scrolls. Hovering
 * copies the result or an ingredient into the global hovered item, then adjusts that copy, so the
 * recipe itself stays unchanged. The grid asks its caller to draw each cell through a callback and
 * keeps its scroll position in `Scroll` from one frame to the next.
 */
#include "interface/pages/RecipeCells.h"

#include "content/ids/ItemID.h"
#include "content/localization/JoinWords.h"
#include "content/localization/Language.h"
#include "content/localization/Names.h"
#include "content/localization/TextNumbers.h"
#include "framework/graphics/SpriteBatch.h"
#include "game/items/recipes/Recipe.h"
#include "game/state/Drawing.h"
#include "interface/core/LayoutCalculator.h"
#include "interface/itemslot/ItemSlot.h"
#include "interface/pages/PageContext.h"
#include "interface/widgets/GUIDraggableItemGrid.h"
#include "interface/widgets/ItemGrid_Layout.h"
#include "interface/widgets/Texture_Layout.h"

namespace sod {
namespace {

void Hover(const Item& item, int tooltipContext, int index) {
    Main::HoverItem = item;
    Main::hoverItemName = item.stack > 1 ? fmt::format("{} ({})", item.Name(), item.stack) : item.Name();
    ItemSlot::UpdateTooltipContext(tooltipContext, index);
}

// Each group flag counts only for the one item type that stands for the group in a recipe. The
// empty string means that exactly this item is needed.
std::string GroupName(const Recipe& recipe, int type) {
    if ((recipe.anyIronBar && type == ItemID::IronBar) || (recipe.anyWood && type == ItemID::Wood) ||
        (recipe.anySand && type == ItemID::SandBlock)) {
        return Lang::GetItemNameValue(type);
    }
    if (recipe.anyFragment && type == ItemID::FragmentSolar) {
        return Language::GetTextValue(MiscText::Fragment);
    }
    return recipe.anyPressurePlate && type == ItemID::GrayPressurePlate
               ? Language::GetTextValue(MiscText::PressurePlate)
               : "";
}

} // namespace

// Types 9, 23, 0, 0 give 2. Without an empty entry the search ends at the end of the list, so the
// count is its full size.
int RecipeCells::CountIngredients(const Recipe& recipe) {
    return ToInt(std::ranges::find(recipe.requiredItem, ItemID::None, &Item::type) - recipe.requiredItem.begin());
}

void RecipeCells::HoverResult(const Recipe& recipe, int tooltipContext, int index) {
    Hover(recipe.createItem, tooltipContext, index);
    // This must follow `Hover`, which replaces the whole hovered item.
    Main::HoverItem.tooltipContext = ItemSlot::Context::CraftingMaterial;
}

void RecipeCells::HoverIngredient(const Recipe& recipe, int index) {
    Hover(recipe.requiredItem[index], ItemSlot::Context::CraftingMaterial, index);
    // The type is read from the copy that `Hover` has just made.
    if (const std::string group = GroupName(recipe, Main::HoverItem.type); !group.empty()) {
        Main::HoverItem.SetNameOverride(Lang::JoinWords(Language::GetTextValue(MiscText::Any), group));
    }
}

void RecipeCells::DrawItem(Item item, Vector2 position, float scale) {
    // The scale travels through this global, not through the call below, and it keeps the new
    // value afterwards.
    Main::inventoryScale() = scale;
    ItemSlot::Draw(*Main::spriteBatch, item, ItemSlot::Context::CraftingMaterial, position);
}

void RecipeCells::DrawEmpty(const Texture_Layout& backing, Color backingColour, const Texture_Layout& icon,
                            Color iconColour, Vector2 position, float scale) {
    ItemSlot::CursorHighlight = false;
    LayoutCalculator::DrawPlate(*Main::spriteBatch, position, scale, backing.Texture(), backingColour);
    if (icon.Texture() != nullptr) {
        // The centre comes from the backing's size even when the icon differs: a backing 52 wide
        // at scale 0.5 puts it 13 to the right of `position`.
        LayoutCalculator::DrawCentred(*Main::spriteBatch, position + backing.Size() * scale / 2, scale, icon.Texture(),
                                      iconColour);
    }
}

void RecipeCells::Scroll::DrawGrid(const DraggableItemGrid_Layout& grid, float scale, int count, bool drawEmptySlots,
                                   const GUIItemGrid::CursorOver& over,
                                   const std::function<void(int, Vector2, float)>& draw) {
    // The region is computed with the same scale as the drawing below, so both have to change
    // together.
    const bool underMouse =
        Page::HasPointer() &&
        GUIItemGrid::CalculateRegion(grid, Page::UniformScale(scale)).Contains(Main::mouseX(), Main::mouseY());
    GUIDraggableItemGrid::Draw(
        grid, Page::UniformScale(scale), over,
        [&draw](const ItemGrid_Layout&, int index, Vector2 position, float cellScale) {
            draw(index, position, cellScale);
        },
        count, craftScrollOffset, craftScrollMomentum, craftScrollDragging, craftDragOffset, GUIItemGrid::CellSize(),
        drawEmptySlots, underMouse, Page::KeyboardMode());
}

} // namespace sod
