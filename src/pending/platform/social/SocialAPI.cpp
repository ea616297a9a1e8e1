/*
 * Initialize goes straight to Pending() and sets no member itself.
 */
#include "platform/social/SocialAPI.h"

namespace sod {

void SocialAPI::Initialize() {
    Pending();
}

} // namespace sod
