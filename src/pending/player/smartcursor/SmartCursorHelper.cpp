/*
 * Takes the player by mutable reference, yet touches none of its fields and calls only Pending().
 */
#include "player/smartcursor/SmartCursorHelper.h"

namespace sod {

void SmartCursorHelper::SmartCursorLookup(Player&) {
    Pending();
}

} // namespace sod
