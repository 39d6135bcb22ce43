using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The window of the divine weapon. Until the weapon is composed it shows the materials; then a tab for each way to raise it. It only
/// displays: the server checks every cost.</summary>
sealed partial class ShenBingView : UIBase
{
    public const string Window = "ui_shenbing";
    const string Compose = "hechen", LevelUp = "shenji", Strengthen = "qianghua", Refine = "xuelian", Avatars = "huanhua";
    /// <summary>The IDs of the table rows that list the materials and properties of each panel.</summary>
    const int ComposeList = 1, LevelUpList = 3, StrengthenList = 4, RefineList = 5;
    const float RefreshDelay = 0.1f;

    /// <summary>The open window; null while it is closed.</summary>
    public static ShenBingView? _instance => UIManager.Instance.ViewOf<ShenBingView>(Window);

    readonly TabPages<string> tabs = new();
    [Child("yeqian")] Node tabBar = null!;
    [Child("result")] ResultEffect _strengthenEffect = null!;

    static ShenBingManager Weapon => ShenBingManager.Instance;
    static ConfigDataManager Tables => ConfigDataManager.GetInstance();
    static int Career => (int)CharacterPlayer.character_property.getCareer();

    public override void OnLoadUI(bool closeTouchStick, object? args)
    {
        base.OnLoadUI(closeTouchStick, args);
        foreach (string tab in (string[])[LevelUp, Strengthen, Refine, Avatars]) tabs.Add(tab, tabBar.Find($"select_{tab}"), Panel(tab));
        foreach (string panel in (string[])[Compose, LevelUp, Strengthen, Refine, Avatars])
            RegistUIButton(Panel(panel).Find("Background/btn_close"), _ => Close());
        RegistUIButton(LuckBox, _ => ToggleLuckStone());
        tabs.Selected += ShowTab;
        Conf = GetCarrShenbingHuanhuaConf(selectAvaterType);
        ChangeHuanhuaId();
        InitView();
    }

    public override void OnOpneUI(object? args)
    {
        base.OnOpneUI(args);
        FollowWealth(ShowCosts);
        FollowGrowth(ShowCosts);
    }

    public void InitView()
    {
        Panel(Compose).Active = !Weapon.bOpen;
        tabBar.Active = Weapon.bOpen;
        if (!Weapon.bOpen)
        {
            InitHechen();
            return;
        }
        if (tabs.Current is null) tabs.Select(LevelUp);
        CalcViewAttShenji();
        CalcViewAttQianghua();
        CalcViewAttXuelian();
        CalcViewAttHuanhua();
    }

    /// <summary>Draws the window anew a moment later, as further messages about the same change may still be on their way.</summary>
    public void UpdateShenbingView() => After(RefreshDelay, InitView);

    public void SelectAddPower() => tabs.Select(Strengthen);
    public void SelectBloodPower() => tabs.Select(Refine);

    /// <summary>Shows the role's gold on all panels that cost gold.</summary>
    public void FixUpdateAsset()
    {
        string gold = $"{GrowthChecks.OwnedGold:N0}";
        Write(LevelUp, "award/2/haveNum", gold);
        Write(Strengthen, "right_down/have_gld/Label", gold);
        Write(Refine, "right_down/have_gld/Label", gold);
    }

    /// <param name="result">0 if the strengthening has succeeded.</param>
    public void PlsyEffect(int result) => _strengthenEffect.Play(succeeded: result == 0);

    void InitHechen()
    {
        ShowMaterials();
        LoadModelMiddleHechen();
    }

    void ShowMaterials()
    {
        var materials = ListOf(ComposeList);
        foreach (var (i, item) in materials.Value.Index()) Panel(Compose).Get<ItemCell>($"sucai/{i}").ShowNeed(item, materials.num[i], ColorConst.Color_Bai);
    }

    /// <summary>Shows what the next steps cost, beside what the player owns of it.</summary>
    void ShowCosts()
    {
        if (!Weapon.bOpen)
        {
            ShowMaterials();
            return;
        }
        CalcViewAttShenji();
        CalcViewAttQianghua();
        CalcViewAttXuelian();
    }

    void ShowTab(string tab)
    {
        if (tab == Strengthen) CalcViewAttQianghua();
        if (tab == Refine) CalcViewAttXuelian();
        if (tab == Avatars) ShowAvatarInUse();
        else LoadModelLeft();
    }

    static void Close()
    {
        Gate.Send(MSG_SHOW_SHENBING, false);
        Gate.Send(MAG_FUNCTION_REFRESH);
        UIManager.Instance.closeWindow(Window);
    }

    // ---- what the panels share

    Node Panel(string name) => F($"{Window}_{name}");
    void Write(string panel, string path, object text) => Panel(panel).Get<Label>(path).Text = $"{text}";

    static ShenbingHechenVo ListOf(int row) => Tables.readShenbingHechen.getData().GetValueOrDefault(row) ?? new();
    static string NameOf(int property) => EquipmentManager.GetEquipAttributeName((eFighintPropertyCate)property, true, false);

    /// <summary>The list of the player's career; an empty one for a career that tables do not know.</summary>
    static int[] OfCareer(int[] wuxuan, int[] jianxian, int[] momei) => Career switch { 1 => wuxuan, 2 => jianxian, 3 => momei, _ => [] };

    static int AmountOf(int property, int[] properties, int[] amounts) =>
        properties.Zip(amounts).Where(pair => pair.First == property).Sum(pair => pair.Second);

    /// <summary>Shows a row for each property of a list, with an arrow where the next step changes it.</summary>
    static void ShowProperties(Node rows, int list, Func<int, int> now, Func<int, int> next)
    {
        foreach (var (i, property) in ListOf(list).att_name.Index().Where(one => one.Item != 0))
        {
            var row = rows.Find($"{i}");
            bool changes = next(property) != 0 && next(property) != now(property);
            row.Get<Label>().Text = NameOf(property);
            row.Get<Label>("currValue").Text = $"{now(property)}";
            row.Get<Label>("nextValue").Text = changes ? $"{next(property)}" : "";
            row.Find("arrow").Active = changes;
        }
    }

    void ShowCost(string panel, int item, int count, int gold)
    {
        Panel(panel).Get<ItemCell>("right_down/sucai").ShowNeed(item, count, ColorConst.Color_Bai);
        Write(panel, "right_down/need_gld/Label", gold);
        FixUpdateAsset();
    }
}
