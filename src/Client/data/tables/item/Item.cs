using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The items. Unlike other tables this one is read by the names of its columns: a missing column gives 0 or no
/// text, and a bad cell ends the reading of the whole table.</summary>
sealed class DataReadItem() : TableReader<ItemTemplate>(new())
{
    static readonly ItemTemplate none = new();

    /// <summary>Suits whose ring is worn on both hands.</summary>
    static readonly int[] suitsWithTwoRings =
    [
        1040110, 1040120, 1040130, 1040210, 1040211, 1040220, 1040221, 1040230, 1040231, 1040310, 1040320, 1040330,
    ];

    readonly FashionManager fashions = FashionManager.Instance;
    readonly ZhuangBanManager decorations = ZhuangBanManager.Instance;
    readonly FriendManager friends = FriendManager.Instance;

    /// <summary>Finds an item. The result has ID 0 if there is none.</summary>
    public ItemTemplate getTemplateData(int key) => data.GetValueOrDefault(key, none);

    /// <summary>The items of a suit, one for each part of the body.</summary>
    public List<int> GetItemIDBySuitId(int id) =>
        [.. data.Values.Where(item => item.param1 == id && PartOf(item) > 0).DistinctBy(PartOf).Select(item => (int)item.id)];

    /// <summary>The items of a suit, one for each part of the body. A part without an item gets an empty one.</summary>
    /// <param name="suitQuality">The quality of the suit; 0 for any.</param>
    public ItemTemplate[] GetItemIDBySuitId2(int suitId, int suitQuality)
    {
        const int ring = (int)eEquipPart.eRing, secondRing = (int)eEquipPart.eRingRight;
        var parts = new ItemTemplate[(int)eEquipPart.eCuff];
        Array.Fill(parts, none);
        foreach (var item in data.Values)
        {
            if (item.param1 != suitId || (suitQuality != 0 && (int)item.quality != suitQuality)) continue;
            int part = PartOf(item);
            if (part == 0) continue;
            Put(part, item);
            if (part == ring && suitsWithTwoRings.Contains(suitId)) Put(secondRing, item);
        }
        return parts;

        void Put(int part, ItemTemplate item)
        {
            if (parts[part - 1] == none) parts[part - 1] = item;
        }
    }

    static int PartOf(ItemTemplate item) => (int)EquipmentRules.PartInId(item.id);

    public override bool isReadValue2_0() => true;

    public override void appendAttribute2_0()
    {
        int key = ReadData_Int("ID");
        if (data.ContainsKey(key))
        {
            Log.Error($"item表ID重复 重复ID = {key}");
            return;
        }
        int users = ReadData_Int("UsedZhiYe");
        string[] buttons = Texts(ReadData_String("shortcutButton"), '/');
        int[] ways = [.. Ints(ReadData_String("FeedBackValue_function")).Where(way => way is >= 100 and < 1400)];
        string morePaths = ReadData_String("GetPath");
        string[] window = Texts(ReadData_String("NewOpenWnd"));
        bool opensWindow = window.Length == 7;
        List<ItemInfo> choices = [];
        if (ReadData_String("Choices") is { Length: > 0 } offers) AddAwards(choices, offers);
        data.Add(key, new()
        {
            id = ReadData_UInt("ID"),
            name = ReadData_String("Name"),
            itemType = (eItemType)ReadData_Int("ItemType"),
            DetailedType = ReadData_Int("DetailedType"),
            TypeDis = ReadData_String("TypeDis"),
            FunctionDis = ReadData_String("FunctionDis"),
            packType = (ePackageNavType)ReadData_Int("ItemBagType"),
            icon = ReadData_String("Icon"),
            iconSpecial = ReadData_String("special_icon"),
            model = ReadData_String("itemPre"),
            quality = (eItemQuality)ReadData_Int("Quality"),
            usedLevel = ReadData_UInt("UsedLevel"),
            overlapNum = ReadData_UInt("OverlapNum"),
            silivePrice = ReadData_UInt("SiliverPrice"),
            saleProtect = ReadData_UInt("SaleProtect"),
            usedCD = ReadData_Int("UsedCD"),
            itemloot = ReadData_UInt("ItemLoot"),
            discription = ReadData_String("Discription"),
            itemSource = ReadData_String("source"),
            typeRank = ReadData_UInt("TypeRank"),
            career = (CHARACTER_CAREER)(users % 100 / 10),
            eUseSex = (eUseSex)(users % 10),
            feedType = (FeedBack)ReadData_Int("FeedBackType"),
            feedBackShopId = ReadData_UInt("FeedBackValue_shop"),
            feedBackFunctionId = [.. ways.Select(way => way / 100)],
            getRiChangId = [.. ways.Select(way => way % 100)],
            getPathList =
            [
                .. ways.Select(way => (eItemGetPathType)(way / 100)),
                .. (morePaths == "" ? [] : Ints(morePaths)).Select(path => (eItemGetPathType)path),
            ],
            guildcontribute = ReadData_Int("guildcontribute"),
            guildprice = ReadData_Int("guildprice"),
            param1 = ReadData_Int("Param1"),
            param2 = ReadData_Int("Param2"),
            param3 = ReadData_Int("Param3"),
            param4 = ReadData_Int("Param4"),
            param5 = ReadData_String("Param5"),
            param6 = ReadData_Int("Param6"),
            param7 = ReadData_Int("Param7"),
            param8 = ReadData_String("Param8"),
            remainTime = ReadData_Int("FashionTime"),
            useItemNumMax = ReadData_Int("maxUseNum"),
            choices = choices,
            actionId = ReadData_UInt("Action"),
            consultPrice = ReadData_Int("saleBiaozhun"),
            lowPrice = ReadData_UInt("L_sale"),
            isQuick = ReadData_Int("Quick"),
            confirm = ReadData_Int("confirm"),
            Isbiaozhun = ReadData_Int("Isbiaozhun"),
            paimai_currency = (eGoldType)ReadData_Int("paimai_currency"),
            Btns_Left = buttons.Length > 1 ? Texts(buttons[0]) : null,
            Btns_Right = buttons.Length > 1 ? Texts(buttons[1]) : null,
            IsOpenUI = window[0] == "" && window.Length == 1 ? 0 : Int(window[0]),
            UIWndName = opensWindow ? window[1] : "",
            MsgConstantRightIndex = opensWindow ? UInt(window[2]) : 0,
            PageRightNum = opensWindow ? Int(window[3]) : 0,
            MsgConstantLeftIndex = opensWindow ? UInt(window[4]) : 0,
            PageLeftNum = opensWindow ? Int(window[5]) : 0,
            functionID = opensWindow ? Int(window[6]) : 0,
        });
        appendOver(key);
    }

