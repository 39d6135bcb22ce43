namespace Qinglan;

/// <summary>Asks the dead player how he wants to revive. The kind of map decides which of three panels he sees, and what happens if he does not
/// choose in time.</summary>
sealed class RevivalView : UIBase
{
    const int MostWays = 6;
    const float Arriving = 0.5f;

    [Child("Function")] public Node _normal = null!;
    [Child("Function_king")] public Node _king = null!;
    [Child("Function_war")] public Node _warField = null!;
    [Child("Function/strong")] public Node _strong = null!;
    [Child("Function/Tips")] public Label _tipsLabel = null!;
    [Child("Function/btnObj/Btn_GoCity")] public Node _btnLeave = null!;
    [Child("Function/btnObj/Btn_GoCity/LabelBack")] public Label _btnLeaveLab = null!;

    Node _countDown = null!;
    Label _timeLabel = null!, _costLabel = null!;
    int _revivalTime;

    static revivalData Data => RevivalManager.Instance.RevivalData;

    public override ViewMediator Register() => new RevivalMediator(this);

    public override void OnOpneUI(object? args)
    {
        base.OnOpneUI(args);
        viewShow();
    }

    public void viewShow()
    {
        StopRoutines();
        DeathManager.Instance.Price = 0;
        switch (Data.revivalType)
        {
            case RevivalType.RevivalType_Tree:
                initWarField();
                break;
            case RevivalType.RevivalType_King:
                initKing();
                kingViewShow();
                break;
            // Maps without a row in the table get the usual panel, as their dead players could otherwise never revive.
            default:
                initNormal();
                normalViewShow();
                break;
        }
    }

    public void initNormal() => Choose(_normal, "countDown", "countDown/time", "countDown/Price");
    public void initKing() => Choose(_king, "time", "time", "btnObj/Price");

    public void initWarField()
    {
        ShowOnly(_warField);
        _warField.Get<Label>("Tips").Text = Data.tips;
        _timeLabel = _warField.Get<Label>("time");
        Run(countDown());
    }

    public void normalViewShow()
    {
        _tipsLabel.Text = Data.tips;
        ShowWays();
        ShowTimeAndPrice(_normal);
        if (Data.revivalBTNType != RevivalBTNType.RevivalBTNType_Default)
            _btnLeaveLab.Text = LanguageManager.GetText(Data.revivalBTNType == RevivalBTNType.RevivalBTNType_Show_0 ? "fight_btn_exit" : "btn_go_home");
        if (Global.InMapType(MapCate.GuildWar)) InGuildWar();
        if ((MapCate)RevivalManager.RevivalIndex is MapCate.Single or MapCate.Dungeon or MapCate.Prison or MapCate.Exorcism)
            _btnLeaveLab.Text = LanguageManager.GetText("bronreleve");
        if (SceneManager.Instance.GetCurMapData() is { RevivesInside: true })
        {
            _btnLeaveLab.Text = LanguageManager.GetText("btn_go_entrance");
            _normal.Get<Label>("countDown/Tip").Text = LanguageManager.GetText("soon_at_entrance");
        }
        DeathManager.ShowRevivalsLeft(_normal.Get<Label>("btnObj/Left"));
    }

    /// <summary>The player can choose among the places of revival only if his guild has taken the city in the present war.</summary>
    public void kingViewShow()
    {
        ShowTimeAndPrice(_king);
        if (CityWarManager.Instance.IsTempOccupy) return;
        foreach (string place in BtnDeathMsg.Places)
        {
            var button = _king.Find("btnObj/" + place);
            (button.Get<Image>().Grey, button.Get<HitArea>().Enabled) = (true, false);
        }
    }

    /// <summary>Nobody can leave the guild war, so the button for leaving is hidden and the other one moves to the middle.</summary>
    public void InGuildWar()
    {
        _btnLeave.Active = _normal.Find("countDown/Tip").Active = false;
        _normal.Find("btnObj/Btn_Revive").LocalPosition = new(2, -26, 0);
        _normal.Find("btnObj/GoldIcon").LocalPosition = new(-31, -85, 0);
        // Without a price no coin is shown beside the words, so they move to the middle.
        _costLabel.Node.LocalPosition = new(DeathManager.Instance.Price > 0 ? 29 : 2, -88, 0);
        _timeLabel.Node.LocalPosition = _timeLabel.Node.LocalPosition with { X = 0 };
    }

