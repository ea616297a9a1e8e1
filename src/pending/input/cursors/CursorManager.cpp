/*
 * Reports real touches from the engine, while cursor count and emulated mouse queries return 0 or
 * false.
 */
#include "input/cursors/CursorManager.h"

#include "engine/input/Input.h"

namespace sod {

void CursorManager::UpdateCursors() {
    Pending();
}

int CursorManager::GetNumCursors() const {
    Pending();
    return 0;
}

// Asks the engine on each call, so with two fingers down this returns 2 while GetNumCursors()
// still returns 0.
int CursorManager::GetRealTouchCount() const {
    Pending();
    return ToInt(engine::Input::Touches().size());
}

bool CursorManager::EmuMouseModeActive() const {
    Pending();
    return false;
}

bool CursorManager::GetEMUMouseButton(int) const {
    Pending();
    return false;
}

bool CursorManager::GetEMUMouseButtonDown(int) const {
    Pending();
    return false;
}

bool CursorManager::GetEMUMouseButtonUp(int) const {
    Pending();
    return false;
}

} // namespace sod
