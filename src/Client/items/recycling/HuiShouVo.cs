namespace Qinglan;

/// <summary>Something that the player has sold and can buy back.</summary>
sealed class HuiShouVo : ListedEquipment
{
    /// <summary>The number of the sale, by which requests name it. Later sales have higher numbers.</summary>
    public uint hszInstanceId;
    public uint itemId, HaveTime;
    /// <summary>The place in the bag where the item lay.</summary>
    public ushort BagPos;
    public ushort itemNum, NaiJiuduzhi;
    public bool bBind, bEquipBody;

    /// <summary>The price for buying the item back, in gold.</summary>
    public long BuyBackPrice => (long)ItemTemplate.Of(itemId).silivePrice * itemNum * BagRules.BuyBackFactor;

    public static HuiShouVo Read(ref FrameReader r)
    {
        var sold = new HuiShouVo
        {
            hszInstanceId = r.U32(),
            BagPos = r.U16(),
            itemId = r.U32(),
            itemNum = r.U16(),
            bBind = r.U8() != 0,
            HaveTime = r.U32(),
        };
        (sold.bEquipBody, sold.NaiJiuduzhi) = sold.ReadGrowth(ref r);
        return sold;
    }
}
