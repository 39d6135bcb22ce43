/*
 * Turns the server's guild messages into changes of the client's state. In each class Read takes
 * the fields off the frame in the order in which they were sent and keeps them in the message
 * itself; Apply relies on them, so it must run after Read. Apply then hands the values to
 * GuildManager, the player's character data or FriendManager. Where windows have to redraw, it
 * stores the values first and calls Gate.Send last, so that a listener finds the new state.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

[ServerMessage(eG2CType.C2G_NotifyMyGuildInfoRes)]
sealed class NotifyMyGuildInfo : ServerMessage
{
    public uint u32GuildID, u32GuildTreasure, u32GuildHistoryTreasure;
    public string m_n32GuildName = "", szGuildNotice = "";
    public int u32Guildlevel;
    List<GuildMemberVo> members = [];

    protected override void Read(ref FrameReader r)
    {
        u32GuildID = r.U32();
        m_n32GuildName = r.Text(Global.NameLength);
        u32GuildTreasure = r.U32();
        u32GuildHistoryTreasure = r.U32();
        (szGuildNotice, u32Guildlevel) = (r.Text(GCAskGuildChangePost.FieldBytes), r.I32());
        // Arguments are evaluated from left to right, so the I32 with the number of members is
        // taken off the frame before the first member is read. The other lists with a sent count
        // work the same way.
        members = r.List(r.I32(), GuildMemberVo.ReadMember);
    }

    protected override void Apply()
    {
        var guild = GuildManager.Instance;
        CharacterPlayer.character_property.setGuildID(u32GuildID);
        // The inner assignment gives the manager and the character the same name in one step.
        CharacterPlayer.character_property.setGuildName(guild.InfoGuildName = m_n32GuildName);
        CharacterPlayer.sPlayerMe?.m_hud?.GenerateGuildName();
        guild.SetMembers(members);
        guild.InfoGuildGold = u32GuildTreasure;
        guild.InfoGuildPost = szGuildNotice;
        guild.InfoGuildLevel = u32Guildlevel;
        // The tab is the one that openWindow stored before it asked for this information. It goes
        // out after the values above are set, because the tab is drawn from them.
        Gate.Send(MSG_GUILD_DISPLAY_TABLE, guild._openTable);
        Gate.Send(MSG_INIT_GUILD_DONATE);
    }
}

/// <summary>
/// Replaces the members only; the guild's level, funds and notice stay as NotifyMyGuildInfo left
/// them.
/// </summary>
[ServerMessage(eG2CType.GS_GSNotifyGuildMemberList)]
sealed class NotifyGuildMemberList : ServerMessage
{
    public uint u32GuildID;
    List<GuildMemberVo> members = [];

    protected override void Read(ref FrameReader r) => (u32GuildID, members) = (r.U32(), r.List(r.I32(), GuildMemberVo.ReadMember));

    protected override void Apply()
    {
        GuildManager.Instance.SetMembers(members);
        Gate.Send(MSG_GUILD_REFRESH_GUILD_MEMBER);
    }
}

[ServerMessage(eG2CType.GSNotifyGuildApplyList)]
sealed class NotifyGuildApplyList : ServerMessage
{
    List<GuildMemberVo> applicants = [];

    protected override void Read(ref FrameReader r) => applicants = r.List(r.I32(), GuildMemberVo.ReadApplicant);

    /// <summary>The window must also draw an empty list, as a click on an old row would act on the wrong applicant.</summary>
    protected override void Apply()
    {
        GuildManager.Instance.MbcList = applicants;
        Gate.Send(MSG_GUILD_APPLAY_SHOW_NOTIFY);
        Gate.Send(MSG_GUILD_DISPLAY_CHECK);
    }
}

/// <summary>Reports the new office of one member, or of two if the leader has handed over his office.</summary>
[ServerMessage(eG2CType.G2S_NotifyGuildUpdateOffice)]
sealed class NotifyGuildUpdateOffice : ServerMessage
{
    List<(uint Role, GuildOffice Office)> changes = [];

    /// <summary>
    /// The frame has no count here: it holds two pairs at all times, and a pair that is not needed
    /// has role 0, which Apply skips. For example, (17, 2) and (0, 0) make role 17 a DeputyLeader
    /// and change nobody else. The office takes four bytes in this message, but two in the member
    /// list.
    /// </summary>
    protected override void Read(ref FrameReader r) => changes = r.List(2, static (ref r) => (r.U32(), (GuildOffice)r.U32()));

    protected override void Apply()
    {
        foreach (var (role, office) in changes.Where(change => change.Role != 0)) GuildManager.Instance.UpdateMemberOffice(role, office);
        // Runs once after both changes, so that a handover is never shown with only one of the two
        // offices changed.
        GuildManager.Instance.UpdateMemberTable();
    }
}

[ServerMessage(eG2CType.GS2_NotifyGuildLevelUpdate)]
sealed class NotifyGuildLevelUpdate : ServerMessage
{
    int level;
    uint treasury;

    protected override void Read(ref FrameReader r) => (level, treasury) = (r.I32(), r.U32());

    protected override void Apply()
    {
        GuildManager.Instance.InfoGuildLevel = level;
        GuildManager.Instance.InfoGuildGold = treasury;
        Gate.Send(MSG_UPDATE_DONATEINFO);
        Gate.Send(MSG_COMMON_NOTICE_CENTER_DISPLAYTABLE);
    }
}

/// <summary>Reports that the player, or another player in sight, has joined or left a guild, or that another player in sight has got a new
/// office.</summary>
[ServerMessage(eG2CType.GS2G_NotifyRoleGuildUpdate)]
sealed class NotifyRoleGuildUpdate : ServerMessage
{
    uint u32RoleID, u32GuildID;
    GuildOffice office;
    string m_n32GuildName = "";

    protected override void Read(ref FrameReader r)
    {
        u32RoleID = r.U32();
        office = (GuildOffice)r.I16();
        u32GuildID = r.U32();
        m_n32GuildName = r.Text(Global.NameLength);
    }

    protected override void Apply()
    {
        // Guild 0 means that the role has left. The name and office from the frame are then
        // replaced, so that the code below passes on neither.
        if (u32GuildID == 0) (m_n32GuildName, office) = ("", GuildOffice.None);
        // The player's own change goes through SetOwnGuild, which also clears the guild's data and
        // closes windows when the ID is 0. For somebody else two fields are enough, and nothing is
        // stored if he is not found.
        if (u32RoleID == GuildManager.OwnId) GuildManager.Instance.SetOwnGuild(u32GuildID, m_n32GuildName, office);
        else if (PlayerManager.Instance.getPlayerOther((int)u32RoleID)?.SGcharacter_other_property is { } other)
            (other.guildID, other.guildName) = (u32GuildID, m_n32GuildName);
        GuildManager.ShowOfficeOverhead(u32RoleID, office);
    }
}

[ServerMessage(eG2CType.GS_GSNotifyGuildTreasure)]
sealed class GSNotifyGuildTreasure : ServerMessage
{
    uint guild, treasury;

    protected override void Read(ref FrameReader r) => (guild, treasury) = (r.U32(), r.U32());

    protected override void Apply()
    {
        // Drops news about a guild that is not the player's. If he has left and his guild ID is 0,
        // a message about guild 12 changes nothing.
        if (guild != CharacterPlayer.character_property.getGuildID()) return;
        GuildManager.Instance.InfoGuildGold = treasury;
        Gate.Send(MSG_GUILD_REFRESH_GUILD_ASSETS);
        Gate.Send(MSG_UPDATE_DONATEINFO);
        Gate.Send(MSG_UPDATE_ANABASIS);
    }
}

[ServerMessage(eG2CType.GCNotifyGuildLog)]
sealed class GCNotifyGuildLog : ServerMessage
{
    GuildLogType type;
    List<GuildLogVo> lines = [];

    protected override void Read(ref FrameReader r) => (type, lines) = ((GuildLogType)r.U32(), r.List(r.I32(), GuildLogVo.Read));

    /// <summary>Ignores new lines of a log that the player has not opened yet. The server sends them with the whole log when he opens it.</summary>
    protected override void Apply()
    {
        // A type without a log passes this check, since IsAlreadyAskedByType returns true for it;
        // AddGuildLog then adds nothing.
        if (!GuildManager.Instance.IsAlreadyAskedByType(type)) return;
        // Each line is inserted at the top, so the last line of the message ends up first: A, B, C
        // are stored as C, B, A. The log stays sorted from new to old only if the message runs
        // from old to new.
        foreach (var line in lines) GuildManager.Instance.AddGuildLog(type, line);
        Gate.Send(MSG_GUILD_LOG_DISPLAY_LIST, type);
    }
}

[ServerMessage(eG2CType.GCNotifyGuildStatusChange)]
sealed class GCNotifyGuildStatusChange : ServerMessage
{
    uint state;

    protected override void Read(ref FrameReader r) => state = r.U32();

    protected override void Apply()
    {
        GuildManager.Instance.AutoAgreeApply = (byte)state;
        Gate.Send(MSG_GUILD_AUTO_APPLY_FLAG_STATE);
    }
}

/// <summary>The skills that the player has learnt.</summary>
[ServerMessage(eG2CType.GS2G_NotifyRoleGuildInfo)]
sealed class NotifyGuildMyGuildSkillInfo : ServerMessage
{
    List<int> skills = [];

    /// <summary>
    /// Reads a fixed number of IDs, as the frame carries no count. A different
    /// GUILD_SKILL_MAX_COUNT would read too few or too many bytes.
    /// </summary>
    protected override void Read(ref FrameReader r) => skills = r.List(Constant.GUILD_SKILL_MAX_COUNT, static (ref r) => r.I32());
    protected override void Apply() => GuildManager.Instance.SetSkills(skills);
}

/// <summary>Another player invites this player into his guild.</summary>
[ServerMessage(eG2CType.s2c_463)]
sealed class S2C_463 : ServerMessage
{
    uint inviter, guild;
    string inviterName = "", guildName = "";

    protected override void Read(ref FrameReader r)
    {
        inviter = r.U32();
        guild = r.U32();
        inviterName = r.Text(Global.NameLength);
        guildName = r.Text(Global.NameLength);
    }

    protected override void Apply()
    {
        var friends = FriendManager.Instance;
        // The dialog below gets null as its parameter, so the details of the invitation are kept
        // in FriendManager before it opens. A later invitation overwrites them.
        friends.otherRoleIDOfInvitation = inviter;
        friends.gangsIDOfInvitation = guild;
        friends.nameOfInvitation = inviterName;
        friends.gangsOfInvitation = guildName;
        UIManager.Instance.ShowDialog(eDialogSureType.eInviteFriendInToGangs, ViewHelper.FormatLanguage("invatation", inviterName, guildName),
            null, eDialogTime.eDialogTime_Show_Double_Cancle);
    }
}

/// <summary>An invitation into a guild. If the player accepts, he applies to the guild. The dispatcher does not know this message: scripts can use
/// the class to read another one.</summary>
sealed class NotifyGuildInvite : ServerMessage
{
    uint guild;
    string inviterName = "", guildName = "";

    protected override void Read(ref FrameReader r) => (guild, inviterName, guildName) = (r.U32(), r.Text(Global.NameLength), r.Text(Global.NameLength));
    /// <summary>
    /// The guild's ID travels as the parameter of the dialog, from which GuildAnswers takes it for
    /// GCAskJionGuild.
    /// </summary>
    protected override void Apply() => GuildManager.Instance.NotifyInviteGuild(guild, inviterName, guildName);
}
