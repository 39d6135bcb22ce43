#version 330
in vec2 uv;
out vec4 result;
uniform sampler2D picture;
uniform vec4 way;                           // x, y: distance between two samples, as a share of the picture

void main()
{
    const float share[5] = float[](0.2270, 0.1945, 0.1216, 0.0541, 0.0162);
    vec3 sum = texture(picture, uv).rgb * share[0];
    for (int i = 1; i < 5; i++)
        sum += (texture(picture, uv + way.xy * float(i)).rgb + texture(picture, uv - way.xy * float(i)).rgb) * share[i];
    result = vec4(sum, 1.0);
}
