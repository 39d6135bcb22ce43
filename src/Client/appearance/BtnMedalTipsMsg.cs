using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The menu that leads from one window of the role to the others, and that of the clone's windows.</summary>
sealed class BtnMedalTipsMsg : Component
{
    /// <summary>The action of each button. Its result tells whether the button now counts as the one that was used last.</summary>
    static readonly Dictionary<string, Func<bool>> clicks = new()
    {
        ["marry"] = OpenMarriage,
        ["MedalBtn"] = Always(() => ChenghaoManager.Instance.openWindow()),
        ["Role"] = Always(OpenRole),
        ["RoleWing"] = OpenWings,
        ["FashionShow"] = Always(() => FashionManager.Instance.OpenWindow()),
        ["ZhuangBan"] = Always(() => ZhuangBanManager.Instance.OpenWindow(null)),
        ["btnOutFight"] = SendCloneOutOrBack,
        ["btnFenShenQiangHua"] = FenShenManager.CheckWearsEquipment,
        ["btnFenShenShenBing"] = FenShenManager.CheckWearsEquipment,
        ["btnFenShenXiuLian"] = FenShenManager.CheckWearsEquipment,
    };

    public override void OnClick()
    {
        string name = Node.Name;
        UIManager.canOpenWindow = true;
        if (name != UIManager._lastClickName && (clicks.GetValueOrDefault(name)?.Invoke() ?? true)) UIManager._lastClickName = name;
    }

    static Func<bool> Always(Action open) => () =>
    {
        NPCManager.Instance.createCamera(false);
        open();
        return true;
    };

    static void OpenRole()
    {
        Gate.Send(MSG_MEDAL_DISPLAY_VIEW, Table.Table2);
        RoleManager.Instance.OpenRole();
    }

    static bool OpenMarriage()
    {
        if (Global.InCurrencyMap()) return OpenAlone("ui_marry");
        ViewHelper.DisplayMessageLanguage("fastopen_not_in_city");
        return false;
    }

    static bool OpenWings()
    {
        if (!FastOpenManager.Instance.CheckFunctionIsOpen(FunctionName.Wing, true) || !OpenAlone(UiNameConst.ui_wing)) return false;
        WingManager.Instance.askWingMsg();
        return true;
    }

    static bool OpenAlone(string window)
    {
        NPCManager.Instance.createCamera(false);
        if (!FastOpenManager.Open(window, closeOthers: true)) return false;
        Gate.Send(MSG_OPEN_WING, Table.Table2);
        return true;
    }

    static bool SendCloneOutOrBack()
    {
        FenShenManager.Instance.RequestFenShenOutOrBack();
        return false;
    }
}

/// <summary>Marks the button of the window that holds the menu, however that window was opened.</summary>
sealed class RoleMenu : Component
{
    public string Current = "Role";

    public override void Start()
    {
        UIManager._lastClickName = Current;
        Node.Find(Current).Find("current").Active = true;
    }
}
