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
