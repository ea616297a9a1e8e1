/*
 * Update step for clouds as a group, moving or removing none directly.
 */
#include "render/sky/Cloud.h"

namespace sod {

void Cloud::UpdateClouds() {
    Pending();
}

} // namespace sod
