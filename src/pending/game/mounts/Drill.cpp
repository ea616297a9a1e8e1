/*
 * Drill update and use call Pending() without reading the player.
 */
#include "game/mounts/Mount.h"

namespace sod {

void Mount::UpdateDrill(Player&, bool, bool) {
    Pending();
}

void Mount::UseDrill(Player&) {
    Pending();
}

} // namespace sod
