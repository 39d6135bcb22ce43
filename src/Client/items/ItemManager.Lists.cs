namespace Qinglan;

// Lists of items: the sorted bag, the best equipment, the items of a type, furniture.
partial class ItemManager
{
    /// <summary>All furniture, in the order of its table.</summary>
    public List<JiaJuItemInfo> JiaJuData { get; } = [];

    /// <summary>PERF: The items of each type are kept, as the buttons for potions ask for them after each change of the bag.</summary>
    readonly Dictionary<eItemType, ItemTemplate[]> byType = [];

    static IEnumerable<ItemTemplate> AllTemplates => ConfigDataManager.GetInstance().getItemTemplate().getData().Values;

    public List<ItemStruct> RankItems(IEnumerable<ItemStruct> list) => [.. list.OrderBy(item =>
    {
        var (kind, part) = (item.Template, EquipmentManager.GetInstance().GetTemplateByTempId(item.tempId).part);
        return BagOrder.Key(kind.itemType, part, (int)kind.usedLevel, (int)kind.quality, (int)kind.career);
    })];

    /// <summary>For scripts: numbers the places anew in sorted order. The game itself lets the server sort the bag, and gets the new places from
    /// it.</summary>
    public void RankBagItems()
    {
        var sorted = RankItems(items.Values);
        items.Clear();
        foreach (var item in sorted)
        {
            item.instanceId = (ushort)(items.Count + 1);
            items.Add(item.instanceId, item);
        }
        Gate.Send(MsgConstant.MSG_BAG_UPDATE_BAG_RANK_ITEMS);
    }

    /// <summary>For each part the best piece in the bag that the player can wear and that beats what he wears.</summary>
    public Dictionary<eEquipPart, ItemStruct> FindBestItemBagByLvQuality()
    {
        var me = CharacterPlayer.character_property;
        return items.Values
            .Where(item => item.Template is { itemType: eItemType.eEquip } kind && kind.usedLevel <= me.getLevel()
                && (kind.career == CHARACTER_CAREER.CC_BEGIN || kind.career == me.getCareer())
                && BagManager.Instance.GetPowerCompareValue(item) >= 1)
            .GroupBy(item => (eEquipPart)(item.tempId / 100 % 10))
            .ToDictionary(part => part.Key, part => part.MaxBy(item => (item.Template.usedLevel, item.Template.quality))!);
    }

    /// <summary>All kinds of items of a type, the lowest ID first. Medicines that heal over time are listed with the other healing medicines, in the
    /// order of the table.</summary>
    public ItemTemplate[] GetAllItemByItemType(eItemType type) =>
        byType.TryGetValue(type, out var found) ? found : byType[type] = FindByType(type);

    static ItemTemplate[] FindByType(eItemType type)
    {
        const eItemType lasting = eItemType.eAbidanceHPMedicine;
        if (type == lasting) type = eItemType.eHPMedicine;
        return type is eItemType.eHPMedicine or eItemType.eFenShenHPMedicine
            ? [.. AllTemplates.Where(item => item.itemType == type || item.itemType == lasting)]
            : [.. AllTemplates.Where(item => item.itemType == type).OrderBy(item => item.id)];
    }

    /// <summary>Gives each piece of furniture its item, once the tables are read.</summary>
    public void FindJiaJuAddToJiaJuXMLData()
    {
        foreach (var furniture in JiaJuData)
            if (ItemTemplate.Of(furniture.ID) is { itemType: eItemType.eJiaJu } item) furniture.ItemPlate = item;
    }

    /// <param name="style">The style of the furniture; 0 for any.</param>
    public List<JiaJuItemInfo> FindTheStyleAndKindJiaJu(int type, int style, int cls) =>
        JiaJuData.FindAll(piece => piece.JiaJuType == type && piece.JiaJuClass == cls && (style == 0 || piece.JiaJuStyle == style));

    public JiaJuItemInfo? FindJiaJuById(uint id) => JiaJuData.Find(piece => piece.ID == id);
    public JiaJuItemInfo? FindJiaJuByNPCid(int npcId) => JiaJuData.Find(piece => piece.NPCid == npcId);
}
