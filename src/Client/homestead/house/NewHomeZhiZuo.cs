/*
 * Lets the player browse furniture and ask for a piece to be made. FlipGroup opens the courtyard
 * or the indoor group, ShowItem lists the pieces of a clicked kind, and ShowHeChengItem shows one
 * recipe and keeps it in NowHeCheng for the making button. ShowPanel switches between the three
 * panels on the right. If bound materials would be spent, ClickHeCheng opens a dialog, and its
 * answer comes back through ApplyHeCheng.
 */
namespace Qinglan;

/// <summary>Makes furniture: its kinds on the left, their pieces or one recipe on the right. A second tab lists the materials.</summary>
sealed class NewHomeZhiZuo : NewHomeWindow
{
    public const string Window = "ui_NewHomeZhiZuo";
    const string Groups = "AllJiaJu/BtnClassPanel/";
    const int ButtonStep = 90, MaterialsShown = 3;

    [Child(Groups + "BtnTingYuan")] Node BtnTingYuan = null!;
    [Child(Groups + "BtnShiNei")] Node BtnShiNei = null!;
    [Child(Groups + "TingYuanBtnClass")] Node TingYuanBtnClass = null!;
    [Child(Groups + "ShiNeiBtnClass")] Node ShiNeiBtnClass = null!;
    /// <summary>The markers of the open group and of the listed kind.</summary>
    [Child("Select")] Node Select = null!;
    [Child("Select2")] Node Select2 = null!;
    [Child("AllJiaJu/ItemClass")] Node itemClass = null!;
    [Child("AllJiaJu/DefaultClass")] Node DefaultClass = null!;
    [Child("AllJiaJu/HeChengClass")] Node HeChengClass = null!;

    /// <summary>The group in use: indoors or courtyard.</summary>
    int ShiNei = HomeRules.Indoors;
    /// <summary>
    /// The recipe shown last, null until one is shown. It stays set when another panel takes over,
    /// so it doesn't tell whether the recipe panel is visible.
    /// </summary>
    JiaJuItemInfo? NowHeCheng;

    public static NewHomeZhiZuo? instance => UIManager.Instance.ViewOf<NewHomeZhiZuo>(Window);

    static ItemManager Items => ItemManager.GetInstance();

    public override void OnOpneUI(object? args)
    {
        OnTap("tabs/BtnMyJiaJu", () => ShowTab(materials: false));
        OnTap("tabs/BtnMyCaiLiao", () => ShowTab(materials: true));
        OnTap("AllJiaJu/HeChengClass/btnHeCheng", ClickHeCheng);
        BtnTingYuan.Events.Click = _ => FlipGroup(HomeRules.Courtyard);
        BtnShiNei.Events.Click = _ => FlipGroup(HomeRules.Indoors);
        foreach (var kind in TingYuanBtnClass.Children.Concat(ShiNeiBtnClass.Children)) kind.Events.Click = ShowItem;
        // Redraws only what is visible. The test of HeChengClass matters because ShowHeChengItem
        // also switches panels: without it, a change would pull the player from the list back to
        // the last recipe.
        FollowWealth(() =>
        {
            if (HeChengClass.Active) ShowHeChengItem(NowHeCheng);
            if (F("AllCaiLiao").Active) CaiLiaoItem();
        });
    }

    void ShowTab(bool materials)
    {
        (F("AllJiaJu").Active, F("AllCaiLiao").Active) = (!materials, materials);
        if (!materials) return;
        CaiLiaoItem();
        // Scrolls to the start only when the tab is opened. A redraw through CaiLiaoItem alone
        // doesn't reset the scroll position.
        F<ScrollView>("AllCaiLiao/CaiLiaoClass").Reset();
    }

    void FlipGroup(int group)
    {
        Input.MeantOnce();
        ShiNei = group;
        // A click on the open group closes it, and the other group closes in either case because
        // its comparison with group fails.
        TingYuanBtnClass.Active = group == HomeRules.Courtyard && !TingYuanBtnClass.Active;
        ShiNeiBtnClass.Active = group == HomeRules.Indoors && !ShiNeiBtnClass.Active;
        BtnTingYuan.Find("Sprite").Active = !TingYuanBtnClass.Active;
        BtnShiNei.Find("Sprite").Active = !ShiNeiBtnClass.Active;
        // The indoor button moves down to make room for the open courtyard kinds. With the
        // courtyard closed, y is -90; with 5 kinds open, it is -90 * (1 + 5) = -540.
        BtnShiNei.LocalPosition = new(0, -ButtonStep * (1 + (TingYuanBtnClass.Active ? TingYuanBtnClass.Children.Count() : 0)), 0);
        Mark(Select, group == HomeRules.Courtyard ? BtnTingYuan : BtnShiNei);
        (Select.Active, Select2.Active) = (TingYuanBtnClass.Active || ShiNeiBtnClass.Active, false);
        // The list on the right may belong to the other group, so it gives way to the default
        // panel.
        ShowPanel(DefaultClass);
    }

