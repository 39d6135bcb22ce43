using System.Globalization;

namespace Engine;

/// <summary>Shows windows with sample data, without the game behind them.</summary>
public static class Gallery
{
    /// <summary>Builds a stage with a painted backdrop and opens the windows on it, the first one lowest.</summary>
    public static Node[] Open(params IEnumerable<Template> windows)
    {
        new Node("camera") { LocalPosition = new(0, 0, -10) }.Add<Camera>(c => c.Touches = true);
        var root = new Node("ui");
        root.Add<UiRoot>();
        if (Pack.BuiltIn.Load<Texture>("UI/Gallery/backdrop") is { } painted)
            new Node("backdrop", root).Add<Image>(i => (i.Texture, i.Depth) = (painted, -1)).Node.Add<Covers>();
        return [.. windows.Select(window => Open(window, root))];
    }

    static Node Open(Template template, Node root)
    {
        var window = template.Create(root);
        foreach (var copies in window.All<SampleCopies>(inactive: true)) Copy(copies);
        Flow.Settle();
        foreach (var box in window.All<Box>())
            if (box.State.Excess > 2 && box.Node.GetOrNull<ScrollView>() is null)
                Log.Warn($"{box.Node.Place}: its content is {box.State.Excess:0} units too high");
        return window;
    }

    /// <summary>Shows copies of a template: in the grid beside the template or, without a grid, beside the template itself.</summary>
    static void Copy(SampleCopies copies)
    {
        var (template, parent) = (copies.Node, copies.Node.Parent!);
        var grid = parent.Children.FirstOrDefault(static n => n.GetOrNull<Grid>() is not null);
        for (int i = 0; i < copies.Count; i++)
        {
            var copy = template.Clone(grid ?? parent, (i + 1).ToString(CultureInfo.InvariantCulture));
            SampleItems.Fill(copy, i);
            copy.Active = true;
        }
        grid?.Get<Grid>().Arrange();
    }

    /// <summary>Keeps a picture so large that it covers the window, whatever its shape.</summary>
    sealed class Covers : Component
    {
        public override void LateUpdate()
        {
            var image = Node.Get<Image>();
            var (screen, picture) = (UiRoot.SizeFor(Node), new Vector2(image.Texture!.Width, image.Texture.Height));
            image.Size = picture * MathF.Max(screen.X / picture.X, screen.Y / picture.Y);
        }
    }
}
