/*
 * Leaves the flash values as they are, so they neither rise nor decay here.
 */
#include "render/sky/BackgroundChangeFlashInfo.h"

namespace sod {

void BackgroundChangeFlashInfo::UpdateFlashValues() {
    Pending();
}

} // namespace sod
