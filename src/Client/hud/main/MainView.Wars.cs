namespace Qinglan;

// The war of two guilds. Its panel takes the place of the tasks at the left.
partial class MainView
{
    const string WarColour = "d79034", WarInfo = "left/panel_guildwar/panel_guildinfo/";

    [Child("left/taskAndTeam")] Node _taskandteam = null!;
    [Child("left/panel_guildwar")] Node panel_guildwar = null!;
    [Child(WarInfo + "Sprite_zudui/Label_red")] Label redguildName = null!;
    [Child(WarInfo + "Sprite_zudui/Label_blue")] Label buleguildName = null!;
    [Child(WarInfo + "Sprite_zhanqiDJS/Label_DJS")] Label flagtime = null!;
    [Child(WarInfo + "Sprite_zhanqiDJS/Label_guishu")] Label flagower = null!;
    [Child(WarInfo + "Sprite_zhanqiDJS/Sprite_noOwer")] Node Sprite_NoOwmer = null!;
    [Child(WarInfo + "Sprite_zhangu/Label_shengyuSJ")] Label remainTime = null!;
    [Child(WarInfo + "Sprite_zhangu/Label_shengyudes")] Label Label_shengyudes = null!;
    [Child("top_right/btnguildwarExit")] Node btnexit = null!;

    /// <summary>Server time at which the flag will have been held long enough; below 0 if nobody holds it.</summary>
    long _zhanqiDJS = -1;
    uint warShownAt;

    public void showGuildWarUI(bool show)
    {
        if (Global.bInGloryField) return;
        // One arrow folds the panel of the war and the tasks. Whoever has folded one of them away still wants to see the other.
        if (show || btnexit.Active) left.ShowPanel();
        panel_guildwar.Active = btnexit.Active = show;
        taskandteam(!show);
        if (!show)
        {
            _zhanqiDJS = -1;
            Send(MsgConstant.MSG_SHOW_COLLECTION_ICON, false);
            return;
        }
        _btnshowFuncs.Active = false;
        Me.resetModeChangeTime();
        ShowGuildName();
        // The message about the flag may have arrived before this panel was open. But a countdown that runs already must not start again.
        if (_zhanqiDJS < 0) UpdateWarFlagRemainTime();
    }

    public void ShowGuildName()
    {
        redguildName.Text = GuildWarManager.Instance.redguildname;
        buleguildName.Text = GuildWarManager.Instance.blueguildname;
    }

    public void UpdateWarFlagRemainTime()
    {
        var flag = GuildWarManager.Instance;
        bool held = flag.flagowerId != 0;
        _zhanqiDJS = held ? Global.getServetTime() + flag.holdtime : -1;
        (flagower.Active, Sprite_NoOwmer.Active) = (held, !held);
        if (held) flagower.Text = flag._guildInfoDic.GetValueOrDefault(flag.flagowerId)?.guildname ?? "";
        else flagtime.Text = $"[{WarColour}]00:00[-]";
    }

    /// <summary>Updates the times of the war once a second.</summary>
    void CountGuildWar()
    {
        uint now = Global.getServetTime();
        if (now == warShownAt) return;
        warShownAt = now;
        if (Global.getServetDatime().DayOfWeek is (DayOfWeek.Tuesday or DayOfWeek.Thursday) and var day) ClientShowGuildWarDJS(day);
        if (_zhanqiDJS >= now) flagtime.Text = Global.ShowTime((int)(_zhanqiDJS - now), 0, WarColour);
    }

    void ClientShowGuildWarDJS(DayOfWeek day)
    {
        int begin = SecondsTo(GuildWarRules.WarBegins), end = SecondsTo(GuildWarRules.WarEnds);
        if (begin > 0) ClientUpdateGuildWarTime("eGuild_BeforeGuildWarStartRemainTime", begin);
        else ClientUpdateGuildWarTime(end < 0 ? "eGuild_NotNormalGuildWarTime" : "eGuild_BeforeGuildWarEndRemainTime", end);

        int SecondsTo(TimeSpan hour) => Global.ToDayTime(day, hour.Hours, hour.Minutes);
    }

    void ClientUpdateGuildWarTime(string captionKey, int seconds)
    {
        Label_shengyudes.Text = LanguageManager.GetText(captionKey);
        remainTime.Text = Global.ShowTime(seconds, 0, WarColour);
    }
}
