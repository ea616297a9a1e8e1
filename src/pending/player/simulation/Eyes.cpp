/*
 * Eye hooks only call Pending(); the hurt blink does not go through SwitchToState.
 */
#include "player/PlayerPoses.h"

namespace sod {

void PlayerEyeHelper::Update(Player&) {
    Pending();
}

void PlayerEyeHelper::SwitchToState(EyeState, bool) {
    Pending();
}

void PlayerEyeHelper::BlinkBecausePlayerGotHurt() {
    Pending();
}

} // namespace sod
