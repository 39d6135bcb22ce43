namespace Engine;

public sealed class Mesh : Asset;
