/*
 * Applies a camera's blur, bloom, saturation and overlay to a whole picture at once. Look makes
 * the shaders on first use, has Soften leave a small blurred copy in soft[0] if blur or bloom asks
 * for it, and mixes that with the sharp picture into the target. The two soft surfaces are shared
 * by all cameras and overwritten each time.
 */
using Silk.NET.OpenGL;
using static Engine.GraphicsCard;

namespace Engine;

/// <summary>Blur, bloom, saturation and overlay: what a camera does to everything that was drawn up to it.</summary>
static class Lens
{
    static readonly Surface[] soft = [new(), new()];
    static ShaderProgram? blur, mix;

    public static bool IsNeeded(Camera camera) =>
        camera.Blur > 0 || camera.Bloom > 0 || camera.Saturation != 1 || camera.Overlay.A > 0;

    public static void Look(Camera camera, Surface from, Surface to)
    {
        if (blur is null || mix is null) Make();
        Gl.Disable(EnableCap.Blend);
        // Comes before the target is bound, because Soften binds surfaces of its own.
        if (camera.Blur > 0 || camera.Bloom > 0) Soften(from);
        to.Bind(from.Width, from.Height);
        mix!.Use();
        var amounts = new Vector4(Math.Clamp(camera.Blur, 0, 1), camera.Bloom, camera.Saturation, 0);
        ShaderProgram.Set(mix.Place("amounts"), amounts);
        ShaderProgram.Set(mix.Place("overlay"), camera.Overlay.Vector);
        Surface.Cover(from.CardId, soft[0].CardId);
        Gl.Enable(EnableCap.Blend);
    }

    /// <summary>Blurs the picture at a quarter of its width and height, which is cheaper and looks softer.</summary>
    static void Soften(Surface from)
    {
        int width = Math.Max(from.Width / 4, 1), height = Math.Max(from.Height / 4, 1);
        blur!.Use();
        uint picture = from.CardId;
        for (int i = 0; i < 4; i++)
        {
            // Targets run 1, 0, 1, 0, so no pass reads what it writes and the last ends in
            // soft[0].
            var target = soft[(i + 1) % 2];
            target.Bind(width, height);
            // Whole-number division gives 1, 1, 2, 2 small pixels: across and down, then both
            // again, wider.
            float far = 1 + i / 2;
            var way = i % 2 == 0 ? new Vector4(far / width, 0, 0, 0) : new Vector4(0, far / height, 0, 0);
            ShaderProgram.Set(blur.Place("way"), way);
            Surface.Cover(picture);
            picture = target.CardId;
        }
    }

    static void Make()
    {
        blur = new ShaderProgram("screen.vert", "blur.frag");
        mix = new ShaderProgram("screen.vert", "lens.frag");
        mix.Use();
        ShaderProgram.Set(mix.Place("soft"), 1);
    }
}
