namespace Realm;

/// <summary>What clients show of a <see cref="RoomInstance"/>.</summary>
static class LevelMessages
{
    public static FrameWriter At(LevelCue cue, GridCell cell, int room = 0) =>
        ScriptMessages.Of(ScriptType.LeadLevel, (uint)cue, (uint)cell.X, third: (uint)cell.Z, fourth: (uint)room);

    public static FrameWriter Bar(int room, IEnumerable<(int X, int Z)> cells) => ScriptMessages.Of(
        ScriptType.LeadLevel, (uint)LevelCue.Bar, fourth: (uint)room, text: string.Join(',', cells.Select(cell => $"{cell.X},{cell.Z}")));

    /// <summary>Makes the camera fly to the boss and shows his words.</summary>
    public static FrameWriter BossComes(Monster boss) => ScriptMessages.Of(ScriptType.BringBoss, 1, boss.Spot.Kind, "0", (uint)boss.X, (uint)boss.Z);
}
