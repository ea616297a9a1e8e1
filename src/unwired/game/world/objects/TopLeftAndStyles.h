#pragma once

namespace sod::WorldGen {

/// Moves (x, y) to the top-left cell of the w by h object it belongs to, and gives its style column and row.
Point GetTopLeftAndStyles(int& x, int& y, int w, int h, int frameXinc, int frameYinc);

} // namespace sod::WorldGen
