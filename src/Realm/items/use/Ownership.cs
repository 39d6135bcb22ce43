namespace Realm;

/// <summary>Marks a method that judges items which a role can own only once, such as reins. A <c>static Result? Judge(Server server, Role role, Item
/// item)</c> returns why the role could not use the item, Done if it could, and null for any other item.</summary>
[AttributeUsage(AttributeTargets.Method)]
sealed class OwnedOnceAttribute : Attribute;

/// <summary>Keeps players from paying for items that they could not use.</summary>
static class Ownership
{
    public const Result InBag = (Result)(-99992665), NothingForFriend = (Result)(-99992666);

    static readonly Func<Server, Role, Item, Result?>[] judges = Marked.Methods<OwnedOnceAttribute, Func<Server, Role, Item, Result?>>();

    /// <summary>Why one more of the item would be useless to the role; Done if it would be of use.</summary>
    public static Result WhyUseless(Server server, Role role, uint id)
    {
        if (Item.Of(server, id) is not { } item || judges.Select(judge => judge(server, role, item)).FirstOrDefault(found => found is not null)
            is not { } answer) return Result.Done;
        bool addsTime = server.Row<TermRow>(id) is { Seconds: > 0 };
        bool waits = role.Bag.CountOf(id) > 0 || role.State<PendingPrizes>().Goods.Exists(prize => prize.Item == id);
        return answer == Result.Done && !addsTime && waits ? InBag : answer;
    }
}
