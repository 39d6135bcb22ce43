/*
 * Draws the festival's window from the lists of JieRiHuoDongManager and sends the player's claims
 * and purchases to the server. FreshPageButtonGrid draws the buttons and switches the page panels,
 * and InitEveryPage fills the panel of the current page, with one Show method for each layout of
 * line. A tap on a page button changes actionPageType in the manager and sends two notifications,
 * which the mediator turns into calls of these two methods. The texts are split by "|", "/" and
 * ",", and a text with too few pieces leaves the rest of its cell as the template has it.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The festival: a column of page buttons, and the lines of one page.</summary>
sealed class JieRiHuoDongView : UIBase
{
    /// <summary>The state of a line that is over: the pack is bought, the gift is claimed, or the event has ended.</summary>
    const int Done = 1;

    /// <summary>
    /// Grid is a path appended to that of the panel; where it is empty, the panel itself is the
    /// grid.
    /// </summary>
    sealed record Page(string Panel, string Grid, string Template, string Picture);

    static readonly Dictionary<JieRiHuoDongType, Page> pageDic = new()
    {
        [JieRiHuoDongType.JieRiLiBao] = new("jierilibaoWnd", "/grid", "jierilibao", "IMG_jirilibao"),
        [JieRiHuoDongType.DengLuYouLi] = new("dengluyouliWnd", "", "dengluyouli", "IMG_dengluyouli"),
        [JieRiHuoDongType.JieRiHuoDong] = new("jierihuodongWnd", "", "jierihuodong", "IMG_jirihedong"),
        [JieRiHuoDongType.JieRiChongZhi] = new("jieRiChongZhiWnd", "/Scroll/Grid", "jierichongzhi", "IMG_chongzhifanli"),
        [JieRiHuoDongType.JieRiXiaoFei] = new("jieRiXiaoFeiWnd", "/Scroll/Grid", "jierixiaofei", "IMG_jirixiaofei"),
    };

    [Child("tradeSure")] PackConfirmation tradeSure = null!;

    static JieRiHuoDongManager Manager => JieRiHuoDongManager.Instance;

    public override ViewMediator Register() => new JieRiHuoDongMediator(this);

    public override void OnOpneUI(object? args)
    {
        FreshPageButtonGrid();
        InitEveryPage();
    }

    public void FreshPageButtonGrid()
    {
        // The whole column of buttons is the text of the first element, so without one there is
        // nothing to draw.
        if (Manager.jieRiHuoDongPageButtons is not [var buttons, ..]) return;
        ViewHelper.FormatTemplate(F("left/pageButton"), F("left/Grid"), buttons.Parts, (string part, Node cell) =>
        {
            // "Gifts,2" gives the caption "Gifts" and page 2. A piece that lacks either of them
            // leaves its cell unfilled.
            if (part.Split(',') is not [not "" and var caption, not "" and var number, ..]) return;
            var (type, button) = ((JieRiHuoDongType)EventLines.Number(number), cell.Get<JieRiHuoDongTableView>());
            cell.Get<Label>("title").Text = caption;
            cell.Get<Image>("titlePic").Sprite = GetPageButtonPic(type);
            button.myJieRiHuoDongType = type;
            button.SetState(type == Manager.actionPageType);
            button.ShowNotify(Manager.HasNotify(type));
            // The panels are switched here and not in InitEveryPage, so a change of page needs
            // MSG_FRESH_PAGEBUTTONS as well as MSG_FRESH_PAGE.
            if (pageDic.TryGetValue(type, out var page)) F($"CenterWnd/{page.Panel}").Active = type == Manager.actionPageType;
        });
    }

    public static void OpenPetInfo() => UIManager.Instance.openWindowUI(PetFindView.Window, null);

    static string GetPageButtonPic(JieRiHuoDongType type) => pageDic.GetValueOrDefault(type)?.Picture ?? "";

    public void InitEveryPage()
    {
        var type = Manager.actionPageType;
        // This also guards the lookup below: LinesOf gives null for a page that pageDic does not
        // know.
        if (Manager.LinesOf(type) is not [_, ..] lines) return;
        var page = pageDic[type];
        var grid = F<Grid>($"CenterWnd/{page.Panel}{page.Grid}");
        // Three packs get cells 275 wide, four or more get 245. With fewer, the grid keeps the
        // width it has.
        if (type == JieRiHuoDongType.JieRiLiBao && lines.Count >= 3) grid.Cell = grid.Cell with { X = lines.Count == 3 ? 275 : 245 };
        ViewHelper.FormatTemplate(F($"CenterPrefab/{page.Template}"), grid.Node, lines, (StringStruct line, Node cell) =>
        {
            if (type == JieRiHuoDongType.JieRiLiBao) ShowPack(line, cell);
            else if (type == JieRiHuoDongType.DengLuYouLi) ShowLoginGift(line, cell);
            else if (type == JieRiHuoDongType.JieRiHuoDong) ShowEvent(line, cell);
            else ShowTotal(line, cell, type == JieRiHuoDongType.JieRiChongZhi ? "ui_jierihuodong_leijichongzhi" : "ui_jierihuodong_leijixiaofei");
        });
        grid.Arrange();
    }

    /// <summary>Shows a pack. Its line reads "full price,price|award|…|title".</summary>
    void ShowPack(StringStruct line, Node cell)
    {
        var (gift, parts) = (cell.Find("GiftOne"), line.Parts);
        string[] prices = parts[0].Split(',');
        int pack = EventLines.Number(line.Value2);
        // Value2 holds the item id of the pack, and the panel names the second, lower price of the
        // line. The request goes out only once the player confirms.
        ShowButton(gift.Find("Buy"), line, () => tradeSure.Ask(pack, prices.Field(1), () => RequestGetAward(cell)));
        gift.Get<Image>("picture").Texture = SourceManager.Instance.getTextByIconName(ItemTemplate.Of(pack).icon);
        // "100,80|501,1|502,2|Spring" gives two awards, the title "Spring" and the group "items2".
        // At least three pieces are needed; with fewer, only the button and the picture are set.
        if (parts is not [_, .. { Length: > 0 } contents, var title]) return;
        gift.Get<Label>("titleLabel").Text = title.Split(',')[0];
        (gift.Get<Label>("Price/num").Text, gift.Get<Label>("daZhePrice/num").Text) = (prices[0], prices.Field(1));
        // The cell has a group of items for each supported number of awards. For a number without
        // a group, no awards are shown.
        if (gift.FindOrNull($"items{contents.Length}") is not { } group) return;
        group.Active = true;
        foreach (var (item, part) in group.Children.Zip(contents)) item.Get<EventAwardCell>().ShowAward(EventLines.AwardOf(part));
    }

    /// <summary>Shows a login gift. Its line reads "font size|title|time|description/awards".</summary>
    static void ShowLoginGift(StringStruct line, Node cell)
    {
        ShowButton(cell.Find("gotoActive"), line, () => RequestGetAward(cell));
        if (line.Value.Split('/') is not [var heading, var awards, ..]) return;
        ShowHeading(heading, cell);
        RefreshAwardItem(awards, cell);
    }

    /// <summary>Shows an event with a place to go to. Its line reads like that of a login gift, followed by "/map,x,z".</summary>
    static void ShowEvent(StringStruct line, Node cell)
    {
        var (button, parts) = (cell.Find("gotoActive"), line.Value.Split('/'));
        button.Get<JieRiHuoDongTableView>().SetState(line.intValue2 != Done);
        // The button can still be tapped after the event has ended, so that GoToFight can tell the
        // player. If the map is missing, the split gives a single empty piece, and the same
        // message appears.
        button.Events.Click = _ => GoToFight(isGoToFight: line.intValue2 != Done, parts.Field(2).Split(','));
        if (parts.Length < 2 || !parts[0].Contains('|')) return;
        ShowHeading(parts[0], cell);
        if (parts[1].Contains('|')) RefreshAwardItem(parts[1], cell);
    }

    /// <summary>Shows an award for recharging or spending. Its line reads "awards/total,target".</summary>
    static void ShowTotal(StringStruct line, Node cell, string caption)
    {
        ClaimMarks.Show(cell, line.intValue2, () => RequestGetAward(cell));
        // "501,1|502,2/300,1000" shows two awards and the progress 300/1000. Awards without a "|"
        // are taken as missing, and then only the claim marks are set.
        if (line.Value.Split('/') is not [var awards, var progress, ..] || !awards.Contains('|')) return;
        RefreshAwardItem(awards, cell);
        if (progress.Split(',') is not [var total, not "" and var target]) return;
        // The total goes through Number, so an empty one is shown as 0.
        cell.Get<Label>("numBar/Num").Text = $"{EventLines.Number(total)}/{target}";
        cell.Get<Slider>("numBar").Value = ClaimMarks.Share(EventLines.Number(total), EventLines.Number(target));
        cell.Get<Label>("Label").Text = ViewHelper.FormatLanguage(caption, target);
    }

    static void ShowButton(Node button, StringStruct line, Action click)
    {
        // Once the line is done, the hit box is switched off as well, so that the same gift cannot
        // be claimed or bought again from this button.
        bool open = line.intValue2 != Done;
        button.Get<JieRiHuoDongTableView>().SetState(open);
        (button.Get<HitBox>().Enabled, button.Find("title").Active, button.Find("hasTitle").Active) = (open, open, !open);
        button.Events.Click = _ => click();
    }

    static void ShowHeading(string heading, Node cell)
    {
        string[] fields = heading.Split('|');
        var title = cell.Get<Label>("title");
        // A size that is 0, missing or unreadable keeps the font size of the template.
        if (fields.NumberAt(0) > 0) title.FontSize = fields.NumberAt(0);
        title.Text = fields.Field(1);
        (cell.Get<Label>("huodongDesc/time").Text, cell.Get<Label>("huodongDesc/simpleDesc").Text) = (fields.Field(2), fields.Field(3));
    }

    /// <summary>
    /// Reads only pairs of "item,count", not the longer forms by sex or career that AwardOf knows.
    /// Any other piece becomes item 0 instead of being left out, so the awards after it keep their
    /// places.
    /// </summary>
    static void RefreshAwardItem(string awards, Node cell) => EventAwardCell.ShowAll(cell.Find("award/item"), cell.Find("award/Grid"),
        awards.Split('|').Select(part => part.Split(',') is [_, _] pair ? EventLines.PairOf(pair, 0) : default),
        (item, award) => item.ShowLootPreview(award));

    /// <summary>Claims the award of a line. On the page of packs, it buys the pack.</summary>
    static void RequestGetAward(Node cell) =>
        LuaAction.sendAction(Manager.requestBuyLiBaoActionID, (uint)Manager.actionPageType, (uint)cell.Number() + 1);

    static void GoToFight(bool isGoToFight, string[] place)
    {
        // A place must have exactly three fields: map, x and z.
        if (!isGoToFight || place.Length != 3)
        {
            ViewHelper.DisplayMessageLanguage("msg_event_not_join");
            return;
        }
        // The window closes only if the path finding reports success; otherwise the player keeps
        // it open.
        if (TaskManager.Instance.PursueAIPathFinding(place.NumberAt(0), PathGrid.Center(place.NumberAt(1), place.NumberAt(2))))
            UIManager.Instance.closeWindow(JieRiHuoDongManager.Window);
    }
}

/// <summary>
/// On a page button it carries the page from FreshPageButtonGrid to BtnJieRiHuoDongMsg. The buttons
/// of the lines use only its two states.
/// </summary>
sealed class JieRiHuoDongTableView : TwoStateButton
{
    /// <summary>The page that the button opens.</summary>
    public JieRiHuoDongType myJieRiHuoDongType;
}

sealed class JieRiHuoDongMediator(JieRiHuoDongView view) : ViewMediator<JieRiHuoDongView>(view, MediatorName.JIERIHUODONG_MEDIATOR)
{
    /// <summary>
    /// Both methods read the manager anew, so the notifications need no arguments.
    /// </summary>
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_FRESH_PAGEBUTTONS] = _ => View.FreshPageButtonGrid(),
        [MSG_FRESH_PAGE] = _ => View.InitEveryPage(),
    };
}

/// <summary>A button that opens a page of the festival's window.</summary>
sealed class BtnJieRiHuoDongMsg : Component
{
    public override void OnClick()
    {
        var (manager, page) = (JieRiHuoDongManager.Instance, Node.Get<JieRiHuoDongTableView>().myJieRiHuoDongType);
        if (manager.LinesOf(page) is not null && page != manager.actionPageType)
        {
            // Set before the notifications, as their handlers read it. The first one shows the new
            // panel and the second fills it; then the server is told of the change. A tap on the
            // current page skips all this and only clears the flag below.
            manager.actionPageType = page;
            Gate.Send(MSG_FRESH_PAGEBUTTONS);
            Gate.Send(MSG_FRESH_PAGE);
            LuaAction.sendAction(manager.requestChangePageActionID, (uint)page, 0);
        }
        manager.isNotifyHuoDong = false;
    }
}
