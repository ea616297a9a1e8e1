/*
 * The updates and drawing of screen darkness and obstruction. Each calls Pending, and nothing is
 * drawn to the sprite batch.
 */
#include "features/events/ScreenDarkness.h"

#include "common/core/Pending.h"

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
