namespace Realm;

/// <summary>All guilds, and the changes of a guild about which its members must be told. The callers check whether a change is allowed.</summary>
sealed class Guilds(Server server)
{
    /// <summary>The title of a letter to an applicant who is away.</summary>
    public const string Answer = "帮派回音";
    const int LinesOfLog = 50;

    public List<Guild> All => server.State<GuildRegister>().Guilds;
    /// <summary>The guilds in the order in which the list of guilds shows them.</summary>
    public IEnumerable<Guild> Ranked => All.OrderByDescending(guild => (guild.Level, guild.Earned)).ThenBy(guild => guild.Id);
    public int LeastLevel => server.Tables.LevelOfFunction(FunctionName.Guild);

    public Guild? Find(uint id) => id == 0 ? null : All.Find(guild => guild.Id == id);
    public Guild? Of(Role role) => Find(role.Looks.Guild);
    public Role? LeaderOf(Guild guild) => server.Roles.Find(guild.LeaderId);
    public IEnumerable<Role> RolesOf(Guild guild) => guild.Members.Select(member => server.Roles.Find(member.Role)).OfType<Role>();
    public List<Player> OnlineOf(Guild guild) => [.. guild.Members.Select(member => server.Roles.PlayerOf(member.Role)).OfType<Player>()];
    public bool IsLedByResident(Guild guild) => server.Residents.All.Any(role => role.Id == guild.LeaderId);
    public GuildLevelRow LevelOf(Guild guild) => server.Row<GuildLevelRow>(guild.Level)!;
    public bool IsFull(Guild guild) => guild.Members.Count >= LevelOf(guild).Seats;
    public GuildOfficeRow? RightsOf(Role role) => server.Row<GuildOfficeRow>(role.Looks.GuildOffice);

    public Guild Found(Role leader, string name)
    {
        var guild = new Guild { Id = server.NewId("guild"), Name = name, Notice = $"欢迎加入{name}！每日记得捐献，多做帮派任务。" };
        All.Add(guild);
        Log(guild, GuildEvent.Founded, leader.Name);
        return guild;
    }

    public void Admit(Guild guild, Role role, Office office = Office.Member)
    {
        guild.Members.Add(new() { Role = role.Id, Office = office });
        foreach (var other in All.Where(other => other.Applicants.Remove(role.Id))) TellApplicants(other);
        if (office != Office.Leader) Log(guild, GuildEvent.Joined, role.Name);
        if (server.Roles.PlayerOf(role.Id) is null) server.SendMail(role, Answer, $"帮派“{guild.Name}”已收你入帮，欢迎！");
        ShowMembership(role, guild);
        Tell(guild, $"欢迎{role.Name}加入帮派！");
        TellMembers(guild);
    }

    /// <summary>Admits all applicants for whom there is room.</summary>
    public void AdmitApplicants(Guild guild)
    {
        foreach (var role in server.RolesOf(guild.Applicants))
            if (!IsFull(guild)) Admit(guild, role);
    }

    /// <summary>Removes a member from a guild. If the leader goes, the member next in rank follows him, and real players come before
    /// residents, who would never hand the guild over. A guild without members is dissolved.</summary>
    public void Dismiss(Guild guild, Role role)
    {
        guild.Members.RemoveAll(member => member.Role == role.Id);
        ShowMembership(role, null);
        if (guild.Members.Count == 0) All.Remove(guild);
        else if (guild.LeaderId == 0)
            Appoint(guild, RolesOf(guild).OrderBy(heir => server.Residents.All.Contains(heir))
                .ThenBy(guild.OfficeOf).ThenByDescending(heir => heir.Power).First(), Office.Leader);
        TellMembers(guild);
    }

    /// <summary>Gives a member an office. A leader who is replaced becomes a plain member.</summary>
    public void Appoint(Guild guild, Role role, Office office)
    {
        var former = office == Office.Leader ? LeaderOf(guild) : null;
        if (former is not null) SetOffice(former, Office.Member);
        SetOffice(role, office);
        Log(guild, GuildEvent.Appointed, role.Name, server.Row<GuildOfficeRow>((int)office)!.Name);
        SendToAll(guild, _ => GuildMessages.Offices(role, former));
        // If the new leader is a resident, he decides on the applicants who are still waiting.
        if (office == Office.Leader) ResidentGuilds.ConsiderApplicants(server, guild.Id);

        void SetOffice(Role holder, Office given)
        {
            guild.Member(holder.Id)!.Office = given;
            holder.Looks.GuildOffice = (byte)given;
            if (server.Roles.PlayerOf(holder.Id) is { } player) ShowToWatchers(player);
        }
    }

