/*
 * Collects clothes, hair styles and their colours as callers hand them in one by one. The
 * overloads differ by argument: an EquipmentTemplate becomes a FashionVo through Create, a
 * FashionColorVo is listed as it is, and an icon name with an item ID joins a group of lookalikes.
 * The lists keep the order of the calls, and a row given twice is listed twice.
 */
namespace Qinglan;

/// <summary>Holds the clothes and hair styles of the tables for now.</summary>
[Unbuilt]
sealed partial class FashionManager
{
    readonly Dictionary<string, List<uint>> sameFashionListByIconName = [];

    public static FashionManager Instance => One<FashionManager>.Instance;

    public List<FashionVo> allClothList { get; } = [];
    public List<FashionVo> allHairList { get; } = [];
    public List<FashionColorVo> clothColors { get; } = [];
    public List<FashionColorVo> hairColors { get; } = [];

    /// <summary>Lists an item with the others that look the same.</summary>
    public void CreateFashion(string iconName, uint itemId)
    {
        // A new list goes into the dictionary and into items at once, so items 7 and 8 with the
        // same icon share one list.
        if (!sameFashionListByIconName.TryGetValue(iconName, out var items)) sameFashionListByIconName.Add(iconName, items = []);
        items.Add(itemId);
    }

    public void CreateFashion(EquipmentTemplate row) =>
        allClothList.Add(Create(row, FashionType.FashionType_Cloth, row.fashion_coloration));

    /// <summary>
    /// The 0 goes into FashionVo.fashion, where 1 would mean that the style can be dyed.
    /// </summary>
    public void CreateHair(EquipmentTemplate row) => allHairList.Add(Create(row, FashionType.FashionType_Hair, 0));

    public void CreateFashion(FashionColorVo vo) => clothColors.Add(vo);
    public void CreateHair(FashionColorVo vo) => hairColors.Add(vo);

    /// <summary>
    /// The attributes are spread into a new list, so adding to it leaves the row's own list as it
    /// was.
    /// </summary>
    static FashionVo Create(EquipmentTemplate row, FashionType type, int coloration) => new()
    {
        id = row.id,
        name = row.name,
        type = type,
        BaseAtrb = [.. row.BaseAtrb],
        fashion = coloration,
        RemainTime = 1,
    };

    // Called at the logout.
    [Unbuilt] public void CloseMask() { }
    [Unbuilt] public void ClearList() { }

    [Unbuilt] public void respondDressCloth(uint id, ulong color) { }

    [Unbuilt] public uint activeFashionId;
    [Unbuilt] public bool isQuickOpenAndDressFashion;
    [Unbuilt] public void requesActive() => FastOpenManager.TellNotOpen();
    [Unbuilt] public void OpenWindow() => FastOpenManager.TellNotOpen();
}
