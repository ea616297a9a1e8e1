/*
 * Accepts mouse positions and clear requests without recording an input region or position.
 */
#include "gui/core/GUIInputRegionManager.h"

namespace sod {

void GUIInputRegionManager::Clear() {
    Pending();
}

void GUIInputRegionManager::SetMousePosition(int, int, bool) {
    Pending();
}

} // namespace sod
