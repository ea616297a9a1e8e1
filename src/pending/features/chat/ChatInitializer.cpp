/*
 * Chat start-up; preparing the aliases also registers the tag handlers with ChatManager.
 */
#include "features/chat/ChatInitializer.h"

#include "features/chat/ChatManager.h"

namespace sod {

void ChatInitializer::PrepareAliases() {
    Pending();
    ChatManager::RegisterTagHandlers();
}

void ChatInitializer::Load() {
    Pending();
}

} // namespace sod
