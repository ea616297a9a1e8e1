#include "game/world/wiring/MassWiring.h"

#include "content/ids/ItemID.h"
#include "framework/services/NetMode.h"
#include "game/entities/Item.h"
#include "game/entities/Player.h"
#include "game/entities/UnderWay.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/NetMessage.h"
#include "game/state/messages/Wiring.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/editing/Wires.h"
#include "game/world/wiring/WiresUI.h"

namespace sod::Wiring {
namespace {

constexpr int kGrandDesignSource = 5;

/// One of the five things that a cell can be fitted with.
struct Fitting {
    MultiToolMode flag;
    bool (Tile::*isPresent)() const;
    bool (*place)(int, int);
    bool (*cut)(int, int);
    TileEdit placed;
    TileEdit removed;
    int Materials::* material = &Materials::wires;
};

constexpr Fitting kFittings[] = {
    {MultiToolMode::Red, &Tile::wire, WorldGen::PlaceWire, WorldGen::KillWire, TileEdit::PlaceWire, TileEdit::KillWire},
    {MultiToolMode::Green, &Tile::wire3, WorldGen::PlaceWire3, WorldGen::KillWire3, TileEdit::PlaceWire3,
     TileEdit::KillWire3},
    {MultiToolMode::Blue, &Tile::wire2, WorldGen::PlaceWire2, WorldGen::KillWire2, TileEdit::PlaceWire2,
     TileEdit::KillWire2},
    {MultiToolMode::Yellow, &Tile::wire4, WorldGen::PlaceWire4, WorldGen::KillWire4, TileEdit::PlaceWire4,
     TileEdit::KillWire4},
    {MultiToolMode::Actuator, &Tile::actuator, WorldGen::PlaceActuator, WorldGen::KillActuator, TileEdit::PlaceActuator,
     TileEdit::KillActuator, &Materials::actuators},
};

/// False when the materials have run out. An estimate changes nothing but `left`.
bool MassWireOperationStep(const Player& user, Point pt, MultiToolMode mode, Materials& left, bool isEstimate) {
    if (!WorldGen::InWorld(pt.X, pt.Y, 1) || !user.CanDoWireStuffHere(pt.X, pt.Y)) {
        return true;
    }

    const Tile tile = Main::tile(pt.X, pt.Y);
    const bool cutting = HasFlag(mode, MultiToolMode::Cutter);
    for (const Fitting& fitting : kFittings) {
        if (!HasFlag(mode, fitting.flag) || (tile.*fitting.isPresent)() != cutting) {
            continue;
        }
        if (cutting) {
            if (!isEstimate && fitting.cut(pt.X, pt.Y)) {
                SendTileEdit(fitting.removed, pt.X, pt.Y);
            }
            continue;
        }

        int& stock = left.*fitting.material;
        if (stock < 1) {
            return false;
        }
        stock--;
        if (!isEstimate) {
            fitting.place(pt.X, pt.Y);
            SendTileEdit(fitting.placed, pt.X, pt.Y);
        }
    }
    return true;
}

/// Walks an L from ps to pe, with the upright leg first if the player faces right.
void Walk(const Player& user, Point ps, Point pe, Materials& left, bool isEstimate) {
    const MultiToolMode mode = WiresUI::Settings::ToolMode();
    const bool uprightFirst = user.direction == 1;
    for (Point cell = ps; MassWireOperationStep(user, cell, mode, left, isEstimate) && cell != pe;) {
        if (uprightFirst ? cell.Y != pe.Y : cell.X == pe.X) {
            cell.Y += SignOf(pe.Y - ps.Y);
        } else {
            cell.X += SignOf(pe.X - ps.X);
        }
    }
}

void MassWireOperationInner(const Player& user, Point ps, Point pe, Vector2 dropPoint, Materials& left) {
    Item::StartCachingType(ItemID::Wire);
    Item::StartCachingType(ItemID::Actuator);
    Walk(user, ps, pe, left, false);

    for (const int type : {ItemID::Wire, ItemID::Actuator}) {
        Item::DropCache(EntitySource_ByItemSourceId(user, kGrandDesignSource), dropPoint, Vector2(), type);
    }
}

int CountCarried(const Player& player, int type) {
    int count = 0;
    for (int slot = 0; slot < Main::InventorySlotsTotal; slot++) {
        count += player.inventory[slot].type == type ? player.inventory[slot].stack : 0;
    }
    return count;
}

void Pay(Player& master, int type, int count) {
    for (int paid = 0; paid < count && master.ConsumeItem(type); paid++) {
    }
}

} // namespace

bool Refit(TileEdit edit, Point cell) {
    for (const Fitting& fitting : kFittings) {
        if (fitting.placed == edit) {
            return fitting.place(cell.X, cell.Y);
        }
        if (fitting.removed == edit) {
            fitting.cut(cell.X, cell.Y);
        }
    }
    return true;
}

Materials CountMaterials(const Player& player) {
    return {CountCarried(player, ItemID::Wire), CountCarried(player, ItemID::Actuator)};
}

Materials MassWireOperation(Point ps, Point pe, const Player& master, Materials materials) {
    MassWireOperationInner(master, ps, pe, master.Center(), materials);
    return materials;
}

void OrderMassWiring(Point ps, Point pe, Player& master) {
    const Materials carried = CountMaterials(master);
    Materials left = carried;
    if (Main::NetClientOnly()) {
        Walk(master, ps, pe, left, true);
    } else {
        left = MassWireOperation(ps, pe, master, carried);
    }
    // Until the server answers, the wire could have been thrown or put away.
    const WiringOrder cost{carried.wires - left.wires, carried.actuators - left.actuators};
    Pay(master, ItemID::Wire, cost.wires);
    Pay(master, ItemID::Actuator, cost.actuators);
    if (Main::NetClientOnly()) {
        UnderWay::Mine().wiring.push_back(cost);
        Send(NetMessage::WirePull{.start = ps,
                                  .end = pe,
                                  .toolMode = static_cast<int>(WiresUI::Settings::ToolMode()),
                                  .wires = cost.wires,
                                  .actuators = cost.actuators});
    }
}

void SettleBill(Player& master, int type, int used) {
    auto& orders = UnderWay::Mine().wiring;
    if (orders.empty()) {
        return;
    }
    const bool isForWire = type == ItemID::Wire;
    WiringOrder& order = orders.front();
    // Each is settled once: a second bill for it changes nothing.
    const int deposit = std::exchange(isForWire ? order.wires : order.actuators, 0);
    // The bill for the actuators is the last.
    if (!isForWire) {
        orders.pop_front();
    }
    for (int given = Max(used, 0); given < deposit; given++) {
        master.PutItemInInventoryFromItemUsage(type);
    }
}

} // namespace sod::Wiring
