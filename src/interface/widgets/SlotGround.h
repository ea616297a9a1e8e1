#pragma once

namespace sod {

struct ItemGrid_Layout;

/// Draws the wood that shows between and around slots, beneath all that the batch holds, so that no sky glows through
/// the gaps. Other grids, whose cells stand closer or farther apart, have none.
void DrawSlotGround(const ItemGrid_Layout& layout, const std::function<Rectangle()>& findCells);

} // namespace sod
