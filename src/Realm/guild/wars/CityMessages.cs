/*
 * Builds the messages about the cities, their holders and the war for them. TellChanges is run by
 * the watch in Cities each second and again after an award is claimed; it sends its messages only
 * if their bytes differ from those the player got last. The other methods only build a message
 * from the present state and leave the sending to their caller. Where a guild or role is missing,
 * they write zeros or defaults and a null name, so the fields keep their order.
 */
namespace Realm;

static class CityMessages
{
    /// <summary>
    /// A wing's ID is sent as its remainder by WingsOfCareer, to go into one byte: 2007 becomes 7.
    /// </summary>
    const int Name = Role.NameLength, PeopleListed = 20, GuildsInBalance = 4, WingsOfCareer = 1000;

    /// <summary>What a client was last told of the cities.</summary>
    sealed class Told
    {
        /// <summary>
        /// Starts empty, so the first comparison always differs and the player gets everything.
        /// </summary>
        public byte[] Frames = [];
    }

    /// <summary>Sends what has changed about the cities. No request asks for it, and it depends on guilds, offices, claims and the day, so the realm
    /// compares it each second.</summary>
    public static void TellChanges(Player player)
    {
        var (server, told) = (player.Server, player.Transient<Told>());
        // Until a war is planned there is nothing to compare, and MayClaimOccupation would fail
        // for a holder, as it reads the war's day.
        if (server.Cities.State.Siege is null) return;
        byte[] frames = [.. All().SelectMany(message => message.ToFrame())];
        // The frames are compared as one block, so a single change sends all of them again. This
        // also happens when the present reign grows by a day, as the history contains its length.
        if (frames.SequenceEqual(told.Frames)) return;
        told.Frames = frames;
        foreach (var message in All()) player.Send(message);

        // Builds eight messages anew at each call, five of them for the cities. Whatever is added
        // here must stay the same while nothing changes, or it would be sent each second.
        IEnumerable<FrameWriter> All() =>
        [
            Castellan(player), History(server), .. Enumerable.Range(0, Cities.Count).Select(city => City(player, city)),
            new FrameWriter(eG2CType.G2C_NotifyCityWarAward).Bool(CityAwards.MayClaimOccupation(player, Cities.Capital)),
        ];
    }

    public static FrameWriter Castellan(Player to)
    {
        // Guild and castellan are looked up separately, and either may be missing. Since is read
        // only if the guild was found, because the list of holders may be empty. Each edict has
        // its place in the order of the enum, with 0 if no time is recorded.
        var cities = to.Server.Cities;
        var (guild, lord) = (cities.HolderOf(Cities.Capital), cities.Castellan);
        var looks = lord?.Looks ?? new();
        return Worship.Write(to, new FrameWriter(eG2CType.GS_GSNotifyCityOwnerDetailInfo)
            .U32(guild?.Id ?? 0).U32(guild is null ? 0 : cities.State.Holders[Cities.Capital].Since)
            .All(Enum.GetValues<Edict>(), (w, edict) => w.U32(cities.State.Edicts.GetValueOrDefault(edict)))
            .Text(guild?.Name, Name).U32(lord?.Id ?? 0).Text(lord?.Name, Name)
            .U8((byte)(lord?.Level ?? 0)).U8((byte)(lord?.Career ?? 0)).U8(lord?.Sex ?? 0)
            .U32(looks.Coat).U32(looks.Weapon).U32(looks.Fashion).U8((byte)(looks.Wing % WingsOfCareer)).U8(0 /* mount: no window shows it */)
            .U32(looks.FashionHair).U16(lord?.Hair ?? 0).U16(lord?.Face ?? 0).U32(looks.PortraitFrame).U32(looks.Portrait));
    }

    public static FrameWriter Owner(Server server) => new FrameWriter(eG2CType.GS_GSNotifyCityOwner)
        .Text(server.Cities.HolderOf(Cities.Capital)?.Name, Name).Text(server.Cities.Castellan?.Name, Name);

    public static FrameWriter History(Server server)
    {
        // At most 24 past reigns are kept, so with the present one the count is 25 and fits its
        // byte.
        Reign[] reigns = [.. server.Cities.Reigns];
        return new FrameWriter(eG2CType.GS_GSNotifyCityOccuptyHistory).U8((byte)reigns.Length).All(reigns, (w, reign) =>
            w.U8((byte)reign.Career).Text(reign.Castellan, Name).Text(reign.GuildName, Name).U32(reign.Since).I32(reign.Days).U32(reign.Guild));
    }

