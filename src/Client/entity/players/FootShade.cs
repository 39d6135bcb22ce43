namespace Qinglan;

/// <summary>The faint shade where feet touch the ground. The long shadow comes from the sun.</summary>
static class FootShade
{
    public const string Name = "shadow";

    /// <summary>A rider casts none of his own.</summary>
    public static void Show(Node figure, bool shown) => figure.FindOrNull(Name)?.Active = shown;

    /// <summary>Unless the figure has one.</summary>
    /// <param name="size">0 for the usual one.</param>
    public static void Add(Node figure, float size = 0)
    {
        if (figure.FindOrNull(Name) is not null) return;
        // Its place is kept at once, so that a figure that is soon used again gets no second one.
        var place = new Node(Name, figure) { LocalScale = new(size > 0 ? size : Global._ShadowSize), Layer = figure.Layer };
        CommonSourcesManager.GetInstance().addCommonEffect(CommonSourcesPathType.CommonSourcesPathType_Shadow, default, Quaternion.Identity,
            Vector3.One, place, () =>
            {
                // That of a mount is drawn with its riders.
                foreach (var drawn in figure.All<RenderProperty>()) drawn.reShowGameObj();
            });
    }
}
