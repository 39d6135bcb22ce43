#version 330
in vec2 uv;
in vec4 colour;
flat in int kind;                           // the texture's number, and how it is mixed: see Ink
out vec4 result;

uniform sampler2D pictures[8];

vec4 texel()
{
    switch (kind & 7)
    {
        case 0: return textureLod(pictures[0], uv, 0.0);
        case 1: return textureLod(pictures[1], uv, 0.0);
        case 2: return textureLod(pictures[2], uv, 0.0);
        case 3: return textureLod(pictures[3], uv, 0.0);
        case 4: return textureLod(pictures[4], uv, 0.0);
        case 5: return textureLod(pictures[5], uv, 0.0);
        case 6: return textureLod(pictures[6], uv, 0.0);
        default: return textureLod(pictures[7], uv, 0.0);
    }
}

void main()
{
    vec4 own = texel();
    result = (kind & 8) != 0 ? colour * own.r : colour * own;
    if ((kind & 32) != 0) result.rgb = vec3(dot(result.rgb, vec3(0.3, 0.59, 0.11)) * 0.85);
}
