/*
 * Darkness and obstruction each have update and draw steps that call Pending() and issue nothing
 * to the sprite batch.
 */
#include "game/events/ScreenDarkness.h"

#include "base/core/Pending.h"

namespace sod {

void ScreenDarkness::Update() {
    Pending();
}

void ScreenObstruction::Update() {
    Pending();
}

void ScreenDarkness::DrawBack(SpriteBatch&) {
    Pending();
}

void ScreenDarkness::DrawFront(SpriteBatch&) {
    Pending();
}

void ScreenObstruction::Draw(SpriteBatch&) {
    Pending();
}

} // namespace sod
