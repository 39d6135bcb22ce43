/*
 * Shows the five cities, their awards and their courts. Wake loads each city into m_CityInfo under
 * the name of its node, and nearly everything else finds its city by such a name. ShowCity moves
 * the selection marker, sets the buttons and builds the figures, either the royal court for the
 * first city or the plain one for the others. In the list, Pbt_ChengChi, Update and OpenCourt
 * share m_press and m_pressTime to tell a long press from a click. Taps on award cells arrive
 * through WuChengClicks, and claims change the state held in m_CityInfo.
 */
namespace Qinglan;

/// <summary>The window of the five cities. One tab lists all cities with their daily awards, the other shows the court of one city.</summary>
sealed class WuChengView : UIBase
{
    public const string Window = "ui_wucheng";
    const int Cities = 5;
    /// <summary>
    /// The values of dailyReward and successReward on which this window acts.
    /// </summary>
    const uint Claimable = 1, Claimed = 2;
    /// <summary>
    /// Any negative time means that no press is being timed.
    /// </summary>
    const float LongPress = 0.3f, Idle = -1;
    const string Panel = "Class_baye/ui_king_sign/", Buttons = Panel + "uiMainBg/Btn/", Royal = "city1";

    /// <summary>
    /// Nodes of the court. The royal ones are the couple at 0 and 1, then the lords of the other
    /// four cities at 2 to 5; a plain court has lord, spouse and two elders.
    /// </summary>
    static readonly string[] royalTitles = ["name1", "name2", "name3", "name4", "name5", "name6"], cityTitles = ["name11", "name22", "name33", "name44"];
    static readonly string[] royalButtons = ["kingStele", "kingBid", "kingPower"];

    readonly Dictionary<string, CitysDayAward> m_CityInfo = [];
    readonly TabPages<bool> tabs = new();
    [Child("Class_wucheng")] Node m_classWuCheng = null!;
    [Child("Class_baye")] Node m_classBaYe = null!;
    [Child("Class_baye/city1/select")] Node m_selectBtnTable = null!;
    [Child(Panel + "court")] Node court = null!;
    [Child(Buttons + "btnAward")] Node m_baoxiang = null!;
    [Child(Buttons + "btnAward/glow")] Node m_particle = null!;
    [Child(Buttons + "goCity")] Node m_goCity = null!;
    [Child(Buttons + "rule")] Node m_objRule = null!;
    [Child(Buttons + "btnShop")] Node shop = null!;
    [Child("tip")] Node m_Tipbg = null!;
    [Child("tip/content")] Label m_TipContent = null!;
    float m_pressTime = Idle;
    /// <summary>
    /// The card being pressed. It becomes null once the press has counted as long, which tells
    /// OpenCourt to ignore the click.
    /// </summary>
    Node? m_press;

    public static WuChengView? Instance => UIManager.Instance.ViewOf<WuChengView>(Window);

    /// <summary>
    /// The marker hangs under the button of the chosen city, so its parent is the only record of
    /// the selection. Moving the marker changes the city for claims, rules and travel.
    /// </summary>
    string Selected => m_selectBtnTable.Parent!.Name;

    public override void Wake()
    {
        tabs.Add(true, F("btn_tab1"), m_classWuCheng, tapped: false);
        tabs.Add(false, F("btn_tab2"), m_classBaYe, tapped: false);
        RegistUIButton("btn_tab1", cbt_ShowWuCheng);
        RegistUIButton("btn_tab2", cbt_ShowBaYe);
        RegistUIButton(m_goCity, _ => ClickbtnZC());
        RegistUIButton(m_objRule, _ => ShowTip(Selected));
        m_Tipbg.Events.Click = _ => m_Tipbg.Active = false;
        // Must come before the court is shown, as ShowCity reads the entries that this fills.
        ShowCityInfo();
        cbt_ShowBaYe();
    }

    public override void Update()
    {
        // While idle the first test ends the method and no time is added. Otherwise the time grows
        // by each frame until it reaches 0.3 seconds.
        if (m_pressTime < 0 || (m_pressTime += Time.Delta) < LongPress) return;
        // Stops the timing, so the tip opens once for each press.
        m_pressTime = Idle;
        ShowTip(m_press!.Name);
        m_press = null;
    }

    public int GetCityIndex() => m_CityInfo.GetValueOrDefault(Selected)?.ID ?? 0;
    public void GetSucAward() => new C2S_441(GetCityIndex(), C2S_441.Occupation).Send();

    /// <param name="bol">True if the award for the occupation of the city can be claimed. False if it can't, or has just been claimed.</param>
    public void GetAwardSuc2(bool bol)
    {
        // Only a claimable award turns into a claimed one; a city without an award keeps its
        // state. When ShowCity passes false the award isn't claimable, so nothing is changed then.
        if (!bol && m_CityInfo[Selected] is { successReward: Claimable } city) city.successReward = Claimed;
        m_particle.Active = bol;
    }

