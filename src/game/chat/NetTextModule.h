// Chat lines on the wire.
#pragma once

namespace sod {

// Carries chat between server and clients: coloured text goes out to many or to one, and a client
// sends its own message. A condition is a bare function pointer, so it can't capture state.
class ChatMessage;
class NetworkText;

namespace NetTextModule {

using BroadcastCondition = bool (*)(int clientIndex);

void BroadcastServerMessage(const NetworkText& text, Color color, std::uint8_t author, BroadcastCondition condition,
                            int ignoreClient);
void SendServerMessage(const NetworkText& text, Color color, std::uint8_t author, int clientIndex);
void SendClientMessage(const ChatMessage& message);

} // namespace NetTextModule
} // namespace sod
