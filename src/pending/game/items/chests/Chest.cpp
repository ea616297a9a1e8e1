/*
 * Chest initialization makes one call to Pending() and sets nothing itself.
 */
#include "game/items/chests/Chest.h"

namespace sod {

void Chest::Initialize() {
    Pending();
}

} // namespace sod
