namespace Qinglan;

/// <summary>The player's VIP level, what each level gives, and what the window shows of it.</summary>
sealed class VipManager
{
    public const int MAX_VIP_LEVEL = 10, MAX_VIP_IMG_LEN = 3;
    public const string Window = "ui_vip", Brown = "8d6130";
    const string Green = "37E532";

    int shownLevel = 1;
    Table page = Table.Table1;

    public static VipManager Instance => One<VipManager>.Instance;

    public Dictionary<int, VipVo> Vips { get; } = [];
    public Dictionary<int, PrivilegeVo> Privileges { get; } = [];
    public List<PrivilegeVo> DisplayList { get; private set; } = [];
    public List<AttributeKeyValue> Attributes { get; } = [];
    public List<int> TitleVips { get; } = [.. Enumerable.Range(1, MAX_VIP_LEVEL)];

    public int VipLevel { get; set; }
    /// <summary>All diamonds that the player has ever bought.</summary>
    public int SumDiamond { get; set; }

    public VipVo? CurVip => FindVoById(VipLevel);
    public VipVo? ShowVip => FindVoById(shownLevel);
    public int ShownLevel => shownLevel;

    /// <summary>The diamonds that the player has bought since he reached his VIP level, and the number that leads from this level to the
    /// next.</summary>
    public int HaveMoney => VipLevel == MAX_VIP_LEVEL ? 0 : SumDiamond - PriceOf(VipLevel);
    public int MaxMoney => VipLevel >= MAX_VIP_LEVEL ? 1 : PriceOf(VipLevel + 1) - PriceOf(VipLevel);

    /// <summary>Seconds that one run of a sweep takes.</summary>
    public int SweepJiaSu => Number("SD_jiasu");
    public int TiliCount => Number("TL_num");
    public int GblBuyCount => Number("GBL_num");
    public int BagMaxSize => Number("Bag_num");
    /// <summary>The lowest VIP level that allows a bag with so many places.</summary>
    public int LevelForBag(int places) =>
        Vips.Where(vip => vip.Value.Privileges.GetValueOrDefault("Bag_num")?.GetInt() >= places).Select(vip => vip.Key).DefaultIfEmpty(MAX_VIP_LEVEL).Min();
    /// <summary>How often the player may buy a revival in a dungeon.</summary>
    public int BornCount => Number("FH_num");
    public int FriendMaxNumber => Number("FriendNum");
    public int FriendMaxTiliSong => Number("FriendTiLi_song");
    public int FriendMaxTiliLing => Number("FriendTiLi_ling");
    public bool FriendAllSong => Allows("FriendFree_song");
    public bool FriendAllLing => Allows("FriendFree_ling");
    public bool FriendAllAgree => Allows("FriendAgree_yes");
    public bool FriendAllRefuse => Allows("FriendAgree_no");
    public int MonsterRewardCount => Number("xuanshang_num");
    public bool MonsterRewardQuick => Allows("xuanshang_kuaisu");
    public bool MonsterRewardOneClear => Allows("xuanshang_yijian");
    public int EMDK_TimesBuy => Number("EMDK_TimesBuy");

    public static bool Bit(int num, int x) => (num >> x & 1) != 0;

    public static string FromatNextMoney() =>
        string.Format(LanguageManager.GetText("vip_format_title"), Brown, Green, Instance.MaxMoney - Instance.HaveMoney);

    public static string FormatItemLabel() =>
        string.Format(LanguageManager.GetText("vip_format_title2"), Green, Instance.ShowVip?.Price, Instance.shownLevel);

    public static string FormatAttribute(string text) => string.Format(LanguageManager.GetText("vip_attribute"), Brown, text);

    public VipVo? FindVoById(int id) => Vips.GetValueOrDefault(id);

    /// <summary>Sets the player's VIP level. The packs of all levels up to it can then be claimed.</summary>
    public void UpdateVipLevel(int level)
    {
        VipLevel = level;
        foreach (var (id, vip) in Vips)
            if (id >= 1 && id <= level && vip.IsReceive == VipState.None) vip.IsReceive = VipState.CanReveive;
    }

    /// <param name="dm">The sum of all recharges, in yuan.</param>
    public void UpdateSumDiamond(int dm) => SumDiamond = dm * RechargeRules.DiamondsPerYuan;

    public void UpdateVipInfo(int id, bool isreceive) =>
        FindVoById(id)?.IsReceive = VipLevel < id ? VipState.None : isreceive ? VipState.Receiveed : VipState.CanReveive;

    /// <summary>Selects the VIP level to show. If there is no such level, the nearest one is selected and the result is false.</summary>
    public bool SetShowVip(int lvl) => (shownLevel = Math.Clamp(lvl, 1, MAX_VIP_LEVEL)) == lvl;

    public void SortPrivilege() => DisplayList = [.. Privileges.Values.OrderBy(row => row.OrderId)];

    /// <summary>Opens the window at a page. The page's number is also the VIP level that is shown first.</summary>
    public void OpenWindow(Table tbl)
    {
        SortPrivilege();
        (shownLevel, page) = ((int)tbl, tbl);
        foreach (var vip in Vips.Values) vip.LootItem = LootManager.Instance.Item((int)ItemTemplate.Of(vip.ItemId).itemloot);
        FastOpenManager.Open(Window);
        DisplayCurTable();
    }

    public void SwtingTable(Table tab)
    {
        page = tab;
        DisplayCurTable();
    }

    public void DisplayCurTable() => Gate.Send(MsgConstant.MSG_VIP_DISPLAY_TABLE, page);

    public void CloseWindow() => UIManager.Instance.closeWindow(Window);

    public void ReveiveAward() => new CGAskVipAward((byte)shownLevel).Send();

    /// <summary>Sets which attribute stands at an index of the list that compares all VIP levels.</summary>
    public void AddAttribute(int index, int type)
    {
        if (index == Attributes.Count) Attributes.Add(new(MAX_VIP_LEVEL + 1));
        Attributes[index].Type = (eFighintPropertyCate)type;
    }

    /// <summary>Sets how much of the attribute a VIP level gives. Levels above the highest one are ignored.</summary>
    public void AddValue(int vip, int index, int value)
    {
        if (vip <= MAX_VIP_LEVEL) Attributes[index].Values[vip] = value;
    }

    /// <summary>Used by scripts: clears the comparisons, which stay empty until the tables are read again.</summary>
    public void clearVipData()
    {
        DisplayList.Clear();
        Privileges.Clear();
        Attributes.Clear();
        VipLevel = 0;
        SumDiamond = 0;
        shownLevel = 1;
        page = Table.Table1;
    }

    int PriceOf(int level) => (int)(FindVoById(level)?.Price ?? 0);
    int Number(string column) => CurVip?.Privileges.GetValueOrDefault(column)?.GetInt() ?? 0;
    bool Allows(string column) => Number(column) != 0;
}

/// <summary>An attribute with its amount at each VIP level.</summary>
sealed class AttributeKeyValue(int size)
{
    public eFighintPropertyCate Type;
    public List<int> Values = [.. new int[size]];
}
