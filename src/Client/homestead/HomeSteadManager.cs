using static Qinglan.Home_Build_Type;
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>A building as the server reports it: its row, and the key of its place.</summary>
sealed record NetHomeBuildVo(uint equipId, int equipPos);

/// <summary>A crop as the server reports it: its row, the server time at which it is ripe, and its field.</summary>
sealed record NetHomeSteadCrop(uint Id, uint EndTime, int plantPos);

/// <summary>The homestead with its buildings and fields, and all that is made or sold there.</summary>
[NoHook]
sealed partial class HomeSteadManager
{
    public const int Type_ForgingID = 101, Type_GemID = 201;
    /// <summary>The place of the home itself among the buildings.</summary>
    public const int _homeRoomPos = 10000;

    /// <summary>The buildings and the crops of the player's own homestead, by their places.</summary>
    readonly OrderedDictionary<int, NetHomeBuildVo> _equipList = [];
    readonly OrderedDictionary<int, NetHomeSteadCrop> _collectionList = [];

    /// <summary>Whether the homestead that the server has described last is the player's.</summary>
    public bool _isMyHome;
    public int _homeSteadBaseLevel = 1;
    public HomeBuildVo? _selectHomeBuildVo;
    /// <summary>The building that the console shows and raises. The windows of the workshops have a selection of their own.</summary>
    public Home_Build_Type ConsoleType { get; set; } = Type_Home;
    /// <summary>The field into which the list of crops plants.</summary>
    public int _selectFarmFiledId;

    public static HomeSteadManager Instance => One<HomeSteadManager>.Instance;

    public Dictionary<int, HomeBuildVo> XmlHomeBase { get; } = [];
    public Dictionary<int, HomeBuildVo> XmlHomeBuild { get; } = [];
    public Dictionary<int, HomeSteadFarmVo> XmlHomeFarm { get; } = [];
    public Dictionary<int, HomeSteadFarmCropVo> XmlHomeFarmCrop { get; } = [];

    public HomeBuildVo? ConsoleBuilding => FindGuildVoById((int)GetEquipIdByType(ConsoleType));
    public int HomeSteadMaxLevel => XmlHomeBase.Count;
    public int HomeFarmMaxNum => XmlHomeFarm.Count;

    public HomeBuildVo? FindGuildVoById(int id) => id < HomeRules.IdsPerBuilding ? FindBaseVoByLevel(id) : XmlHomeBuild.GetValueOrDefault(id);
    public HomeBuildVo? FindBaseVoByLevel(int level) => XmlHomeBase.GetValueOrDefault(level);
    public HomeSteadFarmVo? FindFarmInfieldByID(int id) => XmlHomeFarm.GetValueOrDefault(id);
    public HomeSteadFarmCropVo? FindFarmCropByID(int id) => XmlHomeFarmCrop.GetValueOrDefault(id);
    public NetHomeBuildVo? GetNetBuildVoById(uint equipId) => _equipList.Values.FirstOrDefault(building => building.equipId == equipId);
    public List<HomeSteadFarmCropVo> getFarmCrops() => [.. XmlHomeFarmCrop.Values.OrderBy(crop => crop.id)];

    /// <summary>The id of the player's building of this type; 0 if he has none.</summary>
    public uint GetEquipIdByType(Home_Build_Type type) =>
        _equipList.Values.FirstOrDefault(building => building.equipId / HomeRules.IdsPerBuilding == (type == Type_Home ? 0 : (int)type))?.equipId ?? 0;

    public int GetBuildMaxLevel(Home_Build_Type type) => type == Type_Home ? HomeSteadMaxLevel : XmlHomeBuild.Values.Count(row => row.type == type);

    public static string GetSelectBuildName(Home_Build_Type type) => type switch
    {
        Type_Forging => "锻铁台",
        Type_Gem => "珠宝台",
        Type_Alchemy => "炼金炉",
        Type_Cupola => "精工台",
        Type_Depot => "仓库",
        Type_Home => "农田",
        _ => "",
    };

