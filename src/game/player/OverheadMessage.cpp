#include "base/utils/PlainText.h"
#include "content/assets/FontAssets.h"
#include "game/chat/ChatManager.h"
#include "game/entities/PlayerRecords.h"

namespace sod {

void OverheadMessage::NewMessage(const std::string& message, int displayTime) {
    chatText = message;
    // A wide gap would set the words over another player's head.
    snippets = ChatManager::ParseMessage(Utils::VisibleText(message), Color::White);
    messageSize = ChatManager::GetStringSize(FontAssets::MouseText.Value(), snippets, Vector2::One);
    timeLeft = displayTime;
}

} // namespace sod
