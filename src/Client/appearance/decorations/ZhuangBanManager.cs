using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>Chat bubbles, portrait frames and portraits: the table of all, those that the player owns, and how those of any player are
/// drawn.</summary>
sealed class ZhuangBanManager
{
    public const string Window = "ui_zhuangban";
    public const int Bubble = 1, Frame = 2, Portrait = 3;
    const int ForGood = -1, EitherSex = 2;

    readonly Dictionary<int, List<int>> sameParam1ItemID = [];
    readonly Dictionary<int, ZhuangBanVo> idDic = [];
    readonly Dictionary<int, List<ZhuangBanVo>> groupDic = [];
    /// <summary>The first decoration of each kind.</summary>
    readonly List<ZhuangBanVo> groups = [];
    /// <summary>When each owned decoration expires, by the server's clock.</summary>
    readonly Dictionary<int, int> zhuangBanLeftTime = [];

    public static ZhuangBanManager Instance => One<ZhuangBanManager>.Instance;

    /// <summary>All rows of the table, even those with errors.</summary>
    public Dictionary<int, ZhuangBanVo> ZhuangBanTableHash { get; } = [];

    /// <summary>The item, the decoration and the kind that the next request is about; its caller sets them.</summary>
    public uint curBagID;
    public int curZhuangBanID, curGroupID;
    public bool isTakeOff;
    /// <summary>True if the decoration is to be worn as soon as the server tells what the player owns.</summary>
    public bool isCanUseZhuangBan;

    static CharacterProperty Me => CharacterPlayer.character_property;

    // ---- the table

    /// <summary>Files a decoration by its ID and its group. A second one with the same ID throws.</summary>
    public void AddZhuangBanVo(ZhuangBanVo vo)
    {
        idDic.Add(vo.id, vo);
        if (groupDic.TryAdd(vo.Group_id, [])) groups.Add(vo);
        groupDic[vo.Group_id].Add(vo);
    }

    /// <summary>Lists an item under the decoration that it activates.</summary>
    public void SetItemIDsInItemByParam1(ItemTemplate item)
    {
        sameParam1ItemID.TryAdd(item.param1, []);
        sameParam1ItemID[item.param1].Add((int)item.id);
    }

    public ZhuangBanVo? GetZhuangBanVoById(int id) => idDic.GetValueOrDefault(id);
    public List<ZhuangBanVo>? GetZhuangBanListByGroupId(int groupId) => groupDic.GetValueOrDefault(groupId);
    public List<ZhuangBanVo> GetZhuangBanGroups() => groups;

    public List<ZhuangBanVo> GetZhuangBanByGroupIdAndSex(int groupId) =>
        GetZhuangBanListByGroupId(groupId)?.FindAll(vo => vo.Sex == Me.sex || vo.Sex == EitherSex) ?? [];

    /// <summary>An item of the bag that activates the decoration; 0 if there is none.</summary>
    public int GetItemIDInItemByParam1(int id) =>
        sameParam1ItemID.GetValueOrDefault(id)?.Find(item => ItemManager.GetInstance().GetItemNumById((uint)item) > 0) ?? 0;

    // ---- drawing

    public string SetCurrentTitleIcon(uint id, CHARACTER_CAREER career, eUseSex sex) =>
        GetZhuangBanVoById((int)id)?.IconName ?? ViewHelper.GetStringByCareerAndSex(career, sex);

    public void SetCurrentTitleKuangIcon(Image frame, uint id) => frame.Sprite = GetZhuangBanVoById((int)id)?.IconName ?? "IMG_zhedang_2";

    /// <summary>The sprite of a speaker's bubble in the chat.</summary>
    public string SetCurrentTalkIcon(bool isChengZhu, uint id) =>
        GetZhuangBanVoById((int)id)?.IconName ?? (isChengZhu ? "IMG_liaotianzhujiemian_lianotianxinxidikuang_chengzhu" : "bubble");

    // ---- what the player owns

    public static bool IsInUse(int id) => id == Me.curUsedTalkID || id == Me.curUsedTitleID || id == Me.curUsedTitleKuangID;

    public bool IsActiveZhuangBan(int id) => zhuangBanLeftTime.ContainsKey(id) && !IsOutLeftTimeZhuangBan(id);
    public bool IsOwnedForGood(int id) => zhuangBanLeftTime.GetValueOrDefault(id) == ForGood;
    /// <summary>True if the decoration is or was owned for a limited time.</summary>
    public bool IsHadActiveZhuangBan(int id) => zhuangBanLeftTime.GetValueOrDefault(id, ForGood) != ForGood;
    public bool IsOutLeftTimeZhuangBan(int id) => IsHadActiveZhuangBan(id) && Global.getServetTime() >= zhuangBanLeftTime[id];

    public string GetZhuangBanLeftTime(int id)
    {
        if (!zhuangBanLeftTime.TryGetValue(id, out int end)) return LanguageManager.GetText("zhuangban_is_not_active");
        if (end == ForGood) return LanguageManager.GetText("zhuangban_is_forever");
        var left = TimeSpan.FromSeconds(end - Global.getServetTime());
        return left <= TimeSpan.Zero ? LanguageManager.GetText("zhuangban_is_out_lefttime_dsc")
            : left.Days > 0 ? ViewHelper.FormatLanguage("zhuangban_daojishi_day", left.Days, left.Hours)
            : ViewHelper.FormatLanguage("zhuangban_daojishi_hour", left.Hours, left.Minutes);
    }

