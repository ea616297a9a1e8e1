// The first and the last teleporter on one colour of wire exchange whoever stands on them.
#pragma once

namespace sod::Wiring {

/// Left cells, in tiles; half a row lower for a half block. X is -1 for none.
using TeleporterPair = Array<Vector2, 2>;

inline TeleporterPair _teleport;

/// Enters the teleporter through (i, j) in `_teleport`.
void HitTeleporter(int i, int j);
/// Swaps the players and creatures on the two teleporters of `_teleport`.
void Teleport();
/// Boxes that only touch count too.
bool TeleporterHitboxIntersects(Rectangle teleporter, Rectangle entity);
void ClearTeleporters();

} // namespace sod::Wiring
