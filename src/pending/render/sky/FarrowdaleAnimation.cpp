/*
 * Ignores the batch, the int and the position, and returns no drawing result.
 */
#include "render/sky/FarrowdaleAnimation.h"

namespace sod {

void FarrowdaleAnimation::Draw(SpriteBatch&, int, Vector2) {
    Pending();
}

} // namespace sod
