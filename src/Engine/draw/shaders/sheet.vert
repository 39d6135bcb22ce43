#version 330
layout(location = 0) in vec3 place;
layout(location = 1) in vec2 corner;
layout(location = 2) in vec4 tint;
layout(location = 3) in vec2 kind;

uniform mat4 toClip;

out vec2 uv;
out vec4 colour;
flat out int slot;
out float cover;

void main()
{
    uv = corner;
    colour = tint;
    slot = int(kind.x);
    cover = kind.y;
    gl_Position = vec4(place, 1.0) * toClip;
}
