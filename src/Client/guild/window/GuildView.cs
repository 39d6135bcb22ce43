namespace Qinglan;

/// <summary>The guild's main window. This file holds its frame and the tabs of information, activities, buildings and log.</summary>
sealed partial class GuildView : UIBase
{
    const string LightRow = "IMG_bangpai_hengtiao_qian", DarkRow = "IMG_bangpai_hengtiao_shen";
    const string OwnContribution = "info/myinfo/up/info/contribution/info", Treasury = "info/guildbuild/info/money/content";
    const int NoticeWidth = 64, LogLinesInFrame = 11;

    static readonly string[] pages = ["info", "member", "event", "build", "checkmember", "incident", "guildwar"];

    readonly TabPages<Table> tabs = new();
    [Child("info/myinfo/down/Input")] TextInput notice = null!;

    public enum Activity_Type { None, Open, Goto }

    public static string TopLevelText => LanguageManager.GetText("公会已经达到最大等级");
    public Table curTable => tabs.Current;

    static GuildManager Guild => GuildManager.Instance;

    public override ViewMediator Register() => new GuildMediator(this);

    public override void Wake()
    {
        foreach (var (index, page) in pages.Index()) tabs.Add(Table.Table1 + index, F($"tabs/tab{index + 1}"), F(page), tapped: false);
        notice.Submitted = _ => Submit();
        SetUpWarTab();
    }

    public void ActiveFunctionTable(Table tab)
    {
        F("buildBg").Active = tab == Table.Table4;
        if (tab == curTable) return;
        tabs.Select(tab);
        // The guild's data may still be on its way. When it arrives, the window opens this tab.
        Guild._openTable = tab;
        if (tab == Table.Table7) SelectMode();
    }

    // ---- information

    public void DisplayInfoTable()
    {
        ActiveFunctionTable(Table.Table1);
        var facts = F("info/guildbuild/info");
        facts.SetLabel("name/content", Guild.InfoGuildName);
        facts.SetLabel("leader/content", Guild.InfoLeaderName);
        facts.SetLabel("level/content", Guild.InfoGuildLevel);
        facts.SetLabel("people/content", MemberCount);
        facts.SetLabel("icon/name", Guild.FlagCurFlagVo?.Name);
        ShowTreasury();
        Node.SetLabel("info/myinfo/up/info/pos/info", GuildManager.FormatOffcerString(Guild.InfoOwnType));
        Node.SetLabel(OwnContribution, Guild.InfoOwnContribution);
        F<PlayerHead>("info/myinfo/up/head").Show(CharacterPlayer.character_property.getCareer(), (eUseSex)CharacterPlayer.character_property.getSex());
        ShowNotice();
        notice.Active = F("info/myinfo/changePost").Active = Guild.InfoOwnType < GuildOffice.Statesman;
    }

    public void UpdateGuildAssets()
    {
        if (curTable == Table.Table1) UpdateGuildContribution();
    }

    public void UpdateGuildContribution()
    {
        Node.SetLabel(OwnContribution, Guild.InfoOwnContribution);
        ShowTreasury();
    }

    /// <summary>Shows the guild's notice as it is after the player has changed it. Brackets are replaced in the same way as the server does
    /// it.</summary>
    public void UpdateGuildPost()
    {
        Guild.InfoGuildPost = ChatRules.WithoutMarkup(notice.Text);
        notice.Text = "";
        ShowNotice();
        notice.Text = Guild.InfoGuildPost;
    }

    public void Submit()
    {
        string written = notice.Text;
        notice.Text = GuildTexts.CutToWidth(written, NoticeWidth);
        if (notice.Text != written) ViewHelper.DisplayMessage($"公告太长，只保留了前{notice.Text.Length}个字");
    }

    /// <summary>Shows the guild's notice. A text that the player is writing stays in the field, until somebody else changes the notice.</summary>
    void ShowNotice()
    {
        Node.SetLabel("info/myinfo/down/post", Guild.InfoGuildPost);
        bool isNew = notice.Node.Get<KeepsDraft>().WriteFor($"{GuildManager.Window}/{Guild.InfoGuildPost}");
        if (isNew && notice.Text == "") notice.Text = Guild.InfoGuildPost;
    }

    void ShowTreasury()
    {
        int cost = Guild.CurrentBase?.GuildLvlupConsume ?? 0;
        Node.SetLabel(Treasury, Guild.InfoGuildGold);
        Node.SetLabel("info/guildbuild/levelup/info/content", Guild.IsTopLevel ? TopLevelText : $"{Guild.InfoGuildGold}/{cost}");
        F<Slider>("info/guildbuild/levelup/bar").Value = Guild.IsTopLevel ? 1 : (float)Guild.InfoGuildGold / Math.Max(cost, 1);
    }

