namespace Realm;

/// <summary>The terms of fashions and decorations, which last for a time or for good.</summary>
static class Terms
{
    /// <summary>Stands for "for good", both as the end and as the length of a term.</summary>
    public const int ForGood = -1;
    public const int CheckSeconds = 5;
    public const Result NotActive = (Result)(-99992661), OwnedForGood = (Result)(-99992662), OtherSex = (Result)(-99992663);
    const int EitherSex = 2;

    /// <param name="until">The Unix time at which the term ends, or <see cref="ForGood"/>.</param>
    public static bool Runs(Server server, long until) => until == ForGood || until > server.UnixTime;

    /// <summary>The last digit of the item's id tells for which sex it is.</summary>
    public static bool Suits(Role role, uint item) => item % 10 == role.Sex || item % 10 == EitherSex;

    /// <param name="until">The end of the term that the role already has for the same fashion or decoration.</param>
    public static Result WhyUseless(Role role, uint item, long until) =>
        !Suits(role, item) ? OtherSex : until == ForGood ? OwnedForGood : Result.Done;

    /// <summary>Uses up the item, and adds its term to what is left of the current one.</summary>
    public static Result Extend(Player player, uint item, ref long until)
    {
        if (player.Server.Row<TermRow>(item) is not { Seconds: not 0 and var seconds }) return Result.Invalid;
        if (WhyUseless(player.Role, item, until) is not Result.Done and var useless) return useless;
        if (player.Pay(new Goods(item, 1)) is { Refused: true } refusal) return refusal;
        until = seconds == ForGood ? ForGood : Math.Max(until, player.Server.UnixTime) + seconds;
        return Result.Done;
    }
}

[Table("Item")]
sealed record TermRow([Column("FashionTime")] int Seconds = 0);
