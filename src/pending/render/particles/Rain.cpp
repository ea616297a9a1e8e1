/*
 * Rain creation, movement and clearing. Both creation methods return Main::maxRain for any
 * position and velocity, and the fall velocity is a value-initialised vector.
 */
#include "render/particles/Rain.h"

#include "common/core/Pending.h"

namespace sod {

void Rain::MakeRain() {
    Pending();
}

int Rain::NewRain(Vector2, Vector2) {
    Pending();
    // No drop index is chosen, so the result does not identify a new drop.
    return Main::maxRain;
}

int Rain::NewRainForced(Vector2, Vector2) {
    Pending();
    // The forced variant gives the same result as NewRain().
    return Main::maxRain;
}

Vector2 Rain::GetRainFallVelocity() {
    Pending();
    return {};
}

void Rain::ClearRain() {
    Pending();
}

void Rain::Update() {
    Pending();
}

} // namespace sod
