namespace Qinglan;

/// <summary>The treasure turntable: its prizes, the result of the current draw, and what the player can buy with its tokens.</summary>
sealed class TreasureTurnTableDialManager
{
    public static TreasureTurnTableDialManager Instance => One<TreasureTurnTableDialManager>.Instance;

    /// <summary>The prizes: item, count, and 1 if the prize is rare.</summary>
    public readonly List<IdStruct> treasureTurnTableDial = [];
    /// <summary>The items won by a fivefold draw, and the item won by a single one; 0 for none.</summary>
    public readonly List<int> awardIDs = [];
    public int awardID, LuckyValue;
    /// <summary>True while the page of exchanges is open. Only there can the player preview divine weapons.</summary>
    public bool isOpenDuoBaoDuiHuan;

    public Dictionary<int, TreasureTurnTableExchangeVo> TreasureTurnTableHash { get; } = [];
}

sealed class sAskTreasureTurnTableExchange(byte u8ItemID) : ClientRequest(eC2GType.c2s_444)
{
    protected override void Write(FrameWriter w) => w.U8(u8ItemID);
}

sealed class TreasureTurnTableAnswers : Entries<DialogAnswer>
{
    // The player buys the missing spades on the spot, so that the turntable stays open and he need not look for them in the shop.
    public override IEnumerable<DialogAnswer> All =>
        [new(eDialogSureType.eTreasureTurnTable, () => ShopManager.Instance.OfferItem(EventItems.Spade))];
}
