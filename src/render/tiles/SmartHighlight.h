#pragma once

namespace sod::Main {

/// Whether the cell is outlined for smart interaction, and whether it is the one selected. Any drawing thread may ask.
bool InSmartCursorHighlightArea(int x, int y, bool& actuallySelected);

} // namespace sod::Main
