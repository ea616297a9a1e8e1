/*
 * Stamps pings with the current time and stores them; `TriggerPing` also sends them on outside
 * single player and does nothing on a dedicated server, while `ShowPing` only stores.
 */
#include "game/map/Pings.h"

#include "base/core/Clock.h"
#include "framework/services/NetMode.h"
#include "game/map/NetPingModule.h"
#include "game/state/requests/InterfaceRequests.h"

namespace sod {

void MapPings::Add(Vector2 position) {
    _pings.Add({position, Clock::Now()});
}

void Main::TriggerPing(Vector2 position) {
    if (dedServ) {
        return;
    }
    Pings.Add(position);
    if (netMode != kSinglePlayer) {
        NetPingModule::SendToOthers(position);
    }
}

void NetRequests::ShowPing(Vector2 position) {
    Main::Pings.Add(position);
}

} // namespace sod
