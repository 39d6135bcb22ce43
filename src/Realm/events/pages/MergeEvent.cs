namespace Realm;

/// <summary>The weeks between the festivals: a gift for each day, double experience, and points for kills and activities.</summary>
sealed class MergeEvent(Player player) : EventRun(player, EventKind.Merge)
{
    const int SigningIn = 1, Gathering = 3, Packs = 4, Recharging = 5, PackLimit = 3, PointsOfActivity = 10, FirstDays = 14;
    const string Buttons = "1;合服签到|2;双倍经验|3;众志聚力|4;特惠礼包|5;充值回馈";

    static readonly Counter points = Counter.Weekly("merge.points"), daysSeen = Counter.Weekly("merge.days"), seenToday = Counter.Daily("merge.seen");

    /// <summary>The event does not take place in the first two weeks of a world, when there is nothing to celebrate yet.</summary>
    protected override (DateOnly First, DateOnly Last) Days
    {
        get
        {
            var first = MondayOfWeek(odd: true);
            while (Server.DaysOpen + first.DayNumber - Server.Today.DayNumber <= FirstDays) first = first.AddDays(2 * 7);
            return (first, first.AddDays(6));
        }
    }

    protected override int FirstLine => 0;

    int MostPoints => RowsOf(Gathering).Select(row => row.Need).DefaultIfEmpty().Max();

    protected override void SendSetup()
    {
        if (Player.Claim(seenToday, []).Done) Player.Counters.Add(daysSeen);
        string values = $"活动时间：{DaysText}|活动期间每登录一天，即可多领一份|{MostPoints}|击败一只妖物得1点，完成一次日常活动得{PointsOfActivity}点"
            + $"|{PackLimit}|每种礼包限购{PackLimit}次";
        Player.Send(ScriptMessages.Of(ScriptType.BeginMerge, EventActions.ShowMerge));
        Player.Send(ScriptMessages.Of(ScriptType.AddMergePage, EventActions.ShowMergePage, EventActions.TakeOfMerge, $"{Buttons}|{values}",
            third: 1, fourth: Recharging));
    }

    protected override Counter CounterOf(OfferRow row) => Counter.Weekly("merge").For(row.Id);
    protected override int LimitOf(OfferRow row) => row.Page == Packs ? PackLimit : 1;
    protected override bool HasReached(OfferRow row, int position) => Reached(row) >= row.Need;

    /// <summary>The client opens its window only when it has got the very last line, which has the number 502.</summary>
    protected override FrameWriter LineOf(OfferRow row, uint position)
    {
        uint reached = (uint)Reached(row), state = row.Page == Packs ? TimesTaken(row) : StateOf(row, position);
        var (value, text) = row.Page switch
        {
            SigningIn => (reached == row.Need ? 1u : 0, row.AwardText),
            Gathering => (reached, $"{row.AwardText}|聚力{row.Need}"),
            Packs => (row.Pack, $"{row.AwardText}|{row.FullPrice},{row.Price}"),
            _ => (reached, $"{row.AwardText}|{reached},{row.Need}"),
        };
        bool isLast = row.Page == Recharging && row.Id == RowsOf(Recharging)[^1].Id;
        return ScriptMessages.Of(ScriptType.AddMergeRow, (uint)row.Page * 100 + (isLast ? 2u : 1), position, text, state, value);
    }

    int Reached(OfferRow row) => row.Page switch
    {
        SigningIn => Player.Counters[daysSeen],
        Gathering => Math.Min(Player.Counters[points], MostPoints),
        Recharging => Diamonds.Bought,
        _ => 0,
    };

    public static bool DoublesExperience(Player player) => new MergeEvent(player).Runs;

    [OnKill]
    public static void CountKill(Kill kill)
    {
        if (kill is { Victim: Monster, Victor: { } player } && new MergeEvent(player) is { Runs: true } run) run.Gather(1);
    }

    [OnFinish]
    public static void RewardActivity(Player player, Deed deed, int id)
    {
        if (deed == Deed.Activity && new MergeEvent(player) is { Runs: true } run) run.Gather(PointsOfActivity);
    }

    /// <summary>Adds points, and sends the lines that show them, since the player may have the window open.</summary>
    void Gather(int gained)
    {
        if (Player.Counters.Add(points, gained) - gained >= MostPoints) return;
        foreach (var (position, row) in RowsOf(Gathering).Index()) Player.Send(LineOf(row, (uint)position));
    }
}
