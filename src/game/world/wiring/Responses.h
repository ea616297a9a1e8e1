// What tiles do when a signal reaches them.
#pragma once

namespace sod::Wiring {

/// Works the cell's actuator, and then its tile.
void HitWireSingle(int i, int j);
/// The puff, seen by everybody, of a mechanism that was asked for too much.
void ShowSmoke(Vector2 position);

} // namespace sod::Wiring
