#pragma once

namespace sod {

class Texture2D;

/// A picture on a button. The texture may be null.
struct ButtonIcon {
    ButtonIcon(Texture2D* whole = nullptr);
    ButtonIcon(Texture2D* sheet, Rectangle cell) : texture(sheet), frame(cell) {}

    /// The current frame of the item's animation.
    static ButtonIcon OfItem(int type);
    /// The wrench or the cutter, as the wiring tool is set.
    static ButtonIcon OfWiringTool();

    Texture2D* texture;
    Rectangle frame;
};

} // namespace sod
