#version 330
layout(location = 0) in vec3 place;
layout(location = 4) in vec4 bone;
layout(location = 5) in vec4 weight;

uniform vec4 bones[192];
uniform mat4 toClip;
uniform vec4 ground;                        // x, z: how far a shadow falls for each unit of height; y: height of the ground

vec4 column(int number)
{
    ivec4 at = ivec4(bone) * 3 + number;
    return bones[at.x] * weight.x + bones[at.y] * weight.y + bones[at.z] * weight.z + bones[at.w] * weight.w;
}

void main()
{
    vec4 p = vec4(place, 1.0);
    vec3 world = vec3(dot(column(0), p), dot(column(1), p), dot(column(2), p));
    world.xz += ground.xz * max(world.y - ground.y, 0.0);
    world.y = ground.y;
    gl_Position = vec4(world, 1.0) * toClip;
}
