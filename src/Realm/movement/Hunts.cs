namespace Realm;

/// <param name="Award">The award for reaching the day's goal.</param>
[Table("richang")]
sealed record HuntGoalRow(int[][] Award);

/// <summary>The player gets an award when he has killed a certain number of monsters in a day. Beyond a higher number, monsters give less
/// experience.</summary>
static class Hunts
{
    public static readonly Counter Kills = Counter.Daily("hunt.kills");

    [OnEnter, OnNewDay]
    public static void TellLimit(Player player)
    {
        player.Send(new FrameWriter(eG2CType.s2c_460).I32(Limits(player).Most));
        player.Send(Count(player));
    }

    [Answers(eC2GType.ToGSFromGC_GCReqKillMonsterCount)]
    public static Result TellCount(Player player, ref FrameReader r)
    {
        player.Send(Count(player));
        return Result.Answered;
    }

    [OnKill]
    public static void CountKill(Kill kill)
    {
        if (kill is not { Victim: Monster, Victor: { } victor }) return;
        foreach (var player in victor.SharersOf(kill.Victim))
        {
            int kills = player.Counters.Add(Kills);
            if (kills <= Limits(player).Most) player.Send(Count(player));
            if (kills == Limits(player).Goal && player.Resident is null) Reward(player);
        }
    }

    /// <summary>How much of a monster's experience the player still gets today.</summary>
    public static int Yield(Player player, int experience) =>
        Limits(player) is var (most, _, percent) && player.Counters[Kills] >= most ? experience * percent / 100 : experience;

    static void Reward(Player player)
    {
        player.Grant(Rewards.OfTriples(player.Server.Row<HuntGoalRow>(HuntRules.Activity)?.Award ?? []));
        player.Send(ScriptMessages.Notice("hunt_goal_reached"));
    }

    static FrameWriter Count(Player player) => new FrameWriter(eG2CType.GS_GSNotifyKillMonsterCount).I32(player.Counters[Kills]);

    static (int Most, int Goal, int Percent) Limits(Player player) =>
        ((int)player.Server.Tables.Setting(HuntRules.LimitsSetting, int.MaxValue),
            (int)player.Server.Tables.Setting(HuntRules.LimitsSetting, int.MaxValue, index: 1),
            (int)player.Server.Tables.Setting(HuntRules.LimitsSetting, 100, index: 2));
}
