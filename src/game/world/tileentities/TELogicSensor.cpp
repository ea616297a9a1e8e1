/*
 * Runs sensors that compare a condition with their last state and trip a wire when it changes. A
 * pass starts by noting where the living players are. Each Update then reads the condition through
 * GetState, and ChangeState writes the tile's frame and queues the trip. UpdateEndInternal fires
 * the queue and carries out the delayed removals, so that signals do not disturb the entities
 * while they are being updated. The row of the tile's frame gives the condition and its column
 * shows the state.
 */
#include "game/world/tileentities/TELogicSensor.h"

#include "content/ids/Limits.h"
#include "framework/services/NetMode.h"
#include "game/entities/PlayerPool.h"
#include "game/state/NetMessage.h"
#include "game/state/TileSize.h"
#include "game/state/WorldTime.h"
#include "game/state/messages/Cells.h"
#include "game/world/framing/BrokenCells.h"
#include "game/world/objects/Footprint.h"
#include "game/world/wiring/Signal.h"
#include "game/world/wiring/Switches.h"
#include "game/world/wiring/Wiring.h"

namespace sod {
namespace {

using Check = TELogicSensor::LogicCheckType;
using WorldGen::kFrameStep;

/// A liquid sensor outlasts its liquid by this long, so that ripples do not make it flicker.
constexpr int kHoldTicks = 15;

struct TripPoint {
    Point16 cell;
    bool blocksPlayers;
};

List<Rectangle> playerBox;
// Both wait until every entity has had its update.
List<TripPoint> tripPoints;
List<int> markedIDsForRemoval;
bool inUpdateLoop = false;

void FillPlayerHitboxes() {
    playerBox.Clear();
    for (int slot = 0; slot < Main::maxPlayers; slot++) {
        if (const Player& player = Main::player[slot]; player.active && !player.dead && !player.ghost) {
            playerBox.Add(player.getRect());
        }
    }
}

void UpdateStartInternal() {
    // From here until UpdateEndInternal, Kill marks sensors instead of removing them.
    inUpdateLoop = true;
    markedIDsForRemoval.Clear();
    FillPlayerHitboxes();
}

// Leans on the order of the enum: PlayerAbove to Liquid count, while None, Day and Night do not.
bool WatchesPlace(Check check) {
    return check >= Check::PlayerAbove && check <= Check::Liquid;
}

bool HoldsLiquid(Tile tile, Check check) {
    // A tile with neither lava nor honey passes for water even when it is dry, so the amount must
    // be tested too.
    const Check present = tile.lava() ? Check::Lava : tile.honey() ? Check::Honey : Check::Water;
    return tile.liquid() > 0 && (check == Check::Liquid || check == present);
}

// A sensor at cell (100, 50) watches x from 1567 to 1649 and y from 639 to 801, which is columns
// 98 to 102 and rows 40 to 49 with the extra pixel. The sensor's own row starts at 800, so a
// player who stands on it is seen.
bool IsPlayerAbove(int x, int y) {
    // Five columns and ten rows, and a pixel all round.
    const Rectangle watched(x * kTileSize - 33, y * kTileSize - 161, 82, 162);
    return std::ranges::any_of(playerBox, [&](const Rectangle& player) { return player.Intersects(watched); });
}

// From 0 the count jumps to 15 and then falls by one a call. That gives fifteen calls that hold,
// and the sixteenth reaches 0 and lets go, ready to start over.
bool KeepHolding(int& ticksLeft) {
    ticksLeft = ticksLeft == 0 ? kHoldTicks : ticksLeft - 1;
    return ticksLeft > 0;
}

bool GetState(int x, int y, Check type, TELogicSensor* instance) {
    switch (type) {
    case Check::Day:
        return Main::dayTime;
    case Check::Night:
        return !Main::dayTime;
    case Check::PlayerAbove:
        return IsPlayerAbove(x, y);
    case Check::Water:
    case Check::Lava:
    case Check::Honey:
    case Check::Liquid:
        // Without an instance this is false, so a sensor placed in water starts off and turns on
        // in a later Update. The count moves only when the liquid is missing and the sensor is on,
        // because the tests stop early.
        return instance != nullptr &&
               (HoldsLiquid(Main::tile(x, y), type) || (instance->On && KeepHolding(instance->CountedData)));
    default:
        return false;
    }
}

Check FigureCheckType(int x, int y, bool& on) {
    const int style = Main::tile(x, y).frameY() / kFrameStep;
    const bool known = WorldGen::InWorld(x, y) && style >= 0 && style < static_cast<int>(Check::Liquid);
    // None has no style of its own, so style 0 is Day and style 6 is Liquid.
    const Check check = known ? static_cast<Check>(style + 1) : Check::None;
    on = GetState(x, y, check, nullptr);
    return check;
}

/// Gives the tile the look of a condition and a state.
void GetFrame(int x, int y, Check type, bool on) {
    // The reverse of the + 1 in FigureCheckType. None is held at row 0, which it shares with Day.
    Main::tile(x, y).SetFrameXY(on ? kFrameStep : 0, std::max(static_cast<int>(type) - 1, 0) * kFrameStep);
}

void Trip(TripPoint point, bool announce) {
    Wiring::blockPlayerTeleportationForOneIteration = point.blocksPlayers;
    Wiring::HitSwitch(point.cell.X, point.cell.Y);
    if (announce) {
        Send(NetMessage::SwitchHit{.cell = {point.cell.X, point.cell.Y}});
    }
}

} // namespace

void TELogicSensor::RegisterTileEntityID(int assignedID) {
    TileEntityKind::RegisterTileEntityID(assignedID);
    UpdateStart_.Add(UpdateStartInternal);
    UpdateEnd_.Add(UpdateEndInternal);
}

void TELogicSensor::UpdateEndInternal() {
    inUpdateLoop = false;
    // The list is emptied before the first trip, so a trip queued meanwhile waits for the next
    // pass. The lookup is needed because one signal may destroy a sensor further down the list.
    for (const TripPoint point : std::exchange(tripPoints, {})) {
        if (At(point.cell.X, point.cell.Y) != nullptr) {
            Trip(point, Main::NetHost());
        }
    }
    Wiring::blockPlayerTeleportationForOneIteration = false;
    for (const int id : std::exchange(markedIDsForRemoval, {})) {
        Remove(id);
    }
}

int TELogicSensor::Place(int x, int y) {
    const int id = TileEntityKind::Place(x, y);
    At(x, y)->FigureCheckState();
    return id;
}

void TELogicSensor::Kill(int x, int y) {
    const TELogicSensor* sensor = At(x, y);
    if (sensor == nullptr) {
        return;
    }

    // The signal may come round to break this very sensor.
    const int id = sensor->ID;
    if (sensor->On && WatchesPlace(sensor->logicCheck)) {
        Trip({sensor->Position, sensor->logicCheck == Check::PlayerAbove}, true);
    }
    Wiring::blockPlayerTeleportationForOneIteration = false;
    // In a pass, the call can come from this sensor's own Update by way of SanityCheck. Removing
    // it at once would take away the object whose method is still running.
    if (inUpdateLoop) {
        markedIDsForRemoval.Add(id);
    } else {
        Remove(id);
    }
}

bool TELogicSensor::ValidTile(int x, int y) {
    const Tile tile = Main::tile(x, y);
    return tile.active() && tile.type() == kObject.tileType && tile.frameX() % kFrameStep == 0 &&
           tile.frameY() % kFrameStep == 0;
}

int TELogicSensor::Hook_AfterPlacement(int x, int y, int type, int style, int direction, int alternate) {
    bool on = false;
    const Check check = FigureCheckType(x, y, on);
    GetFrame(x, y, check, on);
    return TileEntityKind::Hook_AfterPlacement(x, y, type, style, direction, alternate);
}

bool TELogicSensor::SanityCheck(int x, int y) {
    if (const Tile tile = Main::tile(x, y); tile.active() && tile.type() == kObject.tileType) {
        return true;
    }
    Kill(x, y);
    return false;
}

void TELogicSensor::FigureCheckState() {
    logicCheck = FigureCheckType(Position.X, Position.Y, On);
    GetFrame(Position.X, Position.Y, logicCheck, On);
}

void TELogicSensor::Update() {
    if (Wiring::IsWorldLate()) {
        return;
    }
    const bool watchesClock = logicCheck == Check::Day || logicCheck == Check::Night;
    const bool state = GetState(Position.X, Position.Y, logicCheck, this);
    if (state != On && (watchesClock || WatchesPlace(logicCheck))) {
        // A clock sensor trips only on turning on: Day trips at dawn and just changes its look at
        // dusk. The others trip both ways.
        ChangeState(state, state || !watchesClock);
    }
}

void TELogicSensor::ChangeState(bool onState, bool TripWire) {
    if (!SanityCheck(Position.X, Position.Y)) {
        return;
    }

    Main::tile(Position.X, Position.Y).frameX(onState ? kFrameStep : 0);
    On = onState;
    BrokenCells::Note(Position.X, Position.Y);
    // A client changes only the state and the look. The signal itself is left to the side that
    // runs the logic.
    if (TripWire && Main::LogicHost()) {
        tripPoints.Add({Position, logicCheck == Check::PlayerAbove});
    }
}

std::string TELogicSensor::ToString() const {
    // Indexed by the enum's value, so a new condition needs its name at the same position.
    constexpr Array kNames{"None", "Day", "Night", "PlayerAbove", "Water", "Lava", "Honey", "Liquid"};
    return fmt::format("{} {}", TileEntity::ToString(), kNames[static_cast<int>(logicCheck)]);
}

void TELogicSensor::WriteExtraData(BinaryWriter& writer, bool networkSend) const {
    if (!networkSend) {
        // ReadExtraData takes the byte and the flag in this same order. Over the network neither
        // method touches the stream.
        writer.WriteByte(static_cast<std::uint8_t>(logicCheck));
        writer.WriteBoolean(On);
    }
}

void TELogicSensor::ReadExtraData(BinaryReader& reader, bool networkSend) {
    if (!networkSend) {
        const auto check = static_cast<Check>(reader.ReadByte());
        // A byte past Liquid would reach beyond the names in ToString, so it becomes None.
        logicCheck = check <= Check::Liquid ? check : Check::None;
        On = reader.ReadBoolean();
    }
}

} // namespace sod
