#pragma once

namespace sod::Main {

/// Draws the warning that is up, or else the screen of the current user's `menuMode`.
void DrawMenuScreen();

} // namespace sod::Main
