namespace Realm;

/// <summary>What happens to a reward for which the bag has no room.</summary>
enum WhenFull { Refuse, Mail }

/// <summary>How an exchange went. A request can return it as its result.</summary>
sealed record Outcome(Result Result)
{
    public bool Done => Result == Result.Done;
    public bool Refused => !Done;

    /// <summary>The goods that were missing, and how many of them.</summary>
    public Goods? Shortage { get; init; }

    /// <summary>The goods that were taken, with their binding, expiry and equipment records, so that they can be put elsewhere.</summary>
    public IReadOnlyList<Goods> Paid { get; init; } = [];

    /// <summary>How many of the taken items were bound.</summary>
    public int BoundOf(uint item) => Paid.Where(paid => paid.Item == item && paid.Bound).Sum(paid => paid.Count);

    public static implicit operator Result(Outcome outcome) => outcome.Result;

    public static Outcome Lacking(Goods missing) => new(missing.Currency switch
    {
        eGoldType.none => Result.NotEnoughItems,
        eGoldType.exp => Result.NotEnoughExperience,
        eGoldType.fushi => Result.NotEnoughSkillPoints,
        var currency => Result.NotEnoughCurrency - (int)currency,
    })
    { Shortage = missing };
}
