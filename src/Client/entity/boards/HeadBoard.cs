namespace Qinglan;

/// <summary>A board with a name: its parts, and how it keeps over the head to which it belongs.</summary>
sealed class HeadBoard : Component
{
    /// <summary>Pixels. What lies beyond the window's edge by more is switched off.</summary>
    const float Margin = 120;
    /// <summary>Pixels by which the head must have moved before the board follows by whole ones. A bit more than half of
    /// one, so that a head on the border between two does not make its name tremble.</summary>
    const float Play = 0.7f;

    [Child("name")] public Label nameLab = null!;
    [Child("guild")] public Label guildLab = null!;
    [Child("medal")] public Node medalTexture = null!;
    [Child("hp")] public Node hp = null!;
    [Child("hp/fill")] public Image health = null!;
    [Child("title")] public Node title = null!;
    [Child("title/title_text")] public Label title_text = null!;
    [Child("title/title_effect")] public Node title_effect = null!;
    [Child("Single/TeamName")] public Node teamName = null!;
    [Child("Single/ZenYingName")] public Image zenyingName = null!;
    [Child("Single/LowBloodSprite")] public Node lowBloodSpr = null!;

    Vector2 pixel;

    /// <summary>Whom it names. In a crowd a pool may take it away and give it to another.</summary>
    public Component? Owner { get; private set; }

    /// <summary>As it is for somebody of whom nothing is known.</summary>
    public void Begin(Component owner, string id)
    {
        (Owner, Node.Name, pixel) = (owner, id, default);
        foreach (var part in (ReadOnlySpan<Node>)[guildLab.Node, medalTexture, hp, title, teamName, zenyingName.Node, lowBloodSpr]) part.Active = false;
        title_effect.DestroyChildren();
        Node.Active = false;
    }

    public void End() => Owner = null;

    /// <summary>Shows the board where the figures' camera sees the point, or not at all.</summary>
    public void Follow(Vector3 point, Camera figures, Camera view)
    {
        var seen = figures.ToScreen(point);
        var window = App.ScreenSize;
        bool shown = seen.X > -Margin && seen.Y > -Margin && seen.X < window.X + Margin && seen.Y < window.Y + Margin;
        if (Node.Active != shown) Node.Active = shown;
        if (!shown) return;
        pixel = new(Steady(pixel.X, seen.X), Steady(pixel.Y, seen.Y));
        var place = view.ToWorld(new(pixel, 0)) with { Z = Node.WorldPosition.Z };
        if (Node.WorldPosition != place) Node.WorldPosition = place;
    }

    public static float Steady(float last, float now) => MathF.Abs(now - last) < Play ? last : MathF.Round(now);
}
