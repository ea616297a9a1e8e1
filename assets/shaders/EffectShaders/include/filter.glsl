// What the screen filters share.
uniform sampler2D _MainTex;
uniform sampler2D _SecondaryTex;
uniform vec3 _Color;
uniform vec3 _SecondaryColor;
uniform float _Opacity;
uniform float _ShaderTime;
uniform float _Intensity;
uniform float _Progress;
uniform vec2 _ScreenResolution;
uniform vec2 _ScreenPosition;
uniform vec2 _TargetPosition;
uniform vec2 _Direction;

float Brightness(vec3 color) {
    return dot(color, vec3(0.3, 0.59, 0.11));
}

vec3 Picture(vec2 shiftInPixels) {
    return texture(_MainTex, vUv + vec2(shiftInPixels.x, -shiftInPixels.y) / _ScreenResolution).rgb;
}

vec2 WorldPoint() {
    return _ScreenPosition + vec2(vUv.x, 1.0 - vUv.y) * _ScreenResolution;
}

// Smooth noise from 0 to 1 that repeats every `period` cells.
float Noise(vec2 at, float period) {
    vec2 cell = floor(at);
    vec2 blend = smoothstep(0.0, 1.0, at - cell);
    vec4 x = mod(cell.x + vec4(0, 1, 0, 1), period);
    vec4 y = mod(cell.y + vec4(0, 0, 1, 1), period);
    vec4 corners = fract(sin(x * 12.9898 + y * 78.233) * 4375.85);
    return mix(mix(corners.x, corners.y, blend.x), mix(corners.z, corners.w, blend.x), blend.y);
}

// The density of a storm, which the wind carries along by the target position.
float Gusts(vec2 point, vec2 cellSize) {
    return 0.65 * Noise(point / cellSize + _TargetPosition * 3.0, 30.0) +
           0.35 * Noise(point / cellSize * 3.0 + _TargetPosition * 12.0, 120.0);
}

// A cheap hash for whole numbers below some hundreds, from 0 to 1.
float Chance(float number) {
    float mixed = fract(number * 0.1031);
    mixed *= mixed + 33.33;
    return fract(mixed * (mixed + mixed));
}

// One depth of what a storm drives along, as fine lines in art pixels: how bright one is here, from 0 to 1. `fill` is the
// share of the air that they take.
float Streaks(vec2 artPixel, float len, float pace, float fill) {
    // _Direction points against the wind.
    float wind = abs(_Direction.x) < 0.05 ? 0.05 : _Direction.x;
    float slope = _Direction.y / wind - 0.12 * sign(wind);
    float row = floor((artPixel.y - slope * artPixel.x) / max(abs(slope), 1.0));
    float chance = Chance(mod(row, 512.0));
    float along = artPixel.x / len + _TargetPosition.x * pace * (1.0 + 0.4 * chance) + chance * 31.0;
    float here = Chance(mod(floor(along), 256.0) + chance * 97.0);
    float fromTail = _Direction.x < 0.0 ? fract(along) : 1.0 - fract(along);
    return step(here, fill) * fromTail;
}

// A storm before the backdrop: haze, and three depths of streaks that grow dense in the gusts.
vec4 Storm(vec2 cellSize, float len) {
    vec2 point = _ScreenPosition * 0.5 + vPosition;
    float gusts = Noise(point / cellSize + _TargetPosition * 3.0, 30.0);
    float density = clamp(_Opacity * (_Intensity + 0.6 * gusts), 0.0, 1.0);
    vec3 haze = mix(_SecondaryColor, _Color, gusts) * 0.85;

    vec2 artPixel = floor(mod(_ScreenPosition, 4096.0) * 0.5 + vPosition * 0.5);
    float gale = gusts * gusts;
    float far = Streaks(artPixel + 77.0, len * 0.5, 40.0, 0.1 + 0.5 * gale);
    float middle = Streaks(artPixel + 31.0, len, 30.0, 0.05 + 0.4 * gale);
    float near = Streaks(artPixel, len * 1.8, 24.0, 0.02 + 0.25 * gale);
    float shine = _Progress * max(max(0.3 * far, 0.5 * middle), 0.8 * near);
    vec3 color = mix(haze * vColor.rgb, _Color * min(vColor.rgb * 1.5 + 0.1, 1.0), shine / max(max(density, shine), 0.01));
    return vec4(color, 1.0) * max(density, shine);
}

// The picture under a storm's veils, which are drawn in art pixels and in five densities with a checkered border. What is
// dark stays so, or the haze would lie over solid rock.
vec3 Veiled(vec2 cellSize) {
    vec2 artPixel = floor(WorldPoint() / 2.0);
    float checker = 0.5 * mod(artPixel.x + artPixel.y, 2.0);
    float gusts = floor(Gusts(artPixel * 2.0, cellSize) * 5.0 + checker) / 5.0;
    vec3 color = Picture(vec2(0));
    vec3 haze = mix(_SecondaryColor, _Color, gusts) * min(1.3 * Brightness(color), 0.9);
    return mix(color, haze, min(_Intensity * (0.3 + 1.3 * gusts), 0.35));
}

// Replaces the picture by as much as the filter has faded in.
void Show(vec3 filtered) {
    vec4 picture = texture(_MainTex, vUv);
    fragColor = vec4(mix(picture.rgb, filtered, clamp(_Opacity, 0.0, 1.0)), picture.a);
}
