// A grid seen through a window with fading ends, scrolled by dragging or by the wheel. The caller keeps four values
// from frame to frame: the pixels scrolled, the glide per frame, the state of the drag and its last position.
#pragma once

#include "interface/widgets/GUIItemGrid.h"

namespace sod::GUIDraggableItemGrid {

/// The values of `draggingState`.
enum DragState : int { kIdle, kPressed, kDragging };

/// The window of the grid being drawn, or last drawn, and the part of it that does not fade.
inline Rectangle dragRegion;
inline Rectangle fullRegion;

/// Cells of one size. `drawMissingItems` completes the last line with indices past `itemCount`.
void Draw(const DraggableItemGrid_Layout& gridLayout, const GUIItemGrid::GetItemScaleHandler& scaleHandler,
          const GUIItemGrid::CursorOver& cursorOverHandler, const GUIItemGrid::DrawItemHandler& drawhandler,
          int itemCount, float& scrollOffset, float& momentum, int& draggingState, Vector2& dragPosition,
          Vector2 itemSize, bool drawMissingItems = false, bool allowMouseScroll = true,
          bool disableDragScroll = false);
void Draw(const DraggableItemGrid_Layout& gridLayout, const GUIItemGrid::GetItemScaleHandler& scaleHandler,
          const GUIItemGrid::CursorOver& cursorOverHandler, const GUIItemGrid::DrawItemHandler& drawhandler,
          int itemCount, float& scrollOffset, float& momentum, int& draggingState, Vector2& dragPosition,
          const Texture2D* overloadBackingTexture = nullptr, bool drawMissingItems = false,
          bool allowMouseScroll = true, bool disableDragScroll = false);
/// A vertical list of rows with their own heights; the layout must have an explicit window.
void Draw(const DraggableItemGrid_Layout& gridLayout, const GUIItemGrid::GetItemScaleHandler& scaleHandler,
          const GUIItemGrid::CursorOver& cursorOverHandler, const GUIItemGrid::DrawItemHandler& drawhandler,
          int itemCount, float& scrollOffset, float& momentum, int& draggingState, Vector2& dragPosition,
          const GUIItemGrid::GetItemSizeHandler& itemSizeHandler, bool drawMissingItems = false,
          bool allowMouseScroll = true, bool disableDragScroll = false);

} // namespace sod::GUIDraggableItemGrid
