/*
 * Runs the default zoom load as one Pending() call, setting no zoom itself.
 */
#include "gui/hud/DefaultZooms.h"

namespace sod {

void LoadDefaultZooms() {
    Pending();
}

} // namespace sod
