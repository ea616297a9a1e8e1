/*
 * Initialize and Shutdown each call Pending() and set no state themselves.
 */
#include "framework/platform/social/SocialAPI.h"

namespace sod {

void SocialAPI::Initialize() {
    Pending();
}

void SocialAPI::Shutdown() {
    Pending();
}

} // namespace sod
