// The picture as it is, without transparency.
uniform sampler2D _MainTex;

void main() {
    fragColor = vec4(texture(_MainTex, vUv).rgb, 1.0);
}