    void ShowPanel(Node shown)
    {
        foreach (var panel in (Node[])[itemClass, DefaultClass, HeChengClass]) panel.Active = panel == shown;
    }

    void ShowItem(Node kind)
    {
        ShowPanel(itemClass);
        Mark(Select2, kind);
        // ShiNei tells which group the kind belongs to, since the kinds of both groups share this
        // handler. Pieces that need no materials have no recipe and are left out.
        var jiajuInfos = Items.FindTheStyleAndKindJiaJu(ShiNei, 0, kind.Number()).FindAll(piece => piece.NeedItem.Count > 0);
        ViewHelper.FormatTemplate(itemClass.Find("Itempre"), itemClass.Find("Grid"), jiajuInfos, (JiaJuItemInfo piece, Node cell) =>
        {
            var item = ItemTemplate.Of(piece.ID);
            cell.Get<Image>("Texture").Texture = SourceManager.Instance.getTextByIconName(item.icon);
            cell.Get<Image>("Sprite").Sprite = BagManager.Instance.getItemBgByType(item.quality) ?? "";
            cell.Get<Label>("Label").Text = item.name;
            cell.Get<Label>("words").Text = item.discription;
            cell.Events.Click = _ => ShowHeChengItem(piece);
        });
        itemClass.Get<ScrollView>().Reset();
    }

    public void ShowHeChengItem(JiaJuItemInfo? piece)
    {
        if (piece is null) return;
        NowHeCheng = piece;
        ShowPanel(HeChengClass);
        // HeCheng4 holds the product; HeCheng1 to HeCheng3 hold the materials.
        HeChengClass.Get<ItemCell>("HeCheng4").Show(piece.ID);
        for (int i = 0; i < MaterialsShown; i++)
        {
            var cell = HeChengClass.Get<ItemCell>($"HeCheng{i + 1}");
            // Past the end of the list the default pair has key 0, so the cell is cleared and
            // keeps nothing of the recipe shown before.
            if (piece.NeedItem.ElementAtOrDefault(i) is ( > 0 and var material, var count)) cell.ShowNeed(material, count);
            else cell.Clear();
        }
    }

    /// <summary>Makes the furniture. If bound materials would be used, the player is asked first. If materials are missing, the server
    /// refuses.</summary>
    void ClickHeCheng()
    {
        if (NowHeCheng is null) return;
        // Asks only if the total is enough but the unbound part is not. For a need of 5 with 6
        // held, 3 of them unbound, 6 >= 5 and 3 < 5 open the dialog. With 4 held, this need
        // doesn't open it.
        if (NowHeCheng.NeedItem.Any(need => Items.GetItemNumById((uint)need.Key) >= need.Value && Items.GetNotBindItemById((uint)need.Key) < need.Value))
            UIManager.Instance.ShowDialog(eDialogSureType.eHeChengJiaJu, LanguageManager.GetText("ApplyHeChengJiaJu"));
        else Ask(HomeAction.MakeFurniture, NowHeCheng.ID);
    }

    public void ApplyHeCheng()
    {
        // The extra 1 sets the confirmed request apart from the plain one in ClickHeCheng.
        if (NowHeCheng is not null) Ask(HomeAction.MakeFurniture, NowHeCheng.ID, 1);
    }

    public void CaiLiaoItem()
    {
        var list = F("AllCaiLiao/CaiLiaoClass");
        // Materials are the consumables whose param7 marks them for furniture.
        var materials = Items.GetAllItemByItemType(eItemType.eExpend).Where(item => item.param7 == ItemUses.ForFurniture).ToList();
        ViewHelper.FormatTemplate(list.Find("CaiLiaoPre"), list.Find("Grid"), materials, (ItemTemplate material, Node cell) =>
        {
            cell.Get<ItemCell>().Show(material.id);
            cell.Get<Label>("num").Text = $"{Items.GetItemNumById(material.id)}";
            cell.Get<Label>("words").Text = material.discription;
        });
    }
}
