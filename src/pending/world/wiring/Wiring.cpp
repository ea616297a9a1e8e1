/*
 * Calls Pending() in both functions, which do not call each other.
 */
#include "world/wiring/Wiring.h"

namespace sod {

void Wiring::Initialize() {
    Pending();
}

void Wiring::ClearAll() {
    Pending();
}

} // namespace sod
