#pragma once

namespace sod::Main {

/// Draws the cursor's border and returns the offset at which the cursor itself belongs.
Vector2 DrawThickCursor(bool smart = false);

void CursorColor();
void MouseOversClear();

void DrawInterface_36_Cursor();
} // namespace sod::Main
