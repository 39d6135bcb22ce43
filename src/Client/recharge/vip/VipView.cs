namespace Qinglan;

/// <summary>The player's VIP progress, the pack of each level, and the comparisons of privileges and attributes.</summary>
sealed class VipView : UIBase
{
    [Child("Top/VipExp/ExpBar")] HealthBar bar = null!;
    [Child("List/CenterPanel")] ScrollView rows = null!;

    static VipManager Vip => VipManager.Instance;

    public override ViewMediator Register() => new VipMediator(this);

    public void DisplayTable(Table page)
    {
        F("Show").Active = page == Table.Table1;
        F("List").Active = page is Table.Table2 or Table.Table3;
        if (page == Table.Table1) DisplayInfo();
        else if (page == Table.Table2) Compare(Vip.DisplayList, ShowPrivilege);
        else if (page == Table.Table3) Compare(Vip.Attributes, ShowAttribute);
        ShowProgress();
        Node.GetOrNull<Toggle>($"Tables/{page}")?.On = true;
    }

    /// <summary>Shows the page of the selected VIP level. The page lists no items if the level has no record or no pack.</summary>
    public void DisplayInfo()
    {
        var vip = Vip.ShowVip ?? new();
        F<Label>("Show/Top/Level").Text = Vip.ShowVip is null ? "" : VipManager.FormatItemLabel();
        ViewHelper.FormatTemplate(F("Show/Top/Panel/Item"), F("Show/Top/Panel/Grid"), vip.LootItem?.AwardItems,
            (ItemCount award, Node cell) => cell.Get<ItemCell>().Show(award.Item.id, award.Count));
        F("Show/Top/Button_Receive").Active = vip.IsReceive == VipState.CanReveive;
        F("Show/Top/Vip_Tip").Active = vip.IsReceive != VipState.CanReveive;
        F<Label>("Show/Top/Vip_Tip/title").Text = LanguageManager.GetText(vip.IsReceive == VipState.Receiveed ? "vip_tip2" : "vip_tip1");
        F<Label>("Show/Top/Vip_Tip/level").Text = F<Label>("Show/Bottom/Level").Text = $"{Vip.ShownLevel}";
        foreach (var (index, value) in vip.VipPictures)
        {
            if (value.TipType == VipPicType.None) continue;
            Picture(index).DisplayIcon(value.TextureName);
            Picture(index).DisplayPower(value.TipType == VipPicType.Number ? vip.VipPower : null);
        }
        HiddenAllTip();
    }

    public void HiddenAllTip()
    {
        for (int i = 0; i < VipManager.MAX_VIP_IMG_LEN; i++) Picture(i).DisplayTip(null);
    }

    public void DisplayTip(int index)
    {
        if (Vip.ShowVip?.VipPictures.GetValueOrDefault(index) is { } picture) Picture(index).DisplayTip(picture.TipValue);
    }

    VipViewDisplayImg Picture(int index) => F<VipViewDisplayImg>($"Show/Center/{index}");

    void ShowProgress()
    {
        bool highest = Vip.VipLevel == VipManager.MAX_VIP_LEVEL;
        F("Top/Title").Active = !highest;
        F<Label>("Top/Title/Label").Text = VipManager.FromatNextMoney();
        F<Label>("Top/Title/VipLevel").Text = $"{Vip.VipLevel + 1}";
        F<Label>("Top/VipExp/VipLevel").Text = $"V{Vip.VipLevel}";
        bar.Set(highest ? 1 : Vip.HaveMoney, Vip.MaxMoney);
        var glow = F("Top/VipExp/ExpBar/Back/Mask/guang");
        glow.Active = bar.Fill > 0;
        glow.LocalPosition = glow.LocalPosition with { X = bar.Node.Get<Widget>().Size.X * bar.Fill };
    }

