#pragma once

namespace sod {

class HitTile;

namespace Main {

/// Draws the cracks of the damaged blocks (`HitTile::TILE`) or walls (`HitTile::WALL`) into the begun main batch.
void DrawTileCracks(int crackType, const HitTile& hitter);

} // namespace Main

} // namespace sod
