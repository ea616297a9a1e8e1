/*
 * Draw calls Pending() and returns, with no check made in its body.
 */
#include "interface/menus/GUIPS4MultiplayerChecks.h"

namespace sod {

void GUIPS4MultiplayerChecks::Draw() {
    Pending();
}

} // namespace sod
