using static Rules.GateRules;

namespace Realm;

[Saved("gates")]
sealed class GateState
{
    /// <summary>The player's best results in one gate: the most stars and the shortest time.</summary>
    public sealed record Pass(int Stars, int Seconds);

    /// <summary>The best results in the gates that the player has passed, by map.</summary>
    public Dictionary<uint, Pass> Passes { get; } = [];
    /// <summary>The chapters whose award the player has taken.</summary>
    public List<int> Awarded { get; } = [];
}

/// <param name="Award">For each item its id, its count and whether it is bound.</param>
[Table("Zhangjie")]
sealed record ChapterRow([Column("jiangli")] int[] Award);

/// <summary>The gates are the dungeons of the story's chapters. Each opens when the one before is passed; an elite gate also requires that the normal
/// gate of the same place is passed.</summary>
static class Gates
{
    public const Result Locked = (Result)(-99993100), NotAllStars = (Result)(-99993101), AwardIsTaken = (Result)ResultCodes.ChapterAwardTaken;
    const double SecondsForCards = 300;

    public static bool IsGate(Server server, uint map) => server.Row<DungeonRow>(map)?.WhichChapter > 0;
    public static bool HasPassed(Role role, uint map) => role.State<GateState>().Passes.ContainsKey(map);

    public static List<uint> MapsOf(Server server, int chapter) =>
        [.. server.Rows<DungeonRow>().Where(row => row.WhichChapter == chapter).Select(row => row.Id).Order()];

    [OnEnter]
    public static void Tell(Player player)
    {
        var state = player.Role.State<GateState>();
        var marked = state.Awarded.Select(chapter => MapsOf(player.Server, chapter).LastOrDefault()).ToList();
        var message = new FrameWriter(eG2CType.G2C_NotifyRoleMapScheduleList).U32((uint)state.Passes.Count);
        foreach (var (map, pass) in state.Passes)
        {
            var (stars, seconds) = (marked.Contains(map) ? AwardTaken : (byte)pass.Stars, (uint)pass.Seconds);
            if (IsElite(map)) message.U32(GateOf(map)).U8(0).U8(stars).U8(0).U32(0).U32(seconds).U32(0);
            else message.U32(GateOf(map)).U8(stars).U8(0).U8(0).U32(seconds).U32(0).U32(0);
        }
        player.Send(message);
    }

    public static void NotePass(Player player, uint map, int stars, int seconds)
    {
        var passes = player.Role.State<GateState>().Passes;
        var best = passes.GetValueOrDefault(map) ?? new(stars, seconds);
        passes[map] = new(Math.Max(best.Stars, stars), Math.Min(best.Seconds, seconds));
        Tell(player);
    }

    [Enters]
    public static Result? Enter(Player player, uint id)
    {
        // Dungeons that are no gates cannot be entered here, as they have ways in of their own.
        if (!IsGate(player.Server, id)) return player.Server.Row<DungeonRow>(id)?.EnterPos.X > 0 ? Result.NotAllowed : null;
        if (GradedRun.Playable(player.Server, id) is not { } map) return Result.NotAllowed;
        if (player.Hindrance is { } hindrance) return hindrance;
        if (player.Level < map.Level) return Result.LevelTooLow;
        if (!IsOpen(player, id)) return Locked;
        if (player.PayEntry([Energy.Of(EnergyPerRun)]) is { Refused: true } refusal) return refusal;
        new GateRun(player.Server, map) { Owner = player.Role.Id, SecondsAfterResult = SecondsForCards }.Enter(player);
        return Result.Answered;
    }

    [Performs(DungeonActions.ShowChapters)]
    public static Result ShowChapters(Player player, uint first, uint second)
    {
        player.Send(ScriptMessages.Of(ScriptType.ShowChapters));
        return Result.Answered;
    }

    /// <summary>The request ends with a flag for the chapter's mode, which is not read, as the chapter's number already tells the mode.</summary>
    [Answers(eC2GType.C2G_AskChapterAward, Skips = 1)]
    public static Result TakeAward(Player player, ref FrameReader r)
    {
        int chapter = r.U16();
        var state = player.Role.State<GateState>();
        if (player.Server.Row<ChapterRow>(chapter) is not { } row) return Result.Invalid;
        if (state.Awarded.Contains(chapter)) return AwardIsTaken;
        if (!MapsOf(player.Server, chapter).TrueForAll(map => state.Passes.GetValueOrDefault(map)?.Stars == MostStars)) return NotAllStars;
        var outcome = player.Give([.. row.Award.Chunk(3).Select(one => new Goods((uint)one[0], one[1]) { Bound = one[2] != 0 })]);
        if (outcome.Refused) return outcome;
        state.Awarded.Add(chapter);
        Tell(player);
        return Result.Done;
    }

    public static bool IsOpen(Player player, uint map)
    {
        uint before = MapOf(GateOf(map) - 1, IsElite(map));
        return (!IsGate(player.Server, before) || HasPassed(player.Role, before))
            && (!IsElite(map) || HasPassed(player.Role, MapOf(GateOf(map) - EliteOffset, false)));
    }
}

sealed class GateRun(Server server, Map map) : GradedRun(server, map)
{
    const double EliteHealth = 2, EliteAttack = 1.2;

    protected override Spot Adjust(Spot spot) =>
        IsElite(Map.Id) ? spot with { Hp = (int)(spot.Hp * EliteHealth), Attack = (int)(spot.Attack * EliteAttack) } : spot;

    protected override void NoteVictory(Player player) => Gates.NotePass(player, Map.Id, Stars(player.Revivals > 0, Seconds), Seconds);
}
