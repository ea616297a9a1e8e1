// Laying and cutting wire, and working actuators by hand.
#include "base/utils/AnyOf.h"
#include "content/ids/ItemID.h"
#include "content/ids/WallID.h"
#include "framework/platform/users/LocalUser.h"
#include "framework/platform/users/PersistentUserData.h"
#include "framework/platform/users/UserManagement.h"
#include "framework/services/NetMode.h"
#include "game/achievements/PlatformAwardNotifier.h"
#include "game/entities/NPC.h"
#include "game/entities/Player.h"
#include "game/player/actions/ItemUse.h"
#include "game/player/actions/Mining.h"
#include "game/player/actions/SpecialTools.h"
#include "game/player/actions/Supplies.h"
#include "game/state/NetMessage.h"
#include "game/world/editing/TileEdits.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/editing/Wires.h"
#include "game/world/tiles/Tile.h"
#include "game/world/wiring/Actuators.h"
#include "game/world/wiring/MassWiring.h"
#include "game/world/wiring/WiresUI.h"

namespace sod {
namespace {

// A change to the world together with the message that reports it. The two must name the same
// edit, or others would be told of a different one.
struct WireEdit {
    bool (*apply)(int, int);
    TileEdit report;
};

constexpr std::pair<int, WireEdit> kWrenches[] = {
    {ItemID::Wrench, {WorldGen::PlaceWire, TileEdit::PlaceWire}},
    {ItemID::BlueWrench, {WorldGen::PlaceWire2, TileEdit::PlaceWire2}},
    {ItemID::GreenWrench, {WorldGen::PlaceWire3, TileEdit::PlaceWire3}},
    {ItemID::YellowWrench, {WorldGen::PlaceWire4, TileEdit::PlaceWire4}},
};

/// One use of the cutter makes the first of these that is possible.
constexpr WireEdit kCuts[] = {{WorldGen::KillActuator, TileEdit::KillActuator},
                              {WorldGen::KillWire4, TileEdit::KillWire4},
                              {WorldGen::KillWire3, TileEdit::KillWire3},
                              {WorldGen::KillWire2, TileEdit::KillWire2},
                              {WorldGen::KillWire, TileEdit::KillWire}};

// Makes the edit first and charges for it afterwards: if nothing could be changed, no item time is
// used, no message goes out, and the caller must not spend supplies.
bool TryEdit(Player& player, const Item& tool, WireEdit edit) {
    const Point cell = TargetCell();
    if (!edit.apply(cell.X, cell.Y)) {
        return false;
    }
    ApplyItemTime(player, tool);
    SendTileEdit(edit.report, cell.X, cell.Y);
    return true;
}

void CountPlacedWire(const Player& player) {
    LocalUser* user = UserManagement::FindLocalUserByPlayer(player);
    // The count goes up only when both the user and the saved data exist. From the hundredth wire
    // on, every further one notes the trigger again.
    if (user != nullptr && user->PersistentUserData && ++user->PersistentUserData->TotalWires >= 100) {
        PlatformAwardNotifierUtility::NoteTriggerForPlayer(player, eTrigger::PlacedLotsOfWires);
    }
}

// Needs carried wire, and spends one only after the edit has worked. At most one entry of the
// table matches the wrench, so one use lays one wire.
void LayWire(Player& player, const Item& wrench) {
    Item* wire = FindCarried(player, ItemID::Wire);
    for (const auto& [type, edit] : kWrenches) {
        if (type == wrench.type && wire != nullptr && TryEdit(player, wrench, edit)) {
            SpendOne(*wire);
            CountPlacedWire(player);
        }
    }
}

/// While the button is held, only blocks in the state of the first one are toggled.
void UseActuationRod(Player& player, const Item& rod, Point cell) {
    const Tile tile = Main::tile(cell.X, cell.Y);
    const bool before = tile.inActive();
    // The lock holds the state that the first block had before its change. If that one was solid,
    // blocks that are already inactive are passed over until the lock is released.
    if (!tile.actuator() || (player.ActuationRodLock && player.ActuationRodLockSetting != before)) {
        return;
    }
    // The tile is read again after the call, and the lock, the item time and the message follow
    // only if its state really changed.
    if (Wiring::Actuate(cell.X, cell.Y) && tile.inActive() != before) {
        player.ActuationRodLock = true;
        player.ActuationRodLockSetting = before;
        ApplyItemTime(player, rod);
        SendTileEdit(TileEdit::Actuate, cell.X, cell.Y);
    }
}

void UseMulticolorWrench(Player& player, const Item& wrench, Point cell) {
    ApplyItemTime(player, wrench);
    MultiToolMode& mode = WiresUI::Settings::ToolMode();
    // Takes the actuator bit out of the chosen mode, so the wrench places or cuts only wires by
    // hand. The scoped value puts the user's choice back on return, and has to outlive the order
    // below.
    const int wiresOnly = static_cast<int>(mode) & ~static_cast<int>(MultiToolMode::Actuator);
    const ScopedValue withoutActuators(mode, static_cast<MultiToolMode>(wiresOnly));
    // Both ends are the same cell, which makes a mass order of a single tile.
    Wiring::OrderMassWiring(cell, cell, player);
}

} // namespace

bool Player::CanDoWireStuffHere(int x, int y) const {
    // The bounds test must come first, as the tile is read only for cells inside the world. Cells
    // with the temple wall stay closed until the Golem is beaten.
    return WorldGen::InWorld(x, y) && (NPC::downedGolemBoss || Main::tile(x, y).wall() != WallID::LihzahrdBrickUnsafe);
}

void ItemCheck_UseWiringTools(Player& player, Item& sItem) {
    if (!IsAnyOf(sItem.type, {ItemID::Wrench, ItemID::BlueWrench, ItemID::GreenWrench, ItemID::YellowWrench,
                              ItemID::WireCutter, ItemID::Actuator, ItemID::ActuationRod, ItemID::MulticolorWrench}) ||
        !IsTargetTileInItemRange(player, sItem, player.blockRange)) {
        return;
    }
    // Shown before the tests below, so the icon appears for a tile in reach even while the player
    // is busy or the cell is closed to wiring.
    ShowHeldItemAtCursor(player, sItem);
    const Point cell = TargetCell();
    if (!player.CanDoWireStuffHere(cell.X, cell.Y) || !IsReadyToAct(player)) {
        return;
    }

    switch (sItem.type) {
    case ItemID::Actuator:
        // The actuator is its own supply, so the held stack is checked and spent, where a wrench
        // draws on carried wire.
        if (sItem.stack > 0 && TryEdit(player, sItem, {WorldGen::PlaceActuator, TileEdit::PlaceActuator})) {
            SpendOne(sItem);
        }
        break;
    case ItemID::WireCutter:
        // Stops at the first cut that works, so a cell with an actuator and a wire needs two uses,
        // the actuator going first. The inner break leaves only this loop.
        for (const WireEdit cut : kCuts) {
            if (TryEdit(player, sItem, cut)) {
                break;
            }
        }
        break;
    case ItemID::ActuationRod:
        UseActuationRod(player, sItem, cell);
        break;
    case ItemID::MulticolorWrench:
        UseMulticolorWrench(player, sItem, cell);
        break;
    default:
        // Only the four single-colour wrenches get here, since the test at the top has turned away
        // all other types.
        LayWire(player, sItem);
        break;
    }
}

} // namespace sod
