/*
 * Answers members' questions about their guild and carries out the decisions of its officers. The
 * guild is taken from the player and not from the frame, so a request can only concern his own.
 * Questions go through Send, which is given the builder of the message, while decisions are
 * checked against GuildRights before anything changes. Admission, dismissal, offices and level are
 * left to server.Guilds. The applicants, the notice and the approval setting are changed here
 * directly, so the handler itself must tell or log the change.
 */
using static Realm.GuildRefusal;

namespace Realm;

/// <summary>What members ask about their guild, and what its officers decide.</summary>
static class GuildOffices
{
    /// <summary>The list of activities and the team's windows send this request for players without a guild too, who get no answer.</summary>
    [Answers(eC2GType.C2G_GCAskMyGuildInfo)]
    public static Result SendInfo(Player player, ref FrameReader r) => Send(player, GuildMessages.Info);

    [Answers(eC2GType.C2G_GCQueryGuildMemberList)]
    public static Result SendMembers(Player player, ref FrameReader r) => Send(player, GuildMessages.Members);

    [Answers(eC2GType.C2G_GCGuildGetApplyReq)]
    public static Result SendApplicants(Player player, ref FrameReader r) => Send(player, GuildMessages.Applicants);

    [Answers(eC2GType.ToGSFromGC_GCRequestGuildLog)]
    public static Result SendLog(Player player, ref FrameReader r)
    {
        int log = r.U8();
        // A number that no line bears yields a frame with a count of zero.
        return Send(player, (_, guild) => GuildMessages.Log(log, guild.Log.FindAll(line => line.Log == log)));
    }

    [Answers(eC2GType.C2G_GCGuildApplyAgreeReq)]
    public static Result Decide(Player player, ref FrameReader r)
    {
        var (role, accepts, guilds) = (player.Server.Roles.Find(r.U32()), r.Bool(), player.Server.Guilds);
        if (player.Guild is not { } guild) return NoGuild;
        // The guild's being full matters only for an acceptance, so applicants can still be
        // refused then. Done also implies that the role was found, on which the code below relies.
        var result = player.GuildRights is not { DecidesApplications: true } ? OfficeTooLow
            : role is null || !guild.Applicants.Contains(role.Id) ? NoSuchMember
            : accepts && guilds.IsFull(guild) ? Full
            : Result.Done;
        player.Answer(eG2CType.G2S_NotifyGuildApplyAgreeRes, result);
        // The client has already removed the applicant from its list. After a refusal it needs the list again.
        if (result != Result.Done) return Send(player, GuildMessages.Applicants);
        if (accepts) guilds.Admit(guild, role!);
        else
        {
            guild.Applicants.Remove(role!.Id);
            TellRefusal(player.Server, guild, role);
            guilds.Log(guild, GuildEvent.Refused, player.Role.Name, role.Name);
            guilds.TellApplicants(guild);
        }
        return Result.Answered;
    }

    [Answers(eC2GType.C2G_GCGuildApplyClearReq)]
    public static Result ClearApplicants(Player player, ref FrameReader r)
    {
        if (player.Guild is not { } guild || player.GuildRights is not { DecidesApplications: true }) return OfficeTooLow;
        // The applicants must be told before the list is cleared, as it is the only record here of
        // who they are.
        foreach (var role in player.Server.RolesOf(guild.Applicants)) TellRefusal(player.Server, guild, role);
        guild.Applicants.Clear();
        player.Server.Guilds.TellApplicants(guild);
        return Result.Answered;
    }

    /// <summary>
    /// Reaches an applicant directly if he is online and by mail otherwise. It leaves the list of
    /// applicants alone, so the callers take him off themselves.
    /// </summary>
    static void TellRefusal(Server server, Guild guild, Role role)
    {
        if (server.Roles.PlayerOf(role.Id) is { } online) online.Tell($"帮派“{guild.Name}”婉拒了您的申请。");
        else server.SendMail(role, Guilds.Answer, $"帮派“{guild.Name}”婉拒了你的申请。");
    }

    [Answers(eC2GType.ToGSFromGC_GCGuildSetStatus)]
    public static Result SetApproval(Player player, ref FrameReader r)
    {
        if (player.Guild is not { } guild || player.GuildRights is not { DecidesApplications: true }) return OfficeTooLow;
        guild.AcceptsAll = r.Bool();
        player.Server.Guilds.SendToAll(guild, _ => GuildMessages.Approval(guild));
        // Those who already wait are admitted too. Otherwise they would stay on the list while
        // newcomers passed them by.
        if (guild.AcceptsAll) player.Server.Guilds.AdmitApplicants(guild);
        return Result.Answered;
    }

