// How the large flyers keep off the ground.
#pragma once

namespace sod {

/// How far down the first block under a cell is, in pixels, or nothing when the cell itself is one. It looks no farther
/// than 150 cells.
std::optional<float> ClearanceBelow(int x, int y);

} // namespace sod
