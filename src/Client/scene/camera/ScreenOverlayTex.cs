namespace Qinglan;

/// <summary>Lays one of three pictures over the whole view of the world.</summary>
[Order(170)]
sealed class ScreenOverlayTex : Component
{
    /// <summary>How the picture is laid over the world. The first two modes add its light; the others cover the world as far as the picture is
    /// opaque.</summary>
    public enum OverlayBlendMode { Additive, ScreenBlend, Multiply, Overlay, AlphaBlend }

    const float FullStrength = 0.3f;

    public OverlayBlendMode blendMode = OverlayBlendMode.Overlay;
    public float intensity = 1;
    /// <summary>Paths of the pictures.</summary>
    public string texture0 = "", texture1 = "", texture2 = "";
    /// <summary>The number of the picture that is shown, from 1 to 3; 0 for none. Any other number keeps the present picture.</summary>
    public int index;

    Quad? sheet;

    /// <summary>Creates the sheet for the picture. It hangs in front of the figures' camera, which draws over the ground.</summary>
    public bool CheckResources()
    {
        if (!sheet.Exists && Global.camera.Exists)
            sheet = new Node("overlay", Global.camera.Node) { LocalPosition = Vector3.UnitZ }.Add<Quad>(quad => quad.Facing = Facing.Camera);
        return sheet.Exists;
    }

    public override void OnDisable() => sheet?.Node.Destroy();

    public override void LateUpdate()
    {
        if (sheet.Exists) sheet.Enabled = index != 0;
        if (index == 0 || !CheckResources()) return;
        string path = index switch { 1 => texture0, 2 => texture1, 3 => texture2, _ => "" };
        if (path.Length > 0) sheet!.Texture = Pack.BuiltIn.Load<Texture>(path);
        sheet!.Additive = blendMode is OverlayBlendMode.Additive or OverlayBlendMode.ScreenBlend;
        sheet.Color = (blendMode == OverlayBlendMode.Multiply ? Color.Black : Color.White) with { A = intensity * FullStrength };
        sheet.Size = new Vector2(3 * Global.camera!.Size * App.ScreenSize.X / App.ScreenSize.Y);
        // Each picture is shown at another angle, so that the screen also flickers if all three pictures are the same.
        sheet.Node.LocalAngles = new(0, 0, index * 11);
    }
}
