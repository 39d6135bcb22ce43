namespace Qinglan;

// The tabs of the members, with their details and offices, and of the applicants.
sealed partial class GuildView
{
    const int RowsInFrame = 8;

    static string MemberCount => $"{Guild.InfoGuildCurMember}/{Guild.InfoGuildMaxMember}";

    IEnumerable<(GuildOffice Office, Toggle Box)> OfficeBoxes =>
        F("office/checkboxs").Children.Select(box => ((GuildOffice)Cells.Int(box.Name), box.Get<Toggle>()));

    /// <summary>Draws the rows at once, not only when new data arrives: a click on a row selects the member with the same index in the
    /// list.</summary>
    public void DisplayMemberTable()
    {
        ActiveFunctionTable(Table.Table2);
        RefreshMember();
        F<ScrollView>("member/panel").Reset();
    }

    public void RefreshMember()
    {
        Node.SetLabel("member/offline/num", MemberCount);
        Node.SetLabel("info/guildbuild/info/people/content", MemberCount);
        Guild.MbList = [.. Guild.MbList.OrderByDescending(member => (member.IsOnline, member.LastOutLine)).ThenBy(member => member)];
        FillList("member/panel", "temp", "membergrid", Guild.MbList, RowsInFrame, DarkRow, (member, position, row) =>
        {
            ShowRole(row, member, member.IsOnline);
            Write(row, "ladder", position + 1);
            Write(row, "position", GuildManager.FormatOffcerString(member.Office));
            Write(row, "contribute", member.AllContribution);
            Write(row, "time", GuildTexts.Presence(member, Global.lastServerTime));
            row.Find("btn").Active = member.Id != GuildManager.OwnId;
        });
    }

    public void SetActiveMemberInfo(bool shown) => F("showInfo").Active = shown;
    public void SetActiveOfficeManager(bool shown) => F("office").Active = shown;

    public void DisplayMemberInfoPanel()
    {
        if (Guild.MbSelectMemeber is not { } member) return;
        SetActiveMemberInfo(true);
        var panel = F("showInfo");
        panel.Get<PlayerHead>("hand").Show(member.Career, member.Sex, member.Level);
        panel.SetLabel("name/content", member.Name);
        panel.SetLabel("power/content", member.Power);
        panel.SetLabel("office/content", GuildManager.FormatOffcerString(member.Office));
        var own = Guild.InfoOwnType;
        bool removes = own == GuildOffice.Leader || own == GuildOffice.DeputyLeader && member.Office > GuildOffice.Statesman;
        panel.Get<UISwtiching>("btns/btn_timu").Initial(member.IsOnline);
        panel.Get<UISwtiching>("btns/btn_office").Initial(own <= GuildOffice.Statesman && own < member.Office);
        panel.Get<UISwtiching>("btns/btn_getout").Initial(removes && own < member.Office);
    }

    public void DisplayOfficeManager()
    {
        if (Guild.MbSelectMemeber is not { } member) return;
        SetActiveOfficeManager(true);
        Node.SetLabel("office/name/content", member.Name);
        Node.SetLabel("office/office/content", GuildManager.FormatOffcerString(member.Office));
        var given = Guild.FindOffcerVoByType(Guild.InfoOwnType)?.ChangOffices ?? [];
        foreach (var (office, box) in OfficeBoxes)
        {
            box.On = office == member.Office;
            box.Node.Get<HitArea>().Enabled = given.Contains(office);
            box.Node.Get<Label>("Label").Alpha = given.Contains(office) ? 1 : 0.4f;
        }
    }

    public void SendAskChangeOffice(int roleId)
    {
        foreach (var (office, _) in OfficeBoxes.Where(choice => choice.Box.On)) Guild.SendAskSetOffic(roleId, office);
    }

    // ---- applicants

    public void DisplayMemberCheckTable()
    {
        ActiveFunctionTable(Table.Table5);
        SetAutoApplyState();
        DisplayCheckList();
    }

    public void DisplayCheckList()
    {
        if (curTable != Table.Table5) return;
        FillList("checkmember/Panel", "temp", "memberlist", Guild.MbcList, RowsInFrame, DarkRow, (applicant, _, row) =>
        {
            ShowRole(row, applicant, online: true);
            Write(row, "battle", applicant.Power);
        });
        F("checkmember/empty").Active = Guild.MbcList.Count == 0;
        F<ScrollView>("checkmember/Panel").Reset();
    }

    public void ShowApplayNotify()
    {
        tabs.SetDot(Table.Table5, Guild.HasApplicantsToDecide);
        SetAutoApplyState();
    }

    public void ShowAwardNotify() => tabs.SetDot(Table.Table3, Guild.HasAwardToClaim);

    public void SetAutoApplyState()
    {
        F("checkmember/auto_allow").Active = F("checkmember/clear").Active = Guild.DecidesApplications;
        F("checkmember/auto_allow/check").Active = Guild.AutoAgreeApply == 1;
    }

    static void ShowRole(Node row, GuildMemberVo role, bool online)
    {
        row.Get<PlayerHead>("head").Show(role.Career, role.Sex, online: online);
        Write(row, "name", role.Name);
        Write(row, "level", role.Level);
        Write(row, "career", ViewHelper.GetStringByCareer(role.Career));
        Write(row, "sex", ViewHelper.GetStringBySex(role.Sex));
    }

    static void Write(Node row, string label, object? value) => row.SetLabel(label, ColorConst.Format(ColorConst.ColorRank_bangpai, $"{value}"));
}
