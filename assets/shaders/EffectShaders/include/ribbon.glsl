// A ribbon behind something fast. Its pages hold one image each: u runs along it, from its head, and v across.
uniform sampler2D _MainTex;      // the colours along it
uniform sampler2D _SecondaryTex;
uniform sampler2D _ThirdTex;
uniform float _ShaderTime;
uniform float _Opacity;
uniform float _Saturation;       // how many lengths the noise streams along it in a second
uniform vec4 _ShaderSpecificData;

vec3 RibbonColour() {
    return texture(_MainTex, vec2(clamp(vUv.x, 0.01, 0.99), 0.5)).rgb;
}

// Noise that streams towards the tail.
float Stream(sampler2D noise, float lengths, float speed) {
    return texture(noise, fract(vec2(vUv.x * lengths + _ShaderTime * speed, vUv.y))).r;
}

// A ribbon shines with the speed of what draws it. Where that hovers it lies folded up, and would add up to a white
// block.
float Stretch() {
    return clamp(0.004 / max(fwidth(vUv.x), 0.0001), 0.0, 1.0);
}
