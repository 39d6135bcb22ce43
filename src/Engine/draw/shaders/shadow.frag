#version 330
out vec4 result;
uniform vec4 colour;

void main() { result = vec4(colour.rgb * colour.a, colour.a); }
