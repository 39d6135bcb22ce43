#version 330
in vec2 uv;
out vec4 result;

uniform sampler2D picture;
uniform vec4 figure;
uniform vec4 look[4];

// Shows the surface as it was painted, without any light on it.
void main()
{
    vec4 own = texture(picture, look[3].xy == vec2(0.0) ? uv : fract(uv + look[3].xy));
    if (own.a < 0.5) discard;
    if (figure.y > 0.0) own.rgb *= own.rgb * 0.4;
    result = vec4(mix(own.rgb * look[0].rgb, look[1].rgb, look[1].a) * look[0].a, look[0].a);
}
