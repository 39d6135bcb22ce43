/*
 * Draws the statue's window from the castellan data in CityWarManager, and sends the player's
 * worship and offerings to the server. Wake sets up the tabs and offering buttons once; each
 * OnEnable draws the figure and subscribes to changes of level, day and history. AskAwards redraws
 * what is already known and then asks the server for the awards. MSG_CITYWAR_SHOWINFO reaches
 * RefreshModelInfo through CityNewWarMediator, while BtnCityWar leaves the checks for a worship to
 * the manager.
 */
namespace Qinglan;

/// <summary>The window at the castellan's statue: the daily worship, the offerings, and a list of former castellans.</summary>
sealed class CityWarAdoreView : UIBase
{
    public const string Window = "ui_kingWorship";
    const string ZIMIAN = "自勉", SYCZIMIAN = "元宝自勉", BAGWORSHIP = "BTN_tongyonganniu_4_dianjihousuoxiao", Placeholder = "guowang";

    /// <summary>The buttons for offerings and their actions, in the order in which the server lists the prices.</summary>
    static readonly (string Button, uint Action)[] offerings =
        [("gold", LuaAction.ACTION_GET_ADORE_GOLD), ("dimond", LuaAction.ACTION_GET_ADORE_DIAMOND), ("krystal", LuaAction.ACTION_GET_ADORE_KRYSTAL)];

    readonly TabPages<Table> tabs = new();
    [Child("leftModel/modelPos")] FigureStand stand = null!;
    [Child("castellan")] Node castellanObj = null!;
    [Child("past")] Node pastObj = null!;

    /// <summary>
    /// The worship label's colour from the layout, read in Wake before ChangeBtnWorShip can replace
    /// it, and needed to restore the label when worship is possible again.
    /// </summary>
    Color caption;

    /// <summary>
    /// Read anew on each use, because the manager's object can be replaced; it is never null, as
    /// the manager creates an empty one on demand.
    /// </summary>
    static CastellanVo Lord => CityWarManager.Instance.CurCastellanVo;

    public override ViewMediator Register() => new CityNewWarMediator(this);

    public override void Wake()
    {
        caption = F<Label>("leftModel/worshipBtnLabel").Color;
        tabs.Add(Table.Table1, F("Table1"), castellanObj);
        tabs.Add(Table.Table2, F("Table2"), pastObj);
        // Subscribed before the first Select, so that OnClickTable can hear that selection too.
        tabs.Selected += OnClickTable;
        tabs.Select(Table.Table1);
        foreach (var (button, action) in offerings) RegistUIButton($"castellan/{button}/offer", () => LuaAction.sendAction(action, 0, 0));
    }

    public override void OnEnable()
    {
        base.OnEnable();
        WhileShown(() => Dispatcher.updateCityWarHistory += RefreshList, () => Dispatcher.updateCityWarHistory -= RefreshList);
        ShowCityOwnerModel(true);
        FollowLevel(AskAwards);
        // A new day can make worship possible again, so an open window has to ask once more.
        WhileShown(() => Dispatcher.eventNewDayCome += AskAwards, () => Dispatcher.eventNewDayCome -= AskAwards);
    }

    /// <summary>Asks for the awards of worship, which grow with the player's level.</summary>
    void AskAwards()
    {
        RefreshModelInfo();
        LuaAction.sendAction(LuaAction.ACTION_GET_ADORE, 0, 0);
    }

    public override void OnDisable()
    {
        base.OnDisable();
        ShowCityOwnerModel(false);
    }

    public void ShowCityOwnerModel(bool show)
    {
        // Without a castellan the ID is not positive, and a placeholder model stands in his place.
        if (!show) stand.Clear();
        else if (Lord.ID > 0) stand.ShowHero(Lord.Look);
        else stand.ShowModel("Models/Prefab/Monster/" + Placeholder, "Models/Animation/Monster/" + Placeholder);
    }

    public void RefreshModelInfo()
    {
        Node.SetLabel("leftModel/name", $"[b]{(Lord.guildID != 0 ? Lord.name : CityWarManager.WAITCITYWAR)}[-]");
        if (Lord.guildID != 0 && Lord.ID == TeamManager.MyId)
        {
            Node.SetLabel("leftModel/worshipBtnLabel", ZIMIAN);
            Node.SetLabel("leftModel/expendLabel", SYCZIMIAN);
        }
        ChangeBtnWorShip(Lord.bWorShipDay);
        // The count covers past days, so 1 is added to preview the next worship: after two days in
        // a row, the bonus for the third is shown.
        ShowAddWarShip(Lord.worShipDayCount + 1);
    }

