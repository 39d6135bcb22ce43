/*
 * Two windows that both end in a ChangeStyle request. NewHomeStyle clones one entry per style of
 * the courtyard's present level, and a click keeps the style's ID in willChangeId until BtnChange
 * sends it. NewHomeYuLan previews the map for a single item, which it gets as the window's
 * argument, and sends that item's Id.
 */
namespace Qinglan;

/// <summary>The styles that the player's courtyard can have at its present level.</summary>
sealed class NewHomeStyle : NewHomeWindow
{
    [Child("Select")] Node nowSeletKuang = null!;

    uint willChangeId;

    public override void OnOpneUI(object? args)
    {
        OnTap("BtnChange", ChangeHomeStyle);
        SetInfo();
    }

    public void SetInfo()
    {
        if (Tables.CourtYardXML.FindData(Me.uCourtStyleID) is not { } current) return;
        var template = F("ScrollView/Style");
        // Hidden first, so that no style looks picked if none below matches the present one.
        nowSeletKuang.Active = false;
        foreach (var (b, style) in Tables.CourtYardXML.CorutYardXMLDatas.Where(style => style.Level == current.Level).Index())
        {
            var entry = template.Clone(template.Parent!, $"{style.ID}");
            (entry.LocalPosition, entry.Active) = (new(b * 300 - 355, 52, 0), true);
            entry.Get<Image>("Picture").Texture = Picture(style.UIPicture);
            entry.Get<Label>("name").Text = style.Name;
            entry.Events.Click = ClickStyleItem;
            // A style piece hides the courtyard's own style, so none of these is in use.
            if (style.StyleType == current.StyleType && Me.uCourtStylePiece == 0) ClickStyleItem(entry);
        }
    }

    public void ClickStyleItem(Node entry)
    {
        Mark(nowSeletKuang, entry);
        // Reads back the style's ID, which the clone got as its node name.
        willChangeId = (uint)entry.Number();
    }

    public void ChangeHomeStyle()
    {
        // 0 means that no style has been picked yet.
        if (willChangeId == 0) ViewHelper.DisplayMessage("请先选择一种风格");
        else Ask(HomeAction.ChangeStyle, willChangeId);
    }
}

/// <summary>Shows the map that a style piece gives the home.</summary>
sealed class NewHomeYuLan : NewHomeWindow
{
    public const string Window = "ui_NewHomeYuLan";

    ItemInfo? itemInfo;

    public override void OnOpneUI(object? args)
    {
        // An argument of another type becomes null, and then neither SetInfo nor Sure does
        // anything.
        itemInfo = args as ItemInfo;
        OnTap("btn_sure", Sure);
        SetInfo();
    }

    public void SetInfo()
    {
        if (itemInfo is null) return;
        F<ItemCell>("item").Show(itemInfo.Id);
        Write("Label", itemInfo.Item.name);
        int level = (HomeType switch { HomeRules.Courtyard => Court, HomeRules.Indoors => House, _ => null })?.XMLHouseOrCourtLevel ?? 1;
        // mapId holds one map per level, counted from level 1, so level 2 reads index 1. A missing
        // entry or 0 leaves the picture as it is.
        if (ItemManager.GetInstance().FindJiaJuById(itemInfo.Id)?.mapId.ElementAtOrDefault(level - 1) is > 0 and int map)
            F<Image>("Texture").Texture = SourceManager.Instance.getTextByIconName(Tables.getMapConfig().getMapData(map).texture, "UI/Texture/smallmap/");
    }

    public void Sure()
    {
        if (itemInfo is not null) Ask(HomeAction.ChangeStyle, itemInfo.Id);
    }
}
