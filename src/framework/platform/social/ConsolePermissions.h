#pragma once

namespace sod {

// Both forget the answers cached and the questions under way.

namespace XBOChatPermissions {
void Reset();
}

namespace XBOOnlinePresencePermissions {
void Reset();
}

} // namespace sod