    [Answers(eC2GType.C2G_GCGuildKickOutReq)]
    public static Result Remove(Player player, ref FrameReader r)
    {
        var (role, guilds) = (player.Server.Roles.Find(r.U32()), player.Server.Guilds);
        if (player.Guild is not { } guild) return NoGuild;
        // A role that was not found counts as having no office, so one check answers for unknown
        // roles and for strangers to the guild.
        var (own, his) = (guild.OfficeOf(player.Role), role is null ? Office.None : guild.OfficeOf(role));
        if (his == Office.None) return player.Answer(eG2CType.G2S_NotifyGuildKickOutRes, NoSuchMember);
        // A smaller number means a higher office. Nobody can remove an equal or a superior, nor
        // himself, since his own office equals his own. Those from Statesman upwards can be
        // removed by the leader alone.
        if (player.GuildRights is not { Removes: true } || his <= own || own != Office.Leader && his <= Office.Statesman)
            return player.Answer(eG2CType.G2S_NotifyGuildKickOutRes, OfficeTooLow);
        player.Answer(eG2CType.G2S_NotifyGuildKickOutRes, Result.Done);
        guilds.Dismiss(guild, role!);
        // The removed member is named first and the officer second, the reverse of the order that
        // Decide uses for a refusal.
        guilds.Log(guild, GuildEvent.Removed, role!.Name, player.Role.Name);
        player.Server.SendMail(role, "离开帮派", $"你已被{player.Role.Name}请离帮派“{guild.Name}”。");
        return Result.Answered;
    }

    [Answers(eC2GType.C2G_GCGuildSetOfficeReq)]
    public static Result Appoint(Player player, ref FrameReader r)
    {
        var (role, office) = (player.Server.Roles.Find(r.U32()), r.U16());
        if (player.Guild is not { } guild) return NoGuild;
        // The order matters, as each check relies on those before it: the role must be a member
        // before his office is compared, and the row must exist before its seats are read. Only
        // members of lower office than the player can be appointed, so he cannot change his own.
        // Seats of 0 mean no limit, while with 2 seats a third holder gets OfficeFull.
        var result = role is null || guild.Member(role.Id) is null ? NoSuchMember
            : player.Server.Row<GuildOfficeRow>(office) is not { } row || (int)guild.OfficeOf(role) == office ? Result.Invalid
            : guild.OfficeOf(role) <= guild.OfficeOf(player.Role) || !player.GuildRights!.Appoints.Contains(office) ? OfficeTooLow
            : row.Seats > 0 && guild.Members.Count(member => (int)member.Office == office) >= row.Seats ? OfficeFull
            : Result.Done;
        player.Answer(eG2CType.G2S_NotifyGuildSetOfficeRes, result);
        if (result == Result.Done) player.Server.Guilds.Appoint(guild, role!, (Office)office);
        return Result.Answered;
    }

    [Answers(eC2GType.C2G_GCGuildChangePostReq)]
    public static Result ChangeNotice(Player player, ref FrameReader r)
    {
        if (player.Guild is not { } guild || player.GuildRights is not { WritesNotice: true })
            return player.Answer(eG2CType.C2G_NotifyGuildChangePostRes, OfficeTooLow);
        // The rights are checked first, so TooFast goes only to members who may write the notice.
        // It is returned as the handler's result and not sent in the frame for this request.
        if (!player.MaySpeak()) return Result.TooFast;
        // Two limits apply: one in bytes while the text is read, and LongestNotice when it is put
        // into paragraphs.
        guild.Notice = PlayerText.Paragraphs(r.Text(GuildMessages.NoticeBytes), GuildRules.LongestNotice);
        player.Server.Guilds.Log(guild, GuildEvent.NoticeChanged, player.Role.Name);
        return player.Answer(eG2CType.C2G_NotifyGuildChangePostRes, Result.Done);
    }

    /// <summary>
    /// The client names the level it wants, which must be the next one. For a guild of level 3 only
    /// 4 is accepted. If the same request comes again after the raise, 4 is no longer the next
    /// level and the guild is not raised twice.
    /// </summary>
    [Answers(eC2GType.C2G_GCUpdateGuildLevelReq)]
    public static Result Raise(Player player, ref FrameReader r) =>
        player.Guild is not { } guild || player.GuildRights is not { RaisesLevel: true } ? OfficeTooLow
        : r.U8() != guild.Level + 1 ? Result.Invalid
        : player.Server.Guilds.Raise(guild);

    /// <summary>
    /// A player without a guild is sent nothing, yet the request counts as answered. The builder is
    /// called only when there is a guild to give it.
    /// </summary>
    static Result Send(Player player, Func<Server, Guild, FrameWriter> message)
    {
        if (player.Guild is { } guild) player.Send(message(player.Server, guild));
        return Result.Answered;
    }
}
