using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The window in which equipment is improved, with a tab for each way. Beside advancing and inheriting it shows the figure of the role, or
/// of its clone, with the worn pieces to choose from.</summary>
sealed partial class EquipView : UIBase
{
    public const string Window = "ui_equip";

    /// <summary>For each tab: the name of its page below "tablechoice", that of its help text below "dec/bg" if it has one, and its
    /// feature.</summary>
    public static readonly Dictionary<Table, (string Page, string? Help, int Function)> Tabs = new()
    {
        [Table.Table1] = ("Strengthen", "Strengthen", FunctionName.Strengthen_equip),
        [Table.Table2] = ("Advanced", null, FunctionName.Advanced),
        [Table.Table3] = ("Refine", "Refine", FunctionName.Refine),
        [Table.Table4] = ("Inlay", "Inlay", FunctionName.Inlay),
        [Table.Table5] = ("Inherit", "Inherit", FunctionName.Strengthen_equip),
        [Table.Table6] = ("AsceningStar", "Stars", FunctionName.Star),
        [Table.Table7] = ("Sharpen", null, FunctionName.Sharpen),
    };

    /// <summary>The open window; null while it is closed.</summary>
    public static EquipView? Instance => UIManager.Instance.ViewOf<EquipView>(Window);
    public static Table _curTabel => Instance?.tabs.Current ?? Table.None;

    readonly TabPages<Table> tabs = new();
    [Child("dec/bg")] Node help = null!;

    static StrengThenManager Growth => StrengThenManager.Instance;

    public override ViewMediator Register() => new EquipMediator(this);

    public override void OnLoadUI(bool closeTouchStick, object? args)
    {
        base.OnLoadUI(closeTouchStick, args);
        foreach (var (table, tab) in Tabs) tabs.Add(table, F($"Table/{table}"), F($"tablechoice/{tab.Page}"), tapped: false);
        slots = WornSlot.AllBelow(figure);
        RegistUIButton("userinfo/btnFenShenChange", OnClickChangeFenShenOrRouShen);
    }

    public override void OnEnable()
    {
        base.OnEnable();
        WhileShown(() => Dispatcher.BagItemChange += OnPlayerAssetNotify, () => Dispatcher.BagItemChange -= OnPlayerAssetNotify);
        WhileShown(() => Dispatcher.EquipItemChange += OnPlayerAssetNotify, () => Dispatcher.EquipItemChange -= OnPlayerAssetNotify);
        WhileShown(() => Dispatcher.PlayerAsset += OnPlayerAssetNotify, () => Dispatcher.PlayerAsset -= OnPlayerAssetNotify);
        WhileShown(() => Dispatcher.EquipStoneChange += OnPlayerAssetNotify, () => Dispatcher.EquipStoneChange -= OnPlayerAssetNotify);
        WhileShown(() => Dispatcher.PlayerProperty += ChangeFightPower, () => Dispatcher.PlayerProperty -= ChangeFightPower);
        FollowGrowth(ShowSharpenTab);
        FollowLevel(() => VipLevel.Text = $"{VipManager.Instance.VipLevel}");
    }

    public override void OnDestroy() => InheritManager.Instance.InheritVo = null;

    void ShowSharpenTab() => F($"Table/{Table.Table7}").Active = CharacterPlayer.character_property.level >= SharpenManager.instance.openValue;

    /// <summary>Prepares a tab: it begins with the role, the first worn piece, and lists built anew.</summary>
    public void init(Table table)
    {
        Growth.isFenShen = false;
        Growth.AddEquipData();
        Growth.AddFenShenEquipData();
        AsceningStarManager.Instance.GetEquipData();
        AsceningStarManager.Instance.GetBagEquipData();
        StrengthenEquipManager.Instance.GetBagEquipData();
        StrengthenEquipManager.Instance.GetEquipData();
        OnPlayerAssetNotify();
        F("wenhao").Active = Tabs.GetValueOrDefault(table).Help is not null;
        figure.Active = table is Table.Table2 or Table.Table5;
        F("userinfo/btnFenShenChange").Active = table == Table.Table2;
        if (figure.Active) ShowWearer();
        Gate.Send(MSG_EQUIP_PART_SELECT, Growth.GetFirstPartByEquiped());
    }

    public void SwitchingTable(Table table)
    {
        if (table == tabs.Current) return;
        // The server answers strengthening and advancing with the same message; this name tells which of them was asked for.
        UIManager._curtClickName = $"{table}";
        Growth._beSelect = table == Table.Table1;
        AdvancedManager.Instance._beSelect = table == Table.Table2;
        InlayManager.Instance._beSelect = table == Table.Table4;
        help.Active = false;
        tabs.Select(table);
        init(table);
        OpenPage(table);
    }

    /// <summary>Shows a red dot on the tabs where a piece could be strengthened, or a gem be set, at once.</summary>
    public void OnPlayerAssetNotify()
    {
        tabs.SetDot(Table.Table1, Global.checkBeEquipStreng() || Global.checkBeFenShenEquipStreng());
        tabs.SetDot(Table.Table4, Global.checkBeEquipStone() || Global.checkBeFenShenEquipStone());
    }

    public void ShowDec()
    {
        if (Tabs.GetValueOrDefault(tabs.Current).Help is not { } own) return;
        help.Active = true;
        foreach (string text in Tabs.Values.Select(tab => tab.Help).OfType<string>()) help.Find(text).Active = text == own;
    }

    public void Colse(bool show) => help.Active = show;

    static void OpenPage(Table table)
    {
        var transfers = RefineEquipManager.Instance;
        switch (table)
        {
            case Table.Table1:
                transfers.CurPage = ePage.Strengthen;
                Gate.Send(MSG_SHOWEQUIPLIST, true);
                Gate.Send(MSG_DEFAULT_EQUIP);
                break;
            case Table.Table2:
                AdvancedManager.Instance.UpdateView();
                break;
            case Table.Table4:
                InlayManager.Instance.Initial();
                InlayManager.Instance.UpdateView();
                break;
            case Table.Table5:
                InheritManager.Instance.Initial();
                InheritManager.Instance.UpdateView();
                break;
            case Table.Table6:
                transfers.CurPage = ePage.AsceningStar;
                Gate.Send(MSG_SHOWSXEQUIPLIST, true);
                Gate.Send(MSG_DEFAULT_SXEQUIP);
                Gate.Send(MSG_EQUIP_STAR_TO_MOOON, AsceningStarManager.Instance.curUpStarLvPanel);
                break;
            case Table.Table7:
                transfers.CurPage = ePage.RuiHuaZhuanYi;
                SharpenView.instance?.RefreshUIPanel();
                break;
        }
    }
}
