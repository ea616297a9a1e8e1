// Lifts the darkest quarter of the world's picture, which screens in lit rooms swallow. Black stays black, and every
// colour keeps its hue.
uniform sampler2D _MainTex;

void main() {
#ifdef _IN_PLACE
    vec4 picture = fragColor;
#else
    vec4 picture = texture(_MainTex, vUv);
#endif
    float strongest = max(picture.r, max(picture.g, picture.b));
    fragColor = vec4(picture.rgb * (1.0 + 3.2 * exp(-9.1 * strongest)), picture.a);
}
