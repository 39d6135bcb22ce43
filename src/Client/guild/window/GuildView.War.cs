using static System.DayOfWeek;

namespace Qinglan;

// The tab of the war of guilds.
sealed partial class GuildView
{
    const string BACK_LIANG = "yxb_qbg", BACK_AN = "yxb_sbg", Marks = "bangpai/IMG_bangpai_";
    const int Lost = 0, Won = 1, Drawn = 2, Undecided = 3;

    static GuildWarManager War => GuildWarManager.Instance;

    public void DisPlayGuildWarTab() => ActiveFunctionTable(Table.Table7);

    public void SetUpWarTab()
    {
        RegistUIButton(F("guildwar/left/1"), OnClickToggle);
        RegistUIButton(F("guildwar/left/2"), OnClickToggle);
        RegistUIButton("guildwar/left/Sprite", War.RequestEnterGuildBattleMap);
        RegistUIButton("guildwar/right/page/left", () => War.ReqGuildWarInfo((int)War.curWarMode, War.curPage - 1));
        RegistUIButton("guildwar/right/page/right", () => War.ReqGuildWarInfo((int)War.curWarMode, War.curPage + 1));
        RegistUIButton("guildwar/rule/rule", () => ShowRulePanel(true));
        RegistUIButton("guildwar/rule/dec/close", () => ShowRulePanel(false));
        SetTimeDate(F("guildwar/left/1"), Tuesday);
        SetTimeDate(F("guildwar/left/2"), Thursday);
        War.ReqGuildWarInfo((int)GuildWarMode.Tuesday, 0);
        for (int i = 1; i <= 3; i++) Node.SetLabel($"guildwar/rule/dec/Label{i}", LanguageManager.GetText($"rulePanelLabel{i}"));
    }

    public void SelectMode() => OnClickToggle(F($"guildwar/left/{(Global.getServetDatime().DayOfWeek is >= Monday and <= Wednesday ? 1 : 2)}"));
    public void ShowRulePanel(bool show) => F("guildwar/rule/dec").Active = show;

    public void OnClickToggle(Node toggle)
    {
        foreach (var day in (Node[])[F("guildwar/left/1"), F("guildwar/left/2")]) day.Find("select").Active = day == toggle;
        War.ReqGuildWarInfo(toggle.Number(), 0);
    }

    public void ChoiceShow()
    {
        ViewHelper.FormatTemplate(F("guildwar/right/guildwar/temp"), F("guildwar/right/guildwar/list"), War.FirstList, ShowPairing);
        Node.SetLabel("guildwar/right/page/now", $"{Math.Min(War.curPage, War.maxPage) + 1}/{War.maxPage + 1}");
        if (War.curWarMode is not (GuildWarMode.Tuesday or GuildWarMode.Thursday)) return;
        int state = War.curWarMode == GuildWarMode.Tuesday ? War.firstState : War.secondState;
        Node.SetLabel($"guildwar/left/{(int)War.curWarMode}/state", state is 2 or 3 ? "进行中" : "");
    }

    /// <summary>Marks the day of a war while its battlefield is open.</summary>
    static void SetTimeDate(Node toggle, DayOfWeek day)
    {
        var mark = toggle.Get<Image>("sprite_state");
        mark.Sprite = "bangpai/IMG_anniubiaoqian_jinxingzhong";
        mark.Active = Global.IsBetween(day, GuildWarRules.WarOpens, GuildWarRules.WarEnds);
        toggle.SetLabel("date", Global.GetThisWeekTimeSunday(day));
    }

    static void ShowPairing(GuildWarVo pairing, Node row)
    {
        row.SetLabel("guild1", pairing.FirstName);
        row.SetLabel("guild2", pairing.SecondName);
        row.SetLabel("time", pairing.index + 1);
        row.Get<Image>("bg/bg").Sprite = pairing.index % 2 == 1 ? BACK_AN : BACK_LIANG;
        if (pairing.VictoryOrDefeat > Undecided) return;
        var (left, right) = pairing.VictoryOrDefeat switch { Lost => ("bai", "sheng"), Won => ("sheng", "bai"), _ => ("ping", "ping") };
        (row.Get<Image>("win/left").Sprite, row.Get<Image>("win/right").Sprite) = (Marks + left, Marks + right);
        foreach (var mark in (Image[])[row.Get<Image>("win/left_ping"), row.Get<Image>("win/right_ping")])
            (mark.Sprite, mark.Active) = ("bangpai/LABEL_ping", pairing.VictoryOrDefeat == Drawn);
    }
}
