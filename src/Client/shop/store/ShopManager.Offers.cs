using System.Xml.Linq;
using static Qinglan.SellShopType;

namespace Qinglan;

// The offers of the shop. The client's table contains all of them, but the tabs only list those that the server has sent.
partial class ShopManager
{
    public const int Clothes = 1, Wings = 2, Mounts = 3, Decorations = 6;

    /// <summary>The types of offers on each page of the shop, one for each tab.</summary>
    static readonly SellShopType[][] pages =
    [
        [HotSell, SellShopType.Pet, Item, Fashion, Equip, LiBao],
        [SuperWater, SellShopType.PetSkill, SFuWen, FuWenXiangQian],
        [NormalItem, MakeMaterial, PetShop, JFuWen],
        [NormalChong, ChongzhiFanli],
    ];

    /// <summary>The offers on the tab for appearances: mounts, wings, clothes and decorations.</summary>
    public readonly List<ShopVo> allMoutsitems = [], allYuyiitems = [], allClothsitems = [], allZhuangBanItems = [];

    public Dictionary<int, ShopVo> ShopHash { get; } = [];
    /// <summary>The first offer of each item.</summary>
    public Dictionary<int, ShopVo> _shopHashItem { get; } = [];
    public Dictionary<SellShopType, List<ShopVo>> ShopTypeHash { get; } =
        Enum.GetValues<SellShopType>().Where(type => type <= JFuWen).ToDictionary(type => type, _ => new List<ShopVo>());

    public void ClearData()
    {
        foreach (var tab in ShopTypeHash.Values) tab.Clear();
    }

    public void setShopVo(ShopVo vo) => ShopHash[vo.Id] = vo;
    public ShopVo? FindVoByShopId(int id) => ShopHash.GetValueOrDefault(id);
    public ShopVo? FindVoByItemId(int itemId) => ShopHash.Values.FirstOrDefault(offer => offer.ItemId == itemId);
    public ShopVo? FindShopVoByItemId(int itemId) => _shopHashItem.GetValueOrDefault(itemId);
    /// <summary>The cheapest offer of an item that the player can pay for, since many items are sold for several currencies. If he can pay for none,
    /// the cheapest of all.</summary>
    public ShopVo? FindPayableOffer(int itemId) => OffersOf(itemId)
        .MinBy(static offer => (Cost.BalanceOf(offer.SellMoneyType) < offer.PaidPrice, ExchangeRate.InDiamonds(offer.SellMoneyType, offer.PaidPrice)))
        ?? FindShopVoByItemId(itemId);
    /// <summary>The offers of an item whose limits let the player buy this many pieces.</summary>
    IEnumerable<ShopVo> OffersOf(int itemId, int count = 1) =>
        ShopHash.Values.Where(offer => offer.ItemId == itemId && !offer.IsRealMoney && WithinLimit(offer, count) >= count);
    public ShopVo? FindShopVoByModelID(int modelID) => _shopHashItem.Values.FirstOrDefault(offer => offer.modelid == modelID);

    /// <summary>Finds an offer by its ID, but only on the selected tab.</summary>
    public ShopVo? FindShopVo(int id) => ListOf(GetSelectedShopType()).Find(offer => offer.Id == id);

    public bool IsExitsItemInTables(ShopVo vo) => ListOf(vo.Table).Exists(offer => offer.Id == vo.Id);

    public static SellShopType TypeOf(int table, int index) => pages.ElementAtOrDefault(table)?.ElementAtOrDefault(index) ?? HotSell;
    public SellShopType GetSelectedShopType() => TypeOf(_selectTable, _selectIndex);

    /// <summary>The index of the tab on its page; -1 if the shop can't be opened at this tab.</summary>
    public int GetIndexByShopType(SellShopType type) =>
        type is LiBao or FuWenXiangQian or > JFuWen ? -1 : pages.Max(page => Array.IndexOf(page, type));

    public List<ShopVo> GetTableLvl(SellShopType type)
    {
        var offers = ListOf(type);
        offers.Sort(SortId);
        return offers;
    }

    /// <summary>Sorts the offers by their place in the list. Offers with the same place are sorted by ID, so that their order never
    /// changes.</summary>
    public static int SortId(ShopVo a, ShopVo b) => (a.DisplayId, a.Id).CompareTo((b.DisplayId, b.Id));

    public void AddShopItem(ShopVo vo)
    {
        setShopVo(vo);
        if (vo.Table == jiaju) return;
        if (vo.Table > JFuWen) vo.Table = HotSell;
        var offers = ShopTypeHash[vo.Table];
        if (offers.FindIndex(offer => offer.Id == vo.Id) is >= 0 and var place) offers[place] = vo;
        else offers.Add(vo);
    }

    public void GetChildTable()
    {
        Fill(allClothsitems, Clothes);
        Fill(allYuyiitems, Wings);
        Fill(allMoutsitems, Mounts);
        Fill(allZhuangBanItems, Decorations);

        void Fill(List<ShopVo> list, int kind)
        {
            list.Clear();
            list.AddRange(GetTableLvl(Equip).Where(offer => offer.smallSort == kind));
        }
    }

    /// <summary>Updates the offers with the rows that the server has sent. If a value can't be read, only this value stays as it was.</summary>
    public void TakeRows(List<XElement> rows)
    {
        foreach (var row in rows)
        {
            if (!int.TryParse(row.Attribute("ID")?.Value, out int id)) continue;
            var offer = FindVoByShopId(id) ?? new ShopVo { Id = id };
            foreach (var cell in row.Attributes()) ShopReader.TrySet(offer, cell.Name.LocalName, cell.Value);
            AddShopItem(offer);
        }
        if (UIManager.Instance.isWindowOpen(Window)) Gate.Send(MsgConstant.MSG_SHOP_DISPLAY_INDEX);
        else OpenShopWindow(_selectTable, _selectIndex);
    }

    List<ShopVo> ListOf(SellShopType type) => ShopTypeHash.GetValueOrDefault(type) ?? [];
}