    void Compare<T>(List<T> entries, Action<T, VipViewDisplayAttribute> show)
    {
        FastOpenManager.Instance.CleraModelCamera();
        ViewHelper.FormatTemplate(F("List/TopPanel/Item"), F("List/TopPanel/Grid"), Vip.TitleVips,
            (int level, Node title) => title.Get<Label>("Label").Text = $"VIP{level}");
        ViewHelper.FormatTemplate(F("List/CenterPanel/Item"), F("List/CenterPanel/Grid"), entries, (T entry, int place, Node node) =>
        {
            var row = node.Get<VipViewDisplayAttribute>();
            show(entry, row);
            row.ShowLight(place % 2 == 1);
        });
        rows.Reset();
    }

    static void ShowPrivilege(PrivilegeVo privilege, VipViewDisplayAttribute row)
    {
        row.DisplayTitle(ColorConst.Format(VipManager.Brown, privilege.Disction));
        foreach (int level in Vip.TitleVips)
        {
            if (Vip.FindVoById(level)?.Privileges.GetValueOrDefault(privilege.Key) is not { } value) continue;
            if (value.Type == SuffixType.Boolean) row.DisplaySprite(level - 1, value.GetBoolean());
            else row.DisplayLabel(level - 1, ColorConst.Format(VipManager.Brown, TextOf(value)));
        }
    }

    static string TextOf(Privilege value) => value.Type switch
    {
        SuffixType.Percent => $"{value.GetInt()}%",
        SuffixType.Add => $"+{value.GetInt()}",
        SuffixType.Day => value.GetInt() + LanguageManager.GetText("vip_day"),
        SuffixType.Count => value.GetInt() + LanguageManager.GetText("vip_count"),
        SuffixType.Second => value.GetInt() + LanguageManager.GetText("vip_sceond"),
        _ => $"{value.GetInt()}",
    };

    static void ShowAttribute(AttributeKeyValue attribute, VipViewDisplayAttribute row)
    {
        row.DisplayTitle(ColorConst.Format(VipManager.Brown, EquipmentManager.GetEquipAttributeName(attribute.Type, false, false)));
        foreach (int level in Vip.TitleVips) row.DisplayLabel(level - 1, VipManager.FormatAttribute($"{attribute.Values[level]}"));
    }
}

/// <summary>One of the pictures that show what a level brings.</summary>
sealed class VipViewDisplayImg : Component
{
    public void DisplayIcon(string name) => Node.Get<Image>("Icon").Texture = SourceManager.Instance.getTextByIconName(name, "UI/Texture/VIPpic/");

    /// <summary>Shows the fight power that the level gives; null hides it.</summary>
    public void DisplayPower(int? power)
    {
        Node.Get<Label>("Label").Text = $"{power}";
        Node.Find("Label").Active = Node.Find("Sp").Active = power is not null;
    }

    /// <summary>Shows a tip; null hides it.</summary>
    public void DisplayTip(string? text) => (Node.Find("Tip").Active, Node.Get<Label>("Tip/Label").Text) = (text is not null, text ?? "");
}

/// <summary>A row of a comparison, with a cell for each level.</summary>
sealed class VipViewDisplayAttribute : Component
{
    const string TRUE = "vip_gou", FALSE = "vip_x";

    public void DisplayTitle(string text)
    {
        Node.Get<Label>("Label").Text = text;
        Node.Find(Cells.Int(Node.Name) % 2 == 1 ? "Background1" : "Background2").Active = true;
    }

    public void DisplayLabel(int i, string text) => (Node.Get<Label>($"{i}/Label").Text, Node.Find($"{i}/Sp").Active) = (text, false);

    public void DisplaySprite(int i, bool allowed)
    {
        var mark = Node.Get<Image>($"{i}/Sp");
        (Node.Get<Label>($"{i}/Label").Text, mark.Active, mark.Sprite) = ("", true, allowed ? TRUE : FALSE);
    }

    public void ShowLight(bool lit) => Node.Find("Light").Active = lit;
}
