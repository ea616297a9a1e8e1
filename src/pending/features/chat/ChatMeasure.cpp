/*
 * Parsing gives no snippets for any text, and measuring gives a default Vector2.
 */
#include "features/chat/ChatMeasure.h"

namespace sod {

List<std::shared_ptr<TextSnippet>> ChatManager::ParseMessage(const std::string&, Color) {
    Pending();
    return {};
}

Vector2 ChatManager::GetMouseTextSize(const List<std::shared_ptr<TextSnippet>>&) {
    Pending();
    return {};
}

} // namespace sod
