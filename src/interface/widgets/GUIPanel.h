// Rectangles of any size, cut from a texture so that its corners keep their shape.
#pragma once

#include "interface/widgets/Panel_Layout.h"

namespace sod::GUIPanel {

/// Treats a large panel like a small one: the whole texture is stretched.
inline bool forceRescale = false;
/// A small panel gets shrunken corners instead of the squeezed texture.
inline bool scaleEdges = false;

Rectangle Region(const Panel_Layout& layout);
/// Registers nothing; all four edges count.
bool IsCursorOver(Vector2 cursorUIPosition, const Panel_Layout& layout);
bool RegisterPickingRegion(const Panel_Layout& layout);

/// The backing, the border and, with `cursorOver`, the highlight.
void Draw(const Panel_Layout& layout, bool cursorOver = false, std::optional<Color> overloadBacking = std::nullopt,
          std::optional<Color> overloadBorder = std::nullopt, std::optional<Color> overloadHighlight = std::nullopt);
void DrawAtPosition(const Panel_Layout& layout, Vector2 position, Vector2 size, bool cursorOver = false);
/// The backing cut off at a fraction of the width, under the whole border.
void DrawHorizontalFill(const Panel_Layout& layout, Rectangle backgroundFillRegion, float fillScale);
/// Stretches the texture's middle row and column. Draws nothing without a texture or in the transparent colour.
void DrawBacking(Vector2 position, Vector2 size, Texture2D* texture, Color color,
                 std::optional<Rectangle> sourceFrame = std::nullopt);

} // namespace sod::GUIPanel
