/*
 * Interface, chat and network status drawing hooks; the game time is ignored.
 */
#include "ui/interface/InterfaceLayers.h"

namespace sod {

void Main::DrawInterface(const GameTime&) {
    Pending();
}

void Main::DrawPlayerChat() {
    Pending();
}

void Main::DrawNetplayStatusText() {
    Pending();
}

} // namespace sod
