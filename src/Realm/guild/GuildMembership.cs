/*
 * Moves roles into and out of guilds and lists, ranks and founds the guilds themselves. The
 * handlers read their fields from the frame, check the request and leave the change of membership
 * to server.Guilds, through Admit and Dismiss. Applications and accepted invitations meet in
 * Apply, which either admits the role at once or puts its id on guild.Applicants for an officer to
 * decide. An invitation rests in server.Asks until AnswerInvitation passes on the reply and Decide
 * runs.
 */
using System.Text;
using static Realm.GuildRefusal;

namespace Realm;

/// <summary>Finding, founding, joining and leaving a guild.</summary>
static class GuildMembership
{
    /// <summary>
    /// The limit holds for each guild's list. With 30 roles waiting, a further one gets
    /// TooManyApplicants until somebody has been taken off.
    /// </summary>
    const int MostApplicants = 30;
    /// <summary>
    /// Put and Answer must be given this same text, or a reply would not find its question.
    /// </summary>
    const string Invitation = "guild invitation";

    /// <summary>The guilds whose officers have already been told that this player wants to join. If he is refused and applies again, he only appears
    /// on their list.</summary>
    sealed class Announced : HashSet<uint>;

    /// <summary>Sends the player everything about his guild, when he enters the world and after he has joined or left a guild.</summary>
    [OnEnter]
    public static void TellAll(Player player)
    {
        if (player.Resident is not null) return;
        player.Transient<SeenStock>().Serial = 0;
        GuildTasks.Tell(player);
        GuildBeasts.Tell(player);
        // The tasks and beasts above are told before this check, so they also reach a player who
        // has just left his guild. The messages below need a guild to describe.
        if (player.Guild is not { } guild) return;
        player.Send(GuildMessages.Info(player.Server, guild));
        player.Send(GuildMessages.Members(player.Server, guild));
        player.Send(GuildMessages.Approval(guild));
        player.Send(GuildMessages.Applicants(player.Server, guild));
    }

    /// <summary>
    /// Without a guild or a member entry nothing is assigned. The time stored here is what
    /// GuildMessages shows for members who are offline.
    /// </summary>
    [OnLeave]
    public static void NoteLogout(Player player) => player.Guild?.Member(player.Role.Id)?.LastSeen = player.Server.UnixTime;

    [OnRoleDeleted]
    public static void Forget(Server server, Role role)
    {
        if (server.Guilds.Of(role) is { } guild) server.Guilds.Dismiss(guild, role);
        // The role may wait on the lists of several guilds. An id left behind would still count
        // towards MostApplicants.
        foreach (var other in server.Guilds.All) other.Applicants.Remove(role.Id);
    }

    [Hears(ChatChannel.Guild)]
    public static IEnumerable<Player>? Listeners(Player speaker) => speaker.Guild is { } guild ? speaker.Server.Guilds.OnlineOf(guild) : null;

    /// <summary>The ranking of guilds by their treasury. Each guild is represented by its leader.</summary>
    [Ranks(6)]
    public static IEnumerable<RankLine> Richest(Server server) =>
        server.Guilds.All.OrderByDescending(guild => guild.Treasury)
            .Select(guild => new RankLine(server.Guilds.LeaderOf(guild)!, guild.Treasury) { Guild = guild });

    [Answers(eC2GType.C2G_GCAskGuildList)]
    public static Result SendPage(Player player, ref FrameReader r)
    {
        var guilds = player.Server.Guilds;
        // The division drops the remainder, hence the added 1: with a page size of 10, 25 guilds
        // would give pages 1 to 3. The upper bound is at least 1 even without guilds, as Clamp
        // throws if it lies below the lower one.
        int page = Math.Clamp(r.I32(), 1, guilds.All.Count / GuildRules.PageSize + 1);
        player.Send(GuildMessages.Page(player.Server, guilds.All.Count, [.. guilds.Ranked.Skip((page - 1) * GuildRules.PageSize).Take(GuildRules.PageSize)]));
        ResidentGuilds.NoteSeeker(player);
        return Result.Answered;
    }

    [Answers(eC2GType.C2G_GCCreateGuildReq)]
    public static Result Found(Player player, ref FrameReader r)
    {
        var (name, price) = (r.Text(Role.NameLength), r.Bool() ? Money.Diamonds(GuildRules.FoundingDiamonds) : Money.Gold(GuildRules.FoundingPrice));
        var guilds = player.Server.Guilds;
        // The first check that fails decides the answer. Pay stands last, so that nothing is paid
        // for a name or level that is refused. The length is counted in UTF-8 bytes and not in
        // characters: a name of four common Chinese characters counts as 12.
        Result result = player.Guild is not null ? HasGuild
            : player.Level < guilds.LeastLevel ? Result.LevelTooLow
            : Encoding.UTF8.GetByteCount(name) is < GuildRules.ShortestName or > GuildRules.LongestName ? NameLength
            : !Names.IsValid(name) || name.Any(char.IsWhiteSpace) ? BadName
            : guilds.All.Exists(other => other.Name == name) ? NameTaken
            : player.Pay(price);
        if (result != Result.Done) return player.Answer(eG2CType.G2S_NotifyCreateGuildRes, result);
        var guild = guilds.Found(player.Role, name);
        player.Answer(eG2CType.G2S_NotifyCreateGuildRes, w => w.U32(guild.Id));
        guilds.Admit(guild, player.Role, Office.Leader);
        player.Server.Announce($"{player.Role.Name}创立了帮派“{name}”，广邀天下侠客！");
        return Result.Answered;
    }

