// Reading a sprite, however its page is stored.
uniform sampler2D _MainTex;
uniform sampler2D _MainAlphaTex;
uniform sampler2D _MainPalTex;
uniform vec2 _TrimMin;
uniform vec2 _TrimMax;

// The premultiplied colour at a point of the page.
vec4 SampleMain(vec2 uv) {
    vec4 color = texture(_MainTex, uv);

#if defined(_MAIN_USE_PAL) || defined(_MAIN_USE_PAL32) || defined(_MAIN_USE_PAL_A8)
    // The red channel numbers a texel of the palette's bottom row.
    color = texelFetch(_MainPalTex, ivec2(round(color.r * 255.0), 0), 0);
#endif

#if defined(_MAIN_USE_ALPHA)
    color *= texture(_MainAlphaTex, uv).r;
#elif defined(_MAIN_USE_ALPHA_A8) || defined(_MAIN_USE_PAL_A8)
    color *= texture(_MainAlphaTex, uv).a;
#endif

#ifdef _USE_TRIMMING
    // Beyond a trimmed frame lie its neighbours on the page.
    vec2 inside = step(_TrimMin, uv) * step(uv, _TrimMax);
    color *= inside.x * inside.y;
#endif
    return color;
}

// Where to read a sprite at this pixel. Turned, the corners of pixels stick out of slanting outlines like teeth, and
// thin lines fall into dashes. So a corner between two neighbours of one colour is cut off slantwise and takes theirs.
// A pixel of the art is two texels wide.
vec2 SmoothTurned(vec2 uv) {
#ifdef _TURNED
    vec2 across = dFdx(uv);
    if (across.x * across.y == 0.0) {
        return uv;
    }
    vec4 here = texture(_MainTex, uv);
    vec4 left = textureOffset(_MainTex, uv, ivec2(-1, 0));
    vec4 right = textureOffset(_MainTex, uv, ivec2(1, 0));
    vec4 below = textureOffset(_MainTex, uv, ivec2(0, -1));
    vec4 above = textureOffset(_MainTex, uv, ivec2(0, 1));
    bool atLeft = left != here;
    bool atBottom = below != here;
    vec4 beside = atLeft ? left : right;
    if (atLeft == (right != here) || atBottom == (above != here) || beside != (atBottom ? below : above)) {
        return uv;
    }
    vec2 size = vec2(textureSize(_MainTex, 0));
    vec2 outwards = vec2(atLeft ? -1.0 : 1.0, atBottom ? -1.0 : 1.0) / size;
    vec2 within = fract(uv * size);
    vec2 toCorner = vec2(atLeft ? within.x : 1.0 - within.x, atBottom ? within.y : 1.0 - within.y);
    bool isCut = toCorner.x + toCorner.y < 1.0 && texture(_MainTex, uv - vec2(2.0 * outwards.x, 0.0)) != beside &&
                 texture(_MainTex, uv - vec2(0.0, 2.0 * outwards.y)) != beside;
    if (isCut && beside.a == 0.0) {
        // Sheets are cut into cells with two clear texels between. Where the art goes on beyond them, there is no corner.
        isCut = texture(_MainTex, uv + vec2(3.0 * outwards.x, 0.0)).a == 0.0 &&
                texture(_MainTex, uv + vec2(0.0, 3.0 * outwards.y)).a == 0.0;
    }
    return isCut ? uv + vec2(outwards.x, 0.0) : uv;
#else
    return uv;
#endif
}
