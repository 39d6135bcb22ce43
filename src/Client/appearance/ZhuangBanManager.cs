namespace Qinglan;

/// <summary>Knows which items give which decorations, for now.</summary>
sealed partial class ZhuangBanManager
{
    readonly Dictionary<int, List<int>> sameParam1ItemID = [];

    public static ZhuangBanManager Instance => One<ZhuangBanManager>.Instance;

    /// <summary>Lists an item under the decoration that it activates.</summary>
    public void SetItemIDsInItemByParam1(ItemTemplate item)
    {
        if (!sameParam1ItemID.TryGetValue(item.param1, out var items)) sameParam1ItemID.Add(item.param1, items = []);
        items.Add((int)item.id);
    }
}
