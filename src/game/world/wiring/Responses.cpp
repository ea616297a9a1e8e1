#include "game/world/wiring/Responses.h"

#include "base/utils/Allowance.h"
#include "base/utils/PlainText.h"
#include "base/utils/Strings.h"
#include "content/ids/ItemID.h"
#include "content/ids/Limits.h"
#include "content/ids/MessageID.h"
#include "content/ids/TileSets.h"
#include "framework/services/NetMode.h"
#include "game/chat/ChatHelper.h"
#include "game/entities/OwnPlayers.h"
#include "game/entities/PlayerPool.h"
#include "game/events/BirthdayParty.h"
#include "game/items/chests/SignPool.h"
#include "game/particles/PoofOfSmoke.h"
#include "game/state/GameRandom.h"
#include "game/state/NetMessage.h"
#include "game/state/WorldInfo.h"
#include "game/state/WorldTime.h"
#include "game/state/messages/Cells.h"
#include "game/time/WorldClock.h"
#include "game/world/framing/TileFrame.h"
#include "game/world/objects/Doors.h"
#include "game/world/objects/Toggles.h"
#include "game/world/tracks/MinecartTracks.h"
#include "game/world/wiring/Actuators.h"
#include "game/world/wiring/Animation.h"
#include "game/world/wiring/Frames.h"
#include "game/world/wiring/Lights.h"
#include "game/world/wiring/LogicGates.h"
#include "game/world/wiring/Mechanisms.h"
#include "game/world/wiring/Pumps.h"
#include "game/world/wiring/Signal.h"
#include "game/world/wiring/Statues.h"
#include "game/world/wiring/Switches.h"
#include "game/world/wiring/Teleporters.h"
#include "game/world/wiring/Traps.h"