    [Answers(eC2GType.C2G_GCGuildApplyReq)]
    public static Result AskToJoin(Player player, ref FrameReader r) => player.Answer(eG2CType.G2C_NotifyGuildApplyRes,
        player.Server.Guilds.Find(r.U32()) is { } guild ? Apply(player.Server, guild, player.Role) : NoSuchGuild);

    /// <summary>
    /// Returns Done both when the role has been admitted and when it has only been put on the list,
    /// so the caller cannot tell these apart.
    /// </summary>
    public static Result Apply(Server server, Guild guild, Role role)
    {
        var guilds = server.Guilds;
        if (role.Looks.Guild != 0) return InGuild;
        if (role.Level < guilds.LeastLevel) return Result.LevelTooLow;
        if (guilds.IsFull(guild)) return Full;
        if (guild.AcceptsAll)
        {
            guilds.Admit(guild, role);
            return Result.Done;
        }
        // This is asked before the count, so that someone already on a full list learns that he
        // has applied and not that there is no room.
        if (guild.Applicants.Contains(role.Id)) return HasApplied;
        if (guild.Applicants.Count >= MostApplicants) return TooManyApplicants;
        guild.Applicants.Add(role.Id);
        guilds.TellApplicants(guild);
        // Add is true only if the guild was not yet in the set, so a repeated application brings
        // the officers no second notice. Their list has been refreshed above in either case.
        if (role.Limit<Announced>().Add(guild.Id))
            foreach (var officer in guilds.OnlineOf(guild))
                if (officer.GuildRights is { DecidesApplications: true }) officer.Send(ScriptMessages.Notice($"{role.Name}申请加入帮派"));
        ResidentGuilds.ConsiderApplicants(server, guild.Id);
        return Result.Done;
    }

    [Answers(eC2GType.C2G_GCGuildQuitReq)]
    public static Result Leave(Player player, ref FrameReader r)
    {
        if (player.Guild is not { } guild) return player.Answer(eG2CType.G2S_NotifyGuildQuitRes, NoGuild);
        // The leader is turned away, and Richest takes for granted that LeaderOf finds somebody
        // for each guild.
        if (guild.LeaderId == player.Role.Id) return player.Answer(eG2CType.G2S_NotifyGuildQuitRes, LeaderStays);
        player.Answer(eG2CType.G2S_NotifyGuildQuitRes, Result.Done);
        player.Server.Guilds.Dismiss(guild, player.Role);
        player.Server.Guilds.Log(guild, GuildEvent.Left, player.Role.Name);
        return Result.Answered;
    }

    /// <summary>
    /// A name that no role bears becomes id 0, which leaves the refusal to the lookup in Invite.
    /// </summary>
    [Answers(eC2GType.C2G_AskGuildInvit)]
    public static Result InviteByName(Player player, ref FrameReader r) => Invite(player, player.Server.Roles.Find(r.Text(Role.NameLength))?.Id ?? 0);

    [Answers(eC2GType.c2s_448)]
    public static Result InviteFriend(Player player, ref FrameReader r) => Invite(player, r.U32());

    [Answers(eC2GType.c2s_449)]
    public static Result AnswerInvitation(Player player, ref FrameReader r)
    {
        // The second number is not used but must be read to reach the byte behind it. Only 1
        // counts as a yes.
        var (inviter, _, yes) = (r.U32(), r.U32(), r.U8() == 1);
        // Answer stands first so that it is called for a no as well. A no then counts as answered
        // whatever Answer returns, while a yes that it does not accept is invalid.
        return player.Server.Asks.Answer(player, Invitation, yes, inviter) || !yes ? Result.Answered : Result.Invalid;
    }

    /// <summary>Invites a player into the guild. If he agrees, an officer's guest is a member at once, while the guest of any other member only
    /// applies.</summary>
    public static Result Invite(Player from, uint guest)
    {
        var (server, guilds) = (from.Server, from.Server.Guilds);
        if (from.Guild is not { } guild) return NoGuild;
        if (server.Roles.PlayerOf(guest) is not { } to) return NoSuchMember;
        if (to.Guild is not null) return OtherHasGuild;
        if (to.Role.Ignores(from.Role)) return Friendships.IsIgnored;
        if (to.Level < guilds.LeastLevel) return OtherTooLow;
        if (guilds.IsFull(guild)) return Full;
        if (!from.MaySpeak()) return Result.TooFast;
        // The question is put before anything is sent, so if it is turned down, neither side hears
        // of an invitation.
        if (!server.Asks.Put(new(Invitation, from, to, Decide) { Seconds = 40 })) return Result.AskedJustNow;
        to.Send(GuildMessages.Invitation(from.Role, guild));
        from.Send(ScriptMessages.Notice("guild_invitation_sent"));
        return Result.Answered;

        // Runs when the question is settled, by which time the guild, the rights and the guest may
        // have changed. So the conditions are tested again, and a yes has no effect once the
        // inviter has left the guild.
        void Decide(Reply reply)
        {
            if (reply == Reply.No) from.Send(ScriptMessages.Notice($"{to.Role.Name}婉拒了入帮邀请"));
            if (reply != Reply.Yes || from.Guild != guild) return;
            // If one of these conditions fails, Apply examines the guest anew and he is told its
            // result. For example, if the guild has filled up since the invitation, he gets Full.
            if (from.GuildRights is { DecidesApplications: true } && to.Guild is null && !guilds.IsFull(guild)) guilds.Admit(guild, to.Role);
            else to.Answer(eG2CType.G2C_NotifyGuildApplyRes, Apply(server, guild, to.Role));
        }
    }
}
