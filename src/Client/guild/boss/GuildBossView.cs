/*
 * Draws the guild's boss from the state in GuildBossManager and from the level table in
 * GuildManager. The buttons check what the client can know and then send a request or open a
 * dialog, but they change no state themselves. The server's boss data is stored in
 * GuildBossManager first, and MSG_UPDATE_FEED_INFO then leads through the mediator to RefreshInfo.
 * The figures are loaded again only when the level differs from the one shown.
 */
namespace Qinglan;

/// <summary>The window of the guild's boss. It shows the boss at its current and at its next level, and lets members feed, summon and fight
/// it.</summary>
sealed class GuildBossView : UIBase
{
    const int UseItemId = GuildRules.BeastFeed, SpecialRest = 40;

    /// <summary>The level of the boss whose figures the window shows.</summary>
    int? shownLevel;

    static GuildBossManager Boss => GuildBossManager.Instance;
    /// <summary>
    /// Null when the table has no row for the level, so users of both rows must allow for that.
    /// </summary>
    static GuildBossVo? bossVoCur => GuildManager.Instance.XmlGuildBoss.GetValueOrDefault(Boss.currentLv);
    static GuildBossVo? bossVoNext => GuildManager.Instance.XmlGuildBoss.GetValueOrDefault(Boss.currentLv + 1);
    static int FeedInBag => (int)ItemManager.GetInstance().GetItemNumById(UseItemId);

    public override ViewMediator Register() => new GuildBossMediator(this);

    public override void Wake()
    {
        RegistUIButton("Background/btn_close", Boss.CloseWindow);
        RegistUIButton("bottom/FeedBtn", Feed);
        RegistUIButton("current/button", Summon);
        RegistUIButton("next/Supperbutton", SummonSpecially);
        RegistUIButton("right/Bonus/Zhan/zhanBtn", Boss.SendAskFightBoss);
    }

    public override void OnOpneUI(object? args)
    {
        F<ItemCell>("bottom/UseItem/Texture").Show(UseItemId);
        FollowWealth(RefreshInfo);
        TipsManager.Instance.TipsOpenWindow = TipsOpenWindowType.DisplayGetPath;
    }

    public void RefreshInfo()
    {
        // The shown level starts as null, so the first refresh loads the figures. Later messages
        // that change only the experience leave them alone.
        if (shownLevel != Boss.currentLv) RefreshModelInfo();
        RefreshSlider();
        Node.SetLabel("bottom/UseItem/num", $"拥有 {FeedInBag}");
        ShowSummon(F("current/button"), Boss.isbSummonBoss, "召 唤");
        ShowSummon(F("next/Supperbutton"), Boss.isSpecialSummonBoss, "越级召唤");
    }

    void RefreshModelInfo()
    {
        shownLevel = Boss.currentLv;
        LoadModel(F("current"), bossVoCur);
        LoadModel(F("next"), bossVoNext);
        // The pattern demands a next level with exactly two strength resources. Otherwise the two
        // bonus cells keep what they show.
        if (bossVoNext is not { Boss_StrengthResource: [var first, var second] }) return;
        F<ItemCell>("right/Bonus/bonus/Texture").Show(first);
        F<ItemCell>("right/Bonus/bonus1/Texture").Show(second);
    }

    static void LoadModel(Node side, GuildBossVo? boss)
    {
        // A side without a row is hidden, as the next side is when no higher level exists.
        side.Active = boss is not null;
        if (boss is null) return;
        side.SetPicture("titleSprite", boss.Boss_name);
        side.SetLabel("name", $"{boss.Boss_xingming} {boss.Id}级");
        var stand = side.Get<FigureStand>("stand");
        stand.Angle = boss.Boss_Rotation.Y;
        stand.ShowModel(boss.Boss_template, boss.Boss_Animation);
    }

    void RefreshSlider()
    {
        // Below the highest level, the goal is the Boss_Plan of the next level. At the highest,
        // the current row supplies both numbers, so a plan of 500 shows a full bar of 500 out of
        // 500. A missing row counts as 0.
        bool grown = Boss.currentLv >= GuildRules.HighestBeast;
        int need = (grown ? bossVoCur : bossVoNext)?.Boss_Plan ?? 0;
        ViewHelper.ShowProgress(F<Slider>("bottom/slider"), F<Label>("bottom/slider/Label"), grown ? need : Boss.currentExp, need);
    }

    /// <summary>
    /// Only state 0 offers the summons. State 1 reads as summoned and anything else as killed.
    /// </summary>
    static void ShowSummon(Node button, int state, string offer) =>
        TeamWidgets.ShowButton(button, state switch { 0 => offer, 1 => "已召唤", _ => "已击杀" }, state == 0);

    static void Feed()
    {
        // The bag is checked first, so a player without feed hears of that even when the boss is
        // fully grown.
        if (FeedInBag == 0) ViewHelper.DisplayMessageLanguage("CulturingIsNotEnough");
        else if (Boss.currentLv >= GuildRules.HighestBeast) ViewHelper.DisplayMessageLanguage("BossCanNotBeFeed");
        else Boss.SendAskFeed(Boss.currentLv);
    }

    static void Summon()
    {
        // Anyone but the leader or a deputy gets a message, and no request is sent.
        if (GuildManager.Instance.IsLeaderOrDeputy) Boss.SendAskCommonBoss(special: false);
        else ViewHelper.DisplayMessageLanguage("Lack_OF_BOSSAuthority");
    }

    static void SummonSpecially()
    {
        uint last = Boss.uSpecialSummonBossTime;
        // A time of 0 refuses the summons, and so do a missing next level and a rest that is too
        // short. After a last time of 1000, 1039 is still refused and 1040 is accepted. Price and
        // name belong to the next level, so the dialog also receives a way to read the current
        // level and to run this method again.
        if (last == 0 || Global.getServetTime() - last < SpecialRest || bossVoNext is not { } next)
            ViewHelper.DisplayMessageLanguage("Boss_Cannot_Call");
        else UIManager.Instance.ShowDialog(eDialogSureType.eGuildBossUseItem,
            ViewHelper.FormatLanguage("Boss_Spend_Money", next.Boss_Spend, next.Boss_xingming),
            about: new(static () => Boss.currentLv, SummonSpecially));
    }
}

sealed class GuildBossMediator(GuildBossView view) : ViewMediator<GuildBossView>(view, MediatorName.GUILD_BOSS_MEDIATOR)
{
    protected override Dictionary<int, Action<object?>> Handlers => new() { [MsgConstant.MSG_UPDATE_FEED_INFO] = _ => View.RefreshInfo() };
}
