namespace Showcase;

/// <summary>A player reads a window for a minute, or leaves the room. He must find it as he left it.</summary>
static class IdleMinute
{
    const float Minute = 61;

    /// <summary>Complains of whatever has come beside the window or over its controls, by itself or when a key is pressed again.</summary>
    public static void Pass(Playing game, Node window)
    {
        Node[] controls = [.. window.All<HitArea>().Select(area => area.Node).Where(Playing.CanTap)];
        var before = LookCheck.PartsBeside(window);
        game.Wait(Minute);
        Compare("a minute");
        foreach (var control in controls)
            if (control.Exists && control.ActiveInTree && Tapping.Obstacle(control, out _) is { } obstacle && !obstacle.StartsWith(window.Place))
                game.Complaints.Add($"{control.Place} could be tapped a minute ago: {obstacle}");
        game.Press(Key.Shift).Wait(0.5f);
        Compare("a key");

        void Compare(string passed)
        {
            if (!window.Exists || !window.ActiveInTree) return;
            foreach (string part in LookCheck.PartsBeside(window).Except(before)) game.Complaints.Add($"After {passed}, {part} has come");
        }
    }
}
