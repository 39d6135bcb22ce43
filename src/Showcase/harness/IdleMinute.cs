namespace Showcase;

/// <summary>The player does nothing for a minute. Afterwards the window and the HUD must look as before.</summary>
static class IdleMinute
{
    const float Minute = 61;

    /// <summary>Parts of the HUD that may appear meanwhile: messages of others, buffs, and features that a new level has opened.</summary>
    static readonly string[] expected = ["/glint", "/friend/notify", "Buff", "/funcNotify"];

    /// <summary>Complains of parts of the HUD that have appeared by themselves or at the next key, and of those that cover a control of the
    /// window.</summary>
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
