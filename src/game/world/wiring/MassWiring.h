#pragma once

namespace sod {

class Player;

namespace Wiring {

struct Rewiring {
    /// How many have been fitted or stripped.
    int cells;
    int laidActuators;
};

/// Lays or cuts what the tool mode selects along the path between two cells.
Rewiring MassWireOperation(Point ps, Point pe, Player& master);
/// The same by the local player's tool. A guest has the server do it, and pays in advance.
void OrderMassWiring(Point ps, Point pe, Player& master);
/// The server has used so many for the first of the local player's orders. Gives how many of those paid for are back.
int SettleBill(Player& master, int type, int used);

} // namespace Wiring

} // namespace sod
