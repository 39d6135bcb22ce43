/*
 * Builds the frames that describe guilds, their members and their applicants to clients. The
 * fields carry no names, so their order and width are the format, and a change to either must be
 * matched by the reader. Lists are preceded by their count, and the layouts that several frames
 * share lie in WriteMembers and WriteRole. The builders read the state at the moment of the call,
 * so a change must be made before the frame that reports it is built.
 */
namespace Realm;

static class GuildMessages
{
    /// <summary>
    /// GuildOffices reads a new notice with this same limit.
    /// </summary>
    public const int NoticeBytes = 255;
    const int NameBytes = Role.NameLength;

    /// <summary>Sends an answer that holds only the result. Most requests about guilds have an answer of their own which begins with it.</summary>
    public static Result Answer(this Player player, eG2CType answer, Result result)
    {
        // Returns Answered even for a refusal, as the player learns of it from this frame.
        player.Send(new FrameWriter(answer).I32((int)result));
        return Result.Answered;
    }

    /// <summary>Sends an answer that reports success, with the fields that follow the result.</summary>
    public static Result Answer(this Player player, eG2CType answer, Func<FrameWriter, FrameWriter> fields)
    {
        player.Send(fields(new FrameWriter(answer).I32((int)Result.Done)));
        return Result.Answered;
    }

    /// <summary>
    /// The total counts all guilds and the second number those in this frame. With 25 guilds and
    /// pages of 10, the third page would hold 25, then 5, then five entries.
    /// </summary>
    public static FrameWriter Page(Server server, int total, Guild[] guilds) =>
        new FrameWriter(eG2CType.G2C_NotifyGuildListRes).I32(total).I32(guilds.Length).All(guilds, (w, guild) => w
            .U32(guild.Id).Text(guild.Name, NameBytes).I32(guild.Level).I32(guild.Members.Count)
            .Text(server.Guilds.LeaderOf(guild)?.Name, NameBytes));

    public static FrameWriter Info(Server server, Guild guild) => WriteMembers(
        new FrameWriter(eG2CType.C2G_NotifyMyGuildInfoRes).U32(guild.Id).Text(guild.Name, NameBytes).I32(guild.Treasury).I32(guild.Earned)
            .CutText(guild.Notice, NoticeBytes).I32(guild.Level), server, guild);

    public static FrameWriter Members(Server server, Guild guild) =>
        WriteMembers(new FrameWriter(eG2CType.GS_GSNotifyGuildMemberList).U32(guild.Id), server, guild);

    public static FrameWriter Applicants(Server server, Guild guild)
    {
        // Ids for which no role is found are dropped before the count is written, so the count
        // agrees with the entries that follow.
        Role[] roles = [.. guild.Applicants.Select(server.Roles.Find).OfType<Role>()];
        return new FrameWriter(eG2CType.GSNotifyGuildApplyList).I32(roles.Length).All(roles, (w, role) => WriteRole(w, role).U32(role.Power));
    }

    /// <summary>
    /// The office takes 16 bits here but 32 in Offices, so the two layouts cannot be exchanged.
    /// </summary>
    public static FrameWriter Membership(Role role) => new FrameWriter(eG2CType.GS2G_NotifyRoleGuildUpdate)
        .U32(role.Id).I16(role.Looks.GuildOffice).U32(role.Looks.Guild).Text(role.Looks.GuildName, NameBytes);

    /// <summary>
    /// Without a second role zeros fill its two fields, so the frame keeps its length.
    /// </summary>
    public static FrameWriter Offices(Role first, Role? second) => new FrameWriter(eG2CType.G2S_NotifyGuildUpdateOffice)
        .U32(first.Id).U32(first.Looks.GuildOffice).U32(second?.Id ?? 0).U32(second?.Looks.GuildOffice ?? 0);

    public static FrameWriter Treasury(Guild guild) => new FrameWriter(eG2CType.GS_GSNotifyGuildTreasure).U32(guild.Id).I32(guild.Treasury);
    public static FrameWriter Level(Guild guild) => new FrameWriter(eG2CType.GS2_NotifyGuildLevelUpdate).I32(guild.Level).I32(guild.Treasury);
    public static FrameWriter Approval(Guild guild) => new FrameWriter(eG2CType.GCNotifyGuildStatusChange).I32(guild.AcceptsAll ? 1 : 0);

    /// <summary>
    /// The lines are written as given, so the caller must already have picked those that belong to
    /// this log.
    /// </summary>
    public static FrameWriter Log(int log, List<GuildLogLine> lines) => new FrameWriter(eG2CType.GCNotifyGuildLog).I32(log).I32(lines.Count)
        .All(lines, (w, line) => w.I32((int)line.Event).CutText(line.First, NameBytes).CutText(line.Second, NameBytes).U32(line.Time));

    public static FrameWriter Invitation(Role from, Guild guild) =>
        new FrameWriter(eG2CType.s2c_463).U32(from.Id).U32(guild.Id).Text(from.Name, NameBytes).Text(guild.Name, NameBytes);

    public static FrameWriter Assets(Role role) =>
        new FrameWriter(eG2CType.G2C_NotifySkillAssetChange).I32(role.Owns(eGoldType.gold)).I32(role.Owns(eGoldType.gongxiandu));

    static FrameWriter WriteMembers(FrameWriter w, Server server, Guild guild)
    {
        // The roles are gathered into an array first, because their number has to be written
        // before them.
        Role[] roles = [.. server.Guilds.RolesOf(guild)];
        return w.I32(roles.Length).All(roles, (w, role) =>
        {
            var (member, online) = (guild.Member(role.Id)!, server.Roles.PlayerOf(role.Id) is not null);
            // The last field is 0 for a member who is online, as LastSeen would still hold the
            // time of an earlier logout.
            WriteRole(w, role).U32(0 /* a field that clients ignore */).I32(role.Owns(eGoldType.gongxiandu)).I32(member.Contributed)
                .I16((short)member.Office).I16(online ? (short)1 : (short)0).U32(role.Power).U32(online ? 0 : member.LastSeen);
        });
    }

    /// <summary>
    /// Begins the entries of both members and applicants, so a field added here shifts what follows
    /// in both lists.
    /// </summary>
    static FrameWriter WriteRole(FrameWriter w, Role role) =>
        w.U32(role.Id).Text(role.Name, NameBytes).I16((short)role.Level).I16((short)role.Career).U8(role.Sex);
}
