#version 330
layout(location = 0) in vec2 place;
layout(location = 1) in vec2 corner;
layout(location = 2) in vec4 tint;
layout(location = 3) in float number;

uniform mat4 toClip;

out vec2 uv;
out vec4 colour;
flat out int kind;

void main()
{
    uv = corner;
    kind = int(number + 0.1);
    // Premultiplied: without alpha the colour is added to what lies below.
    colour = vec4(tint.rgb * tint.a, (kind & 16) != 0 ? 0.0 : tint.a);
    gl_Position = vec4(place, 0.0, 1.0) * toClip;
}
