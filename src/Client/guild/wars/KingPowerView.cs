/*
 * Shows the five edicts and the castellan, and starts an edict when he uses one. Wake binds each
 * row and its toggle to an entry of the table of edicts; Start adds the figure and the card if
 * there is a castellan. A tap on a use button passes the checks in OnClick_RightItem and reaches
 * Begin, which stores the edict in _ClickType and opens a dialog, opens the choice of players or
 * sends an action. The confirmations read _ClickType later, and ResultDroit reports success.
 */
using static Qinglan.EDroitType;

namespace Qinglan;

/// <summary>The window with the castellan's five edicts, which every player may read. This file draws the list of edicts and the castellan's
/// card.</summary>
sealed partial class KingPowerView : UIBase
{
    public const string Window = "ui_kingpower";
    /// <summary>
    /// The time for which the toggles on the left stay locked after a tap, in seconds.
    /// </summary>
    const float TurnSeconds = 0.7f;
    const byte InspectedAsCastellan = 4;

    /// <summary>The edicts, in the order of their rows in the window.</summary>
    static readonly (string Key, EDroitType Type)[] edicts =
        [("Huangquan", eDT_HUANGQUAN), ("Tianen", eDT_TIANEN), ("Jinyan", eDT_JINYAN), ("Shemian", eDT_SHEMIAN), ("Jiya", eDT_JIYA)];
    /// <summary>
    /// Indexed by the numeric value of EDroitType, not by row; the order differs from the table
    /// above. Entry 0 is empty.
    /// </summary>
    static readonly string[] names = ["", "皇权令", "天恩令", "赦免令", "禁言令", "辑押令"];

    /// <summary>The action for the moment at which the window closes. The game only keeps it for scripts, and never runs it.</summary>
    public static Action? _onClose;

    [Child("right")] ScrollView rightScrollView = null!;
    [Child("middle/modelPos")] FigureStand stand = null!;
    [Child("middle/playerCheck")] Node playerCheck = null!;
    [Child("middle/ConfirmDialog")] Node confirmDlg = null!;
    EDroitType _ClickType;

    public static KingPowerView? _kingPowerView => UIManager.Instance.ViewOf<KingPowerView>(Window);

    /// <summary>
    /// Looked up on each use, so handlers that run later see the castellan of that moment.
    /// </summary>
    static CastellanVo Lord => CityWarManager.Instance.CurCastellanVo;

    public static void OpenWinodw(Action? onClose)
    {
        _onClose = onClose;
        UIManager.Instance.openWindowAsy<KingPowerView>(Window);
    }

    public static void ResultDroit(EDroitType type, int result)
    {
        // Only result 0 is reported here. The bound keeps a type beyond the table from reading
        // past its end.
        if (result == 0 && (int)type < names.Length) ViewHelper.DisplayMessage($"{LanguageManager.GetText(names[(int)type])}使用成功");
    }

    public override void Wake()
    {
        foreach (var (index, (key, type)) in edicts.Index())
        {
            // The index in the table is the name of both nodes, so the order of the table must
            // match the window.
            var (row, toggle) = (F($"right/wrapContent/{index}"), F($"left/{index}/toggle"));
            RegistUIButton(row.Find("btn_use"), _ => OnClick_RightItem(type));
            RegistUIButton(toggle, _ => OnToggle_LeftItem(row));
            InitLabel(toggle, row, key);
        }
        RegistUIButton(confirmDlg.Find("btn/present"), _ => OnClick_ConfirmKingPower());
        RegistUIButton(confirmDlg.Find("btn/cancel"), _ => confirmDlg.Active = false);
        F<Toggle>("left/0/toggle").On = true;
        InitSelectPanel();
    }

    public override void Start()
    {
        Node.SetLabel("middle/name", Lord.ID > 0 ? Lord.name : CityWarManager.WAITCITYWAR);
        // Without a castellan only the waiting text is shown. The figure stays empty and the card
        // gets no handlers.
        if (Lord.ID <= 0) return;
        stand.ShowHero(Lord.Look);
        InitPlayerCheck();
    }

    public override void OnDisable()
    {
        base.OnDisable();
        // Brings back the court, which refrashCity hides while the edicts are open.
        if (WuChengView.Instance is { Exists: true, Active: true } cities) cities.refrashCity(true);
    }

    static void InitLabel(Node toggle, Node row, string key)
    {
        // The text keys for the time of this one edict start with a small letter: "rightjiyaTime",
        // but "rightJiyaDec". Other edicts use their key unchanged.
        string timeKey = key == "Jiya" ? "jiya" : key;
        toggle.SetLabel("Label", LanguageManager.GetText("left" + key));
        Write("title_bg/" + key.ToLowerInvariant(), key + "Title");
        Write("dec", key + "Dec");
        // Each rule has two texts, the value and its caption. For "Tianen" the first pair is
        // "rightTianenTime" and "rightTianenTimeLabel".
        foreach (var (path, name) in new[] { ("rule/time", timeKey + "Time"), ("rule/limite", key + "Limite"), ("rule/dec", key + "RuleDec") })
        {
            Write(path, name);
            Write(path + "/Label", name + "Label");
        }

        void Write(string path, string name) => row.SetLabel(path, LanguageManager.GetText("right" + name));
    }

