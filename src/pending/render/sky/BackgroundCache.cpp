/*
 * Refreshes no cached background value directly; it takes no arguments and reports no change.
 */
#include "render/sky/BackgroundChangeFlashInfo.h"

namespace sod {

void BackgroundChangeFlashInfo::UpdateCache() {
    Pending();
}

} // namespace sod
