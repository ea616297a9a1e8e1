/*
 * Draw calls Pending() and returns without reading any player or overlay data.
 */
#include "interface/overlays/ClosePlayersOverlay.h"

namespace sod {

void IMultiplayerClosePlayersOverlay::Draw() {
    Pending();
}

} // namespace sod
