/*
 * Draws the arena's page from what ArenaManager holds and turns presses into challenges, purchases
 * and award claims. Start requests fresh data and draws the data at hand; the public Update and
 * Show methods redraw single parts later. UpdateChallengeList fills currentChallengeList, and a
 * press on a slot looks up its opponent there and keeps him in _clickOnChanllege until the player
 * confirms a paid challenge. OnClick_OpenPanel leaves at most one of the three panels open.
 * BtnSendMsg turns buttons into messages, requests or window calls, and ArenaMediator leads the
 * page's messages to the view or the server.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The arena's page in the window of the activities: the player's standing, the players whom he can challenge, the best players, and the
/// awards.</summary>
sealed class ArenaView : UIBase
{
    /// <summary>
    /// Each name serves twice: in the path of a button and as the key for OnClick_OpenPanel. SHOP
    /// and HONOR match no panel, so they close all three before another window opens.
    /// </summary>
    const string RANK = "rank", AWARD = "award", SHOP = "shop", HONOR = "prestige", CHALLEGE = "btn";

    [Child("top/rank")] Label _myRank = null!;
    [Child("top/fight")] Label _myPower = null!;
    [Child("top/prestige")] Label _myHonor = null!;
    [Child("top/tip/tip_content")] Node _tips = null!;
    [Child("bottom/freeTime")] Label _myFightCount = null!;
    [Child("middle/Grid")] Node challengeTrans = null!;
    [Child("Panel_award")] Node _awardPanel = null!;
    [Child("Panel_rank")] Node _rankPanel = null!;
    [Child("Panel_challenge")] Node _challengePanel = null!;

    /// <summary>
    /// The opponents on show, looked up by slot number. The list may be shorter than the row of
    /// slots.
    /// </summary>
    List<ChallengeRoleInfo> currentChallengeList = [];
    /// <summary>
    /// The opponent of the last press that got past the first check, or null if that slot had none.
    /// It outlives the press because a paid challenge starts only after a second button.
    /// </summary>
    ChallengeRoleInfo? _clickOnChanllege;

    public static ArenaView? Shown => UIManager.Instance.ViewOf<ArenaView>(UiNameConst.ui_arena);

    static ArenaManager Arena => ArenaManager.Instance;
    static int Diamonds => CharacterPlayer.character_asset?.diamond ?? 0;

    public static string RankText(uint rank) => rank == 0 ? RankView.NotListed : $"{rank}";

    public override ViewMediator Register() => new ArenaMediator(this);

    public override void Wake()
    {
        RegistUIButton("bottom/changeBtn", UpdateChallengeList);
        RegistUIButton("top/tip", () => _tips.Active = Input.Switched(_tips.Active));
        foreach (string name in (string[])[RANK, AWARD, SHOP, HONOR]) RegistUIButton($"rightBtn/{name}", () => OnClick_OpenPanel(name));
        // An empty name matches no panel, so each of these buttons hides all three panels and the
        // tip.
        foreach (string closes in (string[])["Panel_award/close", "Panel_rank/close", "Panel_challenge/btn_cancel"])
            RegistUIButton(closes, () => OnClick_OpenPanel(""));
        RegistUIButton("Panel_challenge/btn_challenge", OnClick_SureToChallege);
        // The slot's number is also the index that UpdateChallengeList uses, so a press finds the
        // player whom the slot shows.
        foreach (var slot in challengeTrans.Children) RegistUIButton(slot.Find(CHALLEGE), _ => OnClick_Challege(slot.Number()));
    }

    public override void OnEnable()
    {
        base.OnEnable();
        // Without an asset object the interpolated null leaves this label blank, whereas Diamonds
        // gives 0.
        FollowWealth(() => _myHonor.Text = $"{CharacterPlayer.character_asset?.Honor}");
        FollowGrowth(ShowMe);
    }

    public override void Start()
    {
        // Asks for the player's standing, as the window can be opened in ways that don't ask for it.
        Arena.RequestArenaInfo();
        Arena.RequestRankList();
        // Draws without waiting for the answers. If there is no standing yet, this call changes
        // nothing.
        UpdateMyArenaInfo();
        UpdateChallengeList();
    }

    /// <summary>
    /// Refreshes all that depends on the standing: the page's labels, the player's line in the
    /// ranking, the award rows and the claim button. ShowMe fills the rest of that line.
    /// </summary>
    public void UpdateMyArenaInfo()
    {
        if (Arena.AreanInfo is not { } standing) return;
        var line = _rankPanel.Find("playerInfo");
        _myRank.Text = line.Get<Label>("nowRank").Text = RankText(standing.currentRank);
        _myFightCount.Text = $"{standing.remainChallengeNum}/{ArenaRules.FreeChallenges}";
        line.Get<Label>("yesterdayRank").Text = RankText(standing.lastRank);
        updateAwardList(standing);
        // The flag is true when nothing is left to take, hence the negation.
        ShowAwardWaits(!standing.isReceiveed);
    }

    /// <summary>
    /// Reads the character's own properties, not the arena's standing, so it works before the
    /// server has sent a standing.
    /// </summary>
    void ShowMe()
    {
        var (me, line) = (CharacterPlayer.character_property, _rankPanel.Find("playerInfo"));
        _myPower.Text = line.Get<Label>("fight").Text = $"{me.getFightPower()}";
        ShowHead(line, me.getLevel(), me.curUsedTitleID, me.getCareer(), (eUseSex)me.getSex());
    }

    public void UpdateChallengeList()
    {
        // Asks for as many players as there are slots; a missing list counts as an empty one.
        currentChallengeList = ArenaManager.Draw(Arena.roleList ?? [], challengeTrans.Children.Length);
        foreach (var slot in challengeTrans.Children)
        {
            // Gives null past the end of the list: with three players, a slot numbered 3 or higher
            // is hidden.
            var role = currentChallengeList.ElementAtOrDefault(slot.Number());
            slot.Active = role is not null;
            if (role is null) continue;
            (slot.Get<Label>("rank").Text, slot.Get<Label>("fight").Text) = ($"{role.rank}", $"{role.power}");
            slot.Get<Label>("namePlayer").Text = role.roleName;
            ShowHead(slot, role.level, role.curUsedTitleID, role.career, role.sex);
        }
    }

    /// <summary>Shows the new opponents that the server has sent. Their buttons wait for a moment, as a press at that time was meant for the former
    /// ones.</summary>
    public void ExchangeChallengers()
    {
        UpdateChallengeList();
        challengeTrans.GetOrAdd<RestsAtFirst>().ShowAnew();
    }

    /// <summary>
    /// Builds one row for each listed player. The two backgrounds alternate: index 0 shows bg1,
    /// index 1 shows bg2.
    /// </summary>
    public void UpdateRankList() => ViewHelper.FormatTemplate(_rankPanel.Find("Scroll View_rank/temp"), _rankPanel.Find("Scroll View_rank/Grid"),
        Arena.RankList, (HeroListInfo hero, int index, Node row) =>
        {
            (row.Get<Label>("rank").Text, row.Get<Label>("namePlayer").Text) = ($"{hero.rank}", hero.challengerName);
            (row.Get<Label>("level").Text, row.Get<Label>("fight").Text) = ($"{hero.level}", $"{hero.powerStrength}");
            (row.Find("bg1").Active, row.Find("bg2").Active) = (index % 2 == 0, index % 2 == 1);
        });

    /// <summary>
    /// Sets the notice mark and the claim button together, so that they can't disagree.
    /// </summary>
    public void ShowAwardWaits(bool waits)
    {
        F("rightBtn/award/notify").Active = waits;
        // A waiting award proves a place, even if no standing is loaded. Waiting gives ranked and
        // unclaimed; not waiting with place 5 gives ranked and claimed; not waiting with place 0
        // or no standing gives neither.
        bool ranked = waits || Arena.AreanInfo?.lastRank > 0;
        _awardPanel.Get<ClaimButton>("bottom/btn_award").Show(ClaimButton.StateOf(ranked, claimed: ranked && !waits));
    }

    /// <summary>
    /// False closes whichever panel is open, not only the awards.
    /// </summary>
    public void ShowAwards(bool shown) => OnClick_OpenPanel(shown ? AWARD : "");

    void OnClick_OpenPanel(string name)
    {
        (_awardPanel.Active, _rankPanel.Active, _challengePanel.Active) = (name == AWARD, name == RANK, name == CHALLEGE);
        _tips.Active = false;
        // Only the ranking is filled on opening. The awards are filled with the standing, and
        // OfferChallenge fills the purchase panel before it calls this method.
        switch (name)
        {
            case RANK: UpdateRankList(); break;
            case SHOP: UIManager.Instance.OpenAlone(() => ShopActiveManager.Instance.OpenShopWindow(TableSort.Table1)); break;
            case HONOR: UIManager.Instance.OpenAlone(() => HonorManager.Instance.openWindow("Medal")); break;
        }
    }

    void OnClick_Challege(int slot)
    {
        // Stops only if both the remaining and the purchasable challenges are used up. With 0
        // remaining and a purchase still allowed, the press goes on to the offer below.
        if (Arena.AreanInfo is not { } standing || standing is { remainChallengeNum: 0, buyChallengNum: >= ArenaRules.MostBought })
        {
            ViewHelper.DisplayMessage(Global.GetAreaTips());
            return;
        }
        _clickOnChanllege = currentChallengeList.ElementAtOrDefault(slot);
        // The order matters: the slot must hold a player before his place can be compared, and a
        // remaining challenge is used before one is offered for diamonds.
        if (_clickOnChanllege is not { } role) ViewHelper.DisplayLanguage("arena_no_challenger");
        else if (!ArenaRules.MayChallenge(standing.currentRank, role.rank)) ViewHelper.DisplayMessageLanguage("no_attack_lowplayer");
        else if (standing.remainChallengeNum > 0) Arena.TryChallenge(role, false);
        else OfferChallenge(standing);
    }

    void OfferChallenge(ArenaInfo standing)
    {
        _challengePanel.Get<Label>("own/num").Text = $"{Diamonds}";
        // The caller has already ruled out a used-up allowance, so the difference is at least 1
        // here.
        _challengePanel.Get<Label>("lasttime/num").Text = $"{ArenaRules.MostBought - standing.buyChallengNum}/{ArenaRules.MostBought}";
        OnClick_OpenPanel(CHALLEGE);
    }

    void OnClick_SureToChallege()
    {
        // Checks everything anew, as the standing and the diamonds can change while the panel is
        // open. If a condition fails, the panel stays open and a message appears.
        if (Arena.AreanInfo is { buyChallengNum: < ArenaRules.MostBought } && Diamonds >= ArenaRules.ChallengePrice && _clickOnChanllege is { } role)
        {
            _challengePanel.Active = false;
            Arena.TryChallenge(role, true);
        }
        else ViewHelper.DisplayLanguage("jingjichang_cishugoumai");
    }

    void updateAwardList(ArenaInfo standing)
    {
        _awardPanel.Get<Label>("bottom/yesterdayRank").Text = RankText(standing.lastRank);
        ViewHelper.FormatTemplate(_awardPanel.Find("Scroll View_award/temp"), _awardPanel.Find("Scroll View_award/Grid"), Arena.AwardList,
            (AwardMsg band, Node row) =>
            {
                row.Get<Label>("Label").Text = band.name;
                row.Get<AwardRow>("award").Show(AwardsOf(band));
            });
        // Both bounds count: place 10 fits a band from 4 to 10. If bands overlap, the last one in
        // the list wins. A place outside all bands gives null and thus an empty award row.
        var own = Arena.AwardList.FindLast(band => band.minRank <= standing.lastRank && standing.lastRank <= band.maxRank);
        _awardPanel.Get<AwardRow>("bottom/award").Show(own is null ? [] : AwardsOf(own));
    }

    /// <summary>The awards for a range of places. A row without awards of its own refers to a row of the stored awards.</summary>
    static IEnumerable<(int Id, int Count)> AwardsOf(AwardMsg band)
    {
        // Awards in the message take precedence; the table is read only if there are none.
        if (band.award.Count > 0) return band.award.Select(award => (award.Id, award.Value));
        var stored = ConfigDataManager.GetInstance().getRewardTemplate().getStorageReward(band.rewardId);
        (int Id, int Count)[] slots =
            [(stored.Getitem_1, stored.Num_1), (stored.Getitem_2, stored.Num_2), (stored.Getitem_3, stored.Num_3), (stored.Getitem_4, stored.Num_4)];
        // Drops slots without an item, so a stored row with two items gives two pairs, not four.
        return slots.Where(slot => slot.Id > 0);
    }

    /// <summary>
    /// Serves both the player's own line and the opponents' slots, so both layouts need children
    /// with these two names.
    /// </summary>
    static void ShowHead(Node line, long level, uint head, CHARACTER_CAREER career, eUseSex sex)
    {
        line.Get<Label>("tips_Level").Text = $"{level}";
        line.Get<Image>("Sprite_Head").Sprite = ZhuangBanManager.Instance.SetCurrentTitleIcon(head, career, sex);
    }
}

sealed class ArenaMediator(ArenaView view) : ViewMediator<ArenaView>(view, MediatorName.ARENA_MEDIATOR)
{
    /// <summary>
    /// Entries with a bool expect it as the message's argument, as BtnSendMsg sends it with
    /// MSG_ARENA_OPEN_AWARD.
    /// </summary>
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_ARENA_OPEN_AWARD] = With<bool>(View.ShowAwards),
        [MSG_ARENA_SEND_RECEIVE_AWARD] = _ => new GCAskReceiveArenaAward().Send(),
        [MSG_ARENA_AWARD_BTN] = With<bool>(View.ShowAwardWaits),
        [MSG_ARENA_BUY_NUM] = _ => new GCAskBuyChallengeNum().Send(),
    };
}

/// <summary>The buttons of the arena and of the honour shop.</summary>
sealed class BtnSendMsg : Buttons
{
    /// <summary>
    /// Entries that send through Gate leave the work to whoever handles the message; the others
    /// send a request or act on a window directly.
    /// </summary>
    protected override Dictionary<string, Action> Clicks => new()
    {
        ["btn_award"] = () => Gate.Send(MSG_ARENA_SEND_RECEIVE_AWARD),
        ["resultBtn"] = () => Gate.Send(MSG_ARENA_OPEN_AWARD, true),
        ["resultClose"] = () => Gate.Send(MSG_ARENA_OPEN_AWARD, false),
        ["clearCD"] = () => Gate.Send(MSG_ARENA_CLEAR_CD),
        ["buyChallenge"] = () => Gate.Send(MSG_ARENA_BUY_NUM),
        ["heroList"] = () => new GCAskHeroRankList().Send(),
        ["honorShop"] = () => new GCAskHonorShopInfo().Send(),
        ["closeArena"] = () => UIManager.Instance.closeWindow(UiNameConst.ui_arena),
        ["closeHonor"] = () => UIManager.Instance.closeWindow(HonorShopView.Window),
        ["equip"] = () => Gate.Send(MSG_HONOR_EQUIP),
        ["tools"] = () => Gate.Send(MSG_HONOR_TOOL),
        ["diamond"] = () => Gate.Send(MSG_HONOR_DIAMOND),
        ["other"] = () => Gate.Send(MSG_HONOR_OTHER),
        ["medal"] = OpenMedals,
    };

    /// <summary>For layouts of scripts: a button named "challenger" only tells the player why he can't leave this map, if he can't.</summary>
    protected override Action? NodeClick =>
        Node.Name.Contains("challenger", StringComparison.OrdinalIgnoreCase) ? () => MessageManager.Instance.CheckChangeScene() : base.NodeClick;

    static void OpenMedals()
    {
        ActivitysManager.Instance.CloseWindow();
        ChenghaoManager.Instance.openWindow();
        Gate.Send(MSG_MEDAL_DISPLAY_VIEW, Table.Table2);
    }
}
