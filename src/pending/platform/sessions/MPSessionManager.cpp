/*
 * SetPendingLocalSession only calls Pending(); no session field is assigned here.
 */
#include "platform/sessions/MPSessionManager.h"

namespace sod {

void MPSessionManager::SetPendingLocalSession() {
    Pending();
}

} // namespace sod
