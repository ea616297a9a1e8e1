// Polished metal that mirrors the light around it.
#include "metal.glsl"

vec3 Dye(vec3 color) {
    return Metal(color, _Color);
}
