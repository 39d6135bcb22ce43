namespace Qinglan;

// Selling. The player is asked before he sells anything precious.
partial class BagManager
{
    /// <summary>The stacks that will be sold once the player agrees.</summary>
    public List<ItemStruct> SaleItemList { get; private set; } = [];
    /// <summary>The same stacks as they were when the player was asked.</summary>
    List<ItemInfo> offered = [];
    public bool HasValuable => SaleItemList.Exists(item =>
        item.Template is { saleProtect: 1 } or { itemType: eItemType.eEquip or eItemType.ePetEquip, quality: >= eItemQuality.ePurple }
        || ItemManager.RecordAt(item.instanceId) is { HasGrown: true });

    /// <summary>
    /// The pieces that a sale of all common equipment may take. Pieces that the player has improved, or is being offered to wear, are kept. So are
    /// the best for each part of the body (two rings) at the player's level and at each higher one, if they beat the worn piece without its levels,
    /// which can be moved to them. As many old pieces as a task wants, or will want, are kept, too.
    /// </summary>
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
        foreach (var (places, count) in TaskManager.Instance.WantedPlaces())
            plain.ExceptWith(plain.Where(piece => places.Contains(piece.instanceId)).OrderBy(ScoreOf).Take(count).ToList());
        return plain;

        static uint WearableFrom(EquipmentStruct piece) => Math.Max(piece.Item.usedLevel, (uint)CharacterPlayer.character_property.getLevel());
    }

    /// <param name="itemsString">The places of the items, each followed by a comma. If one of the places is empty, nothing is sold.</param>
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

    /// <summary>Sells the items. False if the player is asked first.</summary>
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

/// <summary>What happens when the player answers a question of the bag.</summary>
sealed class BagAnswers : Entries<DialogAnswer>
{
    public override IEnumerable<DialogAnswer> All =>
    [
        new(eDialogSureType.eBuyBagSize, () => BagManager.Instance.SendAskBuyBagSize()),
        new(eDialogSureType.eSellItem, () => BagManager.Instance.SaleItemListAndCountSaleNum(), () => BagManager.Instance.ResetSaleStatus()),
    ];
}
