// One step of the wave buffer: every wave spreads to its neighbours and loses a little strength.
uniform sampler2D _MainTex;

const vec2 kStill = vec2(0.5);
const float kDamping = 0.97;

// Eight bits would keep a faint wave for ever, so this much is taken away outright.
const float kFriction = 1.0 / 255.0;

void main() {
    vec2 texel = 1.0 / vec2(textureSize(_MainTex, 0));
    vec3 left = texture(_MainTex, vUv - vec2(texel.x, 0.0)).rgb;
    vec3 right = texture(_MainTex, vUv + vec2(texel.x, 0.0)).rgb;
    vec3 above = texture(_MainTex, vUv + vec2(0.0, texel.y)).rgb;
    vec3 below = texture(_MainTex, vUv - vec2(0.0, texel.y)).rgb;
    vec3 mean = (left + right + above + below + texture(_MainTex, vUv).rgb) / 5.0;

    // Liquid runs from where the waves are strong to where they are weak.
    vec2 direction = (mean.rg - kStill) * kDamping + vec2(left.b - right.b, above.b - below.b) * 0.25;
    fragColor = vec4(direction + kStill, max(mean.b * kDamping - kFriction, 0.0), 1.0);
}
