/*
 * Offers no water shader for the scene and takes ripple requests through two overloads.
 */
#include "render/effects/WaterShaderData.h"

namespace sod {

WaterShaderData* WaterShaderData::OfScene() {
    Pending();
    // Null here means a caller must check before queueing ripples through the result.
    return nullptr;
}

void WaterShaderData::QueueRipple(Vector2, Color, Vector2, RippleShape, float) {
    Pending();
}

// This overload takes a float where the other takes a Color and a Vector2.
void WaterShaderData::QueueRipple(Vector2, float, RippleShape, float) {
    Pending();
}

} // namespace sod
