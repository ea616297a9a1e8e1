/*
 * Update step for dust that moves, fades or removes no particle directly.
 */
#include "render/particles/Dust.h"

namespace sod {

void Dust::UpdateDust() {
    Pending();
}

} // namespace sod
