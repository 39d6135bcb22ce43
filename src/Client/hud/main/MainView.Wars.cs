namespace Qinglan;

// What takes the place of the tasks at the left: the war of two guilds.
partial class MainView
{
    const string WarColour = "d79034";
    const int WarHour = 20, WarMinute = 30;

    [Child("left/taskAndTeam")] Node _taskandteam = null!;
    [Child("left/panel_guildwar")] Node panel_guildwar = null!;
    [Child("left/panel_guildwar/panel_guildinfo")] Node war = null!;
    [Child("top_right/btnguildwarExit")] Node btnexit = null!;

    /// <summary>Server time at which the flag will have been held long enough; below 0 if nobody holds it.</summary>
    long _zhanqiDJS = -1;
    uint warShownAt;

    // ---- the war

    public void showGuildWarUI(bool show)
    {
        if (Global.bInGloryField) return;
        panel_guildwar.Active = btnexit.Active = show;
        taskandteam(!show);
        if (!show)
        {
            Send(MsgConstant.MSG_SHOW_COLLECTION_ICON, false);
            return;
        }
        _btnshowFuncs.Active = false;
        Me.resetModeChangeTime();
        ShowGuildName();
        UpdateWarFlagRemainTime();
    }

    public void ShowGuildName()
    {
        war.Get<Label>("Sprite_zudui/Label_red").Text = GuildWarManager.Instance.redguildname;
        war.Get<Label>("Sprite_zudui/Label_blue").Text = GuildWarManager.Instance.blueguildname;
    }

    public void UpdateWarFlagRemainTime()
    {
        var flag = GuildWarManager.Instance;
        bool held = flag.flagowerId != 0;
        _zhanqiDJS = held ? Global.getServetTime() + flag.holdtime : -1;
        war.Get<Label>("Sprite_zhanqiDJS/Label_guishu").Text = held ? flag._guildInfoDic.GetValueOrDefault(flag.flagowerId)?.guildname ?? "" : "无人占领";
        if (!held) war.Get<Label>("Sprite_zhanqiDJS/Label_DJS").Text = $"[{WarColour}]00:00[-]";
    }

    /// <summary>The texts change once a second.</summary>
    void CountGuildWar()
    {
        uint now = Global.getServetTime();
        if (now == warShownAt) return;
        warShownAt = now;
        if (Global.getServetDatime().DayOfWeek is (DayOfWeek.Tuesday or DayOfWeek.Thursday) and var day) ClientShowGuildWarDJS(day);
        if (_zhanqiDJS >= now) war.Get<Label>("Sprite_zhanqiDJS/Label_DJS").Text = Global.ShowTime((int)(_zhanqiDJS - now), 0, WarColour);
    }

    void ClientShowGuildWarDJS(DayOfWeek day)
    {
        int begin = Global.ToDayTime(day, WarHour, WarMinute), end = Global.ToDayTime(day, WarHour + 1, 0);
        war.Get<Label>("Sprite_zhangu/Label_shengyudes").Text = LanguageManager.GetText(begin > 0 ? "eGuild_BeforeGuildWarStartRemainTime"
            : end < 0 ? "eGuild_NotNormalGuildWarTime" : "eGuild_BeforeGuildWarEndRemainTime");
        war.Get<Label>("Sprite_zhangu/Label_shengyuSJ").Text = Global.ShowTime(begin > 0 ? begin : end, 0, WarColour);
    }
}
