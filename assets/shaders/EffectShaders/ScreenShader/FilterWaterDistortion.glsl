// Bends the picture where there is liquid, by the wave buffer and by a slow swell.
uniform sampler2D _MainTex;
uniform sampler2D _ThirdTex; // The wave buffer.
uniform sampler2D _ForthTex; // The liquids alone.
uniform vec2 _ScreenPosition;
uniform float _Intensity;
uniform float _Opacity;
uniform float _Progress;

// In pixels.
const float kWaveReach = 24.0;
const float kSwellReach = 0.8;

void main() {
    vec2 size = vec2(textureSize(_MainTex, 0));
    vec2 world = _ScreenPosition + vec2(vUv.x, 1.0 - vUv.y) * size;
    vec3 wave = texture(_ThirdTex, vUv).rgb;
    vec2 swell = sin(world.yx * vec2(0.11, 0.05) + _Progress * vec2(2.0, 3.0));
    vec2 shift = ((wave.rg - 0.5) * 2.0 * wave.b * kWaveReach + swell * kSwellReach) * vec2(1.0, -1.0) / size;

    // Both ends must be wet, or the shore would be dragged into the liquid.
    float wet = min(texture(_ForthTex, vUv).a, texture(_ForthTex, vUv + shift).a);
    fragColor = texture(_MainTex, vUv + shift * min(wet * 2.0, 1.0) * _Intensity * _Opacity);
}
