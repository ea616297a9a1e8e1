/*
 * No item reports that it can shimmer, and the effects only call Pending().
 */
#include "items/Item.h"

namespace sod {

bool Item::CanShimmer() const {
    Pending();
    return false;
}

void Item::GetShimmered() {
    Pending();
}

void Item::ShimmerEffect(Vector2) {
    Pending();
}

} // namespace sod
