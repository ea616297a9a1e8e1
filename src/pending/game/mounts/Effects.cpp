/*
 * Effects call Pending() and leave the player unchanged here.
 */
#include "game/mounts/Mount.h"

namespace sod {

void Mount::UpdateEffects(Player&) {
    Pending();
}

} // namespace sod
