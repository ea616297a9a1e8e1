#pragma once

#include "framework/graphics/SpriteBatch.h"

namespace sod::Utils {

// Lines of small squares between world positions.

/// Shades from one colour to the other.
void DrawLine(SpriteBatch& sb, Vector2 start, Vector2 end, Color colorStart, Color colorEnd, float width);
/// Four pixels wide, brightening from black to the colour.
void DrawLine(SpriteBatch& sb, Vector2 start, Vector2 end, Color color);
/// The same between two tiles.
void DrawLine(SpriteBatch& sb, Point start, Point end, Color color);

// Outlines, given by two opposite corners unless their arguments say otherwise.
void DrawRectangle(SpriteBatch& sb, Vector2 start, Vector2 end, Color colorStart, Color colorEnd, float width);
void DrawRect(SpriteBatch& sb, Vector2 start, Vector2 end, Color color);
void DrawRect(SpriteBatch& sb, Rectangle rect, Color color);
void DrawRect(SpriteBatch& sb, Vector2 topLeft, Vector2 topRight, Vector2 bottomRight, Vector2 bottomLeft, Color color);
void DrawRectForTilesInWorld(SpriteBatch& sb, Point start, Point end, Color color);
void DrawRectForTilesInWorld(SpriteBatch& sb, Rectangle rect, Color color);

} // namespace sod::Utils
