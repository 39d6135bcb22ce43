namespace Engine;

/// <summary>Draws a frame: each camera with what its layers hold.</summary>
static class Picture
{
    public static void Draw(Window window) { }
    public static void Reset() { }
}