    /// <param name="isClock">True keeps a building out of the scene if it belongs to another player's homestead.</param>
    public void AddEquipList(uint id, int pos, bool isClock)
    {
        if (_isMyHome && id / HomeRules.IdsPerBuilding == (int)Type_Depot) DepotManager.Instance.DepotLevel = (int)id % HomeRules.IdsPerBuilding;
        bool shown = IsShown(isClock);
        if (shown && GetHomeSteadBuild(pos) is not null) destroyHomeSteadBuild(pos);
        if (_isMyHome) _equipList[pos] = new(id, pos);
        if (shown) createHomeSteadBuild(id, pos);
    }

    public void AddCollectionList(uint id, int pos, uint endTime, bool isClock)
    {
        if (_isMyHome) _collectionList[pos] = new(id, endTime, pos);
        if (IsShown(isClock)) createHomeCollection(id, pos, endTime);
    }

    bool IsShown(bool isClock) => _isMyHome ? InHomeMap : !isClock;

    public void EquipLvUpSucCallBack(uint equipId, int equipPos)
    {
        AddEquipList(equipId, equipPos, _isMyHome);
        if (!_isMyHome) return; // the window and the message are only for the owner
        Gate.Send(MSG_HOME_CONSOLE_DISPLAY_BUILDS);
        _selectHomeBuildVo = FindGuildVoById((int)equipId);
        if (_selectHomeBuildVo is not { } raised) return;
        ViewHelper.DisplayMessageLanguage("HomeStead_LevelUp_HomeEquip_Succeed", GetSelectBuildName(raised.type));
        AudioManager.Instance.PlayResult(succeeded: true);
        Gate.Send(MSG_HOME_CONSOLE_SELECT_BUILD);
    }

    public void ClearList()
    {
        _equipList.Clear();
        _collectionList.Clear();
    }

    public void openHomeConsoleWindow()
    {
        ConsoleType = Type_Home;
        FastOpenManager.Open(HomeConsoleView.Window);
        Gate.Send(MSG_HOME_CONSOLE_DISPLAY_BUILDS);
        _selectHomeBuildVo = FindGuildVoById(_homeSteadBaseLevel);
    }

    static long CountIn(Consume_Type stock, uint id) => stock switch
    {
        Consume_Type.Type_Bind => ItemManager.GetInstance().GetBindItemById(id),
        Consume_Type.Type_Not_Bind => ItemManager.GetInstance().GetNotBindItemById(id),
        Consume_Type.Type_All => ItemManager.GetInstance().GetItemNumById(id),
        _ => 0,
    };

    /// <summary>Whether the player has this many items of a kind. The type says which of them count: bound ones, unbound ones or both. If he has too
    /// few, he gets a message.</summary>
    public static bool checkIsHave(uint id, int needCount, Consume_Type type)
    {
        if (CountIn(type, id) >= needCount) return true;
        ViewHelper.DisplayMessage($"{ItemTemplate.Of(id).name} [ff0000]不足![-]");
        AudioManager.Instance.PlayUIAudio(UIMusicEffect_Type.UIMusicType_Strength_Failed);
        return false;
    }

    static bool CanPay(HomeCost cost, Consume_Type stock) => ViewHelper.CheckIsHava(cost.GoldType, cost.GoldValue, true)
        && cost.ConsumeItem.TrueForAll(material => checkIsHave(material.Id, (int)material.Num, stock));

    static bool CheckBagHasRoom(int itemId, int count, List<ItemInfo> materials, bool boundFirst)
    {
        bool fits = BagManager.Instance.CheckCanMake((uint)itemId, count, materials.Select(material => (material.Id, (long)material.Num)), boundFirst);
        if (!fits) ViewHelper.DisplayMessageLanguage("eHomeStead_Not_GetTing_Bag_Full");
        return fits;
    }
}
