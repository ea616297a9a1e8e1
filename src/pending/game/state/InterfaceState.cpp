/*
 * Reports the smart cursor as not wanted.
 */
#include "game/state/InterfaceState.h"

#include "common/core/Pending.h"

namespace sod::Main {

bool SmartCursorWanted() {
    Pending();
    return false;
}

// The flag is not kept, so SmartCursorWanted() still answers false afterwards.
void SetSmartCursorWanted(bool) {
    Pending();
}

} // namespace sod::Main
