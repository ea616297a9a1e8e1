// Two full colours that hardly let the shading through.
#include "recolour.glsl"

vec3 Dye(vec3 color) {
    return Gradient() * (0.45 + 0.75 * Lightness(color));
}
