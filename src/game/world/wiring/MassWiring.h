#pragma once

#include "base/math/Point.h"
#include "game/world/editing/TileEdits.h"

namespace sod {

class Player;

namespace Wiring {

struct Materials {
    int wires = 0;
    int actuators = 0;
};

/// Makes an edit that lays or cuts a wire or an actuator. False if that was to be laid, and could not.
bool Refit(TileEdit edit, Point cell);

Materials CountMaterials(const Player& player);
/// Lays or cuts what the tool mode selects along the path between two cells, for as long as there are materials. Gives
/// what is left of them, for which the player has yet to pay.
Materials MassWireOperation(Point ps, Point pe, const Player& master, Materials materials);
/// The same by the local player's tool. A guest has the server do it, and pays in advance.
void OrderMassWiring(Point ps, Point pe, Player& master);
/// The server has used so many for the first of the local player's orders. Those from before do not know what was paid.
void SettleBill(Player& master, int type, int used);

} // namespace Wiring

} // namespace sod
