namespace Qinglan;

/// <summary>Looks items up in their table and holds the furniture, for now.</summary>
sealed partial class ItemManager
{
    public static ItemManager GetInstance() => One<ItemManager>.Instance;

    /// <summary>In the order of the table.</summary>
    public List<JiaJuItemInfo> JiaJuData { get; } = [];

    /// <summary>An unknown item has ID 0.</summary>
    public ItemTemplate GetTemplateByTempId(uint templateId) =>
        ConfigDataManager.GetInstance().getItemTemplate().getTemplateData((int)templateId);

    /// <summary>Gives each piece of furniture its item, once the tables are read.</summary>
    public void FindJiaJuAddToJiaJuXMLData()
    {
        foreach (var furniture in JiaJuData)
            if (GetTemplateByTempId(furniture.ID) is { itemType: eItemType.eJiaJu } item)
                furniture.ItemPlate = item;
    }

    /// <summary>What the player owns, by the place in the bag.</summary>
    public readonly Dictionary<ushort, ItemStruct> items = [];

    public uint GetItemNumById(uint tempId) => (uint)items.Values.Where(item => item.tempId == tempId).Sum(item => item.num);

    public ItemStruct? GetItemByInstanceId(int instanceId) => items.Values.FirstOrDefault(item => item.instanceId == instanceId);

    /// <summary>Only those that are bound to the player, and only those that are not.</summary>
    public uint GetBindItemById(uint tempId) => 0;
    public uint GetNotBindItemById(uint tempId) => GetItemNumById(tempId) - GetBindItemById(tempId);

    public void NetSelfOtherInfo() { }
}
