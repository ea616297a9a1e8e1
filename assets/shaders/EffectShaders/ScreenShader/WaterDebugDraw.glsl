// The wave buffer itself: where liquid is pushed to, and how strongly.
uniform sampler2D _MainTex;

void main() {
    vec3 wave = texture(_MainTex, vUv).rgb;
    fragColor = vec4(abs(wave.rg - 0.5) * 2.0, wave.b, 1.0);
}
