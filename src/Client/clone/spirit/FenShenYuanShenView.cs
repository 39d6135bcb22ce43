namespace Qinglan;

/// <summary>The window of the clone's spirit: its frame, and what its four panels share. Each panel has a file of its own.</summary>
sealed partial class FenShenYuanShenView : HelperView
{
    public const string Window = "ui_fenshen_yuanshen";
    public const int CultivationPanel = 0, RealmPanel = 1, QiPanel = 2, LookPanel = 3;
    const string LacksGold = "fenshen_yuanshen_gold_is_not_enough", LacksItems = "fenshen_yuanshen_item_is_not_enough";

    /// <summary>The names of the panels, in the order of their numbers. A panel's node and the key of its title contain its name.</summary>
    static readonly string[] panels = ["xiuwei", "jingjie", "yuanqi", "huanhua"];

    [Child("Background/label_title")] Label title = null!;
    [Child("leftPanel")] Node modelArea = null!;

    /// <summary>The number of the panel on show; null while the window is closed.</summary>
    int? openedPanel;

    static FenShenManager Clones => FenShenManager.Instance;
    static FenShenYuanShenInfoFromService Spirit => Clones.fenShenYuanShenInfoFromService;
    static long Gold => Cost.BalanceOf(eGoldType.gold);

    public override ViewMediator Register() => new FenShenYuanShenMediator(this);

    public override void Wake()
    {
        InitCommonObj();
        InitXiuWei();
        InitJingJie();
        InitYuanQi();
        InitHuanHua();
    }

    public override void OnEnable()
    {
        base.OnEnable();
        WhileShown(() => Dispatcher.FenShenExp += RefreshExp, () => Dispatcher.FenShenExp -= RefreshExp);
        FollowWealth(() =>
        {
            RefreshCostPlayerAssetNum();
            RefreshItemCount();
        });
    }

    public override void OnDisable()
    {
        base.OnDisable();
        openedPanel = null;
    }

    /// <summary>Opens a panel, or redraws it if it is open already. A redrawn panel keeps the player's choices.</summary>
    public void ShowPanel(int panel)
    {
        if (panel != openedPanel) (stoneMark.Active, yuanqiCurrentSelectYuanQi) = (false, 1);
        openedPanel = panel;
        Clones.currentSelectPanelButton = panel;
        OpenAndRefreshSelectPanelButton();
    }

    public void OpenAndRefreshSelectPanelButton()
    {
        int shown = Clones.currentSelectPanelButton;
        foreach (var (panel, name) in panels.Index())
        {
            F($"Background/{panel}/select").Active = F($"{name}panel").Active = panel == shown;
            F($"Background/{panel}/normal").Active = panel != shown;
            if (panel == shown) title.Text = Words(name);
        }
        modelArea.Active = shown is CultivationPanel or RealmPanel;
        if (modelArea.Active) Clones.InitFenShenModel(modelArea.Find("fazhen"));
        ShowPower();
        switch (shown)
        {
            case CultivationPanel: RefreshXiuWeiPanel(); break;
            case RealmPanel: RefreshJingJiePanel(); break;
            case QiPanel: RefreshYuanQiPanel(); break;
            case LookPanel: RefreshHuanHuaPanel(); break;
        }
    }

    public void ShowPower() => modelArea.Get<Label>("power/num").Text = $"{FenShenManager.Clone.nFenShenPower}";

    void InitCommonObj()
    {
        F("Background/bt_fenshen_close").Events.Click = _ => OnClickCloseFenShenYuanShenWnd();
        foreach (var (panel, name) in panels.Index())
        {
            var tab = F($"Background/{panel}");
            tab.Get<Label>("normal/Label").Text = tab.Get<Label>("select/Label").Text = Words(name);
            tab.Events.Click = OnClickPanelButton;
        }
    }

    /// <summary>Sets up the captions and the button that all panels with a price have.</summary>
    static void InitPricedPanel(Node panel, Node button, Action clicked)
    {
        panel.Get<Label>("costPrice/Label").Text = Words("cost");
        panel.Get<Label>("own/Label").Text = Words("had");
        panel.Get<Label>("isMax").Text = Words("level_is_max");
        button.Events.Click = _ => clicked();
    }

