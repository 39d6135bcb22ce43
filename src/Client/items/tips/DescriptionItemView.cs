/*
 * Fills the tips from the ItemInfo given to OnOpneUI, and takes the player's own stack from
 * TipsManager. That stack decides whether a remaining time is shown and, together with the window
 * the tips were opened from, which buttons appear. A routine updates the time each second and
 * reports the stack by message once it has expired. The number to move to or from the warehouse is
 * kept in DepotManager; this view only passes on what is typed and displays it.
 */
using static Qinglan.TipsOpenWindowType;

namespace Qinglan;

/// <summary>The tips of an item that is no equipment: what it is, where it comes from, how long it lasts, and what to do with it.</summary>
sealed class DescriptionItemView : TipsView
{
    /// <summary>
    /// A row whose right buttons are just this one entry gets no right button.
    /// </summary>
    const string NoButton = "0";

    [Child("Label_name")] Label name = null!;
    [Child("Label_type")] Label type = null!;
    [Child("Label_level/Label_level")] Label level = null!;
    [Child("Label_isBind")] Node bound = null!;
    [Child("Label_effectDis")] Label effect = null!;
    [Child("Label_tips")] Label description = null!;
    [Child("Label_lasttime/Label_lasttime")] Label timeLeft = null!;
    [Child("Label_itemSource")] Node sourceHeading = null!;
    [Child("getPath/pathList")] ScrollView sourceList = null!;
    [Child("getPath/pathList/Grid")] Grid sources = null!;
    [Child("getPath/pathList/pathTemp")] Node sourceTemplate = null!;
    [Child("transfer/InputCount/Label")] Label transferCount = null!;
    [Child("btn_left_response")] Node buttons = null!;

    /// <summary>The stack in the bag or the warehouse that the tips are about; null for any other item, such as an award.</summary>
    ItemStruct? _itemStruct;

    static TipsManager Tips => TipsManager.Instance;

    public override void Wake()
    {
        base.Wake();
        // The stack is looked up at the tap, so this one registration serves later openings too.
        // Without a stack the keypad gets 1.
        RegistUIButton(F("transfer/InputCount"), field => Keypad.Open(field, (int)(_itemStruct?.num ?? 1), TypeTransferCount));
    }

    public override void OnOpneUI(object? args)
    {
        if (args is not ItemInfo item) return;
        var kind = item.Item;
        _itemStruct = Tips.OwnedStack;
        ItemCard.Draw(kind, name, level, F<Image>("icon"), F<Image>("Texture"));
        type.Text = kind.TypeDis;
        bound.Active = item.isBind;
        effect.Text = kind.FunctionDis;
        effect.Active = kind.FunctionDis.Length > 0;
        Refreshtips(kind.discription);
        ShowSources(kind);
        ShowButtons(kind);
        // An end time of 0 means no time limit: the line is hidden and no countdown starts.
        timeLeft.Node.Parent!.Active = _itemStruct is { endTime: not 0 };
        if (_itemStruct is { endTime: not 0 }) Run(updateRmtime(_itemStruct));
    }

    public override void Update()
    {
        // Left out while the tips stand beside a dialog of the warehouse.
        if (!CangKuView.Asks) CheckShowOrHide();
    }

    public void Refreshtips(string text) => description.Text = text;

    /// <summary>Shows how many of the stack the warehouse buttons would move.</summary>
    public void ShowTransferCount() => transferCount.Text = $"{DepotManager.Instance.TransCount}";

    void TypeTransferCount(int count)
    {
        DepotManager.Instance.SetTransCount(count);
        ShowTransferCount();
    }

