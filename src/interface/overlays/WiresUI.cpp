/*
 * Decides from the held item, the player's accessories and the world what the wiring overlay
 * shows, remembering the last multi-tool in the active GUI instance.
 */
#include "game/world/wiring/WiresUI.h"

#include "content/ids/ItemID.h"
#include "game/entities/Item.h"
#include "game/entities/NPC.h"
#include "game/entities/PlayerPool.h"
#include "game/state/WorldModes.h"
#include "game/world/wiring/MultiToolMode.h"
#include "interface/core/GUIInstance.h"

namespace sod::WiresUI::Settings {
namespace {

bool Holds(int type) {
    return Main::LocalPlayer().HeldItem().type == type;
}

} // namespace

MultiToolMode& ToolMode() {
    return Deref(GUIInstance::Active).ToolMode;
}

bool DrawWires() {
    if (Main::getGoodWorld && !NPC::downedBoss3) {
        return false;
    }
    const Player& player = Main::LocalPlayer();
    // A held mechanical item shows the wires even when the player's toggle hides them; the toggle
    // counts only for the accessory.
    return player.HeldItem().mech ||
           (player.InfoAccMechShowWires && player.builderAccStatus[Player::BuilderAccToggleIDs::HideAllWires] == 0);
}

bool HideWires() {
    return Holds(ItemID::ActuationRod);
}

bool DrawToolModeUI() {
    return Holds(ItemID::MulticolorWrench) || Holds(ItemID::WireKite);
}

bool DrawToolAllowActuators() {
    enum { Wrench = 1, Kite };
    int& lastTool = GUIInstance::Active->_lastActuatorEnabled;
    if (DrawToolModeUI()) {
        // Noted only while one of the two tools is held, so after a switch to another item the
        // answer stays that of the last tool seen.
        lastTool = Holds(ItemID::WireKite) ? Kite : Wrench;
    }
    return lastTool == Kite;
}

} // namespace sod::WiresUI::Settings
