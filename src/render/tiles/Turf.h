// Where turf ends: it grows toward open air only, and runs out over the bare soil beside it.
#pragma once

namespace sod {

struct TileDrawInfo;

/// Grass that meets a soil other than its own keeps a frame with turf on that side as well. This picks the one whose
/// turf faces the air.
void TurnTurfToAir(TileDrawInfo& draw);
/// Lays the last blades of the grass next to a cell of bare soil on it.
void DrawEndOfTurf(const TileDrawInfo& draw);
/// Under the sky a lone half block of soil is a low mound, which runs out over the ground beside it.
void DrawFootOfMound(const TileDrawInfo& draw);

} // namespace sod
