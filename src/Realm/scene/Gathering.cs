namespace Realm;

/// <summary>Something that players can gather. Its times are in milliseconds.</summary>
/// <param name="Task">The task to which the thing belongs; 0 if it stands in the map for everybody.</param>
[Table("Collection")]
sealed record CollectionRow(uint Id, [Column("itemID")] uint Item, uint MapId, [Column("XYZPos")] GridCell Cell, [Column("taskID")] uint Task = 0,
    int Level = 0, int CollectTime = 0, [Column("refreshCD")] int Regrowth = 0);

/// <summary>A herb, a log or a vein of ore that all players on the map see.</summary>
sealed record Collectable(CollectionRow Row) : IBeing
{
    const ulong Kind = 101ul << 32;

    public ulong Key => Kind + Row.Id;
    public int X => Row.Cell.X;
    public int Z => Row.Cell.Z;

    public FrameWriter Appearance() => new FrameWriter(eG2CType.GS2G_NotifyMapNpcShow).U32(Row.Id).U32(Row.Id).I32(X).I32(Z);
    public FrameWriter Vanishing(bool dead) => new FrameWriter(eG2CType.GS2G_NotifyMapNpcDisappare).U16(1).U32(Row.Id);
}

sealed class Gathering
{
    /// <summary>How near a player must stand to gather something, in cells.</summary>
    const int Reach = 4;
    /// <summary>Two requests must be at least this share of the gathering time apart. The rest allows for an uneven connection.</summary>
    const double LeastShare = 0.5;
    const Result Gone = (Result)(-99990175);

    double lastAt = double.NegativeInfinity;

    public static void Plant(MapInstance instance)
    {
        foreach (var row in instance.Server.Rows<CollectionRow>())
            if (row.Task == 0 && row.MapId == instance.Map.Id) instance.Add(new Collectable(row));
    }

    /// <summary>Lets the player gather something. Things that belong to a task exist only in his own client, and count for the task instead of
    /// filling his bag.</summary>
    [Answers(eC2GType.C2G_GCMapDynNpcCollectReq)]
    public static Result Gather(Player player, ref FrameReader r)
    {
        uint shared = r.U32(), own = r.U32();
        if (player.Server.Row<CollectionRow>(shared != 0 ? shared : own) is not { } row || !player.Alive) return Result.Invalid;
        if (player.Instance is not { } instance || instance.Map.Id != row.MapId || Terrain.Distance(player, row.Cell.X, row.Cell.Z) > Reach)
            return Result.TooFar;
        if (player.Level < row.Level) return Result.LevelTooLow;
        var (pace, now) = (player.Transient<Gathering>(), player.Server.Timers.Now);
        if (now - pace.lastAt < row.CollectTime / 1000.0 * LeastShare) return Result.Invalid;
        if (instance is GuildWarField field)
        {
            if (field.Seize(player) is { } refusal) return refusal;
        }
        else if (row.Task == 0)
        {
            if (instance.Beings.OfType<Collectable>().FirstOrDefault(thing => thing.Row == row) is not { } thing) return Gone;
            if (player.Give(new Goods(row.Item)) is { Refused: true } refusal) return refusal;
            instance.Remove(thing);
            instance.After(row.Regrowth / 1000.0, () => instance.Add(thing));
        }
        else if (player.Server.Row<TaskRow>(row.Task) is not { } task || !player.Tasks.Advance(task, row.Item))
        {
            player.Send(Answer(ResultCodes.NoTaskToGather));
            return Result.Answered;
        }
        pace.lastAt = now;
        player.Send(Answer(0).U32(row.Id));
        return Result.Answered;
    }

    static FrameWriter Answer(int result) => new FrameWriter(eG2CType.GS2G_NotifyMapDynNpcCollectRes).I32(result);
}
