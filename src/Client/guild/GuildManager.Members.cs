using static Qinglan.MsgConstant;

namespace Qinglan;

// The guild's members and the applicants.
sealed partial class GuildManager
{
    /// <summary>Sent with a notification, this type makes the window draw a tab again that it shows already.</summary>
    public const string Redraw = "1";
    const byte InspectedFromGuild = 3;

    bool _applayListFlag;
    GuildApplyAgree lastDecision;
    uint removedRole;

    public List<GuildMemberVo> MbList { get; set; } = [];
    public GuildMemberVo? MbSelectMemeber { get; set; }
    public bool MbShowOflineMember { get; set; } = true;
    /// <summary>The players who have applied to the guild.</summary>
    public List<GuildMemberVo> MbcList { get; set; } = [];
    public GuildMemberVo CheckingApplyMember { get; set; } = new();

    public uint InfoGuildCurMember => (uint)MbList.Count;
    public uint InfoGuildMaxMember => (uint)(CurrentBase?.MaxMember ?? 0);
    public bool DecidesApplications => InfoOwnType <= GuildOffice.Statesman;
    public bool HasApplicantsToDecide => MbcList.Count > 0 && DecidesApplications;

    public void RequestGuildMember() => new GCQueryGuildMemberList().Send();
    public void MbSortList() => MbList.Sort();
    public void SetSelectMember(int index) => MbSelectMemeber = MbList.ElementAtOrDefault(index);
    public GuildMemberVo? FindMemberVoById(uint id) => MbList.Find(member => member.Id == id);
    public List<FriendVo> GetOnlineMeberList() => [.. MbList.Where(member => member.IsOnline).Order().Select(member => member.ToContact())];
    public void RseqGuildMember(uint id) => OtherPlayerInfoManager.Instance.SendAskOtherPlayerInfo(id, "", InspectedFromGuild);

    public void SetMembers(List<GuildMemberVo> members)
    {
        MbList = members;
        if (FindMemberVoById(OwnId) is { } own)
        {
            InfoOwnContribution = own.TotalContribution;
            intInfoOwnAllContribution = own.AllContribution;
        }
        foreach (var member in members) UpdateMemberOffice(member.Id, member.Office);
    }

    // ---- offices

    public void SendAskSetOffic(int u32RoleID, GuildOffice office)
    {
        if (office == MbSelectMemeber?.Office) showMessage("alearycarrear");
        else new GCAskGuildSetOffice((uint)u32RoleID, office).Send();
    }

    public void UpdateMemberOffice(uint roleId, GuildOffice office)
    {
        if (roleId == OwnId)
        {
            InfoOwnType = office;
            Gate.Send(MSG_GUILD_APPLAY_SHOW_NOTIFY);
        }
        ShowOfficeOverhead(roleId, office);
        if (FindMemberVoById(roleId) is not { } member) return;
        member.Office = office;
        if (office == GuildOffice.Leader) InfoLeaderName = member.Name;
    }

    /// <summary>Shows a player's office above his head. Nothing happens if the player is out of sight.</summary>
    public static void ShowOfficeOverhead(uint roleId, GuildOffice office)
    {
        string name = FormatOffcerString(office) ?? "";
        if (roleId == OwnId)
        {
            CharacterPlayer.character_property.office_name = name;
            CharacterPlayer.sPlayerMe?.m_hud?.GenerateGuildName();
        }
        else if (PlayerManager.Instance.getPlayerOther((int)roleId) is { } other)
        {
            other.SGcharacter_other_property?.officeName = name;
            other.m_hud?.GenerateGuildName();
        }
    }

    public void UpdateMemberTable()
    {
        MbSortList();
        Gate.Send(MSG_GUILD_DISPLAY_TABLE, Table.Table2, Redraw);
    }

    public void SendAskGuildKickOut(uint roleID) => new GCAskGuildKickOut(removedRole = roleID).Send();

    /// <summary>Removes the expelled member from the list, once the server has confirmed it. The player may have selected another member by
    /// then.</summary>
    public void UpdateMemberListTable()
    {
        MbList.RemoveAll(member => member.Id == removedRole);
        UpdateMemberTable();
    }

    // ---- applicants

    public void SendAskGuildGetApplyList() => new GCAskGuildGetApplyList().Send();
    public void SendAskGuildApplyClear() => new GCAskGuildApplyClear().Send();
    public void SendAskGuildApplyAgree(uint roleID, GuildApplyAgree isAgree) => new GCAskGuildApplyAgree(roleID, lastDecision = isAgree).Send();

    public void UpdateMemberCheckTable(int index, GuildApplyAgree isAgree)
    {
        if (MbcList.ElementAtOrDefault(index) is not { } applicant) return;
        CheckingApplyMember = applicant;
        SendAskGuildApplyAgree(applicant.Id, isAgree);
        MbcList.RemoveAt(index);
        Gate.Send(MSG_GUILD_APPLAY_SHOW_NOTIFY);
        Gate.Send(MSG_GUILD_DISPLAY_TABLE, Table.Table5, Redraw);
    }

    /// <summary>Adds the approved applicant to the members. The server answers a refusal in the same way, so the player's last decision is checked
    /// here.</summary>
    public void AddGuildMember()
    {
        var member = CheckingApplyMember;
        if (lastDecision != GuildApplyAgree.AGREE || FindMemberVoById(member.Id) is not null) return;
        (member.Office, member.IsOnline) = (GuildOffice.Masses, true);
        MbList.Add(member);
    }

    public void ClearMemberCheck()
    {
        MbcList.Clear();
        _applayListFlag = false;
    }
}
