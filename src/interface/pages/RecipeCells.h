// What the crafting page and the guide share in showing recipes.
#pragma once

#include "interface/widgets/GUIItemGrid.h"
#include "interface/widgets/Texture_Layout.h"

namespace sod {

class Item;
class Recipe;

namespace RecipeCells {

/// Of the entries before the first empty one.
int CountIngredients(const Recipe& recipe);
/// Makes the result the hovered item.
void HoverResult(const Recipe& recipe, int tooltipContext, int index);
/// Makes an ingredient the hovered item, under its group's name if any of the group will do.
void HoverIngredient(const Recipe& recipe, int index);
void DrawItem(Item item, Vector2 position, float scale);
void DrawEmpty(const Texture_Layout& backing, Color backingColour, const Texture_Layout& icon, Color iconColour,
               Vector2 position, float scale);

/// A cell past the end of a list, as a page's layout wants it.
template <class Layout>
void DrawEmpty(const Layout& layout, Vector2 position, float scale) {
    DrawEmpty(layout.DisabledBacking, layout.DrawEmptySlots ? layout.DisabledBackingColor : Color(),
              layout.DisabledBackingIcon, layout.DrawEmptySlots ? layout.DisabledBackingIconColor : Color(), position,
              scale);
}

/// A scrolling grid's state between frames.
struct Scroll {
    /// The wheel works while the mouse is over the grid; dragging does unless the player has a keyboard.
    void DrawGrid(const DraggableItemGrid_Layout& grid, float scale, int count, bool drawEmptySlots,
                  const GUIItemGrid::CursorOver& over, const std::function<void(int, Vector2, float)>& draw);

    float craftScrollOffset = 0;
    float craftScrollMomentum = 0;
    int craftScrollDragging = 0;
    Vector2 craftDragOffset;
};

} // namespace RecipeCells

} // namespace sod
