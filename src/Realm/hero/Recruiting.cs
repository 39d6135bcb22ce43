namespace Realm;

/// <param name="Good">Each draw whose number is a multiple of this brings a whole hero of at least <paramref name="GoodQuality"/>.</param>
/// <param name="Best">Each draw whose number is a multiple of this brings a whole hero of the best quality; 0 for never.</param>
/// <param name="Weights">How often each quality is drawn, beginning with quality 1.</param>
/// <param name="Fragments">The fewest and the most that a draw without a whole hero brings.</param>
[Table("HeroDraw")]
sealed record DrawRow(int Id, Goods NeedItem, int FreeTimes, [Column("FreeCD")] int SecondsBetweenFree, [Column("Minimum1")] int Good,
    [Column("Minimum2")] int Best, int GoodQuality, int[] ExpItem, int[] RewardTimes, int[][] RewardItem, int[] Weights, int HeroPercent, int[] Fragments)
{
    public Counter Draws => Counter.Lifetime("heroes.draws").For(Id);
    public Counter FreeDraws => Counter.Daily("heroes.free").For(Id);

    public Counter Box(int index) => Counter.Lifetime("heroes.box").For(Id).For(index);
}

[Saved("recruiting")]
sealed class RecruitingState
{
    /// <summary>For each kind of draw, when the next free one is due.</summary>
    public Dictionary<int, uint> FreeFrom { get; } = [];
}

/// <summary>Draws bring heroes or their fragments.</summary>
static class Recruiting
{
    const int BoxesTold = 5;

    [OnEnter, OnNewDay]
    public static void Tell(Player player)
    {
        List<DrawRow> kinds = [.. player.Server.Rows<DrawRow>()];
        player.Send(new FrameWriter(eG2CType.s2c_813).I32(kinds.Count).All(kinds, (w, kind) => w
            .U8((byte)kind.Id).I32(player.Counters[kind.Draws]).U8((byte)player.Counters[kind.FreeDraws]).U32(FreeFrom(player, kind))
            .All(Enumerable.Range(0, BoxesTold), (w, box) => w.Bool(player.Counters.Has(kind.Box(box))))));
    }

    /// <summary>Draws heroes once or several times. Only a single draw can be free.</summary>
    public static Result Draw(Player player, int kindId, int times)
    {
        if (player.Server.Row<DrawRow>(kindId) is not { } kind) return Result.Invalid;
        bool free = times == 1 && player.Counters[kind.FreeDraws] < kind.FreeTimes && FreeFrom(player, kind) <= player.Server.UnixTime + Draws.ClientAhead;
        var books = Rewards.OfTriples(kind.ExpItem).Select(book => book.Times(times));
        if (player.Exchange(free ? [] : [kind.NeedItem.Times(times)], books) is { Refused: true } refusal) return refusal;
        if (free)
        {
            player.Counters.Add(kind.FreeDraws);
            player.Role.State<RecruitingState>().FreeFrom[kind.Id] = player.Server.UnixTime + (uint)kind.SecondsBetweenFree;
        }
        var drawn = Enumerable.Range(0, times).Select(_ => DrawOne(player, kind)).ToList();
        // The result is sent before the new heroes themselves, because the client takes a hero whom it knows already for a duplicate.
        player.Send(new FrameWriter(eG2CType.s2c_812).I32(times).All(drawn, (w, one) => w.I32(one.Hero).U16((ushort)one.Fragments).Bool(false)));
        Heroes.Tell(player, [.. drawn.Select(one => one.Hero).Distinct()]);
        Tell(player);
        player.UpdateAttributes();
        return Result.Answered;
    }

    public static Result ClaimBox(Player player, int kindId, int box)
    {
        if (player.Server.Row<DrawRow>(kindId) is not { } kind || box < 0 || box >= kind.RewardTimes.Length) return Result.Invalid;
        if (player.Counters[kind.Draws] < kind.RewardTimes[box]) return Result.Invalid;
        if (player.Claim(kind.Box(box), Rewards.OfTriples(kind.RewardItem[box])) is { Refused: true } refusal) return refusal;
        Tell(player);
        return Result.Answered;
    }

    /// <returns>The hero, and how many of his fragments are drawn; 0 if he is drawn whole.</returns>
    static (int Hero, int Fragments) DrawOne(Player player, DrawRow kind)
    {
        player.Counters.Add(kind.Draws);
        int number = player.Counters[kind.Draws];
        int promised = kind.Best > 0 && number % kind.Best == 0 ? kind.Weights.Length : number % kind.Good == 0 ? kind.GoodQuality : 0;
        var row = Prizes.Draw(player.Server.Rows<HeroRow>().Where(row => row.Quality >= promised), row => kind.Weights[row.Quality - 1]);
        var hero = player.Role.State<HeroState>().Of(row.Id);
        bool whole = promised > 0 || Dice.Shared.Next(100) < kind.HeroPercent;
        int fragments = whole ? 0 : Dice.Shared.Next(kind.Fragments[0], kind.Fragments[1] + 1);
        if (whole && hero.Level == 0) hero.Level = 1;
        else hero.Fragments += whole ? row.ForDuplicate : fragments;
        return (row.Id, fragments);
    }

    static uint FreeFrom(Player player, DrawRow kind) =>
        player.Server.Credible(player.Role.State<RecruitingState>().FreeFrom.GetValueOrDefault(kind.Id), kind.SecondsBetweenFree);
}
