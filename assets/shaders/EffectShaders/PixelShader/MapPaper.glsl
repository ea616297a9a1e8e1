// The map of a world. What nobody has seen yet shows the paper that it is drawn on, up to an inked edge.
uniform sampler2D _MainTex;
uniform vec4 _ShaderSpecificData; // where the corner of the world is, and the size of a tile, in virtual pixels

const vec3 kPaper = vec3(0.80, 0.70, 0.52);
const vec3 kInk = vec3(0.29, 0.19, 0.13);

float Hash(vec2 place) {
    vec3 mixed = fract(place.xyx * vec3(0.1031, 0.1030, 0.0973));
    mixed += dot(mixed, mixed.yzx + 33.33);
    return fract((mixed.x + mixed.y) * mixed.z);
}

// Soft blots, from 0 to 1.
float Blots(vec2 place) {
    vec2 cell = floor(place);
    vec2 within = smoothstep(0.0, 1.0, place - cell);
    return mix(mix(Hash(cell), Hash(cell + vec2(1, 0)), within.x),
               mix(Hash(cell + vec2(0, 1)), Hash(cell + vec2(1, 1)), within.x), within.y);
}

bool IsKnown(vec2 uv) {
    vec3 color = texture(_MainTex, uv).rgb;
    return max(color.r, max(color.g, color.b)) > 0.02;
}

// How near the map's known part is, from 0 to 3.
int Nearness(vec2 uv, vec2 step) {
    for (int reach = 1; reach <= 3; reach++) {
        vec2 away = step * float(reach);
        if (IsKnown(uv + vec2(away.x, 0)) || IsKnown(uv - vec2(away.x, 0)) || IsKnown(uv + vec2(0, away.y)) ||
            IsKnown(uv - vec2(0, away.y)) || IsKnown(uv + 0.7 * away) || IsKnown(uv - 0.7 * away) ||
            IsKnown(uv + vec2(0.7, -0.7) * away) || IsKnown(uv + vec2(-0.7, 0.7) * away)) {
            return 4 - reach;
        }
    }
    return 0;
}

void main() {
    if (IsKnown(vUv)) {
        fragColor = texture(_MainTex, vUv) * vColor;
        return;
    }
    float scale = _ShaderSpecificData.z;
    // In pixels of art, which keep their size while the map is enlarged.
    vec2 place = floor((vPosition - _ShaderSpecificData.xy) / 2.0);
    float tone = 0.94 + 0.05 * floor(3.0 * (0.6 * Blots(place / 61.0) + 0.4 * Blots(place / 17.0)));
    float fibre = Hash(floor(place / vec2(5.0, 1.0)));
    tone -= fibre > 0.985 ? 0.07 : 0.0;

    // A grid of faint dashes, as many tiles apart as there is room for.
    float tiles = 100.0 * exp2(ceil(log2(0.9 / scale)));
    vec2 toLine = mod(place, floor(tiles * scale / 2.0));
    bool isLine = (toLine.x < 1.0 && mod(place.y, 6.0) < 3.0) || (toLine.y < 1.0 && mod(place.x, 6.0) < 3.0);
    vec3 color = mix(kPaper * tone, kInk, isLine ? 0.2 : 0.0);

    int near = Nearness(vUv, max(1.0, 1.0 / scale) / vec2(textureSize(_MainTex, 0)));
    float ink = near == 3 ? 0.85 : near == 2 ? 0.4 : near == 1 ? 0.15 : 0.0;
    // Seen from afar, every cave would be a blot.
    color = mix(color, kInk, ink * clamp(scale, 0.4, 1.0));
    fragColor = vec4(color, 1.0) * vColor;
}
