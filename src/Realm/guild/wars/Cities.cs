namespace Realm;

/// <param name="Since">The Unix time at which the guild took the city.</param>
sealed record CityHolder(uint Guild, uint Since);

/// <summary>A guild's time as the holder of the capital.</summary>
sealed record Reign(uint Guild, string GuildName, string Castellan, int Career, uint Since, int Days);

[Saved("cities")]
sealed class CityState
{
    /// <summary>The holder of each city, in the order of the cities. The capital is the first.</summary>
    public List<CityHolder> Holders { get; set; } = [];
    /// <summary>The past reigns over the capital, the newest first. The present reign is not among them.</summary>
    public List<Reign> History { get; } = [];
    /// <summary>The role that is castellan: the leader of the guild that holds the capital.</summary>
    public uint Castellan { get; set; }
    /// <summary>When each edict was last issued. A new castellan may issue the imperial edict at once, so its time is then removed.</summary>
    public Dictionary<Edict, uint> Edicts { get; } = [];
    /// <summary>The next war for the cities, or the one that is being fought.</summary>
    public Siege? Siege { get; set; }
}

/// <summary>The five cities and the weekly war for them. What should have happened while nobody was playing happens at the next log-in.</summary>
sealed class Cities(Server server)
{
    public const int Count = 5, Capital = 0;
    /// <summary>The effect that announces a new castellan, a row of EffectPlay.xml.</summary>
    const int NewCastellan = 2;
    const int Title = 110, Rivals = 4, ReignsKept = 24, SeededReigns = 10, DaySeconds = 86400, Week = 7;

    public CityState State => server.State<CityState>();
    public Role? Castellan => server.Roles.Find(State.Castellan);

    public Guild? HolderOf(int city) => server.Guilds.Find(State.Holders.ElementAtOrDefault(city)?.Guild ?? 0);

    /// <summary>All reigns over the capital, the present one first.</summary>
    public IEnumerable<Reign> Reigns => PresentReign is { } present ? State.History.Prepend(present) : State.History;

    Reign? PresentReign => HolderOf(Capital) is { } guild && Castellan is { } lord && State.Holders[Capital].Since is var since
        ? new(guild.Id, guild.Name, lord.Name, lord.Career, since, (int)Math.Max(((long)server.UnixTime - since) / DaySeconds, 1)) : null;

    [OnEnter]
    public static void Watch(Player player)
    {
        if (player.Resident is not null) return;
        Look();
        player.Every(1, Look);

        void Look()
        {
            player.Server.Cities.Update();
            CityMessages.TellChanges(player);
        }
    }

    public void Update()
    {
        if (State.Siege is null && server.Guilds.All.Count > 0) Seed();
        // A war more than two weeks ahead was planned while the machine's clock was wrong, so it is planned anew.
        if (State.Siege?.Day > server.Today.AddDays(2 * Week)) Plan();
        if (State.Siege is not { } siege) return;
        if (server.Clock < siege.BidsClose) SignUpForPlayers(siege);
        server.Service<SiegeRun>().Advance(siege);
        if (server.Clock >= siege.End) Decide(siege);
        Crown();
    }

    /// <summary>Ends the war and hands out the cities. The guilds with the most points take them in their order, and former holders keep what is
    /// left.</summary>
    void Decide(Siege siege)
    {
        var (state, before, former) = (State, PresentReign, State.Castellan);
        List<Guild> order = [.. siege.Ranking.Concat(state.Holders.Select(holder => holder.Guild)).Distinct().Select(server.Guilds.Find).OfType<Guild>()];
        uint ended = (uint)new DateTimeOffset(siege.End).ToUnixTimeSeconds();
        state.Holders = [.. order.Take(Count).Select((guild, city) => HolderOf(city) == guild ? state.Holders[city] : new(guild.Id, ended))];
        if (before is not null && before.Guild != HolderOf(Capital)?.Id) state.History.Insert(0, before);
        if (state.History.Count > ReignsKept) state.History.RemoveAt(ReignsKept);
        foreach (var (city, guild) in order.Take(Count).Index()) Tell(guild, server.Row<CityRow>(city)?.Name ?? "");
        Plan();
        Crown();
        if (Castellan is { } lord)
        {
            server.Announce($"城战落幕！{lord.Looks.GuildName}夺得青岚城，{lord.Name}荣登城主之位。", ChatChannel.AnnouncementAndSystem);
            if (lord.Id != former) Celebrate();
            if (lord.Id < ResidentSeeds.FirstId) server.SendMail(lord, "城主的俸禄", "青岚城上下，恭迎城主。", CityAwards.WeeklyPay(server));
        }
        server.Service<SiegeRun>().Close(siege);
    }

