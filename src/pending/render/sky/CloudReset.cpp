#include "render/sky/Cloud.h"

namespace sod {

void Cloud::resetClouds() {
    Pending();
}

} // namespace sod
