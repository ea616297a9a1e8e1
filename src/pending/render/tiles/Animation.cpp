/*
 * Start, update and creation hooks for tile animations; a new request returns no handle.
 */
#include "render/tiles/Animation.h"

namespace sod {

void Animation::Initialize() {
    Pending();
}

void Animation::UpdateAll() {
    Pending();
}

void Animation::NewTemporaryAnimation(int, int, int, int) {
    Pending();
}

} // namespace sod
