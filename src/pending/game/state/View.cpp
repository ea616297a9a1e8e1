/*
 * Presents the view as the plain screen with no zoom. Position, size, transform and mouse must
 * agree: scaling one alone would put the pointer out of step with the picture.
 */
#include "game/state/View.h"

#include "common/core/Pending.h"

namespace sod::Main {

Vector2 ViewPosition() {
    Pending();
    return screenPosition();
}

Vector2 ViewSize() {
    Pending();
    return {ToFloat(screenWidth()), ToFloat(screenHeight())};
}

Matrix Transform() {
    Pending();
    return Matrix::Identity;
}

Vector2 MouseWorld2() {
    Pending();
    return MouseWorld();
}

} // namespace sod::Main
