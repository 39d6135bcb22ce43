namespace Qinglan;

/// <summary>Draws the sprites of one batch of pop-ups over the world. Later batches lie over earlier ones.</summary>
sealed class MeshDrawCallV2 : Component
{
    Image[] images = [];

    public readonly List<PopQuad> quads = [];

    public void UpdateGeometry()
    {
        if (quads.Count == 0) Log.Error("UIWidgets must fill the buffer with 4 vertices per quad. Found 0");
        Node.DestroyChildren();
        images = [.. quads.Select(quad => new Node("quad", Node).Add<Image>(image => image.Sprite = quad.Sprite))];
    }

    /// <param name="time">Seconds since the pop-ups appeared.</param>
    public void Show(float time)
    {
        for (int i = 0; i < images.Length; i++)
        {
            var (key, image) = (quads[i].At(time), images[i]);
            if (FightOverlay.Over(key.Centre) is not { } centre || FightOverlay.Over(key.Centre + Vector3.UnitX) is not { } beside) return;
            (image.Node.WorldPosition, image.Alpha) = (beside, key.Alpha);
            float unit = image.Node.LocalPosition.X;
            image.Node.WorldPosition = centre;
            image.Size = key.Size * MathF.Abs(unit - image.Node.LocalPosition.X);
        }
    }
}
