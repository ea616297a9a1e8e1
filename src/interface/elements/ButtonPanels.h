// What the buttons made of elements have in common.
#pragma once

#include "content/assets/Asset.h"

namespace sod {

class SpriteBatch;
class Texture2D;

/// Stretches a panel of the character creation's set, whose corners are 10 pixels wide.
void DrawButtonPanel(SpriteBatch& batch, const Asset<Texture2D>& texture, Rectangle area, Color color);
/// The same, as large as it comes.
void DrawCentredPanel(SpriteBatch& batch, const Asset<Texture2D>& texture, Vector2 centre, Color color);

/// Ticks once each time the mouse comes onto an element.
class HoverSound {
public:
    void Update(bool isHovered);

private:
    bool _wasHovered = false;
};

} // namespace sod
