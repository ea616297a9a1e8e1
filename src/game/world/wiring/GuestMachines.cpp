#include "game/world/wiring/GuestMachines.h"

#include "base/utils/AnyOf.h"
#include "content/ids/TileID.h"
#include "game/state/NetMessage.h"
#include "game/state/PerGuest.h"
#include "game/world/wiring/Frames.h"

namespace sod::Wiring {
namespace {

/// By their first cells.
Netplay::PerGuest<std::set<std::pair<int, int>>> machines;

/// 0 for what guests may leave behind.
int SizeOf(Tile tile) {
    const int type = tile.active() ? tile.type() : TileID::Dirt;
    return IsAnyOf(type, {TileID::Explosives, TileID::LandMine}) ? 1 : type == TileID::OutletPump ? 2 : 0;
}

} // namespace

void NoteGuestMachine(int guest, int i, int j) {
    const int size = SizeOf(Main::tile(i, j));
    if (size == 0) {
        return;
    }
    if (const Footprint machine = ObjectAt(i, j, size, size); machine.StyleColumn() == 0) {
        machines[guest].emplace(machine.left, machine.top);
        ShiftFrames(machine, size * kFrameStep);
        NetMessage::SendTileSquare(-1, machine.left, machine.top, size, size);
    }
}

bool MayBeLeftBehind(Tile tile) {
    return SizeOf(tile) > 0;
}

bool IsLeftBehind(int i, int j) {
    const int size = SizeOf(Main::tile(i, j));
    if (size == 0) {
        return false;
    }
    const Footprint machine = ObjectAt(i, j, size, size);
    return machine.StyleColumn() > 0 && std::ranges::none_of(machines, [&machine](const auto& laid) {
               return laid.contains({machine.left, machine.top});
           });
}

} // namespace sod::Wiring
