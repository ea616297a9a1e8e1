#pragma once

namespace sod {

class Texture2D;

namespace Main {

/// The picture of an item type, loaded if need be, and the part of it that shows now.
void GetItemDrawFrame(int item, Texture2D*& itemTexture, Rectangle& itemFrame);

} // namespace Main

} // namespace sod
