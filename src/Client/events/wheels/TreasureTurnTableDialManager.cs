namespace Qinglan;

/// <summary>The treasure turntable: its prizes, the draw that is being shown, and what its tokens buy.</summary>
sealed class TreasureTurnTableDialManager
{
    public static TreasureTurnTableDialManager Instance => One<TreasureTurnTableDialManager>.Instance;

    /// <summary>Item, count, and 1 for a rare one.</summary>
    public readonly List<IdStruct> treasureTurnTableDial = [];
    /// <summary>What five draws have won, or a single one; 0 for none.</summary>
    public readonly List<int> awardIDs = [];
    public int awardID, LuckyValue;
    /// <summary>The page of exchanges is up; only there are divine weapons previewed.</summary>
    public bool isOpenDuoBaoDuiHuan;

    public Dictionary<int, TreasureTurnTableExchangeVo> TreasureTurnTableHash { get; } = [];
}

sealed class sAskTreasureTurnTableExchange(byte u8ItemID) : ClientRequest(eC2GType.c2s_444)
{
    protected override void Write(FrameWriter w) => w.U8(u8ItemID);
}

sealed class TreasureTurnTableAnswers : Entries<DialogAnswer>
{
    public override IEnumerable<DialogAnswer> All =>
        [new(eDialogSureType.eTreasureTurnTable, () => ShopManager.Instance.OfferItem(EventItems.Spade))];
}
