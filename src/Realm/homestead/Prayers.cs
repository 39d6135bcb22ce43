namespace Realm;

/// <summary>The buff that the role's last prayer has brought, and until when it lasts. The buff of the prayer before is kept as well, as it may last
/// beyond midnight.</summary>
[Saved("omen")]
sealed class Omen
{
    public int Buff { get; set; }
    public uint Until { get; set; }
    public int FormerBuff { get; set; }
    public uint FormerUntil { get; set; }

    public IEnumerable<(int Buff, uint Until)> Lasting(uint now) =>
        new[] { (Buff: FormerBuff, Until: FormerUntil), (Buff, Until) }.Where(omen => now < omen.Until);
}

/// <summary>The owner of a house can pray once a day, and gets one of four omens. Three of them bring luck to one way of improving
/// equipment.</summary>
static class Prayers
{
    const int Omens = 4;

    /// <summary>What the player's omens add to the chance of an improvement. A chance lies between 0 and 1.</summary>
    public static double Luck(Player player, int function) =>
        player.Role.State<Omen>().Lasting(player.Server.UnixTime).Any(omen => PrayerRules.Favours(omen.Buff, function))
            ? PrayerRules.LuckPercent / 100.0 : 0;

    [Performs(HomesteadActions.Pray)]
    public static Result Pray(Player player, uint first, uint second)
    {
        const Result prayed = (Result)(-99993911);
        if (!player.Role.State<House>().IsBought()) return Result.NotAllowed;
        if (player.Counters.Has(DayFlag.Prayed)) return prayed;
        player.Counters.Add(DayFlag.Prayed);
        var (omen, buff) = (player.Role.State<Omen>(), BuffRow.Read(player.Server.Tables, PrayerRules.FirstOmen + Dice.Shared.Next(Omens))!);
        (omen.FormerBuff, omen.FormerUntil) = (omen.Buff, omen.Until);
        (omen.Buff, omen.Until) = (buff.Id, player.Server.UnixTime + (uint)buff.Seconds);
        Show(player);
        string[] notices = ["TodayFitShengXing", "TodayFitShengPin", "TodayFitQiangHua", "TodayNotFit"];
        player.Send(ScriptMessages.Notice(notices[buff.Id - PrayerRules.FirstOmen]));
        return Result.Answered;
    }

    /// <summary>Shows the buffs of the omens again after a log-out or a death, which end a buff but not its omen.</summary>
    [OnEnter]
    public static void Show(Player player)
    {
        foreach (var (omen, until) in player.Role.State<Omen>().Lasting(player.Server.UnixTime))
            if (BuffRow.Read(player.Server.Tables, omen) is { } buff)
                player.Buffs.Add(buff.Until(until, player.Server), PrayerRules.LuckPercent, player);
    }
}
