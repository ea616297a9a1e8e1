#pragma once

#include "engine/Screen.h"
#include "interface/input/cursors/Cursor.h"

namespace sod {

/// Moves the edges of the part of the screen that the interface keeps to.
class GUISafeRegionEdit {
public:
    GUISafeRegionEdit();

    void UpdateEdit();
    void DrawBacking();
    void Draw();

private:
    enum Edge { Left, Right, Top, Bottom, Count };

    void UpdateCursor(Cursor& cursor);
    bool UpdateCursorDragging(Rect& area);
    bool MoveBySticks(Rect& area);

    CursorInputLayer _inputLayer;
    /// From the edge to the finger that took hold of its handle.
    Array<float, Count> InitialOffsets{};
    Array<float, Count> Scales{};
    Array<bool, Count> Pressed{};
};

} // namespace sod