    /// <summary>Tells a guild that it holds a city. It is told so after each war, as each one brings the holders a new award that they must
    /// fetch.</summary>
    void Tell(Guild guild, string city)
    {
        const string way = "占领奖励和每日俸禄都在主界面的“五城”里领取。";
        server.Guilds.Log(guild, GuildEvent.CityTaken, city);
        server.Guilds.Tell(guild, $"城战落幕，{city}归本帮所有！{way}");
        foreach (var role in server.Guilds.RolesOf(guild)) server.SendMail(role, "城战捷报", $"{city}归帮派“{guild.Name}”所有。{way}");
    }

    /// <summary>Shows the new castellan's name to all players, over the scene.</summary>
    void Celebrate()
    {
        foreach (var player in server.Players.Values)
        {
            player.Send(CityMessages.Owner(server));
            player.Send(HudMessages.OnScreen(NewCastellan));
        }
    }

    /// <summary>Makes the leader of the guild that holds the capital castellan, also when that guild has only changed its leader. A new castellan may
    /// issue the imperial edict again, but no daily edict that was already issued today.</summary>
    void Crown()
    {
        var lord = HolderOf(Capital) is { } guild ? server.Guilds.LeaderOf(guild) : null;
        if (State.Castellan == (lord?.Id ?? 0)) return;
        State.Castellan = lord?.Id ?? 0;
        State.Edicts.Remove(Edict.Imperial);
        server.HandTitleTo(Title, lord is null ? [] : [lord]);
    }

    /// <summary>Plans the next war. The guilds of residents take turns in signing up for it.</summary>
    void Plan()
    {
        var siege = new Siege { Day = server.Today.AddDays(GuildWarRules.SiegeDay - server.Today.DayOfWeek) };
        if (server.Clock >= siege.End) siege = new Siege { Day = siege.Day.AddDays(Week) };
        List<Guild> rivals = [.. server.Guilds.Ranked.Where(guild => guild != HolderOf(Capital) && server.Guilds.IsLedByResident(guild))];
        siege.Defender = HolderOf(Capital)?.Id ?? 0;
        siege.Bidders.AddRange(rivals.Concat(rivals).Skip(siege.Day.DayNumber / Week % Math.Max(rivals.Count, 1))
            .Take(Math.Min(Rivals, rivals.Count)).Select(guild => guild.Id));
        foreach (var flag in siege.Flags) flag.Guild = siege.Defender;
        SignUpForPlayers(siege);
        State.Siege = siege;
    }

    /// <summary>Signs up each guild that has players but a resident as its leader, as its players cannot do so themselves.</summary>
    void SignUpForPlayers(Siege siege) => siege.Bidders.AddRange(server.Guilds.All
        .Where(guild => !siege.Guilds.Contains(guild.Id) && guild.Members.Exists(member => member.Role < ResidentSeeds.FirstId)
            && server.Guilds.IsLedByResident(guild))
        .Select(guild => guild.Id).ToArray());

    /// <summary>Hands out the cities of a new world. The best guild gets none, as newcomers join it and shall have something to win.</summary>
    void Seed()
    {
        List<Guild> guilds = [.. server.Guilds.Ranked];
        uint since = server.UnixTime - (uint)((int)server.Today.DayOfWeek + 1) * DaySeconds;
        State.Holders = [.. guilds.Skip(1).Take(Count).Select(guild => new CityHolder(guild.Id, since))];
        for (int back = 0; back < SeededReigns; back++)
        {
            var (guild, days) = (guilds[back * 2 % guilds.Count], Week * (1 + back % 3));
            since -= (uint)days * DaySeconds;
            if (server.Guilds.LeaderOf(guild) is { } lord) State.History.Add(new(guild.Id, guild.Name, lord.Name, lord.Career, since, days));
        }
        Plan();
    }
}

[Table("CitysDayAward")]
sealed record CityRow(string Name, string DayReward)
{
    /// <summary>The daily pay of the city's holders. The table writes it as "item,count,bound|…".</summary>
    public Goods[] Pay => CityAwards.Parse(DayReward);
}

static class CityExtensions
{
    extension(Server server)
    {
        public Cities Cities => server.Service<Cities>();
    }
}
