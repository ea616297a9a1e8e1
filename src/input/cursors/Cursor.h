#pragma once

namespace sod {

/// A finger on the screen, or the mouse's pointer.
class Cursor {
public:
    Vector2 OldPosition;
    bool WasDown = false;

    /// In screen pixels from the bottom-left corner.
    Vector2 Position;
    bool Down = false;
};

} // namespace sod
