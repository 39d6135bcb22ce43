#version 330
in vec2 uv;
in vec4 colour;
flat in int slot;
in float cover;                             // 1 hides what is behind, 0 only adds light
out vec4 result;

uniform sampler2D pictures[8];

vec4 texel(int number)
{
    // These differences to the neighbouring pixels are only defined outside of the branches.
    vec2 dx = dFdx(uv), dy = dFdy(uv);
    if (number == 0) return textureGrad(pictures[0], uv, dx, dy);
    if (number == 1) return textureGrad(pictures[1], uv, dx, dy);
    if (number == 2) return textureGrad(pictures[2], uv, dx, dy);
    if (number == 3) return textureGrad(pictures[3], uv, dx, dy);
    if (number == 4) return textureGrad(pictures[4], uv, dx, dy);
    if (number == 5) return textureGrad(pictures[5], uv, dx, dy);
    if (number == 6) return textureGrad(pictures[6], uv, dx, dy);
    return textureGrad(pictures[7], uv, dx, dy);
}

void main()
{
    // Textures in slots from 8 on hold light: their red adds white, their green adds the tint.
    vec4 own = texel(slot & 7);
    vec3 seen = slot < 8 ? own.rgb * colour.rgb : own.g * colour.rgb + own.r;
    result = vec4(seen * colour.a, own.a * colour.a * cover);
}
