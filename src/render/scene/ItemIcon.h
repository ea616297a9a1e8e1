#pragma once

namespace sod {

class Item;
class SpriteBatch;

namespace ItemSlot {

/// Draws an item's picture around a point, shrunk to `sizeLimit`, and returns the scale it got.
float DrawItemIcon(const Item& item, int context, SpriteBatch& spriteBatch, Vector2 center, float scale,
                   float sizeLimit, Color environmentColor);
void DrawItem_GetColorAndScale(const Item& item, float scale, Color environmentColor, float sizeLimit, Rectangle frame,
                               Color& itemLight, float& finalDrawScale);

// Applies the pulse or the rainbow that some items have.
void GetItemLight(Color& currentColor, float& scale, int type);
void GetItemLight(Color& currentColor, float& scale, const Item& item);
void GetItemLight(Color& currentColor, int type);
void GetItemLight(Color& currentColor, const Item& item);

} // namespace ItemSlot
} // namespace sod