    void OnToggle_LeftItem(Node row)
    {
        // The distance of the row below the first one. With the first row at Y 0 and this one at
        // -300, the target is 300; for the first row itself it is 0.
        rightScrollView.ScrollTo(new(0, F("right/wrapContent/0").LocalPosition.Y - row.LocalPosition.Y));
        // Locks the toggles while the list moves, so that a second tap can't start another scroll
        // before the delay is over.
        SetLeftTouchable(false);
        After(TurnSeconds, () => SetLeftTouchable(true));
    }

    void SetLeftTouchable(bool touchable)
    {
        foreach (var area in F("left").All<HitArea>()) area.Enabled = touchable;
    }

    /// <summary>
    /// Checks the rank before the use, so a visitor is told that only the castellan may act,
    /// whatever the state of the edict.
    /// </summary>
    void OnClick_RightItem(EDroitType type)
    {
        if (Lord.ID != TeamManager.MyId) ViewHelper.DisplayMessage("只有城主才能操作");
        else if (!Lord.IsKingPowerValid(type)) ViewHelper.DisplayMessageLanguage(type == eDT_HUANGQUAN ? "已使用过此令" : "今日已用过!");
        else Begin(type);
    }

    void Begin(EDroitType type)
    {
        _ClickType = type;
        switch (type)
        {
            case eDT_HUANGQUAN:
                confirmDlg.SetLabel("content", "是否行使皇权?");
                confirmDlg.SetLabel("desc", "\n(聊天频道拥有独特语言框)\n(世界聊天发言有独特前缀)");
                confirmDlg.Active = true;
                break;
            // These two edicts go out as actions and open none of the panels here.
            case eDT_TIANEN: LuaAction.sendAction(LuaAction.ACTION_REQ_KINGPOWER_AWARD, 0, 0); break;
            case eDT_JIYA: LuaAction.sendAction(LuaAction.ACTION_KINGPOWER_DOUBLE_EXP, 0, 0); break;
            // The remaining edicts need a target. Pardon starts with the friendly lists, the other
            // with the hostile ones.
            default: LeftSelectList(type == eDT_SHEMIAN); break;
        }
        // Drops what was found and typed for the previous edict, so the search starts empty.
        CityWarManager.Instance.SearchListVo = [];
        _inputLabel.Text = "";
    }

    void OnClick_ConfirmKingPower()
    {
        // This edict has no target, so the role ID is 0.
        new GCUseSpecialDroit(_ClickType, 0).Send();
        confirmDlg.Active = false;
    }

    void InitPlayerCheck()
    {
        var (lord, info) = (Lord, playerCheck.Find("Info"));
        info.Get<PlayerHead>("Sprite_Head").Show(lord.career, (eUseSex)lord.sex, 0, lord.curUsedTitleID, lord.curUsedTitleKuangID);
        info.Get<Image>("zhiye").Sprite = ViewHelper.GetMenPaiIcon(lord.career) ?? "";
        info.SetLabel("tips_Level", lord.Lv);
        info.SetLabel("tips_Name", lord.name);
        // Offered only for a castellan who isn't a friend yet.
        playerCheck.Find("Btns/addFriend").Active = !FriendManager.Instance.CheckIsMyFriend(lord.name);
        // One handler serves all buttons of the card and tells them apart by the names of their
        // nodes.
        foreach (var button in playerCheck.Find("Btns").Children) RegistUIButton(button, OnClick_PlayerCheck);
        stand.Node.Find("touch").Events.Click = _ => playerCheck.Active = Input.Switched(playerCheck.Active);
        // The card covers the castellan's figure, so a tap on the card also hides it.
        playerCheck.Events.Click = _ => playerCheck.Active = false;
    }

    static void OnClick_PlayerCheck(Node button)
    {
        var (id, name) = ((uint)Lord.ID, Lord.name);
        switch (button.Name)
        {
            case "inviteTeam": TeamManager.Instance.selectPlayerToTeam(id, 0, name); break;
            case "addFriend": FriendManager.Instance.SendAddFriendMsg(name); break;
            case "presentFlower": new GCQueryFlowerInfoReq(id).Send(); break;
            case "playerInfo":
                // Cleared before the window closes, so scripts no longer find an action for this
                // closing.
                _onClose = null;
                UIManager.Instance.closeWindow(Window);
                OtherPlayerInfoManager.Instance.SendAskOtherPlayerInfo(id, name, InspectedAsCastellan);
                break;
        }
    }
}
