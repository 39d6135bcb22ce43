namespace Qinglan;

// The panel of avatars, in two lists. Drawing it also adds up the weapon's power.
partial class ShenBingView
{
    const int HighestAvatar = 60, RowsWithoutScrolling = 4;

    /// <summary>The list of avatars on show, 1 or 2.</summary>
    int selectAvaterType = 2;
    /// <summary>The table rows of the list of avatars on show.</summary>
    List<ShenbingHuanhuaVo> Conf = [];

    /// <summary>The position of the chosen avatar in its list.</summary>
    public int curr_select_huanhua;
    /// <summary>The avatar that the panel's button acts on.</summary>
    public int curr_select_id { get; private set; }

    public static List<ShenbingHuanhuaVo> GetAllShenbingHuanhuaConf() =>
        [.. Tables.readShenbingHuanhua.getData().Values.Where(row => row.carr == Career).OrderBy(row => row.ID)];

    public static List<ShenbingHuanhuaVo> GetCarrShenbingHuanhuaConf(int type) => GetAllShenbingHuanhuaConf().FindAll(row => row.unlocked_type == type);
    public static bool IsHuanhuaUnlocked(int id) => id is >= 0 and <= HighestAvatar && (Weapon.uExterior >> id & 1) != 0;

    public void ClickAvaterTypeBtn(int type)
    {
        if (GetCarrShenbingHuanhuaConf(type).Count == 0) return;
        SwitchAvaterTypeView(type);
        selectAvaterType = type;
        Preview(0);
    }

    public void SwitchAvaterTypeView(int type)
    {
        foreach (int list in (int[])[1, 2]) Panel(Avatars).Find($"btnSelectType{list}/select").Active = list == type;
    }

    /// <summary>Chooses an avatar of the list and shows its model.</summary>
    public void Preview(int position)
    {
        curr_select_huanhua = position;
        CalcViewAttHuanhua();
        ChangeHuanhuaId();
        LoadModelMiddle(istemp: true);
    }

    public void ChangeHuanhuaId() => curr_select_id = ChosenAvatar?.ID ?? 0;

    /// <summary>Called when the player has begun or ended the use of an avatar. Only the panel of avatars draws the model anew, as the other panels
    /// show it in a different place.</summary>
    public void ShowAvatarChange()
    {
        if (tabs.Current == Avatars) LoadModelMiddle(istemp: false);
        CalcViewAttHuanhua();
    }

    public void CalcViewAttHuanhua()
    {
        var panel = Panel(Avatars);
        Conf = GetCarrShenbingHuanhuaConf(selectAvaterType);
        panel.Get<ScrollView>("Scroll View").Enabled = Conf.Count > RowsWithoutScrolling;
        ShowPower();
        foreach (var (i, entry) in panel.Find("Scroll View/left").Children.Index())
        {
            entry.Active = i < Conf.Count;
            if (!entry.Active) continue;
            entry.Find("bg_select").Active = i == curr_select_huanhua;
            entry.Find("lock").Active = !IsHuanhuaUnlocked(Conf[i].ID);
            entry.Get<Label>("Label").Text = Conf[i].name;
            entry.Get<Image>("Texture").Texture = SourceManager.Instance.getTextByIconName(Conf[i].icon);
        }
        ShowAmounts(panel.Find("down/bg"),
            from row in Conf.Where(row => IsHuanhuaUnlocked(row.ID))
            from pair in row.unlocked_value_num.Zip(row.unlocked_value)
            where pair.First != 0
            group pair.Second by pair.First into amounts
            select (amounts.Key, amounts.Sum()));
        if (ChosenAvatar is { } chosen) ShowAvatar(panel, chosen);
    }

    static void ShowAvatar(Node panel, ShenbingHuanhuaVo avatar)
    {
        bool unlocked = IsHuanhuaUnlocked(avatar.ID), used = avatar.ID == Weapon.uArtifatExterior;
        panel.Find("unlock_label").Active = !unlocked;
        panel.Find("btn_huanhua").Active = unlocked && !used;
        panel.Find("btn_huanhua_resolve").Active = unlocked && used;
        panel.Get<Label>("right/destitle/des").Text = avatar.tips;
        ShowAmounts(panel.Find("right/unlock_att_title"), avatar.unlocked_value_num.Zip(avatar.unlocked_value));
        ShowAmounts(panel.Find("right/avatar_att_title"), avatar.avatar_value_num.Zip(avatar.avatar_value));
    }

    /// <summary>Fills the rows below a node with properties and amounts, and empties the rows that are left over.</summary>
    static void ShowAmounts(Node rows, IEnumerable<(int Property, int Amount)> amounts)
    {
        var shown = amounts.ToList();
        foreach (var (i, row) in rows.Children.Index())
        {
            var (property, amount) = shown.ElementAtOrDefault(i);
            row.Get<Label>().Text = NameOf(property);
            row.Get<Label>("Label").Text = amount == 0 ? "" : $"{amount}";
        }
    }

    void ShowAvatarInUse()
    {
        if (AvatarInUse is { } used)
        {
            ClickAvaterTypeBtn(used.unlocked_type);
            Preview(Conf.IndexOf(used));
        }
        else LoadModelMiddle(istemp: false);
    }

    void ShowPower()
    {
        var unlocked = GetAllShenbingHuanhuaConf().FindAll(row => IsHuanhuaUnlocked(row.ID));
        int jieSuoZhanLi = unlocked.Sum(row => row.jieSuoZhanLi);
        int huanHuaZhanLi = unlocked.Find(row => row.ID == Weapon.uArtifatExterior)?.huanHuaZhanLi ?? 0;
        int power = shengJiZhanLi + qiangHuaZhanLi + xueLianZhanLi + tuPoZhanLI + jieSuoZhanLi + huanHuaZhanLi;
        foreach (string panel in (string[])[LevelUp, Strengthen, Refine]) Write(panel, "Background/power/num", power);
    }
}
