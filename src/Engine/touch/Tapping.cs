namespace Engine;

/// <summary>Touches a node as a player would, for tests.</summary>
static class Tapping
{
    /// <summary>Taps the node. Returns false, with the reason in the log, if a player could not tap it.</summary>
    public static bool Tap(Node target)
    {
        UiRoot.ArrangeAll();
        if (Obstacle(target, out var point) is { } obstacle)
        {
            Log.Warn($"{target.Place} cannot be tapped: {obstacle}");
            return false;
        }
        Input.Push(new(InputKind.Move, point));
        Input.Push(new(InputKind.Down, point, Key.Pointer));
        Input.Push(new(InputKind.Up, point, Key.Pointer));
        return true;
    }

    /// <summary>Why a player could not touch the node now; null if he could.</summary>
    public static string? Obstacle(Node target, out Vector2 point)
    {
        point = default;
        if (!target.Exists) return "it does not exist";
        if (!target.ActiveInTree) return "it is not active";
        if (target.GetOrNull<HitArea>() is not { Running: true } area) return "it has no hit area that is enabled";
        if (RestsAtFirst.Holds(target)) return RestsAtFirst.Reason;
        if (Picking.CameraFor(target) is not { } camera) return "no camera that takes touches shows it";
        var place = camera.ToScreen(area.WorldCenter);
        point = new(place.X, place.Y);
        if (Vector2.Clamp(point, Vector2.Zero, App.ScreenSize) != point) return "it lies outside the screen";
        var hit = Picking.At(point);
        return ReferenceEquals(hit, target) ? null : hit is null ? "nothing can be touched there" : $"{hit.Place} covers it";
    }
}
