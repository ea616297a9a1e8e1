// Paint for the grass or the leaves of a sprite, which are told from the soil and the bark by their colour.
#include "paint.glsl"

uniform float _leafHueTestOffset;
uniform float _leafMinHue;
uniform float _leafMaxHue;
uniform float _leafMinSat;
uniform float _leafMaxSat;
uniform float _invertSpecialGroupResult;

vec3 OnLeaves(vec3 color, float degrees) {
    vec3 hsl = ToHsl(color);
    float hue = fract(hsl.x + _leafHueTestOffset);
    float saturation = min(hsl.y, 1.0);
    bool inWindow = hue >= _leafMinHue && hue <= _leafMaxHue && saturation >= _leafMinSat && saturation <= _leafMaxSat;
    return inWindow != (_invertSpecialGroupResult > 0.5) ? Plain(color, degrees) : color;
}
