// Bends the picture where there is liquid, by the wave buffer and by a slow swell.
uniform sampler2D _MainTex;
uniform sampler2D _ThirdTex; // The wave buffer, a quarter of the view's size.
uniform sampler2D _ForthTex; // The liquids alone, with a margin.
uniform vec4 _ImageSize2;
uniform vec4 _ImageSize3;
uniform vec2 _ImageOffset;
uniform vec2 _ScreenResolution;
uniform vec2 _ScreenPosition;
uniform vec2 _TargetPosition; // Where the view lies on the picture of the liquids.
uniform float _Intensity;
uniform float _Opacity;
uniform float _Progress;

// In pixels.
const float kPushReach = 24.0;
const float kWaveReach = 32.0;
const float kSwellReach = 0.8;

// Places are in pixels from the view's top left.
vec2 Flipped(vec2 place) {
    return vec2(place.x, 1.0 - place.y);
}

float Wetness(vec2 pixel) {
    return texture(_ForthTex, Flipped((pixel + _TargetPosition) / max(_ImageSize3.xy, vec2(1.0)))).a;
}

vec3 WaveAt(vec2 pixel) {
    return texture(_ThirdTex, Flipped(pixel * 0.25 / max(_ImageSize2.xy, vec2(1.0)) + _ImageOffset)).rgb;
}

void main() {
    vec2 pixel = Flipped(vUv) * _ScreenResolution;
    vec2 world = _ScreenPosition + pixel;
    vec3 wave = WaveAt(pixel);
    vec2 slope = vec2(WaveAt(pixel + vec2(6.0, 0.0)).b - WaveAt(pixel - vec2(6.0, 0.0)).b,
                      WaveAt(pixel + vec2(0.0, 6.0)).b - WaveAt(pixel - vec2(0.0, 6.0)).b);
    vec2 swell = sin(world.yx * vec2(0.11, 0.05) + _Progress * vec2(2.0, 3.0));
    vec2 shift = (wave.rg - 0.5) * 2.0 * wave.b * kPushReach + slope * kWaveReach + swell * kSwellReach;

    // Both ends must be wet, or the shore would be dragged into the liquid.
    float wet = min(min(Wetness(pixel), Wetness(pixel + shift)) * 2.0, 1.0);
    fragColor = texture(_MainTex, Flipped((pixel + shift * wet * _Intensity * _Opacity) / _ScreenResolution));
}
