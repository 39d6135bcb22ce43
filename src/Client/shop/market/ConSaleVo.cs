namespace Qinglan;

/// <summary>A listing of the market. A pet is listed as the egg of its kind.</summary>
sealed class ConSaleVo : ListedEquipment
{
    public ulong ConSaleItemID;
    /// <summary>The currency and the price of the whole stack.</summary>
    public uint MoneyType, SalesMoney;
    /// <summary>The server time at which the listing ends.</summary>
    public uint GroundingTime;
    public uint RoleID, ItemID, u32EffectTime;
    public ushort BagPos, ItemCount, NaiJiuduMax;
    public bool bBind, bEquipBody;
    /// <summary>1 if the listing belongs to the player himself. Only set in the results of a search.</summary>
    public int IsSelfSale;

    public ItemTemplate Item => ItemTemplate.Of(ItemID);
    public bool IsPet => Item.itemType == eItemType.ePetEgg;
    /// <summary>The kind of the listed pet; null if an item is listed.</summary>
    public PetDataItem? PetKind => IsPet ? ConfigDataManager.GetInstance().GetPetDataConfig().getPetDataByItemId((int)ItemID) : null;

    public static ConSaleVo Read(ref FrameReader r)
    {
        var listing = new ConSaleVo
        {
            ConSaleItemID = r.U64(),
            MoneyType = r.U32(),
            SalesMoney = r.U32(),
            GroundingTime = r.U32(),
            RoleID = r.U32(),
            BagPos = r.U16(),
            ItemID = r.U32(),
            ItemCount = r.U16(),
            bBind = r.Bool(),
            u32EffectTime = r.U32(),
        };
        (listing.bEquipBody, listing.NaiJiuduMax) = listing.ReadGrowth(ref r);
        return listing;
    }
}
