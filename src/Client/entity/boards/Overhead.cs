namespace Qinglan;

/// <summary>A part of the interface that stays over a head in the world.</summary>
class Overhead : Component
{
    /// <summary>Pixels beyond the window's edge from which this part is switched off.</summary>
    const float Margin = 120;
    /// <summary>Pixels by which the head must have moved before the board follows by whole pixels. With a bit more than half a pixel, a name does not
    /// tremble when the head is on the border between two pixels.</summary>
    const float Play = 0.7f;

    Vector2 pixel;

    /// <summary>Creates a hidden part of this kind among the boards with names. Null if the interface or the template is missing.</summary>
    public static Overhead? Make(string path, string name)
    {
        if (MainLogic.CreatePoolName() is not { } boards || BundleMemManager.Instance.getTemplateByName(path) is not { } template) return null;
        var made = template.Create(boards.Group);
        (made.Name, made.Active) = (name, false);
        made.SetLayer(boards.Group.Layer);
        return made.GetOrAdd<Overhead>();
    }

    /// <summary>Shows this part where the figures' camera sees the point, or hides it if the point is out of view.</summary>
    public void Follow(Vector3 point)
    {
        if (Global.camera is not { } figures || !figures.Exists || UIManager.Instance.GetUICamera() is not { } view) return;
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