    public void ChangeBtnWorShip(bool done)
    {
        // The manager refuses both the free and the paid worship once bWorShipDay is set, so both
        // buttons change together: they share one sprite when done, and otherwise get back their
        // own.
        foreach (var (button, ready) in ((string, string)[])[("worshipBtn", "btn"), ("sycee_worshipBtn", "btn_jade")])
            (F<Image>($"leftModel/{button}").Sprite, F<HitArea>($"leftModel/{button}").Enabled) = (done ? BAGWORSHIP : ready, !done);
        var label = F<Label>("leftModel/worshipBtnLabel");
        var wanted = done ? F<Label>("leftModel/expendLabel").Color : caption;
        // The label is only coloured if its colour changes, as setting a colour discards the contrast from its layout.
        if (label.Color != wanted) label.Color = wanted;
    }

    /// <param name="num">On how many days in a row the player will have worshipped with his next worship.</param>
    public void ShowAddWarShip(int num)
    {
        // The level alone sets the plain and the paid experience; the boosted experience also
        // depends on num, and the prestige is a constant.
        int level = CharacterPlayer.character_property.getLevel();
        Write("leftModel/reward/reward_per", "rateadd", WorshipRules.BonusPercent(num));
        Write("reward/normal/exp", "expadd", WorshipRules.Experience(level));
        Write("reward/normal/add_reward", "getadd", WorshipRules.BoostedExperience(level, num));
        Write("reward/sycee/exp", "expadd", WorshipRules.PaidExperience(level));
        Write("reward/sycee/add_reward", "shengwang", WorshipRules.Prestige);

        void Write(string path, string key, int value) => Node.SetLabel(path, ViewHelper.FormatLanguage(key, value));
    }

    public void ShowAdoreObj(AdoreInfo info)
    {
        // AdoreValue holds the prices first and then the experience in the same order. With three
        // offerings, "dimond" at index 1 takes its price from 1 and its experience from 3 + 1 = 4.
        // Missing entries show as 0.
        foreach (var (index, (button, _)) in offerings.Index())
        {
            castellanObj.SetLabel($"{button}/cost", info.AdoreValue.ElementAtOrDefault(index));
            castellanObj.SetLabel($"{button}/exp", CityWarManager.GetCostByNumb(info.AdoreValue.ElementAtOrDefault(offerings.Length + index)));
        }
        castellanObj.SetLabel("adoreTimes", $"{info.NowAdoreNumb}/{info.AdoreNumbSum}");
    }

    public void RefreshList()
    {
        // Nothing is drawn while the page is hidden; OnClickTable calls this again on a change of
        // tab, so the page catches up when it opens.
        if (!pastObj.Active) return;
        ViewHelper.FormatTemplate(pastObj.Find("list/item"), pastObj.Find("list/Grid"), CityWarManager.Instance.HistoryOwnerList,
            (CityHistoryOwner owner, Node row) => row.Get<PastCastellanItem>().FillInfo(owner));
    }

    void OnClickTable(Table tab)
    {
        F("reward").Active = tab == Table.Table1;
        RefreshList();
    }
}

sealed class PastCastellanItem : Component
{
    public void FillInfo(CityHistoryOwner info)
    {
        Node.SetLabel("name", info.ChairmanName);
        Node.SetLabel("guildname", info.GuildName);
        Node.SetLabel("time/satrt", info.TimeString);
        Node.Get<Image>("head/Sprite").Sprite = Global.GetDefaultFace(info.ChairmanCareer);
    }
}

sealed class CityNewWarMediator(CityWarAdoreView view) : ViewMediator<CityWarAdoreView>(view, MediatorName.CITYNEWWAR_INFOR)
{
    /// <summary>
    /// This redraws the name, buttons and rewards, but not the figure, which only
    /// ShowCityOwnerModel changes.
    /// </summary>
    protected override Dictionary<int, Action<object?>> Handlers => new() { [MsgConstant.MSG_CITYWAR_SHOWINFO] = _ => View.RefreshModelInfo() };
}

sealed class BtnCityWar : Buttons
{
    /// <summary>
    /// The flag passed to the manager tells the paid worship from the free one; for the paid one it
    /// also checks the player's crystals before sending.
    /// </summary>
    protected override Dictionary<string, Action> Clicks => new()
    {
        ["btn_close"] = CloseWindow,
        ["worshipBtn"] = () => CityWarManager.Instance.AskCityWarWorShip(false),
        ["sycee_worshipBtn"] = () => CityWarManager.Instance.AskCityWarWorShip(true),
    };
}
