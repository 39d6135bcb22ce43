using static Qinglan.FashionType;

namespace Qinglan;

// The fashions and dyes of the tables.
partial class FashionManager
{
    const int SecondsOfDay = 86400;

    /// <summary>How long fashion items last, in seconds; -1 for good. The order is that of the index in the tens digit of an item's ID.</summary>
    static readonly int[] terms = [SecondsOfDay, 7 * SecondsOfDay, 30 * SecondsOfDay, -1];

    readonly Dictionary<string, List<uint>> _sameFashionListByIconName = [];
    /// <summary>The fashions for the player's sex.</summary>
    readonly List<FashionVo> _clothList = [], _hairList = [];
    int _activeIndex;

    public List<FashionVo> allClothList { get; } = [];
    public List<FashionVo> allHairList { get; } = [];
    public List<FashionColorVo> clothColors { get; } = [];
    public List<FashionColorVo> hairColors { get; } = [];
    /// <summary>The fashions that cannot be dyed.</summary>
    public List<uint> noclothIDList { get; } = [];
    public List<uint> nohairIDList { get; } = [];

    public static EquipmentTemplate TemplateOf(uint id) => ConfigDataManager.GetInstance().getEquipmentTemplate().getTemplateData((int)id);

    /// <summary>Lists an item with the others that look the same.</summary>
    public void CreateFashion(string iconName, uint itemId)
    {
        _sameFashionListByIconName.TryAdd(iconName, []);
        _sameFashionListByIconName[iconName].Add(itemId);
    }

    public void CreateFashion(EquipmentTemplate row) => allClothList.Add(Create(row, FashionType_Cloth, row.fashion_coloration));
    public void CreateHair(EquipmentTemplate row) => allHairList.Add(Create(row, FashionType_Hair, 0));
    public void CreateFashion(FashionColorVo vo) => clothColors.Add(vo);
    public void CreateHair(FashionColorVo vo) => hairColors.Add(vo);

    public void collectID()
    {
        if (clothColors.Count == 0 || hairColors.Count == 0) return;
        Collect(allClothList, noclothIDList);
        Collect(allHairList, nohairIDList);

        static void Collect(List<FashionVo> all, List<uint> undyeable) =>
            undyeable.AddRange([.. all.Select(vo => vo.id).Where(id => TemplateOf(id).fashion_coloration == 0).Except(undyeable)]);
    }

    public void filterFashion(int sex)
    {
        if (_clothList.Count > 0 && _hairList.Count > 0) return;
        ClearList();
        _clothList.AddRange(allClothList.Where(Suits));
        _hairList.AddRange(allHairList.Where(Suits));

        bool Suits(FashionVo vo) => ItemTemplate.Of(vo.id) is { id: not 0 } item && (int)item.eUseSex == sex;
    }

    /// <summary>For scripts: sorts the fashions. Those that the player lacks come first, the worn one last.</summary>
    public void sortFashion()
    {
        foreach (var list in (List<FashionVo>[])[_clothList, _hairList])
        {
            FashionVo[] sorted = [.. list.OrderBy(static vo => vo.getSortId)];
            list.Clear();
            list.AddRange(sorted);
        }
    }

    public List<FashionVo> getFashionDateByType(FashionType type)
    {
        filterFashion(Me.sex);
        return type == FashionType_Hair ? _hairList : _clothList;
    }

    public FashionVo? getFashionData(uint id) => getFashionDateByType(FashionType_Cloth).Find(vo => vo.id == id);
    public FashionVo? getHairData(uint id) => getFashionDateByType(FashionType_Hair).Find(vo => vo.id == id);
    public FashionVo? Find(uint id) => getFashionData(id) ?? getHairData(id);

    public List<FashionColorVo> getFashionColorDataByType(FashionType type) => type == FashionType_Hair ? hairColors : clothColors;
    public FashionColorVo? getFashionColorDataById(int id) => clothColors.Concat(hairColors).FirstOrDefault(vo => vo.id == id);
    public int getFashionColorIdByColor(FashionType type, ulong color) => getFashionColorDataByType(type).Find(vo => vo.color == color)?.id ?? 0;

    public string getFashionLefttime(uint id) => Find(id) switch
    {
        { isActive: false } => "未激活",
        null or { RemainTime: 0 } => "已过期",
        { RemainTime: < 0 } => "永久",
        { RemainTime: >= SecondsOfDay and var left } => $"剩余时间:{left / SecondsOfDay}天{left % SecondsOfDay / 3600}小时",
        { RemainTime: var left } => $"剩余时间:{left / 3600}小时{left % 3600 / 60}分",
    };

    /// <summary>The index of an item's term. An item with an unknown term gets the index that was returned last.</summary>
    public int getActiveIndex(uint itemId)
    {
        if (Array.IndexOf(terms, ItemTemplate.Of(itemId).remainTime) is >= 0 and var place) _activeIndex = place + 1;
        return _activeIndex;
    }

    /// <summary>An item of the bag that activates the fashion; 0 if there is none.</summary>
    public uint getSameFashionInBag(uint fashion) =>
        _sameFashionListByIconName.GetValueOrDefault(ItemTemplate.Of(fashion).icon)
            ?.Find(item => ItemManager.GetInstance().GetItemNumById(item) > 0) ?? 0;

    /// <summary>Called when the player leaves the world, and when his role enters it again after a lost connection: forgets which fashions he
    /// has.</summary>
    public void CloseMask()
    {
        foreach (var vo in _clothList.Concat(_hairList)) (vo.isActive, vo.color, vo.RemainTime) = (false, 0, 0);
        awaited = 0;
        _activeFashionId = 0;
    }

    public void ClearList()
    {
        _clothList.Clear();
        _hairList.Clear();
    }

    static FashionVo Create(EquipmentTemplate row, FashionType type, int coloration) => new()
    {
        id = row.id,
        name = row.name,
        type = type,
        BaseAtrb = [.. row.BaseAtrb],
        fashion = coloration,
    };
}
