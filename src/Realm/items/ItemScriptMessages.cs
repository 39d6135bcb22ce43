namespace Realm;

/// <summary>What the client's scripts are told about items.</summary>
static class ItemScriptMessages
{
    /// <summary>The icon flies into the bag, and the chat names the item.</summary>
    public static FrameWriter Announce(Goods goods) => ScriptMessages.Of(ScriptType.AnnounceItem, goods.Item, (uint)goods.Count);

    /// <summary>The player is asked whether he wants to wear or use what lies there.</summary>
    public static FrameWriter Offer(ushort place) => ScriptMessages.Of(ScriptType.OfferItem, place);

    /// <summary>The action is told the item that the player has chosen, and how many chests he opens.</summary>
    public static FrameWriter Choice(uint action, uint chest, int most, IEnumerable<uint> items) =>
        ScriptMessages.Of(ScriptType.OfferChoice, action, (uint)most, string.Join('|', items), third: chest);
}
