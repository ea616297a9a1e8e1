/*
 * Star creation, night setup, falling and updating. These methods leave star fields unchanged
 * directly and ignore the numbers they receive.
 */
#include "render/sky/Star.h"

#include "common/core/Pending.h"

namespace sod {

void Star::SpawnStars(int) {
    Pending();
}

void Star::UpdateStars() {
    Pending();
}

void Star::NightSetup() {
    Pending();
}

void Star::StarFall(float) {
    Pending();
}

void Star::Fall() {
    Pending();
}

// Runs on a single star, whereas UpdateStars() takes no star to work on.
void Star::Update() {
    Pending();
}

} // namespace sod
