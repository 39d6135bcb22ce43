using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The events of a new server: a row of page buttons, the time that is left, and the lines of one page.</summary>
sealed class KaiFuYouLiView : UIBase
{
    const int SecondsOfDay = 24 * 3600, PairsBySex = 4, PairsByCareer = 6;

    /// <summary>The names of the pages' line templates, in the order of their types.</summary>
    static readonly string[] pageNames =
        ["youhuilibao", "lingyuxiaofei", "chongjikuangren", "zhanlizhiwang", "chongwubipin", "tianciliangyuan"];

    readonly Dictionary<KaiFuYouLiPageType, KaiFuYouLiTableView> _pageButtonList = [];
    readonly Dictionary<KaiFuYouLiPageType, Node> _pageList = [];
    [Child("Top/leftTime")] Label leftTime = null!;
    [Child("tradeSure")] PackConfirmation tradeSure = null!;

    static KaiFuYouLiManager Manager => KaiFuYouLiManager.Instance;

    public override ViewMediator Register() => new KaiFuYouLiMediator(this);

    public override void OnOpneUI(object? args)
    {
        ShowPageButtonGrid();
        RefreshPageButtonGrid();
        CheckAndRefreshLeftTime();
        ShowKaiFuYouLiPage();
        Every(1, 1, CheckAndRefreshLeftTime);
    }

    void ShowPageButtonGrid()
    {
        if (Manager.kaiFuYouLiStruct is not [var buttons, ..]) return;
        ViewHelper.FormatTemplate(F("PageButton"), F("Top/grid"), buttons.Parts, (string part, Node button) =>
        {
            string[] fields = part.Split(',');
            var page = (KaiFuYouLiPageType)fields.NumberAt(1);
            button.Get<Label>("title").Text = fields[0];
            _pageButtonList[page] = button.Get<KaiFuYouLiTableView>();
            if (NameOf(page) is { } name) _pageList[page] = F($"Center/{name}wnd");
        });
    }

    public void RefreshPageButtonGrid()
    {
        foreach (var (page, button) in _pageButtonList)
        {
            button.SetState(page == Manager.actionPageType);
            button.ShowNotify(Manager.HasNotify(page));
            _pageList.GetValueOrDefault(page)?.Active = page == Manager.actionPageType;
        }
    }

    public void ShowKaiFuYouLiPage()
    {
        RefreshKaiFuYouLiWnd();
        F<ScrollView>("Center").Reset();
    }

    public void RefreshKaiFuYouLiWnd()
    {
        var page = Manager.actionPageType;
        if (Manager.LinesOf(page) is not [_, ..] lines) return;
        var grid = F($"Center/{NameOf(page)}wnd/Grid");
        ViewHelper.FormatTemplate(F($"Center/centerInfoPrefab/{NameOf(page)}"), grid, lines, (StringStruct line, Node row) =>
        {
            if (page == KaiFuYouLiPageType.YouHuiLiBao) ShowPack(line, row);
            else if (page == KaiFuYouLiPageType.LingYuXiaoFei) ShowSpending(line, row);
            else if (page == KaiFuYouLiPageType.ChongWuBiPin) ShowPet(line, row);
            else if (page == KaiFuYouLiPageType.TianCiLiangYuan) ShowPair(line, row);
            else ShowWinner(line, row, KaiFuYouLiManager.WinnerState(line), countField: 2);
        });
        grid.Get<Grid>().Arrange();
    }

    public static void OpenPetInfo() => UIManager.Instance.openWindowUI(PetFindView.Window, null);

    public void CheckAndRefreshLeftTime()
    {
        int days = Manager.DaysLeft, seconds = SecondsOfDay - (int)Global.getServetDatime().TimeOfDay.TotalSeconds;
        leftTime.Text = "剩余时间：" + days switch
        {
            > 0 => $"{days}天",
            0 => $"{seconds / 3600}：{seconds / 60 % 60}：{seconds % 60}",
            _ => "00：00：00",
        };
    }

    static string? NameOf(KaiFuYouLiPageType page) => pageNames.ElementAtOrDefault((int)page - 1);

    /// <summary>Shows a pack. Its line reads "full price,price,times bought|item,count|…". An item may be listed as two pairs, one for men and one
    /// for women.</summary>
    void ShowPack(StringStruct line, Node row)
    {
        string[] prices = line.Parts[0].Split(',');
        row.Get<ItemCell>("SingleItem").Show(line.intValue2);
        row.Get<Label>("SingleItem/yuanJiaLabel").Text = prices[0];
        row.Get<Label>("SingleItem/dazheJiaLabel").Text = prices.Field(1);
        var (buy, bought) = (row.Find("ButtonBuy"), prices.NumberAt(2) > 0);
        (buy.Get<Image>().Grey, buy.Get<HitBox>().Enabled, buy.Get<Label>("Label").Text) = (bought, !bought, bought ? "已购买" : "购买");
        buy.Events.Click = _ => tradeSure.Ask(line.intValue2, prices.Field(1), () => RequestReceiveAward(row));
        bool isMan = CharacterPlayer.character_property.sex == Constant.SEX_MALE;
        RefreshLineItems(row, line.Parts.Skip(1), fields => fields.Length == PairsBySex && !isMan ? 1 : 0);
    }