    public void GetDayAward(item cell)
    {
        // The cell lies in the grid, and the grid in the card, whose name is the key of the city.
        var grid = cell.Node.Parent!;
        var city = m_CityInfo[grid.Parent!.Name];
        // The bag must have a free slot for each reward before anything is sent.
        if (city.DayRewards.Count == 0) Log.Error("表中没有配五城每日奖励");
        else if (BagManager.Instance.getBagUnUseSize() < city.DayRewards.Count) ViewHelper.DisplayMessageLanguage("bag_space_not_enough");
        else if (city.dailyReward == Claimable)
        {
            new C2S_441(city.ID, C2S_441.Daily).Send();
            // Set at once, without waiting for the reply, so a second tap sends no second request.
            city.dailyReward = Claimed;
            foreach (var award in grid.Children) award.Get<item>().DestroyParticle();
            ShowClaimable(grid.Parent, city);
        }
    }

    /// <summary>Hides the court while the window of edicts is open, and shows it again afterwards.</summary>
    public void refrashCity(bool show)
    {
        // Hides both sets of titles; when the court is shown again, ShowCity turns on the set that
        // fits the city.
        foreach (string title in royalTitles.Concat(cityTitles)) court.Find(title).Active = false;
        foreach (string button in royalButtons) F(Buttons + button).Active = show;
        m_objRule.Active = m_baoxiang.Active = shop.Active = show;
        // Runs after the buttons are switched on, because it hides the royal ones again for other
        // cities.
        if (show) ShowCity(Selected);
        else ModelCam();
    }

    // ---- all cities

    void ShowCityInfo()
    {
        // The table counts cities from 0 and the nodes from 1, so key 0 is "city1".
        for (int key = 0; key < Cities; key++)
        {
            string name = $"city{key + 1}";
            var (card, button) = (m_classWuCheng.Find(name), m_classBaYe.Find(name));
            var city = m_CityInfo[name] = ConfigDataManager.GetInstance().getCitydaysAward().getStorageReward(key);
            (card.Events.Press, card.Events.Click) = (Pbt_ChengChi, OpenCourt);
            RegistUIButton(button, _ => ShowCity(name));
            foreach (var place in (Node[])[card, button])
            {
                place.SetLabel("name", city.Name);
                ShowPicture(place, city);
            }
            card.SetLabel("owner", OrVacant(city.guildname));
            ShowClaimable(card, city);
            ViewHelper.FormatTemplate(card.Find("item"), card.Find("grid"), city.DayRewards, (DayReward reward, Node made) =>
            {
                // The case CityAward leads a tap on the cell to WuChengClicks.
                var cell = made.Get<item>();
                (cell.SGCase, cell.SGIsShow, cell.SGbShowTeXiao) = (item.Click.CityAward, city.dailyReward == Claimable, true);
                cell.SetInfo(reward.itemId);
                cell.SetItemNum(reward.itemNum, false);
            });
        }
    }

    /// <summary>Shows the map of the whole city. It loads in the background, as loading five maps at once would stall the frame.</summary>
    static void ShowPicture(Node place, CitysDayAward city) =>
        place.Get<Image>("picture").ShowWhenLoaded(AssetBundleLoadManager.requestPicture(city.Picture));

    static void ShowClaimable(Node card, CitysDayAward city) =>
        card.SetLabel("pay", city.dailyReward == Claimable ? "[6ee06a]点击领取俸禄[-]" : "每日俸禄");

    /// <summary>Marks a city while it is pressed. A long press shows its description.</summary>
    void Pbt_ChengChi(Node city, bool down)
    {
        m_classWuCheng.Find(city.Name + "_H").Active = down;
        // A press starts the time at 0 and a release stops it. The release leaves m_press alone,
        // because OpenCourt still needs it to recognise a short press.
        m_pressTime = down ? 0 : Idle;
        if (down) m_press = city;
        else m_Tipbg.Active = false;
    }

    /// <summary>Opens the court of the clicked city, unless the press was long.</summary>
    void OpenCourt(Node city)
    {
        if (m_press is null) return;
        tabs.Select(false);
        ShowCity(city.Name);
    }

    void ShowTip(string name)
    {
        // The bar between the two descriptions and those inside them become line breaks: "a|b" and
        // "c" give three lines.
        var city = m_CityInfo[name];
        (m_Tipbg.Active, m_TipContent.Text) = (true, $"{city.Dec_1}|{city.Dec_2}".Replace('|', '\n'));
    }

