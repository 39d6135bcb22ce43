using Raylib_cs;

namespace Engine;

/// <summary>Draws a frame: each camera with what its layers hold.</summary>
static class Picture
{
    public static void Draw()
    {
        Rlgl.ClearColor(0, 0, 0, 255);
        Rlgl.ClearScreenBuffers();
        foreach (var camera in Camera.InOrder)
        {
            Clear(camera);
            UiRoot.Draw(new View(camera));
        }
    }

    public static void Reset() => Camera.Reset();

    static void Clear(Camera camera)
    {
        if (camera.Clear == CameraClear.None) return;
        Rlgl.DrawRenderBatchActive();
        bool all = camera.Clear == CameraClear.All;
        var (r, g, b, _) = camera.Background;
        if (all) Rlgl.ClearColor((byte)(r * 255), (byte)(g * 255), (byte)(b * 255), 255);
        else Rlgl.ColorMask(false, false, false, false);
        Rlgl.EnableDepthMask();
        Rlgl.ClearScreenBuffers();
        if (!all) Rlgl.ColorMask(true, true, true, true);
    }
}
