namespace Realm;

[Table("Hangup")]
sealed record HuntingGround(int MapId, int Level, GridCell PosXz);

/// <summary>A festival, which runs from Wednesday to Sunday of every other week. Monsters then drop the five blessings.</summary>
sealed class Festival(Player player) : EventRun(player, EventKind.Festival)
{
    const int Packs = 1, Gifts = 2, Places = 3, Recharging = 4, Spending = 5, TitleSize = 28;
    /// <summary>The states of a line that leads to a place: with a red dot, and without.</summary>
    const uint Inviting = 0, Open = 2;
    const string Buttons = "节日礼包,1|登录有礼,2|节日活动,3|充值返利,4|节日消费,5";

    protected override (DateOnly First, DateOnly Last) Days => (MondayOfWeek(odd: false).AddDays(2), MondayOfWeek(odd: false).AddDays(6));

    protected override void SendSetup()
    {
        Player.Send(ScriptMessages.Of(ScriptType.BeginFestival, EventActions.ShowFestival));
        Player.Send(ScriptMessages.Of(ScriptType.AddFestivalPage, EventActions.ShowFestivalPage, EventActions.TakeOfFestival, Buttons));
    }

    /// <summary>A gift with a need of 1 can be taken every day, all others once a festival.</summary>
    protected override Counter CounterOf(OfferRow row) =>
        (row is { Page: Gifts, Need: 1 } ? Counter.Daily("festival.gift") : Counter.Weekly("festival")).For(row.Id);

    protected override bool HasReached(OfferRow row, int position) => row.Page is Packs or Gifts || row.Page != Places && Total(row) >= row.Need;

    protected override FrameWriter LineOf(OfferRow row, uint position)
    {
        string described = $"{TitleSize}|{row.Title}|{DaysText}|{row.Words}/{row.AwardText}";
        var (state, text) = row.Page switch
        {
            Packs => (TimesTaken(row), $"{row.FullPrice},{row.Price}|{row.AwardText}|{row.Title}"),
            Gifts => (TimesTaken(row), described),
            Places => (row.Need > 0 && Blessings.HoldsAll(Player) ? Inviting : Open, $"{described}/{(row.Place.Length > 0 ? row.Place : HuntingPlace)}"),
            _ => (StateOf(row, position), $"{row.AwardText}/{Total(row)},{row.Need}"),
        };
        return ScriptMessages.Of(ScriptType.AddFestivalRow, (uint)row.Page * 100, state, text, position, row.Pack);
    }

    /// <summary>The hunting ground for the player's level, since monsters far below it drop no blessings.</summary>
    string HuntingPlace
    {
        get
        {
            var grounds = Player.Server.Rows<HuntingGround>().OrderBy(ground => ground.Level).ToList();
            var ground = grounds.FindLast(ground => ground.Level <= Player.Level) ?? grounds[0];
            return $"{ground.MapId},{ground.PosXz.X},{ground.PosXz.Z}";
        }
    }

    int Total(OfferRow row) => row.Page switch { Recharging => Diamonds.Bought, Spending => Diamonds.Spent, _ => 0 };
}

/// <summary>The five blessings of the festival. A full set can be combined at the temple, also when the festival is over.</summary>
static class Blessings
{
    const int Abbot = 10000013, AwardRow = 2302, MostLevelsBelow = 15;
    const double Chance = 0.08;

    static readonly Goods[] set = [.. Enumerable.Range(0, 5).Select(k => new Goods(EventItems.FirstBlessing + (uint)k))];

    public static bool HoldsAll(Player player) => set.All(blessing => player.Role.Owns(blessing.Item) > 0);

    [OnKill]
    public static void Drop(Kill kill)
    {
        if (kill is not { Victim: Monster monster, Victor: { } player } || !new Festival(player).Runs) return;
        if (monster.Spot.Level < player.Level - MostLevelsBelow || Dice.Shared.NextDouble() >= Chance) return;
        var blessing = set[Dice.Shared.Next(set.Length)];
        if (player.Give(blessing).Refused) Drops.Put(kill.Instance, player, blessing.Item, blessing.Count, monster.X, monster.Z);
    }

    /// <summary>A full set lights the red dot of the line that leads to the temple.</summary>
    [OnGain]
    public static void TellFullSet(Player player, Goods goods)
    {
        if (set.Any(blessing => blessing.Item == goods.Item) && HoldsAll(player)) new Festival(player).SendLines();
    }

    [Performs(EventActions.CombineBlessings)]
    public static Result Combine(Player player, uint first, uint second)
    {
        if (!player.IsNearNpc(Abbot)) return Result.TooFar;
        if (player.Server.Row<OfferRow>(AwardRow) is not { } row) return Result.NotOpen;
        if (player.Exchange(set, Rewards.Bound(row.Awards)) is { Refused: true } refusal) return refusal;
        player.Send(ScriptMessages.Of(ScriptType.Notice, 1));
        player.Send(ScriptMessages.Of(ScriptType.PlayFestival));
        new Festival(player).SendLines();
        return Result.Answered;
    }
}
