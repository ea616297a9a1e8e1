#include "content/assets/FontAssets.h"
#include "game/chat/ChatManager.h"
#include "game/entities/PlayerRecords.h"

namespace sod {

void OverheadMessage::NewMessage(const std::string& message, int displayTime) {
    chatText = message;
    snippets = ChatManager::ParseMessage(message, Color::White);
    messageSize = ChatManager::GetStringSize(FontAssets::MouseText.Value(), snippets, Vector2::One);
    timeLeft = displayTime;
}

} // namespace sod
