#pragma once

namespace sod {

struct TileDrawInfo;

/// Joins the wood of giant trees where it goes on over a corner, or it would hang in the air in pieces.
void DrawKnees(const TileDrawInfo& draw);

} // namespace sod
