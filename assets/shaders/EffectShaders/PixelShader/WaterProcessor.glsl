// One step of the wave buffer. A wave runs where it heads, and one without a heading runs to all sides, so that a drop
// leaves a ring. What moves is energy, the square of the strength.
uniform sampler2D _MainTex;

const float kPace = 0.8;    // The share of a wave that moves on.
const float kFanning = 0.2; // How much a heading yields to the way that the wave took.
const float kDamping = 0.985;

// Eight bits would keep a faint wave for ever, so this much is taken away outright.
const float kFriction = 0.6 / 255.0;

struct Wave {
    vec2 heading; // At most 1 long; y grows downwards.
    float energy;
};

Wave WaveAt(vec2 offset) {
    vec3 texel = texture(_MainTex, vUv + vec2(offset.x, -offset.y) / vec2(textureSize(_MainTex, 0))).rgb;
    vec2 heading = texel.rg * 2.0 - 1.0;
    heading *= step(vec2(0.006), abs(heading)); // Eight bits have no exact half.
    return Wave(heading / max(length(heading), 1.0), texel.b * texel.b);
}

// What a wave passes on to the neighbour on that side.
float Outflow(Wave wave, vec2 side) {
    float certainty = length(wave.heading);
    float ahead = max(dot(wave.heading, normalize(side)) / max(certainty, 0.001), 0.0);
    // The eight sides' fourth powers always add up to 1.5.
    float share = mix(0.125, pow(ahead, 4.0) / 1.5, certainty);
    return wave.energy * kPace * share / length(side);
}

void main() {
    Wave here = WaveAt(vec2(0.0));
    float energy = here.energy;
    vec2 momentum = here.heading * here.energy;
    for (int i = 0; i < 9; i++) {
        vec2 side = vec2(i % 3 - 1, i / 3 - 1);
        if (i == 4) {
            continue;
        }
        float lost = Outflow(here, side);
        Wave neighbour = WaveAt(-side);
        float gained = Outflow(neighbour, side);
        vec2 heading = neighbour.heading * (1.0 - kFanning);
        heading += normalize(side) * (1.0 - length(heading));
        energy += gained - lost;
        momentum += heading * gained - here.heading * lost;
    }
    float strength = max(sqrt(max(energy, 0.0)) * kDamping - kFriction, 0.0);
    vec2 heading = strength > 0.0 ? momentum / energy : vec2(0.0);
    fragColor = vec4(heading * 0.5 + 0.5, strength, 1.0);
}
