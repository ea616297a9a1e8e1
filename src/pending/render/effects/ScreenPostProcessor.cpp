/*
 * Reports an empty list of processors for any camera, so a loop over the result runs zero times.
 */
#include "render/effects/ScreenPostProcessor.h"

namespace sod {

List<ScreenPostProcessor*> ScreenPostProcessor::AttachedTo(engine::Camera*) {
    Pending();
    return {};
}

void ScreenPostProcessor::BeginUpdate() {
    Pending();
}

void ScreenPostProcessor::EndUpdate() {
    Pending();
}

} // namespace sod
