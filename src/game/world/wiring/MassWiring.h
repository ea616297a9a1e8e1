#pragma once

namespace sod {

class Player;

namespace Wiring {

/// Lays or cuts what the tool mode selects along the path between two cells.
void MassWireOperation(Point ps, Point pe, Player& master);

} // namespace Wiring

} // namespace sod
