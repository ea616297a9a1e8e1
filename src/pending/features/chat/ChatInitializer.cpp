#include "features/chat/ChatInitializer.h"

namespace sod {

void ChatInitializer::PrepareAliases() {
    Pending();
}

} // namespace sod
