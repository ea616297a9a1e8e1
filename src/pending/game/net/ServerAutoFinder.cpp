/*
 * Handles a request to stop searching through Pending() alone, so repeating it is harmless to the
 * object's fields.
 */
#include "game/net/ServerAutoFinder.h"

namespace sod {

void ServerAutoFinder::StopSearching() {
    Pending();
}

} // namespace sod
