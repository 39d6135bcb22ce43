namespace Realm;

/// <summary>Buys the cheapest things out of a bag that stays full, so that nobody is kept from picking up for good. He waits a
/// little: the player's own automatic sale comes first.</summary>
[Unbuilt]
static class Pedlar
{
    public const double Waits = 20;
    public const int PlacesFreed = 8;
    /// <summary>The number of the text that tells it.</summary>
    const int HasBought = -99990001;

    [OnGain]
    public static void CallIfFull(Player player, Goods gained)
    {
        if (gained.Currency == eGoldType.none && player.Role.Bag.FreePlaces == 0) Call(player);
    }

    [OnEnter]
    public static void Call(Player player) => player.Server.Timers.After(Waits, () =>
    {
        if (!player.IsOnline || player.Role.Bag.FreePlaces > 0) return;
        var goods =
            (from at in player.Role.Bag.Stacks
             let item = player.ItemAt(at.Key)
             where item is { Price: > 0 }
             // Potions go last of all.
             orderby item.Type is eItemType.eHPMedicine or eItemType.eMPMedicine, (long)item.Price * at.Value.Count
             select (at.Key, at.Value.Count)).Take(PlacesFreed).ToList();
        if (ItemRequests.Sell(player, goods)) player.Send(new FrameWriter(eG2CType.G2C_ErrorMssage).I32(0).I32(HasBought).U32(0));
    });
}
