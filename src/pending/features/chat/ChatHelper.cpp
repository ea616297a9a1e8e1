/*
 * The ways to show, broadcast and send chat text, on the server's side and the client's. Each
 * calls Pending and returns nothing, so a caller gets no sign of whether a message was shown or
 * sent.
 */
#include "features/chat/ChatHelper.h"

#include "common/core/Pending.h"

namespace sod {

void Main::NewText(const std::string&, std::uint8_t, std::uint8_t, std::uint8_t) {
    Pending();
}

void Main::NewTextMultiline(const std::string&, bool, Color, int) {
    Pending();
}

void ChatHelper::BroadcastChatMessage(const NetworkText&, Color, int) {
    Pending();
}

void ChatHelper::BroadcastChatMessageAs(std::uint8_t, const NetworkText&, Color, int) {
    Pending();
}

void ChatHelper::SendChatMessageToClient(const NetworkText&, Color, int) {
    Pending();
}

void ChatHelper::SendChatMessageToClientAs(std::uint8_t, const NetworkText&, Color, int) {
    Pending();
}

void ChatHelper::DisplayMessageOnClient(const NetworkText&, Color, int) {
    Pending();
}

void ChatHelper::SendChatMessageFromClient(const ChatMessage&) {
    Pending();
}

void ChatHelper::DisplayMessage(const NetworkText&, Color, std::uint8_t) {
    Pending();
}

// No message is cached by the functions above, so there is nothing for this or the clearing call
// to work on.
void ChatHelper::ShowCachedMessages() {
    Pending();
}

void ChatHelper::ClearDelayedMessagesCache() {
    Pending();
}

} // namespace sod