namespace sod::Wiring {
namespace {

constexpr int kTrackSwitchTicks = 5;

// Blocks that turn into another.

void Refresh(int i, int j) {
    WorldGen::SquareTileFrame(i, j);
    NetMessage::SendTileSquare(-1, i, j);
}

bool CarriesContainer(int i, int j) {
    const Tile above = Main::tile(i, j - 1);
    return above.active() && (TileID::Sets::BasicChest[above.type()] || TileID::Sets::BasicChestFake[above.type()] ||
                              above.type() == TileID::Dressers);
}

/// The type that the block becomes, if it is one that changes now.
std::optional<int> SwappedType(int i, int j, int type) {
    constexpr int kGemsparkKinds = TileID::AmethystGemspark - TileID::AmethystGemsparkOff;
    switch (type) {
    case TileID::ActiveStoneBlock:
        return CarriesContainer(i, j) ? std::nullopt : std::optional(TileID::InactiveStoneBlock);
    case TileID::InactiveStoneBlock:
        return TileID::ActiveStoneBlock;
    case TileID::Grate:
        return TileID::GrateClosed;
    case TileID::GrateClosed:
        return TileID::Grate;
    default:
        break;
    }

    // The rest leave the signal to their actuator, if they have one.
    if (Main::tile(i, j).actuator()) {
        return std::nullopt;
    }
    if (type >= TileID::AmethystGemsparkOff && type <= TileID::AmberGemspark) {
        return type <= TileID::AmberGemsparkOff ? type + kGemsparkKinds : type - kGemsparkKinds;
    }
    if (type == TileID::ConveyorBeltLeft || type == TileID::ConveyorBeltRight) {
        return type == TileID::ConveyorBeltLeft ? TileID::ConveyorBeltRight : TileID::ConveyorBeltLeft;
    }
    return std::nullopt;
}

// Doors.

using NetMessage::DoorEdit;
using NetMessage::DoorMove;

void OpenDoorEitherWay(int i, int j) {
    const int first = Main::rand().Next(2) != 0 ? 1 : -1;
    for (const int direction : {first, -first}) {
        if (WorldGen::OpenDoor(i, j, direction)) {
            Send(DoorMove{.edit = DoorEdit::OpenDoor, .cell = {i, j}, .direction = direction});
            return;
        }
    }
}

void SwingTrapdoor(int i, int j, bool wasOpen) {
    for (const bool playerAbove : {true, false}) {
        if (WorldGen::ShiftTrapdoor(i, j, playerAbove)) {
            Send(DoorMove{.edit = wasOpen ? DoorEdit::CloseTrapdoor : DoorEdit::OpenTrapdoor,
                          .cell = {i, j},
                          .direction = playerAbove ? 1 : -1});
            return;
        }
    }
}

bool HitDoor(int i, int j, int type) {
    switch (type) {
    case TileID::ClosedDoor:
        OpenDoorEitherWay(i, j);
        return true;
    case TileID::OpenDoor:
        if (WorldGen::CloseDoor(i, j, true)) {
            Send(DoorMove{.edit = DoorEdit::CloseDoor, .cell = {i, j}});
        }
        return true;
    case TileID::TrapdoorOpen:
    case TileID::TrapdoorClosed:
        SwingTrapdoor(i, j, type == TileID::TrapdoorOpen);
        return true;
    case TileID::TallGateClosed:
    case TileID::TallGateOpen:
        if (const bool isOpen = type == TileID::TallGateOpen; WorldGen::ShiftTallGate(i, j, isOpen)) {
            Send(DoorMove{.edit = isOpen ? DoorEdit::CloseGate : DoorEdit::OpenGate, .cell = {i, j}});
        }
        return true;
    default:
        return false;
    }
}

// Furniture with two states side by side.

struct TwoStateObject {
    int type;
    Point cells;
    /// How far the second state lies to the right of the first.
    int distance;
    bool sentOnlyByHost = false;
    /// The animations of going into the second state and of leaving it.
    std::optional<std::pair<int, int>> animations = std::nullopt;
};

constexpr TwoStateObject kTwoStateObjects[] = {
    {TileID::Detonator, {2, 2}, 36},
    {TileID::SillyBalloonMachine, {3, 3}, 54},
    {TileID::BubbleMachine, {3, 2}, 54},
    {TileID::FogMachine, {2, 2}, 36},
    {TileID::CatBast, {2, 3}, 72, true},
    {TileID::MushroomStatue, {2, 3}, 216, true, {{0, 1}}},
    {TileID::VolcanoLarge, {2, 2}, 36, true, {{4, 3}}},
    {TileID::VolcanoSmall, {1, 1}, 18, true, {{4, 3}}},
};

bool HitTwoStateObject(int i, int j, int type) {
    const auto kind = std::ranges::find(kTwoStateObjects, type, &TwoStateObject::type);
    if (kind == std::end(kTwoStateObjects)) {
        return false;
    }

    const Footprint object = ObjectAt(i, j, kind->cells.X, kind->cells.Y);
    const int shift = FlipShift(object.frame.X, kind->distance);
    object.SkipWires();
    ShiftFrames(object, shift);
    if (!kind->sentOnlyByHost || Main::NetHost()) {
        object.Send();
    }
    if (kind->animations) {
        const auto [entering, leaving] = *kind->animations;
        Animation::NewTemporaryAnimation(shift > 0 ? entering : leaving, type, object.left, object.top);
    }
    return true;
}

// The rest.

void CycleChimney(int i, int j) {
    constexpr int kStateHeight = 3 * kFrameStep;
    const Footprint chimney = ObjectAt(i, j, 3, 3);
    chimney.SkipWires();
    ShiftFrames(chimney, 0, chimney.StyleRow() < 2 ? kStateHeight : -2 * kStateHeight);
    chimney.Send();
}

void HitDial(int i, int j) {
    const Footprint dial = ObjectAt(i, j, 2, 3);
    dial.SkipWires();
    if (dial.type == TileID::Sundial && !Main::fastForwardTimeToDawn && Main::sundialCooldown <= 0) {
        Main::Sundialing();
    } else if (dial.type == TileID::Moondial && !Main::fastForwardTimeToDusk && Main::moondialCooldown <= 0) {
        Main::Moondialing();
    }
    NetMessage::SendTileSquare(-1, dial.left, dial.top, 2, 2);
}

/// Begins with the box's picture, as a player's message does with the name.
void Announce(const std::string& words, Vector2 origin) {
    constexpr Color kPink(255, 192, 203);
    constexpr int kLineWidth = 460;
    constexpr int kNoAuthor = 255;
    // Ten lines of that width, in bytes. A whole book would hold up every player's game.
    constexpr int kLongestText = 1000;
    const std::string text = fmt::format("[i:{}] {}", ItemID::AnnouncementBox, Utils::Shorten(words, kLongestText));
    const bool everywhere = Main::AnnouncementBoxRange == -1;
    const auto isNear = [&](const Player& player) {
        return player.Distance(origin) <= ToFloat(Main::AnnouncementBoxRange);
    };
    const auto sendTo = [&](int client) {
        NetMessage::SendData(MessageID::SmartTextMessage, client, -1, NetworkText::FromLiteral(text), kNoAuthor,
                             kPink.R, kPink.G, kPink.B, kLineWidth);
    };

    if (Main::LogicHost() && (everywhere || AnyOwnPlayer(isNear))) {
        Main::NewTextMultiline(text, false, kPink, kLineWidth);
    }
    if (!Main::NetHost()) {
        return;
    }
    if (everywhere) {
        sendTo(-1);
        return;
    }
    for (int slot = 0; slot < Main::maxPlayers; slot++) {
        if (Main::player[slot].active && isNear(Main::player[slot])) {
            sendTo(slot);
        }
    }
}

void HitAnnouncementBox(int i, int j) {
    const Footprint box = ObjectAt(i, j, 2, 2);
    box.SkipWires();
    if (Main::AnnouncementBoxDisabled) {
        return;
    }

    // A machine could have a thousand speak in each tick, and fill every guest's line.
    static Utils::Allowance lines(60, 2);
    const int sign = Sign::ReadSign(box.left, box.top, false);
    if (sign != -1 && Main::sign[sign] && !Utils::IsBlank(Main::sign[sign]->text) &&
        (!Main::NetHost() || lines.TryTaking())) {
        Announce(Main::sign[sign]->text, Point(box.left, box.top).ToWorldCoordinates(16, 16));
    }
}

void HitWireBulb(int i, int j) {
    // The bulb's bits are those of the wiring tools, which have green before blue.
    constexpr Array kBitByColor{0, 1, 4, 2, 8};
    const Tile bulb = Main::tile(i, j);
    const int bit = kBitByColor[static_cast<int>(_currentWireColor)];
    bulb.frameX(bulb.frameX() + ((bulb.frameX() / kFrameStep & bit) != 0 ? -bit : bit) * kFrameStep);
    NetMessage::SendTileSquare(-1, i, j);
}

void HitDevice(int i, int j, int type) {
    switch (type) {
    case TileID::Timers:
        HitSwitch(i, j);
        Refresh(i, j);
        break;
    case TileID::Jackolanterns:
    case TileID::MusicBoxes:
        WorldGen::SwitchMB(i, j);
        break;
    case TileID::WaterFountain:
        WorldGen::SwitchFountain(i, j);
        break;
    case TileID::LunarMonolith:
    case TileID::BloodMoonMonolith:
    case TileID::VoidMonolith:
    case TileID::EchoMonolith:
    case TileID::ShimmerMonolith:
        WorldGen::SwitchMonolith(i, j);
        break;
    case TileID::PartyMonolith:
        ObjectAt(i, j, 3, 3).SkipWires();
        BirthdayParty::ToggleManualParty();
        break;
    case TileID::MinecartTrack:
        if (CheckMech(i, j, kTrackSwitchTicks)) {
            Minecart::FlipSwitchTrack(i, j);
        }
        break;
    case TileID::Chimney:
        CycleChimney(i, j);
        break;
    case TileID::Sundial:
    case TileID::Moondial:
        HitDial(i, j);
        break;
    case TileID::AnnouncementBox:
        HitAnnouncementBox(i, j);
        break;
    case TileID::LogicGateLamp:
        HitLogicLamp(i, j);
        break;
    case TileID::WireBulb:
        HitWireBulb(i, j);
        break;
    case TileID::Teleporter:
        HitTeleporter(i, j);
        break;
    case TileID::InletPump:
    case TileID::OutletPump:
        HitPump(i, j);
        break;
    case TileID::Statues:
        HitStatue(i, j);
        break;
    default:
        HitTrap(i, j, type);
        break;
    }
}

} // namespace

void HitWireSingle(int i, int j) {
    const Tile tile = Main::tile(i, j);
    const int type = tile.type();
    if (tile.actuator()) {
        ActuateForced(i, j);
    }
    if (!tile.active()) {
        return;
    }

    if (const std::optional<int> swapped = SwappedType(i, j, type)) {
        tile.type(*swapped);
        Refresh(i, j);
    } else if (!ToggleLight(i, j, std::nullopt, true) && !HitDoor(i, j, type) && !HitTwoStateObject(i, j, type)) {
        HitDevice(i, j, type);
    }
}

void ShowSmoke(Vector2 position) {
    Utils::PoofOfSmoke(position);
    NetMessage::SendData(MessageID::PoofOfSmoke, -1, -1, {}, ToInt(position.X), position.Y);
}

} // namespace sod::Wiring
