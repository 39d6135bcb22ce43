namespace Realm;

/// <summary>What the client's scripts are told about items.</summary>
static class ItemScriptMessages
{
    /// <summary>Lets the item's icon fly into the bag, and names the item in the chat.</summary>
    public static FrameWriter Announce(Goods goods) => ScriptMessages.Of(ScriptType.AnnounceItem, goods.Item, (uint)goods.Count);

    /// <summary>Asks the player whether he wants to wear or use the item at this place of the bag.</summary>
    public static FrameWriter Offer(ushort place) => ScriptMessages.Of(ScriptType.OfferItem, place);

    /// <summary>Lets the player choose one of several items from a chest. The action is then told the chosen item, and how many chests he
    /// opens.</summary>
    public static FrameWriter Choice(uint action, uint chest, int most, IEnumerable<uint> items) =>
        ScriptMessages.Of(ScriptType.OfferChoice, action, (uint)most, string.Join('|', items), third: chest);
}
