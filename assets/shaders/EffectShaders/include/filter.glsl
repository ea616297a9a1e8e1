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

// The density of a storm, in art pixels and without steps, which would show as a mesh over the sky. `clouds` is a picture
// of smooth noise that is stretched to `reach` pixels, and which the wind carries along by the target position.
float Gusts(sampler2D clouds, vec2 point, vec2 reach) {
    vec2 artPixel = floor(point / 2.0);
    float density = texture(clouds, artPixel * 2.0 / reach + _TargetPosition * 0.1).r;
    return clamp(density * 2.4 - 0.75, 0.0, 1.0);
}

// Banks of a storm's haze before the backdrop, which stays clear between them. They are thinner overhead.
vec4 Storm(vec2 reach) {
    float gusts = Gusts(_MainTex, _ScreenPosition * 0.5 + vPosition, reach);
    float height = smoothstep(0.0, 0.6, vPosition.y / _ScreenResolution.y);
    float strength = clamp(max(_Opacity * _Intensity, _Progress), 0.0, 1.0);
    float density = strength * (0.2 + 0.45 * gusts) * (0.6 + 0.4 * height);
    return vec4(mix(0.7 * _SecondaryColor, 0.9 * _Color, 0.4 + 0.6 * gusts) * vColor.rgb, 1.0) * density;
}

// Lays a storm's veils over the picture, by as much as the filter has faded in. What is dark stays so, or the haze would
// lie over solid rock.
void ShowVeiled(vec2 reach) {
    vec4 picture = texture(_MainTex, vUv);
    float gusts = Gusts(_SecondaryTex, WorldPoint(), reach);
    vec3 haze = mix(_SecondaryColor, _Color, 0.75 * gusts) * min(1.3 * Brightness(picture.rgb), 0.9);
    float density = min(_Intensity * (0.3 + 1.3 * gusts), 0.35) * clamp(_Opacity, 0.0, 1.0);
    fragColor = vec4(mix(picture.rgb, haze, density), picture.a);
}

// Replaces the picture by as much as the filter has faded in.
void Show(vec3 filtered) {
    vec4 picture = texture(_MainTex, vUv);
    fragColor = vec4(mix(picture.rgb, filtered, clamp(_Opacity, 0.0, 1.0)), picture.a);
}
