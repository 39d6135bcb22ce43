namespace Qinglan;

// Selling. Whoever sells something precious is asked first.
partial class BagManager
{
    /// <summary>What waits for the player's consent.</summary>
    public List<ItemStruct> SaleItemList { get; private set; } = [];
    /// <summary>What waited when he was asked.</summary>
    List<ItemInfo> offered = [];
    public bool HasValuable => SaleItemList.Exists(item =>
        item.Template is { saleProtect: 1 } or { itemType: eItemType.eEquip or eItemType.ePetEquip, quality: >= eItemQuality.ePurple }
        || ItemManager.RecordAt(item.instanceId) is { HasGrown: true });

    /// <summary>What a sale of many pieces may take. It leaves what the player has improved or is offered to wear, and of the rest the best for
    /// each part (of rings two), now and at each later level, if it beats the worn piece without its levels: those can be moved to it.</summary>
    public static HashSet<EquipmentStruct> SparePieces()
    {
        var plain = PieceVo.InBag.Where(piece => !piece.HasGrown).ToHashSet();
        foreach (var rivals in plain.Where(piece => GuideInfoManager.IsMadeForMe(piece.Item)).ToLookup(piece => piece.equipPart))
        {
            int worn = ScoreToBeat(rivals.Key);
            var better = rivals.Where(piece => ScoreOf(piece) > worn).OrderByDescending(ScoreOf).ToList();
            foreach (uint level in better.Select(WearableFrom).Distinct())
                plain.ExceptWith(better.Where(piece => WearableFrom(piece) <= level).Take(PlacesOf(rivals.Key)));
        }
        plain.RemoveWhere(piece => GuideInfoManager.Instance.OffersToWear(piece.instanceId));
        return plain;

        static uint WearableFrom(EquipmentStruct piece) => Math.Max(piece.Item.usedLevel, (uint)CharacterPlayer.character_property.getLevel());
    }

    /// <param name="itemsString">Places, each followed by a comma. If one of them holds nothing, nothing is sold.</param>
    public void SaleItems(string itemsString)
    {
        const uint wholeStack = 0;
        ResetSaleStatus();
        var chosen = new List<ItemStruct>();
        foreach (string piece in itemsString.TrimEnd(',').Split(','))
        {
            if (!Cells.TryInt(piece, out int place) || ItemManager.GetInstance().GetItemByInstanceId(place) is not { } item) return;
            chosen.Add(item.CopyTo(place, wholeStack));
        }
        Sell(chosen);
    }

    /// <summary>False if the player is asked first.</summary>
    public bool Sell(IEnumerable<ItemStruct> items)
    {
        SaleItemList = [.. items];
        offered = SaleItemList.ConvertAll(item => new ItemInfo(item));
        if (HasValuable) UIManager.Instance.ShowDialog(eDialogSureType.eSellItem, "item_sell_valuable_msg");
        else SaleItemListAndCountSaleNum();
        return SaleItemList.Count == 0;
    }

    public void SaleItemListAndCountSaleNum()
    {
        if (offered.TrueForAll(ItemManager.IsStillThere)) SaleManager.Instance.SaleOrOpenItem(SaleItemList, UseGoodsStatus.Sale);
        ResetSaleStatus();
    }

    public void ResetSaleStatus()
    {
        SaleItemList.Clear();
        offered.Clear();
    }
}

/// <summary>What follows when the player agrees to a question of the bag.</summary>
sealed class BagAnswers : Entries<DialogAnswer>
{
    public override IEnumerable<DialogAnswer> All =>
    [
        new(eDialogSureType.eBuyBagSize, () => BagManager.Instance.SendAskBuyBagSize()),
        new(eDialogSureType.eSellItem, () => BagManager.Instance.SaleItemListAndCountSaleNum(), () => BagManager.Instance.ResetSaleStatus()),
    ];
}
