/*
 * Gives access to the current user's lock-on mode.
 */
#include "input/lockon/LockOnHelper.h"

#include "game/state/LocalUserGameState.h"

namespace sod {

// Returns a reference, so assigning to it changes the current user state directly.
LockOnHelper::LockOnMode& LockOnHelper::UseMode() {
    return LocalUserGameState::Current().LockOnHelperStaticData->UseMode;
}

void LockOnHelper::SetUP() {
    Pending();
}

void LockOnHelper::SetDOWN() {
    Pending();
}

} // namespace sod
