/*
 * Sets and clears the wire and actuator bits in a tile's header. The public functions only choose
 * a bit and an item: placing goes straight to Toggle, while cutting goes through Cut, which adds
 * the dropped item and the dust once Toggle reports a change.
 */
#include "game/world/editing/Wires.h"

#include "content/ids/DustID.h"
#include "content/ids/ItemID.h"
#include "content/ids/SoundKinds.h"
#include "framework/services/NetMode.h"
#include "game/world/editing/CellEffects.h"
#include "game/world/editing/TilePredicates.h"

namespace sod::WorldGen {
namespace {

bool Toggle(int i, int j, int headerBit, bool on) {
    const Tile tile = Main::tile(i, j);
    // A bit already in the wanted state counts as no change, so repeated calls make no sound and
    // drop nothing twice.
    if (!InWorld(i, j) || ((tile.sTileHeader() & headerBit) != 0) == on) {
        return false;
    }
    PlayAtCell(SoundID::Dig, i, j);
    // The check above proved the bit to be the opposite of the wanted state, so flipping it is
    // enough.
    tile.sTileHeader(tile.sTileHeader() ^ headerBit);
    return true;
}

bool Cut(int i, int j, int headerBit, int item) {
    if (!Toggle(i, j, headerBit, false)) {
        return false;
    }
    // Only the logic host creates the item; the dust below is thrown regardless.
    if (Main::LogicHost()) {
        DropInCell(i, j, item);
    }
    for (int count = 0; count < 5; ++count) {
        DustInCell(i, j, DustID::Adamantite);
    }
    return true;
}

} // namespace

bool PlaceWire(int i, int j) {
    return Toggle(i, j, Tile::kWireBit, true);
}

bool PlaceWire2(int i, int j) {
    return Toggle(i, j, Tile::kWire2Bit, true);
}

bool PlaceWire3(int i, int j) {
    return Toggle(i, j, Tile::kWire3Bit, true);
}

bool PlaceWire4(int i, int j) {
    return Toggle(i, j, Tile::kWire4Bit, true);
}

bool PlaceActuator(int i, int j) {
    return Toggle(i, j, Tile::kActuatorBit, true);
}

bool KillWire(int i, int j) {
    return Cut(i, j, Tile::kWireBit, ItemID::Wire);
}

bool KillWire2(int i, int j) {
    return Cut(i, j, Tile::kWire2Bit, ItemID::Wire);
}

bool KillWire3(int i, int j) {
    return Cut(i, j, Tile::kWire3Bit, ItemID::Wire);
}

bool KillWire4(int i, int j) {
    return Cut(i, j, Tile::kWire4Bit, ItemID::Wire);
}

bool KillActuator(int i, int j) {
    return Cut(i, j, Tile::kActuatorBit, ItemID::Actuator);
}

} // namespace sod::WorldGen
