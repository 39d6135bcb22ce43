#version 330
in vec2 uv;
out vec4 result;
uniform sampler2D picture;
uniform sampler2D soft;                     // the picture, blurred
uniform vec4 amounts;                       // blur, bloom, saturation
uniform vec4 overlay;

void main()
{
    vec3 colour = texture(picture, uv).rgb, far = texture(soft, uv).rgb;
    colour = mix(colour, far, amounts.x);
    vec3 bright = max(far - 0.55, 0.0) * amounts.y * 1.6;
    colour = 1.0 - (1.0 - colour) * (1.0 - min(bright, 1.0));
    colour = mix(vec3(dot(colour, vec3(0.3, 0.59, 0.11))), colour, amounts.z);
    result = vec4(mix(colour, overlay.rgb, overlay.a), 1.0);
}
