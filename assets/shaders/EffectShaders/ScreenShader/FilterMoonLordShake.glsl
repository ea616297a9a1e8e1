// The picture trembles and blurs.
#include "filter.glsl"

void main() {
    vec2 tremor = sin(_ShaderTime * vec2(67.0, 53.0)) * 6.0 * _Intensity;
    Show((Picture(tremor) + Picture(tremor * -0.5)) * 0.5);
}
