// Places the cells of a grid, registers each for picking, and has the caller draw it.
#pragma once

#include "interface/widgets/ItemGrid_Layout.h"

namespace sod {

class Texture2D;

namespace GUIItemGrid {

using GetItemScaleHandler = std::function<float(int itemIndex)>;
/// Called just before the item under the pointer is drawn. May be empty.
using CursorOver = std::function<void(int itemIndex)>;
/// `position` is the item's top-left corner.
using DrawItemHandler =
    std::function<void(const ItemGrid_Layout& gridLayout, int itemIndex, Vector2 position, float scale)>;
/// The unscaled size.
using GetItemSizeHandler = std::function<Vector2(int itemIndex)>;

/// While set, no cell is registered or reported.
inline bool disablePickingCallbacks = false;

/// The size of the texture, or of the standard slot for null.
Vector2 CellSize(const Texture2D* overloadBackingTexture = nullptr);

/// Cells of one size. A count of -1 is the layout's own; a larger one continues the grid.
void Draw(const ItemGrid_Layout& gridLayout, const GetItemScaleHandler& scaleHandler,
          const CursorOver& cursorOverHandler, const DrawItemHandler& drawhandler, Vector2 itemSize,
          int overloadedItemCount = -1);
void Draw(const ItemGrid_Layout& gridLayout, const GetItemScaleHandler& scaleHandler,
          const CursorOver& cursorOverHandler, const DrawItemHandler& drawhandler, int overloadedItemCount = -1,
          const Texture2D* overloadBackingTexture = nullptr);
/// Cells of their own sizes, in a column or in rows that wrap at the X position `maxRowSize`. A reversed column
/// grows upward from `reverseOrverOffset` below the first position.
void Draw(const ItemGrid_Layout& gridLayout, const GetItemScaleHandler& scaleHandler,
          const CursorOver& cursorOverHandler, const DrawItemHandler& drawhandler,
          const GetItemSizeHandler& itemSizeHandler, int overloadedItemCount = -1, int reverseOrverOffset = 0,
          int maxRowSize = -1, int maxRowSizeLineCount = 1);

/// The box around the cells that `Draw` would place.
Rectangle CalculateRegion(const ItemGrid_Layout& gridLayout, const GetItemScaleHandler& scaleHandler, Vector2 itemSize,
                          int overloadedItemCount = -1);
Rectangle CalculateRegion(const ItemGrid_Layout& gridLayout, const GetItemScaleHandler& scaleHandler,
                          int overloadedItemCount = -1, const Texture2D* overloadBackingTexture = nullptr);

} // namespace GUIItemGrid
} // namespace sod
