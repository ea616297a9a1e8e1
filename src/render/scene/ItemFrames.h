#pragma once

namespace sod {

class Texture2D;

namespace Main {

/// The picture of an item type, loaded if need be, and the part of it that shows now.
void GetItemDrawFrame(int item, Texture2D*& itemTexture, Rectangle& itemFrame);

/// The offset at which a gun, bow or staff is drawn in the hand.
Vector2 DrawPlayerItemPos(float gravdir, int itemtype);

constexpr Color quickAlpha(Color color, float alpha) {
    return color * alpha;
}

} // namespace Main

} // namespace sod
