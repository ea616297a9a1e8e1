#pragma once

namespace sod {

class Texture2D;

namespace Main {

/// The picture of an item type, loaded if need be, and the part of it that shows now.
void GetItemDrawFrame(int item, Texture2D*& itemTexture, Rectangle& itemFrame);

/// The offset at which a gun, bow or staff is drawn in the hand.
Vector2 DrawPlayerItemPos(float gravdir, int itemtype);
/// How much farther from the shoulder a bow is held that points upwards, so that its string clears the face. The way is
/// as the player sees it, with up below 0.
constexpr float BowLift(Vector2 way) {
    constexpr float kHead = 14;
    return kHead * Clamp(-way.Y, 0.0f, 1.0f);
}

constexpr Color quickAlpha(Color color, float alpha) {
    return color * alpha;
}

} // namespace Main

} // namespace sod
