/*
 * Sells chases after wanted monsters and pays out their award. A chase request passes the checks
 * on bounty, place and rights, then its price is charged. After that it either opens a room whose
 * victory calls back into the payout, or goes to the same payout at once. Two counters per bounty
 * carry the state: a daily one sets price and limit, and a lifetime one records wins and unlocks
 * the chases without a fight. The client's list is sent again after a successful request and on a
 * new day.
 */
namespace Realm;

/// <summary>A bounty on a monster. The row's ID is the kind of monster. The prices depend on how many chases the player has already begun
/// today.</summary>
[Table("Xuanshang")]
sealed record BountyRow(
    uint Id,
    [Column("zhuiji_type")] int Condition,
    [Column("value")] int Value,
    [Column("zhuiji_item")] uint Item,
    [Column("zhuiji_num")] int[] Counts,
    [Column("zhuiji_resources")] eGoldType Currency,
    [Column("zhuiji_resources_num")] int[] Amounts,
    [Column("map_ID")] uint MapId,
    [Column("Pos")] GridCell Cell,
    Goods[] Award)
{
    /// <summary>
    /// The chase number starts at 0, and the last entry of each array holds for all later chases:
    /// with counts 1, 2, 3, chase 5 reads index 2 and costs 3 items. An empty array would give
    /// index -1 and throw.
    /// </summary>
    public Goods[] Price(int chase) =>
        [new(Item, Counts[Math.Min(chase, Counts.Length - 1)]), Money.Of(Currency, Amounts[Math.Min(chase, Amounts.Length - 1)])];
}

/// <summary>The bounties on wanted monsters. A chase is a fight in a copy of the monster's land. Players of a high VIP level who have won it once can
/// be paid without another fight.</summary>
static class Bounties
{
    const int Activity = 14, Captain = 10000001, ByLevel = 1, ByVip = 2, Toughness = 6;
    const double Seconds = 300, SecondsAfterVictory = 8;
    const Result Locked = (Result)(-99999815), NoSuchBounty = (Result)(-99999813), NoChasesLeft = (Result)(-99999812);

    static readonly Counter chases = Counter.Daily("bounty.chases"), won = Counter.Lifetime("bounty.won");

    /// <summary>
    /// The values are cast straight from the request's first byte, so their order is part of the
    /// protocol. An unknown value gets no right to skip the fight and ends as Locked.
    /// </summary>
    enum Kind : byte { Fight, Quick, AllAtOnce }

    [Performs(QuestActions.OpenBounties)]
    public static Result Open(Player player, uint first, uint second)
    {
        player.Send(ScriptMessages.Of(ScriptType.OpenBounties));
        return Result.Answered;
    }

    [Answers(eC2GType.C2G_AskCurZhuiJiCount)]
    public static Result AskCounts(Player player, ref FrameReader r) => Tell(player);

    [OnNewDay]
    public static void BeginDay(Player player) => Tell(player);

    [Answers(eC2GType.C2G_AskZhuiJi)]
    public static Result Chase(Player player, ref FrameReader r)
    {
        var (kind, bounty) = ((Kind)r.U8(), player.Server.Row<BountyRow>(r.U32()));
        if (bounty is null || player.Server.Maps[bounty.MapId] is not { } map) return NoSuchBounty;
        if (!IsOpenTo(player, bounty)) return Locked;
        if (!player.IsNearNpc(Captain)) return Result.TooFar;
        var rights = player.Vip;
        bool maySkip = kind == Kind.Quick && rights.QuickChase || kind == Kind.AllAtOnce && rights.AllChasesAtOnce;
        if (kind != Kind.Fight && !(maySkip && player.Counters.Has(won.For(bounty.Id)))) return Locked;
        if (kind == Kind.Fight && player.Hindrance is { } hindrance) return hindrance;
        var count = chases.For(bounty.Id);
        // With 5 chases allowed and 2 done, all at once means 3 more, priced as chases 2, 3 and 4.
        // The limit must be checked before the price is built, as Enumerable.Range throws on a
        // negative count.
        int done = player.Counters[count], times = kind == Kind.AllAtOnce ? rights.Chases - done : 1;
        if (done >= rights.Chases) return NoChasesLeft;
        var price = Enumerable.Range(done, times).SelectMany(bounty.Price);
        if ((kind == Kind.Fight ? player.PayEntry(price, count) : player.Pay(price)) is { Refused: true } refusal) return refusal;
        if (kind != Kind.Fight)
        {
            player.Counters.Add(count, times);
            for (int i = 0; i < times; i++) Pay(player, bounty);
        }
        else
        {
            player.Send(ScriptMessages.EndTalk());
            // The room is made up from the bounty's own map, cell and monster kind. The award
            // waits for the victory callback, so a lost fight pays nothing.
            new SingleRoom(player.Server, map, new(0, map.Id, bounty.Cell, [], bounty.Id, [], []), winner => Pay(winner, bounty))
            { TimeLimit = Seconds, SecondsAfterResult = SecondsAfterVictory, Toughness = Toughness }.Enter(player);
        }
        return Tell(player);
    }

    static bool IsOpenTo(Player player, BountyRow bounty) =>
        bounty.Condition switch { 0 => true, ByLevel => player.Level >= bounty.Value, ByVip => player.Vip.Level >= bounty.Value, _ => false };

    /// <summary>
    /// Shared by both ways of chasing. The win recorded here is what later lets Chase accept a
    /// request without a fight.
    /// </summary>
    static void Pay(Player player, BountyRow bounty)
    {
        player.Counters.Add(won.For(bounty.Id));
        player.Grant(bounty.Award);
        player.Finish(Deed.Activity, Activity);
    }

    static Result Tell(Player player)
    {
        BountyRow[] all = [.. player.Server.Rows<BountyRow>()];
        var w = new FrameWriter(eG2CType.GSNotifyZhuiJiCount).I32(all.Length);
        foreach (var bounty in all) w.U32(bounty.Id).I32(player.Counters[chases.For(bounty.Id)]).Bool(player.Counters.Has(won.For(bounty.Id)));
        player.Send(w);
        return Result.Answered;
    }
}
