#version 330
out vec4 result;
uniform vec4 colour;
uniform float order;

// The depth grows from triangle to triangle, so that overlapping ones darken the ground only once.
void main()
{
    result = vec4(colour.rgb * colour.a, colour.a);
    gl_FragDepth = 0.1 + order * 0.0005 + float(gl_PrimitiveID) * 1.5e-7;
}
