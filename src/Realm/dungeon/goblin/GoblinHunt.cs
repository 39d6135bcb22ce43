namespace Realm;

/// <summary>What further entries into the goblins' cave cost. The ID counts the day's purchases from 1.</summary>
[Table("Gbl_goumai")]
sealed record GoblinPriceRow([Column("dia_price")] int Price);

/// <summary>The entries into the goblins' cave: those that the activity gives each day, and those that are bought.</summary>
static class GoblinEntries
{
    const int Asked = 0, Entered = 1, Bought = 2;

    static readonly Counter purchases = Counter.Daily("goblin.purchases");

    [Performs(DungeonActions.OpenGoblins)]
    public static Result Show(Player player, uint first, uint second)
    {
        player.Send(ScriptMessages.Of(ScriptType.OpenGoblins));
        return Result.Answered;
    }

    [OnNewDay]
    public static void BeginDay(Player player) => Tell(player, Asked);

    [Answers(eC2GType.C2G_AskGoblinTimes)]
    public static Result AskTimes(Player player, ref FrameReader r) => Tell(player, Asked);

    [Answers(eC2GType.C2G_AskBuyGoblinTimes)]
    public static Result Buy(Player player, ref FrameReader r)
    {
        if (player.Server.Row<GoblinPriceRow>(player.Counters[purchases] + 1) is not { } row) return Result.LimitReached;
        if (player.Claim(purchases, [], player.Vip.GoblinPurchases, [Money.Diamonds(row.Price)]) is { Refused: true } refusal) return refusal;
        Activities.TellChanges(player);
        return Tell(player, Bought);
    }

    [Answers(eC2GType.C2G_AskEnterGoblin)]
    public static Result Enter(Player player, ref FrameReader r)
    {
        if (player.Server.Maps[MapIds.GoblinHunt] is not { } map) return Result.NotAllowed;
        if (player.Hindrance is { } hindrance) return hindrance;
        if (player.Level < map.Level) return Result.LevelTooLow;
        if (Left(player) == 0) return Result.LimitReached;
        player.PayEntry([], activity: GoblinRules.Activity);
        new GoblinHunt(player, map) { Owner = player.Role.Id, TimeLimit = 120, SecondsAfterResult = 40 }.Enter(player);
        return Tell(player, Entered);
    }

    public static int Left(Player player) => Math.Max(0, (player.Server.Row<ActivityRow>(GoblinRules.Activity)?.Limit ?? 0)
        + player.Counters[purchases] - Activities.TimesDone(player, GoblinRules.Activity));

    static Result Tell(Player player, int reason)
    {
        player.Send(new FrameWriter(eG2CType.G2C_NotifyGoblinRemainTimes).I32(Left(player)).I32(reason).I32(player.Counters[purchases]));
        return Result.Answered;
    }
}

/// <summary>A hunt against the clock. The player wins gold with each blow at a goblin and each kill, and loses some with each blow of a
/// goblin.</summary>
sealed class GoblinHunt(Player first, Map map) : PrivateInstance(first.Server, map)
{
    const int Sight = 3, GoldPerLevel = 10;
    const double SmallReturns = 3, GiantReturns = 20;
    static readonly GridCell entrance = new(24, 16);

    readonly int goldPerKill = GoldPerLevel * first.Level;
    Player hunter = first;
    int small, giants, hitGold, lostGold;

    public int Gain => GoblinRules.Gain((small + giants * GoblinRules.GOBLIN_MONEY_MULTIPLE) * goldPerKill + hitGold - lostGold);

    /// <summary>The client sends this when its countdown has ended, which ends the hunt.</summary>
    [Performs(DungeonActions.EndGoblinHunt)]
    public static Result End(Player player, uint first, uint second)
    {
        (player.Instance as GoblinHunt)?.Finish(Realm.Ending.TimeUp);
        return Result.Answered;
    }

    /// <summary>Multiplies the gold of a finished hunt for diamonds. The gain that the request names is not trusted. The hunt's gold was paid once at
    /// its end, so only the rest is added.</summary>
    [Answers(eC2GType.C2G_AskGoblinMultiBenefit)]
    public static Result Multiply(Player player, ref FrameReader r)
    {
        var (_, times) = (r.U32(), r.U32());
        if (player.Instance is not GoblinHunt { Ending: not null } hunt || times is not (2 or 5)) return Result.Invalid;
        var price = Money.Diamonds(times == 2 ? GoblinRules.DoublePrice : GoblinRules.FivefoldPrice);
        if (player.Exchange([price], [Money.Gold(hunt.Gain * (times - 1))]) is { Refused: true } refusal) return refusal;
        hunt.Close();
        return Result.Answered;
    }

    /// <summary>The player has no time to pick up loot after the end, as the instance closes as soon as he takes his award.</summary>
    protected override bool LeavesTimeToGather => false;

    public override Place EntranceFor(Player player) => PlaceNear(entrance.X, entrance.Z);

    public override Blow Weigh(IFighter target, Blow blow)
    {
        if (Ending is not null || blow.Cures || blow.Damage == 0) return blow;
        if (target is Monster goblin) hitGold += GoblinRules.GoldOfHit(goblin.Spot.Kind);
        else if (target == hunter) lostGold += GoblinRules.GoldOfTheft();
        return blow;
    }

    protected override void OnStarted()
    {
        foreach (var spot in Spots.OfMap(Server, Map.Id)) Spawn(spot, Sight);
    }

    protected override void OnEntered(Player player)
    {
        hunter = player;
        player.Send(ScriptMessages.Of(ScriptType.BeginGoblins, (uint)goldPerKill));
        player.Send(ScriptMessages.Of(ScriptType.CountDown, Map.Id, (uint)SecondsLeft));
    }

    protected override void OnLeft(Player player) => GradedRun.TellLifetime(player, 0);

    protected override void OnKill(Kill kill)
    {
        if (kill.Victim is not Monster goblin) return;
        bool isSmall = goblin.Spot.Kind == GoblinRules.Small;
        if (isSmall) small++;
        else giants++;
        After(isSmall ? SmallReturns : GiantReturns, () =>
        {
            if (Ending is null) Spawn(goblin.Spot, Sight);
        });
    }

    protected override void OnFinished(Ending ending)
    {
        if (ending != Realm.Ending.Abandoned)
        {
            hunter.Send(ScriptMessages.Of(ScriptType.EndGoblins, (uint)small, (uint)giants, third: (uint)hitGold, fourth: (uint)lostGold));
            GradedRun.TellLifetime(hunter, SecondsAfterResult);
        }
        hunter.Grant(Money.Gold(Gain));
        // The player is paid however the hunt has ended, so the price of his entry is not given back.
        hunter.Role.State<WayHome>().Paid = null;
    }
}
