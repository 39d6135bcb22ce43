namespace Qinglan;

/// <summary>Something that the player has sold and can buy back.</summary>
sealed class HuiShouVo : ListedEquipment
{
    const int NameBytes = 20, BuyBackFactor = 10;

    /// <summary>Names the record in requests; later sales have higher ones.</summary>
    public uint hszInstanceId;
    public uint itemId, HaveTime;
    /// <summary>Where it lay in the bag.</summary>
    public ushort BagPos;
    public ushort itemNum, NaiJiuduzhi;
    public bool bBind, bEquipBody;

    /// <summary>In gold.</summary>
    public long BuyBackPrice => (long)ItemTemplate.Of(itemId).silivePrice * itemNum * BuyBackFactor;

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
            StrentLvel = r.U16(),
            StarLevel = r.U16(),
            bEquipBody = r.U8() != 0,
        };
        for (int i = 0; i < sold.shuxingtype.Length; i++) (sold.shuxingtype[i], sold.shuxingvalue[i]) = (r.U8(), r.U16());
        (sold.BeiDongSkill, sold.NaiJiudu, sold.NaiJiuduzhi, sold.szMakeRoleName) = (r.U32(), r.U16(), r.U16(), r.Text(NameBytes));
        for (int i = 0; i < sold.starToMoon.Length; i++) sold.starToMoon[i] = r.U16();
        (sold.sharpenAtt, sold.fiveElement, sold.uniqueAtt, sold.uniqueValue) = (r.U16(), r.U8(), r.U8(), r.U16());
        return sold;
    }
}
