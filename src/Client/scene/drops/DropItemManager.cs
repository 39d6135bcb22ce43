namespace Qinglan;

/// <summary>Knows the drops on the ground, which the server adds and removes.</summary>
sealed class DropItemManager
{
    /// <summary>Types of drops that are no items: gold and diamonds. Each has its own row in the table of looks, while all items share a third
    /// row.</summary>
    public const uint c_u32DropGoldItemType = 90, c_u32DropDiamndItemType = 91;
    const int ItemModel = 92;
    const string Template = "UI/Prefab/DropItem/baoguo";

    readonly Dictionary<uint, DropItem> _itemDrop = [];
    /// <summary>Drops that the server has announced, and whose template is still loading.</summary>
    readonly HashSet<uint> falling = [];

    public static DropItemManager Instance => One<DropItemManager>.Instance;

    public Dictionary<int, DropItemModel> DropItemConfig { get; } = [];
    /// <summary>All drops on the ground, the oldest first.</summary>
    public readonly List<DropItem> dropItemList = [];
    public Node? DropGroup;
    /// <summary>The models of drops that were taken, which new drops use again.</summary>
    Pool? models;

    public DropItemModel? GetDropItem(int id) => DropItemConfig.GetValueOrDefault(id);
    public bool isAlreadyHaveItem(uint id) => _itemDrop.ContainsKey(id) || falling.Contains(id);
    public List<DropItem> getAllDropItemList() => [.. dropItemList];

    public void createDropItem(MapItemInfo info)
    {
        uint type = info.u32ItemType;
        if (GetDropItem(type is c_u32DropGoldItemType or c_u32DropDiamndItemType ? (int)type : ItemModel) is not { } model)
        {
            Log.Error($"掉落物 配置不存在： {type}");
            return;
        }
        if (isAlreadyHaveItem(info.u32ItemID)) return;
        falling.Add(info.u32ItemID);
        Pack.BuiltIn.Request<Template>(Template).Then(template =>
        {
            // While the template was loading, the drop may have been taken, or the map may have changed.
            if (falling.Remove(info.u32ItemID) && template is not null) SpwanDropItem(ModelOf(template), info, model);
        });
    }

    Node ModelOf(Template template)
    {
        if (!models.Exists || !DropGroup.Exists) return template.Create(DropGroup);
        if (!models.Has(Template)) models.Register(Template, template, new());
        return models.Take(Template)!;
    }

    public void GiveBack(Node model)
    {
        if (models.Exists) models.Return(model);
        else model.Destroy();
    }

    public void SpwanDropItem(Node instance, MapItemInfo info, DropItemModel model)
    {
        if (instance.Children is not [var thing, ..]) return;
        var drop = thing.Add<DropItem>();
        drop.Fall(info, model);
        setDropItemData(drop, info.u32ItemID);
    }

    public void setDropItemData(DropItem drop, uint id)
    {
        if (_itemDrop.TryAdd(id, drop)) dropItemList.Add(drop);
    }

    /// <summary>Removes a drop from the ground.</summary>
    public void getDropItemData(uint id)
    {
        falling.Remove(id);
        if (!_itemDrop.Remove(id, out var drop)) return;
        dropItemList.Remove(drop);
        drop.pickUp();
    }

    /// <summary>Asks the server for a drop, which stays on the ground until the server agrees.</summary>
    /// <returns>False if the drop is gone, or if the bag has no room and nothing could be sold to make some.</returns>
    public bool PickUpItemReq(uint id, bool isCoin, bool isShowMsg)
    {
        if (!_itemDrop.TryGetValue(id, out var drop))
        {
            ViewHelper.DisplayLanguage("物品不存在");
            return false;
        }
        bool fits = isCoin || drop.Fits || OnHookSettingManager.Instance.CheckAutoSale()
            || BagManager.Instance.CheckCanAddItemToBag(drop.dropItemType, 1);
        if (fits) new GCMapItemPickUpReq(id).Send();
        else if (isShowMsg) ViewHelper.DisplayMessageLanguage("bag_space_not_enough");
        return fits;
    }

    /// <summary>Called when the server has refused a drop because the bag has no room for it.</summary>
    public void Refused(uint id) => _itemDrop.GetValueOrDefault(id)?.FoundNoRoom();

    /// <summary>Called when the player has received a drop.</summary>
    public void Taken(uint id)
    {
        if (_itemDrop.TryGetValue(id, out var drop)) AudioManager.Instance.playCommonAudio(drop.audioPath, CharacterPlayer.sPlayerMe?.Node);
        getDropItemData(id);
    }

    public void InitDropParent()
    {
        if (DropGroup.Exists) return;
        DropGroup = new("DropGroup");
        models = new(DropGroup.Name, DropGroup);
        DropGroup.Add<PickUpDrop>();
    }

    public void ClearDrop()
    {
        DropGroup?.DestroyChildren();
        CleatDropItem();
    }

    /// <summary>Only forgets the drops, whose nodes are destroyed with their scene.</summary>
    public void CleatDropItem()
    {
        _itemDrop.Clear();
        dropItemList.Clear();
        falling.Clear();
    }
}
