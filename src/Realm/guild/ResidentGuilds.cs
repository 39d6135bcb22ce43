namespace Realm;

[Table("ResidentGuild")]
sealed record ResidentGuildRow(string Name, int Level, int Treasury, string Notice, Goods[] Stock);

/// <summary>The guilds that residents lead, and what residents do in every guild.</summary>
static class ResidentGuilds
{
    /// <summary>One of this many residents stays without a guild, so that the guilds of players find members.</summary>
    const int Unattached = 4;
    const int MostWaiting = 3, EnoughMembers = 15;
    const double ThinkSeconds = 3, ApplySeconds = 20, InviteSeconds = 45;
    /// <summary>The offices that a resident leader gives to members, and the contribution that each office requires.</summary>
    static readonly (int Contributed, Office Office)[] promotions = [(3000, Office.Statesman), (600, Office.Elite)];
    static readonly Counter invited = Counter.Daily("guild.invited");

    /// <summary>Founds the guilds of residents in a new world. This comes before anything is sent to the first player, so that he sees their names at
    /// once.</summary>
    [OnEnter(Order = -5)]
    public static void Begin(Player player)
    {
        if (player.Resident is not null) return;
        if (!player.Server.State<GuildRegister>().HasResidentGuilds) Seed(player.Server);
        player.Every(ApplySeconds, () => SendApplicant(player));
        // If the server was killed, nobody has decided on the player's last application, and he cannot apply again.
        foreach (var guild in player.Server.Guilds.All.Where(guild => guild.Applicants.Contains(player.Role.Id)))
            ConsiderApplicants(player.Server, guild.Id);
    }

    /// <summary>Lets a resident leader admit all applicants for whom there is room, after a moment to think.</summary>
    public static void ConsiderApplicants(Server server, uint id) => server.Timers.After(ThinkSeconds, () =>
    {
        if (server.Guilds.Find(id) is { } guild && server.Guilds.IsLedByResident(guild)) server.Guilds.AdmitApplicants(guild);
    });

    /// <summary>A player who looks through the list of guilds and joins none is invited by a resident, once a day.</summary>
    public static void NoteSeeker(Player player) => player.Server.Timers.After(InviteSeconds, () =>
    {
        var guilds = player.Server.Guilds;
        if (!player.IsOnline || player.Guild is not null || player.Instance is PrivateInstance || player.Counters.Has(invited)) return;
        var host = player.Server.Residents.Online.FirstOrDefault(one =>
            one.GuildRights is { DecidesApplications: true } && !guilds.IsFull(one.Guild!) && !player.Role.Ignores(one.Role));
        if (host?.Guild is not { } guild || player.Level < guilds.LeastLevel) return;
        player.Counters.Add(invited);
        // The invitation comes by chat, as a window with a question would cover what the player is doing.
        host.Whisper(player, $"{guild.Name}正在招人，来我们帮派吧！{ChatLink.Guild(guild.Id, "申请入帮")}");
    });

    public static void Promote(Player player, Guild guild)
    {
        var member = guild.Member(player.Role.Id)!;
        var earned = Array.Find(promotions, step => member.Contributed >= step.Contributed).Office;
        if (earned != Office.None && earned < member.Office && player.Server.Guilds.IsLedByResident(guild))
            player.Server.Guilds.Appoint(guild, player.Role, earned);
    }

    [OnNewDay]
    public static void BeginDay(Server server)
    {
        var guilds = server.Guilds;
        foreach (var guild in guilds.All)
        {
            // An expedition that was paid for stays open until somebody has entered it.
            guild.Expeditions.ExceptWith(guild.EnteredExpeditions);
            guild.EnteredExpeditions.Clear();
            Role[] residents = [.. server.Residents.All.Where(role => role.Looks.Guild == guild.Id)];
            foreach (var role in residents) GuildTreasury.CountResidentDonation(server, guild, role);
            GuildBeasts.BeginDay(server, guild, feeders: residents.Length);
            if (!guilds.IsLedByResident(guild)) continue;
            // A resident leader raises the guild's level only if the same amount is left over afterwards.
            if (guild.Treasury >= 2 * guilds.LevelOf(guild).RaiseCost) guilds.Raise(guild);
            guilds.AdmitApplicants(guild);
            GuildStore.MakeRoom(server, guild);
        }
    }

    /// <summary>Returns why nobody would answer a paid call for members; null if somebody is left who may come.</summary>
    public static Result? WhyNobodyComes(Player player, Guild guild) =>
        player.Server.Guilds.IsFull(guild) ? GuildRefusal.Full
        : SeekerFor(player, guild) is null && player.Server.Players.Values.All(one => one.Guild is not null) ? GuildRefusal.NobodyLeft
        : null;

    /// <summary>Answers a paid call for members with an applicant, whichever member has called.</summary>
    public static void AnswerCall(Player player) => player.Server.Timers.After(ThinkSeconds, () =>
    {
        if (player.Guild is { } guild) SendApplicant(player, guild);
    });

    static void SendApplicant(Player player)
    {
        if (player.Guild is { Applicants.Count: < MostWaiting, Members.Count: < EnoughMembers } guild && guild.LeaderId == player.Role.Id)
            SendApplicant(player, guild);
    }

    static void SendApplicant(Player player, Guild guild)
    {
        if (SeekerFor(player, guild) is { } seeker) GuildMembership.Apply(player.Server, guild, seeker);
    }

    static Role? SeekerFor(Player player, Guild guild)
    {
        return Candidates(player.Server).Where(role => !guild.Applicants.Contains(role.Id) && !WasTurnedAway(role))
            .MinBy(role => Math.Abs((int)role.Level - player.Level));

        bool WasTurnedAway(Role role) => guild.Log.Exists(line =>
            line.Event == GuildEvent.Refused && line.Second == role.Name || line.Event == GuildEvent.Removed && line.First == role.Name);
    }

    static IEnumerable<Role> Candidates(Server server) =>
        server.Residents.All.Where(role => role.Looks.Guild == 0 && role.Level >= server.Guilds.LeastLevel);

    /// <summary>Founds the guilds of residents and deals the residents out to them. The strongest are dealt out first, and so become the leaders and
    /// their deputies.</summary>
    static void Seed(Server server)
    {
        ResidentGuildRow[] rows = [.. server.Rows<ResidentGuildRow>()];
        if (rows.Length == 0) return;
        Role[] roles = [.. Candidates(server).Where(role => role.Id % Unattached != 0).OrderByDescending(role => role.Level)];
        server.State<GuildRegister>().HasResidentGuilds = roles.Length > 0;
        foreach (var (index, row) in rows.Take(roles.Length).Index())
        {
            var guild = server.Guilds.Found(roles[index], row.Name);
            (guild.Level, guild.Treasury, guild.Earned, guild.Notice) = (row.Level, row.Treasury, row.Treasury, row.Notice);
            guild.Beast.Summon = BeastState.Summoned;
            foreach (var (rank, role) in roles.Where((_, at) => at % rows.Length == index).Index())
            {
                server.Guilds.Admit(guild, role, (Office)Math.Min(rank + 1, (int)Office.Member));
                var member = guild.Members[^1];
                (member.Contributed, member.LastSeen) = ((int)role.Level * row.Level * 11, server.UnixTime - (uint)rank * 3600);
                if (rank < row.Stock.Length) GuildStore.Put(server, guild, role, row.Stock[rank], StockEvent.Donated);
            }
        }
    }
}
