// Shows a picture only where a mask is white. The mask can be a strip of frames and can slide across the picture.
#include "sprite.glsl"

uniform sampler2D _SecondaryTex;
uniform vec4 _TextureRect;
uniform vec4 _ShaderSpecificData; // a frame's height, the frame's top and the shift, in fractions of the mask

void main() {
    vec2 place = (vec2(vUv.x, 1.0 - vUv.y) - _TextureRect.xy) / max(_TextureRect.zw, vec2(0.0001));
    vec2 slid = clamp(place + _ShaderSpecificData.zw, 0.0, 1.0);
    float mask = texture(_SecondaryTex, vec2(slid.x, 1.0 - _ShaderSpecificData.y - slid.y * _ShaderSpecificData.x)).r;
    fragColor = SampleMain(vUv) * vColor * mask;
}