    /// <summary>Shows an award for spending. Its line reads "threshold|item,count|…|description". An item may be listed as three pairs, one for each
    /// career.</summary>
    static void ShowSpending(StringStruct line, Node row)
    {
        bool claimed = line.intValue2 != 0, reached = KaiFuYouLiManager.HasSpentEnough(line);
        var button = ShowClaimButton(row, shown: !claimed, lit: reached);
        (button.Find("title").Active, button.Find("hasTitle").Active, button.Get<HitBox>().Enabled) = (!reached, reached, reached);
        row.Find("hasReceived").Active = claimed;
        row.Get<Label>("desc").Text = line.Parts[^1];
        int career = (int)CharacterPlayer.character_property.career;
        RefreshLineItems(row, line.Parts.Skip(1).SkipLast(1), fields => fields.Length == PairsByCareer ? career - 1 : 0);
    }

    /// <summary>Shows the winner of a competition. The line reads "name,role,…,count,description".</summary>
    static void ShowWinner(StringStruct line, Node row, int? state, int countField)
    {
        string[] fields = line.Fields;
        ShowClaimButton(row, shown: state is not null, lit: state == 0).Find("title").Active = state == 0;
        row.Get<Label>("name").Text = $"[b]{fields[0]}[-]";
        row.Get<Label>("name/name1").Text = "[b]获奖者：[-]";
        row.Get<Label>("item/num").Text = fields.Field(countField);
        row.Get<Label>("desc").Text = fields.Field(countField + 1);
    }

    /// <summary>Shows the winner with the best pet. The line reads like that of any winner; between the role and the count stand the pet and its
    /// kind.</summary>
    static void ShowPet(StringStruct line, Node row)
    {
        string[] fields = line.Fields;
        ShowWinner(line, row, KaiFuYouLiManager.WinnerState(line), countField: 4);
        var icon = row.Get<Image>("itemPet/icon");
        row.Find("itemPet/bg").Active = icon.Active = fields.NumberAt(3) > 0;
        if (!icon.Active) return;
        icon.Texture = Portraits.Round(ConfigDataManager.GetInstance().GetPetDataConfig().getPetData(fields.NumberAt(3)).pszDisplayIcon);
        ulong pet = ulong.TryParse(fields[2], out ulong id) ? id : 0;
        icon.Node.Events.Click = _ => new GCAskOtherPlayerInfo((uint)fields.NumberAt(1), 1, 1, pet).Send();
    }

    /// <summary>Shows the winning couple. The line reads like that of any winner; between the role and the count stand the partner's name and
    /// role.</summary>
    static void ShowPair(StringStruct line, Node row)
    {
        ShowWinner(line, row, KaiFuYouLiManager.PairState(line), countField: 4);
        row.Get<Label>("otherName").Text = line.Fields.Field(2);
    }

    static Node ShowClaimButton(Node row, bool shown, bool lit)
    {
        var button = row.Find("ReceiveAward");
        button.Active = shown;
        button.Get<KaiFuYouLiTableView>().SetState(lit);
        button.Events.Click = _ => RequestReceiveAward(row);
        return button;
    }

    static void RefreshLineItems(Node row, IEnumerable<string> parts, Func<string[], int> pairOf) =>
        EventAwardCell.ShowAll(row.Find("item"), row.Find("Grid"),
            parts.Select(part => part.Split(',')).Select(fields => EventLines.PairOf(fields, pairOf(fields))).Where(award => award.Item > 0),
            (cell, award) => cell.ShowAward(award));

    /// <summary>Claims the award of a row. On the page of packs, it buys the pack.</summary>
    static void RequestReceiveAward(Node row) =>
        LuaAction.sendAction(Manager.requestBuyItemActionID, (uint)Manager.actionPageType, (uint)row.Number() + 1);
}

sealed class KaiFuYouLiTableView : TwoStateButton;

sealed class KaiFuYouLiMediator(KaiFuYouLiView view) : ViewMediator<KaiFuYouLiView>(view, MediatorName.KAIFUYOULI_MEDIATOR)
{
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_REFRESH_PAGE_BUTTON] = _ => View.RefreshPageButtonGrid(),
        [MSG_SHOW_KAIFUYOULI_WND] = _ => View.ShowKaiFuYouLiPage(),
        [MSG_KAIFUYOULI_REFRESH] = _ => View.RefreshKaiFuYouLiWnd(),
        [MSG_REFRESH_TIME] = _ => View.CheckAndRefreshLeftTime(),
    };
}

/// <summary>A button that opens a page of the window. Its node is named by its position.</summary>
sealed class BtnKaiFuYouLiMsg : Component
{
    public override void OnClick()
    {
        var (manager, page) = (KaiFuYouLiManager.Instance, (KaiFuYouLiPageType)(Node.Number() + 1));
        if (manager.LinesOf(page) is null) return;
        manager.actionPageType = page;
        Gate.Send(MSG_REFRESH_PAGE_BUTTON);
        Gate.Send(MSG_SHOW_KAIFUYOULI_WND);
        LuaAction.sendAction(manager.requestChangePageActionID, (uint)page, 0);
    }
}
