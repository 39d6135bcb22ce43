namespace Qinglan;

// Pale copies of his figure that the player leaves behind. Only scripts switch them on.
partial class CharacterPlayer
{
    const float BetweenImages = 0.3f;

    Routine? images;

    public void setCloneMode(bool on)
    {
        images?.Stop();
        images = on ? Run(clone()) : null;
    }

    IEnumerator clone()
    {
        while (true)
        {
            yield return Wait.Seconds(BetweenImages);
            var image = new Node("test");
            foreach (var part in Node.All<MeshPart>()) Leave(part, image);
            image.Add<cloneControll>();
        }
    }

    /// <summary>Adds a copy of this part to the image, in its present pose.</summary>
    static void Leave(MeshPart part, Node image)
    {
        if (part.Mesh is not { } mesh) return;
        var copy = new Node("BakedFrame1", image) { Layer = part.Node.Layer };
        (copy.WorldPosition, copy.WorldRotation) = (part.Node.WorldPosition, part.Node.WorldRotation);
        var still = copy.Add<MeshPart>();
        still.Mesh = part.Skinned ? part.Bake() : mesh;
        still.Materials = part.Materials;
    }
}