    /// <summary>Hands the item to the features that keep lists of their own items.</summary>
    public override void appendOver(int key)
    {
        var item = data[key];
        switch (item.itemType)
        {
            case eItemType.eFashionCloth: fashions.CreateFashion(item.icon, item.id); break;
            case eItemType.eZhuangBan: decorations.SetItemIDsInItemByParam1(item); break;
            case eItemType.eItemCate_Flower: friends.GiftItemList.Add(key); break;
        }
    }
}

/// <summary>An item as the table describes it. All code shares this object, so it cannot be changed.</summary>
sealed class ItemTemplate
{
    /// <summary>Finds an item. The result has ID 0 if there is none.</summary>
    public static ItemTemplate Of(long id) => ConfigDataManager.GetInstance().getItemTemplate().getTemplateData((int)id);

    public int guildcontribute { get; init; }
    public int guildprice { get; init; }
    public uint id { get; init; }
    public string name { get; init; } = "";
    public eItemType itemType { get; init; }
    public int DetailedType { get; init; }
    public string TypeDis { get; init; } = "";
    public string FunctionDis { get; init; } = "";
    public ePackageNavType packType { get; init; }
    public string icon { get; init; } = "";
    public string iconSpecial { get; init; } = "";
    public string model { get; init; } = "";
    public eItemQuality quality { get; init; }
    public uint usedLevel { get; init; }
    public uint overlapNum { get; init; }
    public uint silivePrice { get; init; }
    public uint saleProtect { get; init; }
    public int usedCD { get; init; }
    public uint itemloot { get; init; }
    public string discription { get; init; } = "";
    public string itemSource { get; init; } = "";
    public uint typeRank { get; init; }
    /// <summary>The career that can use the item; 0 for all careers.</summary>
    public CHARACTER_CAREER career { get; init; }
    public FeedBack feedType { get; init; }
    public uint feedBackShopId { get; init; }
    /// <summary>The features that lead to the item.</summary>
    public List<int> feedBackFunctionId { get; init; } = [];
    /// <summary>For equipment, the suit to which it belongs.</summary>
    public int param1 { get; init; }
    public int param2 { get; init; }
    public int param3 { get; init; }
    public int param4 { get; init; }
    public string param5 { get; init; } = "";
    public int param6 { get; init; }
    public int param7 { get; init; }
    public string param8 { get; init; } = "";
    /// <summary>How long a fashion lasts.</summary>
    public int remainTime { get; init; }
    public int useItemNumMax { get; init; }
    /// <summary>The items of which the player chooses one when he opens this item.</summary>
    public List<ItemInfo> choices { get; init; } = [];
    public uint actionId { get; init; }
    /// <summary>The table has no column for this value.</summary>
    public TipsCommand cmd { get; init; }
    public int consultPrice { get; init; }
    public uint lowPrice { get; init; }
    public int isQuick { get; init; }
    public int confirm { get; init; }
    public int Isbiaozhun { get; init; }
    public eGoldType paimai_currency { get; init; }
    /// <summary>The buttons of the item's tips.</summary>
    public string[]? Btns_Left { get; init; }
    public string[]? Btns_Right { get; init; }
    public eUseSex eUseSex { get; init; }
    /// <summary>The ways to get the item, as its tips list them.</summary>
    public List<eItemGetPathType> getPathList { get; init; } = [];
    /// <summary>The daily activity to which each of the first ways to get the item leads; 0 for none.</summary>
    public List<int> getRiChangId { get; init; } = [];
    /// <summary>Not 0 if using the item opens the window of the next field. Items that open a window by their type or param7 have 0.</summary>
    public int IsOpenUI { get; init; }
    public string UIWndName { get; init; } = "";
    public uint MsgConstantRightIndex { get; init; }
    public int PageRightNum { get; init; }
    public uint MsgConstantLeftIndex { get; init; }
    public int PageLeftNum { get; init; }
    public int functionID { get; init; }
}

enum eItemQuality { eNone, eWhite, eYellow, eBlue, eOrange, ePurple, eGreen }

/// <summary>Whether an item is a weapon, another piece of equipment, or anything else.</summary>
enum ePackageNavType { Weapon = 1, Equip, Other }

enum eUseSex { None = -1, Female, Male, NotLimit }

/// <summary>What the client does when the player lacks the item.</summary>
enum FeedBack { None, Text, DoubleDialog, QuickBuy, FindInfo }

/// <summary>Where items come from.</summary>
enum eItemGetPathType
{
    None,
    ShangCheng,
    ShangHui,
    ShangPu,
    JiaoYiHang,
    HuoDong,
    FuBen,
    PengRen,
    NiangJiu,
    DiaoYu,
    WaKuang,
    DaZhao,
    WorldBoss,
    CaiJi,
    End,
}
