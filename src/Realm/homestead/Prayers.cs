namespace Realm;

/// <summary>The buff that the role's last prayer has brought, and until when it lasts.</summary>
[Saved("omen")]
sealed class Omen
{
    public int Buff { get; set; }
    public uint Until { get; set; }
}

/// <summary>Once a day the owner of a house prays. Three of the four omens bring luck to one way of improving equipment.</summary>
static class Prayers
{
    const int Omens = 4;

    /// <summary>What is added to a chance between 0 and 1.</summary>
    public static double Luck(Player player, int function) =>
        player.Role.State<Omen>() is var omen && player.Server.UnixTime < omen.Until
        && PrayerRules.Favours(omen.Buff, function)
            ? PrayerRules.LuckPercent / 100.0 : 0;

    [Performs(HomesteadActions.Pray)]
    public static Result Pray(Player player, uint first, uint second)
    {
        const Result prayed = (Result)(-99993911);
        if (!player.Role.State<House>().IsBought()) return Result.NotAllowed;
        if (player.Counters.Has(DayFlag.Prayed)) return prayed;
        player.Counters.Add(DayFlag.Prayed);
        var (omen, buff) = (player.Role.State<Omen>(), BuffRow.Read(player.Server.Tables, PrayerRules.FirstOmen + Dice.Shared.Next(Omens))!);
        (omen.Buff, omen.Until) = (buff.Id, player.Server.UnixTime + (uint)buff.Seconds);
        Show(player);
        string[] notices = ["TodayFitShengXing", "TodayFitShengPin", "TodayFitQiangHua", "TodayNotFit"];
        player.Send(ScriptMessages.Notice(notices[buff.Id - PrayerRules.FirstOmen]));
        return Result.Answered;
    }

    /// <summary>The omen outlasts log-out and death, which both end its buff.</summary>
    [OnEnter]
    public static void Show(Player player)
    {
        var (omen, now) = (player.Role.State<Omen>(), player.Server.UnixTime);
        if (now < omen.Until && BuffRow.Read(player.Server.Tables, omen.Buff) is { } buff)
            player.Buffs.Add(buff with { Seconds = omen.Until - now }, PrayerRules.LuckPercent, player);
    }
}
