#version 330
in vec2 uv;
in vec3 facing;
in float height;
out vec4 result;

uniform sampler2D picture;
uniform vec4 figure;
uniform vec4 look[4];                       // tint; flash and its share; rim and its power; offset of the picture
uniform vec3 sun;
uniform vec3 eye;                           // towards the viewer
uniform vec3 lit;
uniform vec3 shade;
uniform vec4 dye;                           // hue, saturation, value, share
uniform sampler2D mask;                     // its alpha says where the surface is dyed
uniform int faceless;                       // 1: the picture is not a palette with a face below it

// The upper third of a figure's picture is a palette of 8 x 4 cells. The cells of hair, metal, gold and gems reflect light in ways of their own.
const int HAIR = 1, HAIR_DARK = 11, METAL = 8, GOLD = 4, GEM = 9;

vec3 dyed(vec3 colour)
{
    if (dye.w <= 0.0) return colour;
    vec3 hue = clamp(abs(mod(dye.x * 6.0 + vec3(0.0, 4.0, 2.0), 6.0) - 3.0) - 1.0, 0.0, 1.0);
    float light = dot(colour, vec3(0.3, 0.59, 0.11));
    vec3 mixed = mix(vec3(1.0), hue, dye.y) * dye.z * light * 1.6;
    return mix(colour, mixed, dye.w * texture(mask, uv).a);
}

void main()
{
    vec2 at = look[3].xy == vec2(0.0) ? uv : fract(uv + look[3].xy);
    vec3 own = dyed(texture(picture, at).rgb);
    vec3 colour;
    if (figure.y > 0.0)
        colour = look[2].rgb == vec3(0.0) ? own * own * vec3(0.50, 0.36, 0.42) + vec3(0.03, 0.01, 0.04) : look[2].rgb;
    else
    {
        vec3 n = normalize(facing);
        float light = dot(n, sun);
        float face = faceless == 0 && uv.y > 0.3334 ? 1.0 : 0.0;
        float steps = smoothstep(-0.04, 0.10, light + face * 0.25) * 0.72 + smoothstep(0.42, 0.56, light) * 0.28;
        colour = own * mix(shade, lit, steps);
        if (face == 0.0 && faceless == 0)
        {
            float gleam = max(dot(n, normalize(sun + eye)), 0.0);
            int cell = int(uv.x * 8.0) + 8 * int(uv.y * 12.0);
            if (cell == HAIR || cell == HAIR_DARK) colour += (own * 0.8 + vec3(0.07, 0.06, 0.08)) * smoothstep(0.955, 0.975, gleam);
            else if (cell == METAL || cell == GOLD) colour += vec3(0.42, 0.40, 0.34) * smoothstep(0.93, 0.96, gleam);
            else if (cell == GEM) colour = mix(colour, own * 1.25, 0.75);
        }
        float edge = 1.0 - clamp(dot(n, eye), 0.0, 1.0);
        colour += smoothstep(0.62, 0.80, edge) * smoothstep(-0.2, 0.5, n.y - 0.3 * n.x)
            * (0.18 + 0.45 * own) * vec3(1.0, 0.93, 0.80) * (1.0 - face * 0.8);
        colour += look[2].rgb * pow(edge, max(look[2].a, 0.1));
        colour *= mix(0.86, 1.0, smoothstep(0.0, 0.22, height));
    }
    colour = mix(colour * look[0].rgb, look[1].rgb, look[1].a);
    result = vec4(colour * look[0].a, look[0].a);
}
