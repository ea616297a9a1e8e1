#include "game/world/wiring/Wiring.h"

#include "content/ids/Limits.h"
#include "framework/services/NetMode.h"
#include "game/state/LocalUserGameState.h"
#include "game/world/wiring/LogicGates.h"
#include "game/world/wiring/Mechanisms.h"
#include "game/world/wiring/Pumps.h"
#include "game/world/wiring/Signal.h"
#include "game/world/wiring/Teleporters.h"

namespace sod::Wiring {

void Initialize() {
    ClearAll();
}

void ClearAll() {
    ClearSignal();
    ClearGates();
    ClearPumps();
    ClearTeleporters();
    ClearMechs();
}

void SetCurrentUser(int plr) {
    if (Main::netMode == Main::kSinglePlayer) {
        CurrentUser = Main::myPlayer();
    } else {
        CurrentUser = plr >= 0 && plr < Main::maxPlayers ? plr : Main::maxPlayers;
    }
}

} // namespace sod::Wiring
