#version 330
layout(location = 0) in vec3 place;
layout(location = 1) in vec3 normal;
layout(location = 2) in vec4 outward;       // smooth normal for the outline; w: how freely this corner sways
layout(location = 3) in vec2 corner;
layout(location = 4) in vec4 bone;
layout(location = 5) in vec4 weight;

uniform vec4 bones[192];                    // three columns for each bone: from the mesh to the world
uniform mat4 toClip;
uniform vec4 figure;                        // x: the figure's own clock, y: width of the outline, z: height of the feet, w: size

out vec2 uv;
out vec3 facing;
out float height;

// A column of the blended matrix of this corner's bones.
vec4 column(int number)
{
    ivec4 at = ivec4(bone) * 3 + number;
    return bones[at.x] * weight.x + bones[at.y] * weight.y + bones[at.z] * weight.z + bones[at.w] * weight.w;
}

void main()
{
    vec4 x = column(0), y = column(1), z = column(2), p = vec4(place, 1.0);
    vec3 world = vec3(dot(x, p), dot(y, p), dot(z, p));
    // The tips of hair and the hems of clothes sway a little even when the bones stand still.
    float t = figure.x;
    world += outward.w * figure.w * 0.011 * vec3(
        sin(t * 2.6 + place.y * 9.0),
        0.25 * sin(t * 3.1 + place.x * 12.0),
        cos(t * 2.1 + place.y * 8.0));
    if (figure.y > 0.0)
        world += figure.y * normalize(vec3(dot(x.xyz, outward.xyz), dot(y.xyz, outward.xyz), dot(z.xyz, outward.xyz)));
    facing = vec3(dot(x.xyz, normal), dot(y.xyz, normal), dot(z.xyz, normal));
    height = (world.y - figure.z) / figure.w;
    uv = corner;
    gl_Position = vec4(world, 1.0) * toClip;
}
