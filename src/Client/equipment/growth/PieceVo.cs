namespace Qinglan;

/// <summary>A piece of equipment with its rows of the tables, as an entry of a page's list. Each record that the server sends takes
/// the place of the one before, so an entry shows its piece as it was when the list was built.</summary>
abstract class PieceVo(EquipmentStruct record)
{
    public EquipmentStruct InstanceEquipData { get; } = record;
    public ItemTemplate Item { get; } = record.Item;
    public EquipmentTemplate EquipData { get; } = record.Row;

    public int instanceId => InstanceEquipData.instanceId;
    public uint templateId => InstanceEquipData.templateId;
    public eEquipPart EquipType => EquipData.part;
    public int StrengThenLevel => (int)InstanceEquipData.intensifyLevel;

    public string PlainName => ColorConst.GetClearColorString(Item.name);
    /// <summary>The piece's name with its level: "寒星重刀+5". Without the plus, the number would look like a part of the name.</summary>
    public string NameAndLevel => StrengThenLevel == 0 ? PlainName : $"{PlainName}+{StrengThenLevel}";

    /// <summary>All worn pieces: the role's, then the clone's.</summary>
    public static IEnumerable<EquipmentStruct> Worn => BagManager.Instance.EquipData.Values.Concat(BagManager.Instance.FenShenEquipData.Values);

    public static IEnumerable<EquipmentStruct> InBag => ItemManager.GetInstance().items.Values
        .Where(item => item.Template.itemType == eItemType.eEquip && item.instanceId < EquipmentRules.RolePlaces)
        .Select(item => EquipmentManager.GetInstance().GetDataByItemId(item.instanceId)).OfType<EquipmentStruct>();

    /// <summary>A new entry that shows the piece in its present state; null if its place is empty or holds another kind of piece.</summary>
    public static TVo? Renewed<TVo>(TVo? vo, Func<EquipmentStruct, TVo> make) where TVo : PieceVo =>
        vo is not null && EquipmentManager.GetInstance().GetDataByItemId(vo.instanceId) is { } piece && piece.templateId == vo.templateId
            ? make(piece) : null;
}

/// <summary>The checks that the pages of growth make before they send a request.</summary>
static class GrowthChecks
{
    public static long OwnedGold => CharacterPlayer.character_asset?.gold ?? 0;

    public static uint Owned(long itemId) => ItemManager.GetInstance().GetItemNumById((uint)itemId);

    /// <summary>Returns the condition. If it is false, the player sees the text of the key.</summary>
    public static bool Holds(bool condition, string key, params object[] args)
    {
        if (!condition) ViewHelper.DisplayMessageLanguage(key, args);
        return condition;
    }

    /// <summary>True if all shown pieces are still where the page shows them. If not, the player is told, and <paramref name="showAnew"/> draws the
    /// page anew.</summary>
    public static bool AreStillThere(Action showAnew, params IEnumerable<EquipmentStruct?> shown)
    {
        bool all = shown.OfType<EquipmentStruct>().All(ItemManager.IsStillThere);
        if (!all) showAnew();
        return all;
    }

    /// <param name="key">The text for a player who owns too few of the items. It takes the item's name.</param>
    public static bool Owns(long itemId, long count, string key) => Holds(Owned(itemId) >= count, key, ItemTemplate.Of(itemId).name);

    /// <summary>The level at which a piece stops; -1 while it can rise.</summary>
    public static int LimitOf(PieceVo piece, EquipLevelTemplate? current, EquipLevelTemplate? next) =>
        next is null || piece.Item.usedLevel < next.LimitLevelMax ? current?.Level ?? 0 : -1;
}
