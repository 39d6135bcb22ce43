namespace Showcase;

/// <summary>A player reads a window for a minute, or leaves the room. He must find it as he left it.</summary>
static class IdleMinute
{
    const float Minute = 61;

    /// <summary>Others may have written to him, a match may have strengthened him, or a level has brought something new.</summary>
    static readonly string[] expected = ["/glint", "/friend/notify", "Buff", "/funcNotify"];

    /// <summary>Complains of what has come by itself or when a key is pressed again, but for other players' questions.</summary>
    public static void Pass(Playing game, Node window)
    {
        Node[] controls = [.. window.All<HitArea>().Select(area => area.Node).Where(Playing.CanTap)];
        var before = LookCheck.PartsOfHud();
        game.Wait(Minute);
        string? above = MainView.mainView is { IsLocked: true } ? Tapping.Obstacle(game.See("ScreenLockPanel/mask"), out _) : null;
        if (above?.StartsWith("LoadingPanel/") == true) game.Await(() => Playing.IsInWorld);
        else if (above is not null) game.Complaints.Add($"The lock lies below: {above}");
        game.Unlock();
        Compare("a minute");
        foreach (var control in controls)
            if (control.Exists && control.ActiveInTree && Tapping.Obstacle(control, out _) is { } obstacle && obstacle.StartsWith("ui_main_new/"))
                game.Complaints.Add($"{control.Place} could be tapped a minute ago: {obstacle}");
        game.Press(Key.Shift).Wait(0.5f);
        Compare("a key");

        void Compare(string passed)
        {
            if (!window.Exists || !window.ActiveInTree) return;
            foreach (string part in LookCheck.PartsOfHud().Except(before).Where(part => !expected.Any(part.Contains)))
                game.Complaints.Add($"After {passed}, {part} has come");
        }
    }
}