    /// <summary>Called when the player leaves the world, and when his role enters it again after a lost connection: forgets what he owns.</summary>
    public void InitData()
    {
        zhuangBanLeftTime.Clear();
        curBagID = 0;
        curZhuangBanID = 0;
        isCanUseZhuangBan = false;
    }

    // ---- requests

    /// <param name="vo">The decoration to show; null for the first chat bubble.</param>
    public void OpenWindow(ZhuangBanVo? vo)
    {
        if (FastOpenManager.Open(Window, closeOthers: true)) Gate.Send(MSG_SHOW_ZHUANGBAN_WND, vo);
    }

    public void RequestActiveZhuangBan()
    {
        if (curBagID % 10 == Me.sex || curBagID % 10 == EitherSex) new C2S_907_GCReqZhuangBanActivate(curBagID).Send();
        else ViewHelper.DisplayMessageLanguage("zhuangban_sex_is_not_equal");
    }

    /// <summary>Asks to wear the chosen decoration, or to take it off. If the player does not own it, he is offered to activate it from his bag or to
    /// buy it.</summary>
    public void RequestActiveOrBuyZhuangBan()
    {
        if (isTakeOff || IsActiveZhuangBan(curZhuangBanID))
        {
            RequestUseZhuangBan();
            isTakeOff = false;
        }
        else if (GetItemIDInItemByParam1(curZhuangBanID) is > 0 and var item)
        {
            curBagID = (uint)item;
            UIManager.Instance.ShowDialog(eDialogSureType.eActiveZhuangBan, LanguageManager.GetText("zhuangban_eIsGoTo_Bag"));
        }
        else UIManager.Instance.ShowDialog(eDialogSureType.eBuyZhuangBan,
            ViewHelper.FormatLanguage("zhuangban_eIsGoTo_ShopBuy", GetZhuangBanVoById(curZhuangBanID)?.Name ?? ""));
    }

    public void RequestUseZhuangBan()
    {
        isCanUseZhuangBan = true;
        new C2S_908_GCReqZhuangBanUse((uint)curGroupID, (uint)curZhuangBanID).Send();
    }

    // ---- answers

    public void OnOwned(List<(int Id, int End)> owned)
    {
        foreach (var (id, end) in owned) zhuangBanLeftTime[id] = end;
        if (!isCanUseZhuangBan) return;
        RequestUseZhuangBan();
        isCanUseZhuangBan = false;
        if (UIManager.Instance.isWindowOpen(Window)) Gate.Send(MSG_REFRESH_ZHUANGBAN_LEFTTIME);
        else OpenWindow(GetZhuangBanVoById(curZhuangBanID));
    }

    public void OnOwnChange(int kind, uint id)
    {
        if (id == 0) CheckCurHasLeftTimeEqualZero(kind);
        if (kind == Bubble) Me.curUsedTalkID = id;
        if (kind == Frame) Me.curUsedTitleKuangID = id;
        if (kind == Portrait) Me.curUsedTitleID = id;
        curZhuangBanID = (int)id;
        isCanUseZhuangBan = false;
        UIManager.Instance.getUIFromMemory("ui_main_new")?.GetOrNull<MainView>()?.UpdatePlayerIcon();
        Gate.Send(MSG_REFRESH_ZHUANGBAN_LEFTTIME);
        if (id == 0) Gate.Send(MSG_REFRESH_ZHUANGBAN_USE_STATE, 0);
        else Gate.Send(MSG_SHOW_ZHUANGBAN_WND, GetZhuangBanVoById(curZhuangBanID));
    }

    /// <summary>The server takes off the decoration of this kind. If its time has run out, the player is told.</summary>
    void CheckCurHasLeftTimeEqualZero(int kind)
    {
        foreach (var vo in idDic.Values.Where(vo => vo.Group_id == kind && IsInUse(vo.id) && IsOutLeftTimeZhuangBan(vo.id)))
            ViewHelper.DisplayMessageLanguage("zhuangban_is_out_lefttime", vo.Name, vo.Group_name);
    }
}

sealed class ZhuangBanAnswers : Entries<DialogAnswer>
{
    static ZhuangBanManager Decorations => ZhuangBanManager.Instance;

    public override IEnumerable<DialogAnswer> All => [new(eDialogSureType.eActiveZhuangBan, Activate), new(eDialogSureType.eBuyZhuangBan, Offer)];

    static void Activate()
    {
        Decorations.isCanUseZhuangBan = true;
        Decorations.RequestActiveZhuangBan();
    }

    static void Offer()
    {
        if (ShopManager.Instance.FindShopVoByModelID(Decorations.curZhuangBanID) is { } offer) ShopManager.Instance.OfferItem(offer.ItemId);
        else ViewHelper.DisplayMessageLanguage("zhuangban_eIsNotGoTo_ShopBuy");
    }
}
