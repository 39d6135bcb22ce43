namespace Qinglan;

/// <summary>The faint shadow where feet touch the ground. The long shadow comes from the sun.</summary>
static class FootShade
{
    public const string Name = "shadow";

    /// <summary>Shows or hides the shadow of a figure. Riders have none of their own.</summary>
    public static void Show(Node figure, bool shown) => figure.FindOrNull(Name)?.Active = shown;

    /// <summary>Adds a shadow to a figure, unless it already has one.</summary>
    /// <param name="size">The size of the shadow; 0 for the usual one.</param>
    public static void Add(Node figure, float size = 0)
    {
        if (figure.FindOrNull(Name) is not null) return;
        // The node is added before the shadow has loaded, so that a figure that is soon used again does not get a second one.
        var place = new Node(Name, figure) { LocalScale = new(size > 0 ? size : Global._ShadowSize), Layer = figure.Layer };
        CommonSourcesManager.GetInstance().addCommonEffect(CommonSourcesPathType.CommonSourcesPathType_Shadow, default, Quaternion.Identity,
            Vector3.One, place, () =>
            {
                // The shadow of a mount must be shown or hidden together with the riders.
                foreach (var drawn in figure.All<RenderProperty>()) drawn.reShowGameObj();
            });
    }
}