    /// <summary>Adds to the guild's treasury or takes from it. Returns false and changes nothing if it would fall below zero.</summary>
    public bool ChangeTreasury(Guild guild, int amount)
    {
        if (guild.Treasury + (long)amount < 0) return false;
        guild.Treasury = int.CreateSaturating(guild.Treasury + (long)amount);
        guild.Earned = int.CreateSaturating(guild.Earned + Math.Max(amount, 0L));
        SendToAll(guild, _ => GuildMessages.Treasury(guild));
        return true;
    }

    public Result Raise(Guild guild)
    {
        if (server.Row<GuildLevelRow>(guild.Level + 1) is null) return Result.AtMaximum;
        if (!ChangeTreasury(guild, -LevelOf(guild).RaiseCost)) return GuildRefusal.LowTreasury;
        guild.Level++;
        Log(guild, GuildEvent.LevelRaised, $"{guild.Level}");
        SendToAll(guild, _ => GuildMessages.Level(guild));
        foreach (var role in RolesOf(guild)) UpdateAttributes(role);
        Tell(guild, $"帮派升到了{guild.Level}级！");
        return Result.Answered;
    }

    public void Log(Guild guild, GuildEvent what, string first = "", string second = "")
    {
        var line = new GuildLogLine(what, first, second, server.UnixTime);
        guild.Log.Add(line);
        if (guild.Log.FindAll(other => other.Log == line.Log) is { Count: > LinesOfLog } kept) guild.Log.Remove(kept[0]);
        SendToAll(guild, _ => GuildMessages.Log(line.Log, [line]));
    }

    /// <summary>Writes a line of the system into the guild's chat channel.</summary>
    public void Tell(Guild guild, string text)
    {
        foreach (var player in ClientsOf(guild)) player.Tell(text, ChatChannel.Guild);
    }

    public void SendToAll(Guild guild, Func<Player, FrameWriter> message)
    {
        foreach (var player in ClientsOf(guild)) player.Send(message(player));
    }

    public void TellApplicants(Guild guild) => SendToAll(guild, _ => GuildMessages.Applicants(server, guild));

    public void TellMembers(Guild guild) => SendToAll(guild, _ => GuildMessages.Members(server, guild));

    IEnumerable<Player> ClientsOf(Guild guild) => server.Players.Values.Where(player => guild.Member(player.Role.Id) is not null);

    void ShowMembership(Role role, Guild? guild)
    {
        var looks = role.Looks;
        (looks.Guild, looks.GuildName, looks.GuildOffice) = (guild?.Id ?? 0, guild?.Name ?? "", (byte)(guild?.OfficeOf(role) ?? Office.None));
        UpdateAttributes(role);
        if (guild is null && server.Instances.KeepingPlaceOf(role) is GuildLand left) left.GiveUpPlace(role);
        if (server.Roles.PlayerOf(role.Id) is not { } player) return;
        player.Send(GuildMessages.Membership(role));
        ShowToWatchers(player);
        if (guild is null && player.Instance is GuildLand) player.LeavePrivateInstance();
        GuildMembership.TellAll(player);
    }

    static void ShowToWatchers(Player player) => player.Instance?.Tell(player, () => GuildMessages.Membership(player.Role));

    void UpdateAttributes(Role role)
    {
        if (server.Roles.PlayerOf(role.Id) is { } player) player.UpdateAttributes();
        else role.RecomputeAttributes(server);
    }
}

static class GuildExtensions
{
    extension(Server server)
    {
        public Guilds Guilds => server.Service<Guilds>();
    }

    extension(Player player)
    {
        public Guild? Guild => player.Server.Guilds.Of(player.Role);
        /// <summary>What the player's office in his guild allows him; null if he has no guild.</summary>
        public GuildOfficeRow? GuildRights => player.Server.Guilds.RightsOf(player.Role);
    }
}
