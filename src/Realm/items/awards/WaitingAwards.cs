namespace Realm;

/// <param name="Level">The level at which a role gets the award; 0 for awards that other features give.</param>
[Table("StorageReward")]
sealed record StoredAwardRow(
    int Id, uint Getitem1, int Num1, uint Getitem2 = 0, int Num2 = 0, uint Getitem3 = 0, int Num3 = 0, uint Getitem4 = 0, int Num4 = 0,
    int Level = 0)
{
    public Goods[] Goods => [new(Getitem1, Num1), new(Getitem2, Num2), new(Getitem3, Num3), new(Getitem4, Num4)];
}

[Saved("awards")]
sealed class WaitingAwardsState
{
    /// <summary>The rows of the awards that wait, the oldest first.</summary>
    public List<int> Rows { get; set; } = [];
}

/// <summary>Awards that wait behind a button of the main window until the player claims them.</summary>
static class WaitingAwards
{
    const byte Added = 1, Removed = 2;

    /// <summary>Adds an award for a role, which may be offline.</summary>
    public static void Add(Server server, Role role, int row)
    {
        role.State<WaitingAwardsState>().Rows.Add(row);
        server.Players.GetValueOrDefault(role.Id)?.Send(Changed(Added, [row]));
    }

    [OnEnter]
    public static void TellAll(Player player)
    {
        foreach (int[] rows in player.Role.State<WaitingAwardsState>().Rows.Chunk(byte.MaxValue)) player.Send(Changed(Added, rows));
    }

    [OnLevelUp]
    public static void AddLevelGifts(Player player, int levelBefore)
    {
        foreach (var gift in player.Server.Rows<StoredAwardRow>().Where(row => row.Level > levelBefore && row.Level <= player.Level))
            Add(player.Server, player.Role, gift.Id);
    }

    [Answers(eC2GType.C2G_GetAwardSysAward)]
    public static Result Claim(Player player, ref FrameReader r)
    {
        var waiting = player.Role.State<WaitingAwardsState>().Rows;
        int row = r.I32();
        if (!waiting.Contains(row)) return Result.AlreadyClaimed;
        if (player.Give(player.Server.Row<StoredAwardRow>(row)?.Goods ?? []) is { Refused: true } refusal) return refusal;
        waiting.Remove(row);
        player.Send(Changed(Removed, [row]));
        return Result.Answered;
    }

    static FrameWriter Changed(byte how, int[] rows) =>
        new FrameWriter(eG2CType.G2C_NoticeUpDataAwardSys).U8(how).U8((byte)rows.Length).All(rows, (w, row) => w.I32(row));
}
