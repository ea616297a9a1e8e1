// Crossed stripes.
#include "recolour.glsl"

vec3 Dye(vec3 color) {
    vec2 stripe = step(3.0, mod(FramePixel(), 6.0));
    return Colored(color, _Color * (0.45 + 0.35 * stripe.x + 0.35 * stripe.y));
}
