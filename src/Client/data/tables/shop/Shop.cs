using static Qinglan.Cells;

namespace Qinglan;

/// <summary>What the shop sells.</summary>
sealed class DataReadShop : ShopReader
{
    readonly ShopManager shop = ShopManager.Instance;

    /// <summary>Lists each offer by its item, too. If an item is offered several times, the first offer counts.</summary>
    public override void appendAttribute(int key, string name, string value)
    {
        base.appendAttribute(key, name, value);
        if (name == "itemID" && Row(key) is var goods) shop._shopHashItem.TryAdd(goods.ItemId, goods);
    }
}

/// <summary>Reads the shop's table once more, for scripts that search it by item.</summary>
sealed class DataReadShopConfig : ShopReader
{
    public override Type[] Needs => [typeof(DataReadShop)];

    public ShopVo? getShopVoByItemID(int itemId)
    {
        foreach (var goods in ShopManager.Instance.ShopHash.Values)
            if (goods.ItemId == itemId) return goods;
        return null;
    }
}

abstract class ShopReader() : TableReader<ShopVo>(columns, ShopManager.Instance.ShopHash)
{
    static readonly Columns<ShopVo> columns = new()
    {
        { "ID", (row, text) => row.Id = Int(text) },
        { "name", (row, text) => row.Name = text },
        { "sort", (row, text) => row.Table = (SellShopType)Int(text) },
        { "itemNum", (row, text) => row.DisplayId = Int(text) },
        { "itemID", (row, text) => row.ItemId = Int(text) },
        { "MaxNum", (row, text) => row.ItemMaxBuyNum = Int(text) },
        { "getItemNum", (row, text) => row.GetItemCount = Int(text) },
        { "getDiamondNum", (row, text) => row.GetDiamonCount = Int(text) },
        { "ResourceType", (row, text) => row.SellMoneyType = (eGoldType)Int(text) },
        { "ResourceNum", (row, text) => row.SellPrice = Int(text) },
        { "RMBPrice", (row, text) => row.RmbPrice = Int(text) },
        { "region", (row, text) => row.Region = Int(text) },
        { "huodongType", (row, text) => row.SellState = (ShopStateType)Int(text) },
        { "discountvalue", (row, text) => row.fDiscount = Int(text) },
        { "discountIcon", (row, text) => row.StateIcon = text },
        { "discount", (row, text) => row.StateDescription = text },
        { "smallsort", (row, text) => row.smallSort = Int(text) },
        { "ModelID", (row, text) => row.modelid = Int(text) },
        { "Donate", (row, text) => row.songtype = Int(text) },
        { "TimeLimit", (row, text) => row.xianType = (ShopBuyType)Int(text) },
        { "buytimes", (row, text) => row.xiannum = row.canBuyNum = Int(text) },
    };

    /// <summary>Sets one value of an offer. An unknown column or a malformed number changes nothing.</summary>
    public static void TrySet(ShopVo row, string column, string text)
    {
        if (column is "name" or "discountIcon" or "discount" || int.TryParse(text, out _)) columns[column]?.Invoke(row, text);
    }
}

/// <summary>An offer of the shop.</summary>
sealed class ShopVo
{
    public int Id, vipLevel, ItemId, ItemMaxBuyNum, GetItemCount, GetDiamonCount, SellPrice, RmbPrice, Region,
        fDiscount, smallSort, modelid, songtype;
    public string Name = "", StateIcon = "", StateDescription = "";
    public SellShopType Table;
    public eGoldType SellMoneyType;
    public ShopStateType SellState;
    public ShopBuyType xianType;
    /// <summary>The offer's place in lists.</summary>
    public int DisplayId;
    /// <summary>Both: how many times the player can buy the offer in a period; 0 for any number.</summary>
    public int xiannum, canBuyNum;
    public byte ItemBind;

    /// <summary>Creates an offer that is not in the table.</summary>
    public ShopVo(string name, int buyNum, int itemId) => (Name, xiannum, ItemId) = (name, buyNum, itemId);
    public ShopVo() { }

    public string Title => Name.Length > 0 ? Name : ItemTemplate.Of(ItemId).name;
    public string Border => ViewHelper.GetBoderById(ItemId) ?? "";
    public string CurrencyIcon => SourceManager.getIconByType(SellMoneyType) ?? "";
    public bool IsRealMoney => SellMoneyType == eGoldType.none;
    public bool IsDiscounted => SellState is ShopStateType.DisCount or ShopStateType.ZeKouXian;
    public int PaidPrice => (int)((long)SellPrice * fDiscount / 100);
    public int ShownPrice => IsRealMoney ? RmbPrice : PaidPrice;
}

/// <summary>The types of offers: one for each tab of the shop's pages, and furniture, which the shop does not list.</summary>
enum SellShopType : byte
{
    HotSell,
    Pet,
    Item,
    Fashion,
    Equip,
    LiBao,
    SuperWater,
    PetSkill,
    SFuWen,
    FuWenXiangQian,
    NormalItem,
    MakeMaterial,
    PetShop,
    JFuWen,
    NormalChong,
    ChongzhiFanli,
    jiaju,
}

enum ShopStateType : byte { None, HotSell, Prefer, DisCount, PuTongXian, ReMaiXian, YouHuiXian, ZeKouXian }

/// <summary>The period for which the number of purchases is limited.</summary>
enum ShopBuyType : byte { None, Day, Week, Mounth }
