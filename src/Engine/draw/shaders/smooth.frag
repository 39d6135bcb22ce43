#version 330
in vec2 uv;
out vec4 result;
uniform sampler2D picture;

// Alpha counts as much as brightness, as dark outlines and shadows would hardly differ from an empty background.
float weight(vec4 colour) { return dot(colour, vec4(0.15, 0.3, 0.05, 0.5)); }
vec4 at(vec2 pixels) { return textureLod(picture, uv + pixels / vec2(textureSize(picture, 0)), 0.0); }

// Copies a picture and blurs it along its edges, which would otherwise show stairs of pixels.
void main()
{
    vec4 a = at(vec2(-0.5, -0.5)), b = at(vec2(0.5, -0.5)), c = at(vec2(-0.5, 0.5)), d = at(vec2(0.5, 0.5));
    float rising = weight(d) - weight(a), falling = weight(b) - weight(c);
    vec2 along = vec2(falling - rising, falling + rising);
    if (length(along) < 0.04)
    {
        result = at(vec2(0.0));
        return;
    }
    along = normalize(along);
    // The nearer an edge is to level or upright, the longer are its stairs, and the farther the blur must reach.
    vec2 far = along * min(0.6 / (min(abs(along.x), abs(along.y)) + 0.01), 1.8);
    result = (at(along * 0.4) + at(along * -0.4)) * 0.3 + (at(far) + at(-far)) * 0.2;
}