    public static FrameWriter Bids(Server server)
    {
        // Guilds that no longer exist are dropped and the list is cut to 255 before it is counted,
        // so the count matches what follows. Each bidder is shown with the same fee.
        Guild[] bidders = [.. (server.Cities.State.Siege?.Bidders ?? []).Select(server.Guilds.Find).OfType<Guild>().Take(byte.MaxValue)];
        return new FrameWriter(eG2CType.GS_NotifyCityBattleBidInfo).Text(server.Cities.HolderOf(Cities.Capital)?.Name, Name)
            .U8((byte)bidders.Length).All(bidders, (w, guild) => w.U32(guild.Id).Text(guild.Name, Name).Text($"{GuildWarRules.SiegeFee}", Name));
    }

    /// <summary>
    /// No count precedes the flags. Each is written with its index and the guild that has it, which
    /// is the defender when the war is planned.
    /// </summary>
    public static FrameWriter Flags(Server server, Siege siege) => new FrameWriter(eG2CType.GS_GSNotifyCityBattleInfo).U32(0).Zeros(Name)
        .All(siege.Flags.Index(), (w, flag) => w.U8((byte)flag.Index).U32(flag.Item.Guild).Text(server.Guilds.Find(flag.Item.Guild)?.Name, Name));

    public static FrameWriter Scores(Server server, Siege siege)
    {
        // Guilds that are gone are left out before counting, but a role that is not found keeps
        // its line, with its ID and score. Both counts stand before both lists.
        Guild[] guilds = [.. siege.Ranking.Select(server.Guilds.Find).OfType<Guild>()];
        var people = siege.RoleScores.OrderByDescending(one => one.Value).Take(PeopleListed).ToList();
        return new FrameWriter(eG2CType.GS_NotifyCityBattleScoreRank).I32(guilds.Length).I32(people.Count)
            .All(guilds, (w, guild) => w.U32(guild.Id).Text(guild.Name, Name).Text(server.Guilds.LeaderOf(guild)?.Name, Name)
                .I32(siege.GuildScores.GetValueOrDefault(guild.Id)))
            .All(people, (w, one) => w.U32(one.Key).Text(server.Roles.Find(one.Key)?.Name, Name).I32(one.Value));
    }

    /// <summary>
    /// Always writes four guilds: a ranking of 7 and 9 is filled up to 7, 9, 0, 0, and a longer one
    /// is cut.
    /// </summary>
    public static FrameWriter BattleEnd(Server server, Siege siege, Role role) =>
        new FrameWriter(eG2CType.GS_GSNotifyCityBattleEnd).I32(siege.RoleScores.GetValueOrDefault(role.Id))
            .All(siege.Ranking.Concat(new uint[GuildsInBalance]).Take(GuildsInBalance), (w, guild) =>
                w.U32(guild).Text(server.Guilds.Find(guild)?.Name, Name).I32(siege.GuildScores.GetValueOrDefault(guild)));

    /// <summary>Writes the state of a city. In this message the capital is the last city, and the others count from 0.</summary>
    static FrameWriter City(Player to, int city)
    {
        var (server, guild) = (to.Server, to.Server.Cities.HolderOf(city));
        // The lowest office value comes first, which puts the leader in front. A role that is not
        // found stays as null, so that the others do not move up into its place.
        Role?[] court = [.. (guild?.Members ?? []).OrderBy(member => member.Office).Take(3).Select(member => server.Roles.Find(member.Role))];
        var (lord, first, second) = (court.ElementAtOrDefault(0), court.ElementAtOrDefault(1), court.ElementAtOrDefault(2));
        // Moves the capital to the end: city 0 becomes (0 + 4) % 5 = 4, and city 1 becomes 0.
        // CityAwards takes city numbers without this shift.
        return new FrameWriter(eG2CType.s2c_450).U8((byte)((city + Cities.Count - 1) % Cities.Count))
            .Text(guild?.Name, Name).Text(lord?.Name, Name).Text(server.Roles.Find(lord?.Looks.Spouse ?? 0)?.Name, Name)
            .Text(first?.Name, Name).Text(second?.Name, Name).U8(lord?.Sex ?? 1).U8(first?.Sex ?? 1).U8(second?.Sex ?? 1)
            .Bool(CityAwards.MayClaimDaily(to, city)).Bool(CityAwards.MayClaimOccupation(to, city));
    }
}
