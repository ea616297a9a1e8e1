/*
 * Gives a value-initialised Vector4 at any coordinates, so the colour does not vary by position.
 */
#include "render/tiles/LiquidRenderer.h"

namespace sod {

Vector4 LiquidRenderer::GetShimmerBaseColor(float, float) {
    Pending();
    return {};
}

} // namespace sod
