namespace Realm;

/// <summary>Removes expired items from the bag once a minute. Until then no exchange accepts them.</summary>
static class ItemExpiry
{
    const double Interval = 60;

    [OnEnter]
    public static void Start(Player player)
    {
        Remove(player);
        player.Every(Interval, () => Remove(player));
    }

    static void Remove(Player player)
    {
        var expired = player.Role.Bag.Stacks.Where(at => at.Value.HasExpired(player.Server.UnixTime)).ToList();
        if (expired.Count == 0) return;
        player.EditBag(bag => expired.ForEach(at => bag[at.Key] = null));
        foreach (var (_, stack) in expired) player.Send(ChatMessages.System($"{Item.Of(player.Server, stack.Item)?.Name}已过期。"));
    }
}