    /// <summary>
    /// Seconds are shown only below an hour: 60 gives 60 seconds, 90 gives 1 minute and 30 seconds,
    /// 3700 gives 1 hour and 1 minute. For 3659 the minutes come to 0, so only the hour is shown.
    /// </summary>
    public static string TimeText(int seconds)
    {
        const int minute = 60, hour = 3600;
        int minutes = seconds % hour / minute;
        if (seconds <= minute) return $"{seconds}秒";
        if (seconds < hour) return ViewHelper.FormatLanguage("msg_time_minute", minutes) + $"{seconds % minute}秒";
        return minutes > 0 ? ViewHelper.FormatLanguage("msg_time_hour_minute", seconds / hour, minutes) : $"{seconds / hour}小时";
    }

    IEnumerator updateRmtime(ItemStruct item)
    {
        while (!item.IsExpired)
        {
            timeLeft.Text = TimeText(ViewHelper.getEndTime(item.endTime));
            yield return Wait.Seconds(1);
        }
        timeLeft.Text = "0";
        Gate.Send(MsgConstant.MSG_BAG_RUSH_ITEM, item);
    }

    void ShowSources(ItemTemplate kind)
    {
        const int mostInSight = 3;
        var ways = ItemSources.Of(kind);
        sourceHeading.Active = sourceList.Node.Parent!.Active = ways.Count > 0;
        // The list is as high as its rows, up to three: two ways give two cells, five give three
        // and the rest must be scrolled to.
        sourceList.Size = sourceList.Size with { Y = Math.Min(ways.Count, mostInSight) * sources.Cell.Y };
        ViewHelper.FormatTemplate(sourceTemplate, sources.Node, ways, (way, row) =>
        {
            // BtnCommonTipsMsg recognises a source by the name of the tapped node, so the name
            // must be the entry and not the caption.
            row.Children[0].Name = way.Entry;
            row.Get<Label>("pathName").Text = way.Caption;
        });
    }

    void ShowButtons(ItemTemplate kind)
    {
        bool owned = _itemStruct is not null, toBag = DepotManager.Instance.BIsMoveToBag;
        var from = Tips.TipsOpenWindow;
        F("btnmoveToBag").Active = from == DepotWindow && owned && toBag;
        F("btnmoveTodepot").Active = from == DepotWindow && owned && !toBag;
        // Without a stack the comparison is false, so the count field needs an owned stack of at
        // least two.
        F("transfer").Active = from == DepotWindow && _itemStruct?.num > 1;
        // DescriptionView clears HStoBag right after this opening, so the flag has to be read here
        // and not later.
        F("btnhsToBag").Active = from == HuiShouWindow && HuiShouManager.Instance.HStoBag;
        ShowTransferCount();
        // Furniture that is stored in the homestead lies in no bag, but its tips have buttons too.
        bool stored = from == TipsOpenWindowType.NewHomeHouseView && kind.itemType == eItemType.eJiaJu;
        // From here on the tips belong to the bag or the homestead. An award, or a stack seen in
        // the warehouse, gets none of the table's buttons.
        if (!stored && (!owned || from is not (BagWindow or TipsOpenWindowType.NewHomeHouseView))) return;

        // Only two windows get past the return above, so any window but the bag is the homestead,
        // where the consignment button is left out.
        bool inHouse = from != BagWindow;
        foreach (string id in kind.Btns_Left ?? [])
            if (!(inHouse && id == TipsManager.BTN_PAI_MAI)) ShowButton(id, Tips.GetButtonNameByIndex(id));
        // The right button always uses the item, whatever its caption says.
        if (kind.Btns_Right is [not NoButton and var use])
            ShowButton("open", inHouse && kind.itemType == eItemType.eJiaJu ? "[6C320AFF]摆设[-]" : Tips.GetButtonNameByIndex(use));
    }

    /// <summary>
    /// An ID with no node of that name is passed over. The common parent is switched on together
    /// with a button that was found.
    /// </summary>
    void ShowButton(string button, string caption)
    {
        if (buttons.FindOrNull(button) is not { } node) return;
        buttons.Active = node.Active = true;
        node.Get<Label>("nameLabel").Text = caption;
    }
}
