namespace Realm;

/// <summary>
/// Marks what judges the items that one owns only once, such as reins: a <c>static Result? Judge(Server server, Role role, Item item)</c>
/// tells why the role could not use the item, or that he could; null for any other item.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
sealed class OwnedOnceAttribute : Attribute;

/// <summary>Nobody shall pay for what he could not use.</summary>
static class Ownership
{
    public const Result InBag = (Result)(-99992665), NothingForFriend = (Result)(-99992666);

    static readonly Func<Server, Role, Item, Result?>[] judges = Marked.Methods<OwnedOnceAttribute, Func<Server, Role, Item, Result?>>();

    /// <summary>Done if one more of the item would be of use to the role.</summary>
    public static Result WhyUseless(Server server, Role role, uint id)
    {
        if (Item.Of(server, id) is not { } item || judges.Select(judge => judge(server, role, item)).FirstOrDefault(found => found is not null)
            is not { } answer) return Result.Done;
        bool addsTime = server.Row<TermRow>(id) is { Seconds: > 0 };
        bool waits = role.Bag.CountOf(id) > 0 || role.State<PendingPrizes>().Goods.Exists(prize => prize.Item == id);
        return answer == Result.Done && !addsTime && waits ? InBag : answer;
    }
}
