#include "game/world/wiring/Switches.h"

#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "content/ids/TileID.h"
#include "framework/services/NetMode.h"
#include "game/audio/SoundEngine.h"
#include "game/state/TileSize.h"
#include "game/world/framing/TileFrame.h"
#include "game/world/wiring/Frames.h"
#include "game/world/wiring/Mechanisms.h"
#include "game/world/wiring/Signal.h"
#include "game/world/wiring/Traps.h"
#include "game/world/wiring/Wiring.h"

namespace sod::Wiring {
namespace {

constexpr int kDetonatorTicks = 60;
/// Of the second chest sheet, the one style that is wired.
constexpr int kDeadMansChestStyle = 4;

void Click(int i, int j) {
    SoundEngine::PlaySound(SoundID::Mech, i * kTileSize, j * kTileSize, 0);
}

void ClickAndTrip(int i, int j, const Footprint& object) {
    Click(i, j);
    TripWire(object.left, object.top, object.width, object.height);
}

void FlipLever(int i, int j) {
    const Footprint lever = ObjectAt(i, j, 2, 2);
    if (Main::LogicHost() && Main::tile(lever.left, lever.top).type() == TileID::Detonator) {
        CheckMech(lever.left, lever.top, kDetonatorTicks);
    }

    ShiftFrames(lever, FlipShift(lever.frame.X % (4 * kFrameStep), 2 * kFrameStep));
    WorldGen::TileFrame(lever.left, lever.top);
    ClickAndTrip(i, j, lever);
}

void SwitchTimer(int i, int j) {
    const Tile timer = Main::tile(i, j);
    const bool starts = timer.frameY() == 0;
    timer.frameY(starts ? kFrameStep : 0);
    if (starts && Main::LogicHost()) {
        CheckMech(i, j, kTimerTicks);
    }
    Click(i, j);
}

} // namespace

void HitSwitch(int i, int j) {
    if (!WorldGen::InWorld(i, j)) {
        return;
    }

    const Tile tile = Main::tile(i, j);
    switch (tile.type()) {
    case TileID::Switches:
        tile.frameY(tile.frameY() == 0 ? kFrameStep : 0);
        [[fallthrough]];
    case TileID::PressurePlates:
    case TileID::MinecartTrack:
    case TileID::LogicSensor:
    case TileID::WeightedPressurePlate:
    case TileID::ProjectilePressurePad:
    case TileID::GolfHole:
        Click(i, j);
        TripWire(i, j, 1, 1);
        break;
    case TileID::GemLocks:
        Click(i + 1, j + 1);
        TripWire(i, j, 3, 3);
        break;
    case TileID::GeyserTrap:
        GeyserTrap(i, j);
        break;
    case TileID::Timers:
        SwitchTimer(i, j);
        break;
    case TileID::Containers2:
        if (const Footprint chest = ObjectAt(i, j, 2, 2); chest.StyleColumn() == kDeadMansChestStyle) {
            ClickAndTrip(i, j, chest);
        }
        break;
    case TileID::FakeContainers:
    case TileID::FakeContainers2:
        ClickAndTrip(i, j, ObjectAt(i, j, 2, 2));
        break;
    case TileID::Lever:
    case TileID::Detonator:
        FlipLever(i, j);
        break;
    default:
        break;
    }
}

} // namespace sod::Wiring
