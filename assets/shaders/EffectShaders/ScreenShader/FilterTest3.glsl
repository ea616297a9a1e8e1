// Brightness shown through the colours of a picture.
#include "filter.glsl"

void main() {
    float light = Brightness(Picture(vec2(0)));
    Show(texture(_SecondaryTex, vec2(fract(light + _ShaderTime * 0.1), 0.5)).rgb * (0.3 + light));
}