    void cbt_ShowWuCheng()
    {
        tabs.Select(true);
        // Removes the figures, as the court is no longer in view.
        ModelCam();
    }

    // ---- one city

    void cbt_ShowBaYe()
    {
        tabs.Select(false);
        ShowCity(Royal);
    }

    void ClickbtnZC() => MapManager.Instance.EnterMap(m_CityInfo[Selected].Scene);

    void ShowCity(string name)
    {
        var city = m_CityInfo[name];
        // Clears the old figures first; otherwise the new models would stand among those of the
        // previous city.
        ModelCam();
        ShowPicture(court, city);
        court.SetLabel("city", city.Name);
        court.SetLabel("owner", "占领帮派:" + OrVacant(city.guildname));
        court.SetLabel("startTime", city.Dec_1);
        // Must precede GetAwardSuc2, which takes its city from the marker. In the old order of
        // selection it could mark the previous city's award as claimed.
        m_selectBtnTable.Attach(m_classBaYe.Find(name));
        m_selectBtnTable.LocalPosition = default;
        GetAwardSuc2(city.successReward == Claimable);
        OpenOrCloseBtn(name == Royal);
        if (name == Royal) ShowRoyalCourt(city);
        else ShowCourt(city);
    }

    /// <summary>
    /// Switches between the two kinds of court. Travel is offered only for cities other than the
    /// royal one.
    /// </summary>
    void OpenOrCloseBtn(bool royal)
    {
        foreach (string button in royalButtons) F(Buttons + button).Active = royal;
        m_goCity.Active = !royal;
        foreach (string title in royalTitles) court.Find(title).Active = royal;
        foreach (string title in cityTitles) court.Find(title).Active = !royal;
    }

    /// <summary>Shows the royal couple. The lords of the other cities bow to them.</summary>
    void ShowRoyalCourt(CitysDayAward capital)
    {
        bool king = capital.ownersex == Constant.SEX_MALE;
        // The owner's sex decides who is king. Of the couple only the man is armed, whether he is
        // the owner or the spouse.
        Show(royalTitles[0], capital.Name + "城主", capital.ownername, Courtier.Lord(capital, king) with { Armed = king });
        Show(royalTitles[1], king ? "皇后" : "亲王", capital.ownermateName, Courtier.Lord(capital, !king) with { Armed = !king });
        for (int key = 1; key < Cities; key++)
        {
            var city = m_CityInfo[$"city{key + 1}"];
            // Keys 1 and 3 bow from the left at 120 degrees, 2 and 4 from the right at 240. Key 1
            // is "city2" and takes the title at index 2, after the couple.
            Show(royalTitles[key + 1], city.Name + "城主", city.ownername, Courtier.Bowing(city, fromLeft: key % 2 == 1));
        }
    }

    void ShowCourt(CitysDayAward city)
    {
        bool man = city.ownersex == Constant.SEX_MALE;
        Show(cityTitles[0], city.Name + "城主", city.ownername, Courtier.Lord(city, man));
        // The spouse gets the model of the other sex than the owner, while each elder below has a
        // sex of his own in the table.
        Show(cityTitles[1], man ? "夫人" : "尊主", city.ownermateName, Courtier.Lord(city, !man));
        Show(cityTitles[2], city.Name + "长老", city.genderelderName1, Courtier.Elder(city, city.genderelderSex1 == Constant.SEX_MALE));
        Show(cityTitles[3], city.Name + "长老", city.genderelderName2, Courtier.Elder(city, city.genderelderSex2 == Constant.SEX_MALE));
    }

    /// <summary>
    /// Fills one place of the court. The label's node also holds the name and the foot for the
    /// figure, and a vacant place still gets its figure.
    /// </summary>
    void Show(string label, string title, string name, Courtier figure)
    {
        court.SetLabel(label, title);
        court.SetLabel(label + "/namec", OrVacant(name));
        figure.AddModel(court.Find(label + "/foot"));
    }

    void ModelCam()
    {
        // Copied to an array before the first Destroy, so that removing figures can't disturb the
        // walk through the children.
        foreach (var figure in royalTitles.Concat(cityTitles).SelectMany(title => court.Find(title + "/foot").Children).ToArray()) figure.Destroy();
    }

    static string OrVacant(string name) => name.Length > 0 ? name : CityWarManager.WAITCITYWAR;
}

/// <summary>
/// Connects taps on the daily awards with the window.
/// </summary>
sealed class WuChengClicks : Entries<CellClick>
{
    public override IEnumerable<CellClick> All => [new(item.Click.CityAward, Claim)];

    static void Claim(item cell)
    {
        // The tip appears on every tap, even if nothing can be claimed. Without an open window the
        // tap does no more than that.
        cell.ItemTips();
        WuChengView.Instance?.GetDayAward(cell);
    }
}
