#pragma once

namespace sod::Main {

/// Advances the cursor's pulse; once per update.
void CursorColor();
/// Whether the platform draws the pointer itself.
bool HasHWCursor();

/// Draws the cursor's border and returns the offset at which the cursor itself belongs.
Vector2 DrawThickCursor(bool smart = false);
void DrawCursor(Vector2 bonus, bool smart = false);
void DrawInterface_36_Cursor();

/// Marks the point that a finger or a stick aims at. `magnify`: inside the magnifier.
void DrawWorldCursor(bool magnify);
/// The gamepad's pointer on the map that fills the screen.
void DrawMapCursor();
/// The square around the tile that is about to be built on or dug.
void DrawTileGridOption(bool magnify);

void DrawSmartCursor();
void DrawSmartInteract();

/// Names what lies under the pointer in the world; a right click on a townsperson starts a talk.
void DrawMouseOver();
void MouseOversClear();

} // namespace sod::Main
