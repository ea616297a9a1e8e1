#include "game/world/wiring/MassWiring.h"

#include "content/ids/ItemID.h"
#include "content/ids/MessageID.h"
#include "framework/services/NetMode.h"
#include "game/entities/Item.h"
#include "game/entities/Player.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/NetMessage.h"
#include "game/state/TileEdits.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/editing/Wires.h"
#include "game/world/wiring/WiresUI.h"

namespace sod::Wiring {
namespace {

constexpr int kGrandDesignSource = 5;

struct Materials {
    int wires = 0;
    int actuators = 0;
};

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

/// False when the materials have run out. A cell that the player may not work on is passed over.
bool MassWireOperationStep(const Player& user, Point pt, MultiToolMode mode, Materials& left) {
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
            if (fitting.cut(pt.X, pt.Y)) {
                SendTileEdit(fitting.removed, pt.X, pt.Y);
            }
            continue;
        }

        int& stock = left.*fitting.material;
        if (stock < 1) {
            return false;
        }
        stock--;
        fitting.place(pt.X, pt.Y);
        SendTileEdit(fitting.placed, pt.X, pt.Y);
    }
    return true;
}

/// Walks an L from ps to pe, with the upright leg first if `dir` is set.
void MassWireOperationInner(const Player& user, Point ps, Point pe, Vector2 dropPoint, bool dir, Materials& left) {
    const MultiToolMode mode = WiresUI::Settings::ToolMode();
    Item::StartCachingType(ItemID::Wire);
    Item::StartCachingType(ItemID::Actuator);

    for (Point cell = ps; MassWireOperationStep(user, cell, mode, left) && cell != pe;) {
        if (dir ? cell.Y != pe.Y : cell.X == pe.X) {
            cell.Y += SignOf(pe.Y - ps.Y);
        } else {
            cell.X += SignOf(pe.X - ps.X);
        }
    }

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

void Charge(Player& master, int type, int used) {
    if (!Main::NetHost() || master.whoAmI == Main::myPlayer()) {
        for (int paid = 0; paid < used; paid++) {
            master.ConsumeItem(type);
        }
    }
    if (Main::NetHost()) {
        NetMessage::SendData(MessageID::MassWireOperationPay, master.whoAmI, -1, {}, type, used, master.whoAmI);
    }
}

} // namespace

void MassWireOperation(Point ps, Point pe, Player& master) {
    const Materials carried{CountCarried(master, ItemID::Wire), CountCarried(master, ItemID::Actuator)};
    Materials left = carried;
    MassWireOperationInner(master, ps, pe, master.Center(), master.direction == 1, left);

    Charge(master, ItemID::Wire, carried.wires - left.wires);
    Charge(master, ItemID::Actuator, carried.actuators - left.actuators);
}

} // namespace sod::Wiring
