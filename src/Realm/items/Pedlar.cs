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

    public static void Call(Player player) => player.Server.Timers.After(Waits, () =>
    {
        if (player.Session.Player != player || player.Role.Bag.Count < Role.BagPlaces) return;
        var goods =
            (from at in player.Role.Bag
             let item = player.ItemAt(at.Key)
             where item is { Price: > 0 }
             // Potions go last of all.
             orderby item.Type is eItemType.eHPMedicine or eItemType.eMPMedicine, (long)item.Price * at.Value.Count
             select (at.Key, at.Value.Count)).Take(PlacesFreed).ToList();
        if (ItemRequests.Sell(player, goods)) player.Send(new FrameWriter(eG2CType.G2C_ErrorMssage).I32(0).I32(HasBought).U32(0));
    });
}
