/*
 * Hold-style helpers return plain results: the item's own scale, a value-initialised frame and the
 * target as given.
 */
#include "player/Player.h"

namespace sod {

float Player::GetAdjustedItemScale(const Item& item) const {
    Pending();
    return item.scale;
}

Rectangle Player::GetItemDrawFrame(int) const {
    Pending();
    return {};
}

// The float and the first vector are unnamed, so targetPos alone decides the result.
Vector2 Player::ApplyRangeCompensation(float, Vector2, Vector2 targetPos) const {
    Pending();
    return targetPos;
}

} // namespace sod
