/*
 * Door helper hooks only call Pending(); no preference or timer is changed in these bodies.
 */
#include "player/movement/DoorOpeningHelper.h"

namespace sod {

void DoorOpeningHelper::CyclePreferences() {
    Pending();
}

void DoorOpeningHelper::Update(Player&) {
    Pending();
}

void DoorOpeningHelper::AllowOpeningDoorsByVelocityAloneForATime(int) {
    Pending();
}

} // namespace sod
