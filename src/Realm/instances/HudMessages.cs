namespace Realm;

/// <summary>A goal that the player has on a map, and how much of it is done.</summary>
/// <param name="CountsDown">True to show how much is left instead of "done/all".</param>
/// <param name="Place">The cell to which the player walks when he taps the goal.</param>
sealed record Goal(string Name, int Done, int All, bool CountsDown = false, GridCell? Place = null);

/// <summary>What an instance shows on the main window. It stays there until it is replaced, also on other maps.</summary>
static class HudMessages
{
    const int TitleBytes = 400, NameBytes = 200;
    /// <summary>The effects for a victory and a defeat: rows of EffectPlay.xml.</summary>
    const int Victory = 5, Defeat = 6;

    /// <summary>Shows the player's goals. Without any goals their panel is hidden.</summary>
    public static FrameWriter Goals(string title, params Goal[] goals) => new FrameWriter(eG2CType.G2C_GSNotifySceneCount)
        .Bool(goals.Length > 0).Text(title, TitleBytes).U8((byte)goals.Length)
        .All(goals.Index(), (w, row) => w.I32(row.Index).I32(row.Item.CountsDown ? 2 : 1).I32(row.Item.Done).I32(row.Item.All)
            .Text(row.Item.Place is { } place ? $"{row.Item.Name}|{place.X}|{place.Z}" : row.Item.Name, NameBytes));

    /// <summary>Shows a clock that counts down to this time. A time that has passed hides the clock.</summary>
    public static FrameWriter EndsAt(uint unixTime) => new FrameWriter(eG2CType.s2c_911).U32(0).U32(unixTime);

    /// <summary>Shows a large 胜利 or 失败 over the scene, for instances that end without a window.</summary>
    public static FrameWriter Result(bool won) => OnScreen(won ? Victory : Defeat);

    /// <summary>Shows an effect over the whole screen.</summary>
    /// <param name="effect">A row of EffectPlay.xml.</param>
    public static FrameWriter OnScreen(int effect) => ScriptMessages.Of(ScriptType.ShowEffect, 1, text: $"{effect}");

    /// <summary>Ends the cooldowns of all the player's skills.</summary>
    public static void ResetCooldowns(this Player player)
    {
        player.Role.Rests.Clear();
        player.Send(new FrameWriter(eG2CType.s2c_909));
    }
}
