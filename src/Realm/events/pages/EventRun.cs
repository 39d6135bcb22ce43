namespace Realm;

enum EventKind { Opening = 1, Festival, Merge }

/// <summary>A line of an event's page: a pack, or an award for reaching something.</summary>
/// <param name="Need">What must be reached for the award: diamonds, points or a day, depending on the page.</param>
/// <param name="Pack">The item that stands for a pack in the window.</param>
/// <param name="Place">The place to which the line leads, as "map,x,z"; empty for most lines.</param>
[Table("EventOffer")]
sealed record OfferRow(int Id, EventKind Event, int Page, Goods[] Awards, int Need = 0, int Price = 0, int FullPrice = 0, uint Pack = 0,
    string Title = "", string Words = "", string Place = "")
{
    public string AwardText => string.Join('|', Awards.Select(goods => $"{goods.Item},{goods.Count}"));
}

/// <summary>One player's part in an event whose window is filled by the server. Each kind of event has its own texts and numbers for the
/// lines.</summary>
abstract class EventRun(Player player, EventKind kind)
{
    public const Result NotReached = (Result)(-99993800);
    const Result Over = (Result)(-99993801);

    protected Player Player => player;
    protected Server Server => player.Server;

    /// <summary>The first and last day of the event that runs now, or else of the nearest one.</summary>
    protected abstract (DateOnly First, DateOnly Last) Days { get; }

    public bool Runs => player.Resident is null && Days.First <= Server.Today && Server.Today <= Days.Last;

    protected DiamondLedger.Sums Diamonds => player.Role.State<DiamondLedger>().Between(Days.First, Days.Last);
    protected string DaysText => $"{Days.First.Month}月{Days.First.Day}日 至 {Days.Last.Month}月{Days.Last.Day}日";
    /// <summary>The number by which the client names the first line of a page.</summary>
    protected virtual int FirstLine => 1;

    IEnumerable<OfferRow> Rows => Server.Rows<OfferRow>().Where(row => row.Event == kind).OrderBy(row => row.Id);

    protected abstract void SendSetup();
    protected abstract FrameWriter LineOf(OfferRow row, uint position);
    protected abstract bool HasReached(OfferRow row, int position);
    protected abstract Counter CounterOf(OfferRow row);
    protected virtual int LimitOf(OfferRow row) => 1;

    protected uint TimesTaken(OfferRow row) => (uint)player.Counters[CounterOf(row)];

    /// <summary>The state of a line: 0 not reached, 1 to be claimed, 2 claimed.</summary>
    protected uint StateOf(OfferRow row, uint position) => TimesTaken(row) > 0 ? 2u : HasReached(row, (int)position) ? 1u : 0;

    protected OfferRow[] RowsOf(long page) => [.. Rows.Where(row => row.Page == page)];

    public void Announce()
    {
        if (Runs) SendSetup();
        else if (Server.Today == Days.Last.AddDays(1)) player.Send(ScriptMessages.Of(ScriptType.EndEvent, (uint)kind));
        SendLines();
    }

    public Result SendLines()
    {
        if (!Runs) return Over;
        foreach (var page in Rows.GroupBy(row => row.Page))
            foreach (var (position, row) in page.Index()) player.Send(LineOf(row, (uint)position));
        return Result.Answered;
    }

    public Result Take(uint page, uint line)
    {
        if (!Runs) return Over;
        int position = (int)line - FirstLine;
        if (RowsOf(page).ElementAtOrDefault(position) is not { } row) return Result.Invalid;
        if (!HasReached(row, position)) return NotReached;
        Goods[] cost = row.Price > 0 ? [Money.Diamonds(row.Price)] : [];
        if (player.Claim(CounterOf(row), Rewards.Bound(row.Awards), LimitOf(row), cost) is { Refused: true } refusal) return refusal;
        return SendLines();
    }

    /// <summary>The Monday on which the last event of a kind began. Festivals and merge events take turns, week by week.</summary>
    protected DateOnly MondayOfWeek(bool odd)
    {
        int week = Server.Today.DayNumber / 7;
        return DateOnly.FromDayNumber(7 * (week % 2 == 1 == odd ? week : week - 1));
    }
}

static class EventRequests
{
    const double SecondsBetweenLooks = 2;

    static EventRun[] RunsOf(Player player) => [new OpeningEvent(player), new Festival(player), new MergeEvent(player)];

    [OnEnter, OnNewDay]
    public static void Announce(Player player)
    {
        if (player.Resident is not null) return;
        foreach (var run in RunsOf(player)) run.Announce();
    }

    /// <summary>Sends the lines again when the player has bought or spent diamonds anywhere, as that may light a red dot.</summary>
    [OnEnter]
    public static void FollowDiamonds(Player player)
    {
        if (player.Resident is not null) return;
        var told = Today();
        player.Every(SecondsBetweenLooks, () =>
        {
            if (told == Today()) return;
            told = Today();
            foreach (var run in RunsOf(player)) run.SendLines();
        });

        DiamondLedger.Sums Today() => player.Role.State<DiamondLedger>().On(player.Server.Today);
    }

    [Performs(EventActions.ShowOpening), Performs(EventActions.ShowOpeningPage)]
    public static Result ShowOpening(Player player, uint first, uint second) => new OpeningEvent(player).SendLines();

    [Performs(EventActions.TakeOfOpening)]
    public static Result TakeOfOpening(Player player, uint page, uint line) => new OpeningEvent(player).Take(page, line);

    [Performs(EventActions.ShowFestival), Performs(EventActions.ShowFestivalPage)]
    public static Result ShowFestival(Player player, uint first, uint second) => new Festival(player).SendLines();

    [Performs(EventActions.TakeOfFestival)]
    public static Result TakeOfFestival(Player player, uint page, uint line) => new Festival(player).Take(page, line);

    [Performs(EventActions.ShowMerge), Performs(EventActions.ShowMergePage)]
    public static Result ShowMerge(Player player, uint first, uint second) => new MergeEvent(player).SendLines();

    [Performs(EventActions.TakeOfMerge)]
    public static Result TakeOfMerge(Player player, uint page, uint line) => new MergeEvent(player).Take(page, line);
}
