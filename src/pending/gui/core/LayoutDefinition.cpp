/*
 * Runs the release layout load as a Pending() call, changing no layout fields.
 */
#include "gui/core/LayoutDefinition.h"

namespace sod {

void LayoutDefinition::LoadReleaseLayout() {
    Pending();
}

} // namespace sod