    static void OnClickCloseFenShenYuanShenWnd() => UIManager.Instance.closeWindow(Window);

    void OnClickPanelButton(Node tab)
    {
        if (int.Parse(tab.Name) is var panel && panel != Clones.currentSelectPanelButton) ShowPanel(panel);
    }

    void RefreshCostPlayerAssetNum()
    {
        switch (Clones.currentSelectPanelButton)
        {
            case CultivationPanel: ShowPrice(cultivation, "other", PricedCultivation?.need_gold, Gold); break;
            case RealmPanel: ShowPrice(realm, "", PricedRealm?.need_gold, Gold); break;
            case QiPanel: ShowPrice(qi, "", (NextQi ?? CurrentQi)?.need_gold, Gold); break;
        }
    }

    void RefreshItemCount()
    {
        if (Clones.currentSelectPanelButton == RealmPanel) RefreshJingJieCostItem();
        else if (Clones.currentSelectPanelButton == QiPanel) RefreshItemInfo(qi.Find("itempre"), QiCost);
    }

    /// <param name="prefix">How the names of the two labels for price and balance begin.</param>
    static void ShowPrice(Node panel, string prefix, int? price, long owned)
    {
        if (price is null) return;
        panel.Get<Label>(prefix + "costPrice").Text = $"{price}";
        panel.Get<Label>(prefix + "own").Text = $"[{(owned < price ? "FF0000FF" : "0378FCFF")}]{owned}[-]";
    }

    static void RefreshItemInfo(Node cell, IdStruct? cost)
    {
        cell.Active = cost is { Id: not 0 };
        if (!cell.Active) return;
        cell.Get<ItemCell>().Show(cost!.Id);
        string color = FenShenManager.HasItems(cost) ? ColorConst.Color_Green : ColorConst.Color_Red;
        cell.Get<Label>("num").Text = ColorConst.Format(color, $"{ItemManager.GetInstance().GetItemNumById((uint)cost.Id)}/{cost.Value}");
    }

    /// <param name="next">The attributes of the next level; null at the highest level.</param>
    static void ShowAttributes(Node panel, List<AttributeValue>? current, List<AttributeValue>? next)
    {
        foreach (var (i, attribute) in (current ?? []).Index())
        {
            int coming = next?.ElementAtOrDefault(i).Value ?? 0;
            ShowAttribute(panel, i, attribute.Type, attribute.Value, coming != 0 && coming != attribute.Value ? $"{coming}" : null);
        }
    }

    static void ShowAttribute(Node panel, int index, eFighintPropertyCate kind, int value, string? next)
    {
        var row = InstantiateTemplate(panel.Find("attrGrid/AttributeItem"), index);
        row.Get<Label>("attriName").Text = NameOf(kind);
        row.Get<Label>("attriNum").Text = $"{value}";
        row.Get<Label>("nextNum").Text = next ?? "";
        row.Find("jiantou").Active = next is not null;
    }

    /// <summary>Shows the row of this number beside its template, and creates it if there is none.</summary>
    static Node InstantiateTemplate(Node template, int number)
    {
        var grid = template.Parent!;
        var row = grid.FindOrNull($"{number}") ?? ViewHelper.AddItemTemplateObject(template, grid, number);
        row.Active = true;
        grid.Get<Grid>().Arrange();
        return row;
    }

    static void ShowButtonOrMaximum(Node button, bool rises) => (button.Active, button.Parent!.Find("isMax").Active) = (rises, !rises);

    /// <summary>Sends the request, or shows the refusal if there is one. The refusal is the key of a text.</summary>
    static void Ask(SpiritRequest kind, int parameter, string? refusal)
    {
        if (refusal is null) Clones.RequestYuanShenFenShen((int)kind, parameter);
        else ViewHelper.DisplayMessageLanguage(refusal);
    }

    static string NameOf(eFighintPropertyCate kind) => Global.GetBaseAttributeTypeName(kind, true);
    static string Words(string key, params object[] values) => ViewHelper.FormatLanguage("fenshen_yuanshen_" + key, values);
    static string Bold(string text) => $"[b]{text}[-]";
}
