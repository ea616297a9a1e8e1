#include "game/net/InterfaceRequests.h"

namespace sod::NetRequests {

void ShowEmote(const Emote&) {
    Pending();
}

void StartPlayerEmote(int, int) {
    Pending();
}

void ShowPing(Vector2) {
    Pending();
}

void SpawnSkyEntity(int, SkyEntityType, int) {
    Pending();
}

} // namespace sod::NetRequests
