// Snow that hides the backdrop.
#include "filter.glsl"

void main() {
    float gusts = Gusts(_ScreenPosition * 0.5 + vPosition, vec2(340.0, 220.0));
    float density = clamp(_Opacity * (_Intensity + 0.6 * gusts), 0.0, 1.0);
    fragColor = vec4(mix(_SecondaryColor, _Color, gusts) * 0.85 * vColor.rgb, 1.0) * density;
}