    /// <summary>Counts down the seconds, and then chooses for the player. Where the server revives the dead by a countdown of its own, the window
    /// only closes.</summary>
    public IEnumerator countDown()
    {
        for (_revivalTime = Data.time; _revivalTime > 0; _revivalTime--)
        {
            if (!_timeLabel.Node.ActiveInTree) yield break;
            _timeLabel.Text = _revivalTime.ToString();
            yield return Wait.Seconds(1);
        }
        bool waits = Data.revivalType == RevivalType.RevivalType_Tree, atWar = !waits && Global.InMapType(MapCate.GuildWar);
        if (atWar) GuildWarManager.Instance.AskGuildWarRelive();
        else if (!waits) DeathManager.Instance.ToCity();
        if (waits || atWar) UIManager.Instance.closeWindow(UiNameConst.ui_revival);
        if (!waits) MainLogic.sMainLogic?.Run(RememberOnceRisen());
    }

    public void OnRevival(Node clicked)
    {
        switch (clicked.Name)
        {
            case BtnDeathMsg.toCity:
                DeathManager.Instance.ToCity();
                MainLogic.sMainLogic?.Run(RememberOnceRisen());
                if (CharacterPlayer.character_property.getHP() > 0) UIManager.Instance.closeWindow(UiNameConst.ui_revival);
                break;
            case BtnDeathMsg.revive:
                if (!DeathManager.Instance.CanPay()) break;
                new ReqLocalRelive().Send();
                AwardManager.Instance.Vo.IsUseRevive = true;
                RememberAsEnemy();
                break;
            default:
                BtnDeathMsg.ChoosePlace(clicked);
                break;
        }
    }

    public void OnBeStrong(Node clicked)
    {
        if (StrongerWays.Remember(clicked)) DeathManager.Instance.ToCity();
    }

    /// <summary>Asks about the killer once the player has revived, as the way to town closes all windows.</summary>
    static IEnumerator RememberOnceRisen()
    {
        do yield return Wait.Seconds(Arriving);
        while (!Global.m_bInGame || CharacterAI.IsInState(CharacterPlayer.sPlayerMe, CharacterAI.CHARACTER_STATE.CS_DIE));
        RememberAsEnemy();
    }

    /// <summary>Offers to put the killer on the player's list of enemies, if the killer is a player whose name is known and who is not on the list
    /// yet.</summary>
    public static void RememberAsEnemy()
    {
        var friends = FriendManager.Instance;
        string name = friends.currentKillMeName;
        if (friends.currentKillMeId == 0 || friends.KillerIsEnemy) return;
        if (name == LanguageManager.GetText("HideFace") || name == CharacterPlayer.character_property.getNickName()) return;
        UIManager.Instance.ShowDialog(eDialogSureType.eAddEnemy, ViewHelper.FormatLanguage("enemy_add_name_add", name), friends.currentKillMeId);
    }

    void Choose(Node panel, string clock, string time, string price)
    {
        ShowOnly(panel);
        (_countDown, _timeLabel, _costLabel) = (panel.Find(clock), panel.Get<Label>(time), panel.Get<Label>(price));
        foreach (var button in panel.Find("btnObj").Children)
            if (button.GetOrNull<HitArea>() is not null) button.Events.Click = OnRevival;
    }

    void ShowOnly(Node panel)
    {
        foreach (var each in (ReadOnlySpan<Node>)[_normal, _king, _warField]) each.Active = each == panel;
    }

    void ShowTimeAndPrice(Node panel)
    {
        int price = DeathManager.Instance.Price = RevivalManager.Instance.Price;
        _costLabel.Text = price > 0 ? price.ToString() : "免费";
        _countDown.Active = Data.revivalDJSType == RevivalDJSType.RevivalDJSType_Show;
        panel.Find("btnObj/GoldIcon").Active = price > 0 && _costLabel.Node.ActiveInTree;
        if (_countDown.Active) Run(countDown());
    }

    /// <summary>Shows the ways to become stronger. Each of the first ones has a button of its own.</summary>
    void ShowWays()
    {
        _strong.Active = Data.revivalBQType == RevivalBQType.RevivalBQType_Show;
        if (!_strong.Active) return;
        foreach (var (way, button) in StrongerWays.All.Take(MostWays).Zip(_strong.Children))
        {
            button.Active = false;
            button.Events.Click = OnBeStrong;
            if (StrongerWays.Suits(way)) StrongerWays.Show(way, button);
        }
    }
}

/// <summary>This mediator reacts to no notification, as the view handles its buttons itself.</summary>
sealed class RevivalMediator(RevivalView view) : ViewMediator(MediatorName.REVIVAL_MEDIATOR, view)
{
    public override List<int> listReferNotification() => [MsgConstant.MSG_DEATH_TO_CITY, MsgConstant.MSG_DEATH_REVIVE];
}
