/*
 * Both Reset methods call Pending() and touch no permission member.
 */
#include "framework/platform/social/ConsolePermissions.h"

namespace sod {

void XBOChatPermissions::Reset() {
    Pending();
}

void XBOOnlinePresencePermissions::Reset() {
    Pending();
}

} // namespace sod
