#pragma once

namespace sod::Main {

/// Begins and ends the main batch itself.
void DrawDust();

// These draw into the open main batch. `DrawGore` notes whether there is any for `DrawBackGore` in the next frame.
void DrawGore();
void DrawBackGore();

void DrawRain();
void DrawRainInMenu();

} // namespace sod::Main
