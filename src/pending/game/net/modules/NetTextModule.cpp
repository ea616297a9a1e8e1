/*
 * Accepts chat text for broadcast, for one client or for the server, and calls Pending() without
 * formatting or filtering it.
 */
#include "game/net/modules/NetTextModule.h"

namespace sod {

void NetTextModule::BroadcastServerMessage(const NetworkText&, Color, std::uint8_t, BroadcastCondition, int) {
    Pending();
}

void NetTextModule::SendServerMessage(const NetworkText&, Color, std::uint8_t, int) {
    Pending();
}

void NetTextModule::SendClientMessage(const ChatMessage&) {
    Pending();
}

} // namespace sod