    // ---- activities and buildings

    public void DisplayEventTable()
    {
        ActiveFunctionTable(Table.Table3);
        ViewHelper.FormatTemplate(F("event/event/temp"), F("event/event/list"), Guild.EventShowList, (activity, row) =>
        {
            row.SetPicture("iconBg/icon", activity.Icon);
            row.SetLabel("name", activity.Name);
            row.SetLabel("dic", activity.Activity_Dic);
            row.SetLabel("particularDic", activity.Activity_particularDic);
            row.SetLabel("btn/join/lbl", GetBtnText((Activity_Type)activity.Activity_Type));
            bool tooLow = CharacterPlayer.character_property.getLevel() < activity.LevelLimite;
            row.SetLabel("levelLimite", tooLow ? ColorConst.Format(ColorConst.Color_Red, $"{activity.LevelLimite}级开启") : "");
        });
        LuaAction.sendAction(LuaAction.ACTION_GET_Guild_Demon_Award_State, 0, 0);
    }

    public static string GetBtnText(Activity_Type type) => type switch { Activity_Type.Open => "打 开", Activity_Type.Goto => "前 往", _ => "" };

    public void resetEventButtonTxt(int cell, string? text)
    {
        if (F("event/event/list").FindOrNull($"{cell}/btn/join") is not { } button) return;
        bool claimed = Guild.ShowGuildDemon == GuildManager.AwardClaimed;
        button.SetLabel("lbl", claimed ? ColorConst.Format(ColorConst.Color_Bai, text ?? "") : text);
        button.Get<Image>("bg").Sprite = claimed ? "common_button11" : "common_button1";
    }

    public void DisplayBuildTable()
    {
        ActiveFunctionTable(Table.Table4);
        ViewHelper.FormatTemplate(F("build/temp"), F("build/list"), Guild.BuildDisplayList, (building, row) =>
        {
            row.SetPicture("icon/img", building.Icon);
            row.SetLabel("name", $"[b]{building.Name}[-]");
            row.SetLabel("level", $"{Guild.InfoGuildLevel}级");
            row.SetLabel("words", LanguageManager.GetText($"guild_building_{building.ButtonDesc1}"));
        });
    }

    // ---- the log

    public void OpenLogTable(GuildLogType type, bool isRefresh)
    {
        ActiveFunctionTable(Table.Table6);
        F("incident/select").LocalPosition = F($"incident/tab{(int)type}").LocalPosition;
        Guild._guildLogFlag = isRefresh;
        if (Guild.IsAlreadyAskedByType(type)) DisplayLogTable();
        else
        {
            Guild.SetGuildAskFlag(type);
            Guild.SendAskGuildLogList(type);
        }
    }

    /// <summary>Draws the lines of all three logs in one list, one log after the other.</summary>
    public void DisplayLogTable()
    {
        if (curTable != Table.Table6) return;
        List<(GuildLogType Log, GuildLogVo Line)> lines =
            [.. Guild.LogList.OrderBy(log => log.Key).SelectMany(log => log.Value.List.Select(line => (log.Key, line)))];
        FillList("incident/Panel", "log", "grid", lines, LogLinesInFrame, DarkRow, (entry, _, row) =>
        {
            row.Get<Image>("sign").Sprite = entry.Log switch
            {
                GuildLogType.eGuildLogBuild => "ico_home",
                GuildLogType.eGuildLogMember => "ico_friend",
                _ => "ico_equip",
            };
            row.SetLabel("incident", entry.Line.GetLog());
            row.SetLabel("time", entry.Line);
        });
        if (Guild._guildLogFlag) F<ScrollView>("incident/Panel").Reset();
        Guild._guildLogFlag = false;
    }

    /// <summary>Fills a list. A short list stands on the striped background of its frame. In a longer one each row has its own stripe, which scrolls
    /// with it.</summary>
    void FillList<T>(string panel, string template, string grid, List<T> entries, int rowsInFrame, string evenRow, Action<T, int, Node> fill)
    {
        bool scrolls = entries.Count > rowsInFrame;
        F($"{panel}/dikuang").Active = !scrolls;
        ViewHelper.FormatTemplate(F($"{panel}/{template}"), F($"{panel}/{grid}"), entries, (entry, position, row) =>
        {
            var ground = row.Get<Image>("bg");
            (ground.Active, ground.Sprite) = (scrolls, position % 2 == 1 ? LightRow : evenRow);
            fill(entry, position, row);
        });
    }
}
