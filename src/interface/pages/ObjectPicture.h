#pragma once

namespace sod {

class SpriteBatch;

namespace ObjectPicture {

/// Draws a placeable object from its top-left cell at `corner`, scaled about `centre` and cut off at the edges of
/// `region`. Nothing for a type that is no object, or that can't face right.
void Draw(SpriteBatch& batch, int tileType, int style, Vector2 corner, Vector2 centre, float scale, Rectangle region);

} // namespace ObjectPicture
} // namespace sod
