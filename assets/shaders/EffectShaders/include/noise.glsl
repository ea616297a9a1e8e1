// Chance that stays with its place.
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
