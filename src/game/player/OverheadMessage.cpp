#include "content/assets/FontAssets.h"
#include "game/chat/ChatManager.h"
#include "game/entities/PlayerRecords.h"

namespace sod {
namespace {

/// In pixels. What is longer wraps, so that it stays on the screen.
constexpr float kWidestMessage = 420;

} // namespace

void OverheadMessage::NewMessage(const std::string& message, int displayTime) {
    chatText = message;
    snippets = ChatManager::ParseMessage(message, Color::White);
    messageSize = ChatManager::GetStringSize(FontAssets::MouseText.Value(), snippets, Vector2::One, kWidestMessage);
    timeLeft = displayTime;
}

} // namespace sod
