/*
 * Replaces a player's overhead message: the text is parsed into snippets, those are measured, and
 * the display time starts afresh.
 */
#include "features/chat/ChatMeasure.h"
#include "player/PlayerRecords.h"

namespace sod {

void OverheadMessage::NewMessage(const std::string& message, int displayTime) {
    chatText = message;
    snippets = ChatManager::ParseMessage(message, Color::White);
    messageSize = ChatManager::GetMouseTextSize(snippets);
    timeLeft = displayTime;
}

} // namespace sod
