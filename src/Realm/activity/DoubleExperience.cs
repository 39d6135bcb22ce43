namespace Realm;

[Saved("doubleexp")]
sealed class DoubleExperienceState
{
    public uint Until { get; set; }
}

/// <summary>Hours in which kills bring twice the experience: one for each pill, and one a day for free. They add up.</summary>
static class DoubleExperience
{
    const uint Hour = 3600, MostHours = 24;
    const int Buff = 1016, Percent = 100;

    static readonly Counter claimed = Counter.Daily("doubleexp.claimed");

    [OnEnter, OnNewDay]
    public static void Tell(Player player) =>
        player.Send(new FrameWriter(eG2CType.GS_GSSNotifyGetDoubleExpData).Bool(player.Counters.Has(claimed)));

    [OnEnter]
    public static void KeepBuff(Player player)
    {
        if (player.Resident is null) player.Every(2, () => KeepHours(player));
    }

    /// <summary>Death and a log-out end every buff, but not the hours that the player has paid for. So this buff is put on him again, until the saved
    /// end. This end follows the buff, which lasts longer if the machine has slept.</summary>
    [OnWake]
    public static void KeepHours(Player player)
    {
        if (player.Buffs.Has(BUFF_TYPE.BT_BUFF_EXP)) SetEnd(player, SecondsLeft(player));
        else Bless(player);
    }

    [Answers(eC2GType.G2C_GCReqGetDoubleExp)]
    public static Result Claim(Player player, ref FrameReader r)
    {
        if (player.Level < ActivityRules.FreeHourLevel) return Result.LevelTooLow;
        if (player.Claim(claimed, []) is { Refused: true } refusal) return refusal;
        Tell(player);
        return Extend(player, Hour);
    }

    [Uses(Pills.DoubleExperience)]
    public static Result Swallow(Player player, ItemUse use)
    {
        long seconds = (long)use.Cost.Count * Hour;
        if (SecondsLeft(player) + seconds > MostHours * Hour) return Result.AtMaximum;
        if (player.Pay(use.Cost) is { Refused: true } refusal) return refusal;
        Extend(player, seconds);
        player.Send(ScriptMessages.Notice($"杀怪经验加倍，还剩{(SecondsLeft(player) + 59) / 60}分钟"));
        return Result.Answered;
    }

    /// <summary>The seconds until the player's hours are over. After the machine has slept, his buff still lasts as long as before, and counts.</summary>
    static long SecondsLeft(Player player) =>
        Math.Max((long)player.Role.State<DoubleExperienceState>().Until - player.Server.UnixTime, (long)player.Buffs.SecondsLeft(Buff));

    public static Result Extend(Player player, long seconds)
    {
        SetEnd(player, SecondsLeft(player) + seconds);
        Bless(player);
        return Result.Done;
    }

    static void SetEnd(Player player, long seconds) =>
        player.Role.State<DoubleExperienceState>().Until = (uint)(player.Server.UnixTime + seconds);

    static void Bless(Player player)
    {
        if (SecondsLeft(player) is > 0 and var left && BuffRow.Read(player.Server.Tables, Buff) is { } buff)
            player.Buffs.Add(buff with { Seconds = left }, Percent, player);
    }
}
