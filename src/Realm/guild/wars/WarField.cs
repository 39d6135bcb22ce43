namespace Realm;

static class WarRefusal
{
    public const Result BidsClosed = (Result)(-99993400), HasBid = (Result)(-99993401), Defends = (Result)(-99993402),
        NoCityWar = (Result)(-99993403), NotSignedUp = (Result)(-99993404), OnlyDefenders = (Result)(-99993405),
        NotHolder = (Result)(-99993406), NoCastellan = (Result)(-99993407), NotCastellan = (Result)(-99993408),
        EdictUsed = (Result)(-99993409), NoTarget = (Result)(-99993410), Muted = (Result)(-99993411), Jailed = (Result)(-99993412),
        NoGuildWar = (Result)(-99993413), NotPaired = (Result)(-99993414), NotBegun = (Result)(-99993415), OwnFlag = (Result)(-99993416);
}

/// <summary>A map in which guilds fight for flags. It runs only while a player is in it, so the state of the war is kept elsewhere.</summary>
/// <param name="camps">One camp for each guild. The camp's number is that of the guild, by which clients recognise the flags of their own
/// guild.</param>
abstract class WarField(Server server, Map map, Camp[] camps) : Match(server, map, camps)
{
    const int FightersOfGuild = 3;
    /// <summary>How many cells away a resident attacks, and within how many cells he stays at his post.</summary>
    const int Sight = 6, AtPost = 3;

    /// <summary>True once the fighting has begun. This follows the world's clock and not the opening of the field, so that players can gather
    /// before.</summary>
    protected abstract bool HasBegun { get; }
    protected override bool LastCampWins => false;
    protected override bool ShowsClock => true;
    public override BATTLE_MODE Mode => BATTLE_MODE.BM_GUILD;
    /// <summary>The field stands still while the server is stopping. The war continues when the server starts again. Until then nobody may fight, as
    /// the players who were sent away cannot.</summary>
    public override bool IsStepped => !Server.IsClosed;

    public static uint GuildOf(Camp camp) => camp.Faction;

    /// <summary>Returns why the player cannot go to a war; null if he can.</summary>
    public static Result? Refusal(Player player) => player.Guild is null ? GuildRefusal.NoGuild
        : player.Level < PkRules.LeastLevel ? Result.LevelTooLow
        : player is { Alive: true, Instance: GuildLand } ? player.Duty
        : player.Hindrance;

    public Camp CampOf(uint guild) => Camps.First(camp => GuildOf(camp) == guild);
    public uint GuildOf(Player fighter) => ContestantOf(fighter) is { } one ? GuildOf(one.Camp) : 0;

    public override bool MayAttack(Player attacker, Player victim) => HasBegun && base.MayAttack(attacker, victim);

    /// <summary>Returns the cell at which a resident shall fight.</summary>
    protected abstract (int X, int Z) PostOf(Player resident);

    /// <summary>Tells the players that the war is over, as the field would otherwise look as if it went on.</summary>
    protected override void OnFinished(Ending ending)
    {
        base.OnFinished(ending);
        foreach (var player in Players) player.Tell($"战事已经结束，战场将在{SecondsAfterResult}秒后关闭。");
    }

    protected override void OnLeft(Player player)
    {
        base.OnLeft(player);
        player.Send(HudMessages.EndsAt(0));
    }

    protected override void OnStarted() => Every(1, () =>
    {
        if (Ending is not null) return false;
        foreach (var resident in Residents.Where(one => one.Player.Alive && !one.Fights).ToArray()) Direct(resident);
        return true;
    });

    /// <summary>Calls residents of a guild into the field until three of its members are there. Those whose level is nearest to the given one come
    /// first.</summary>
    /// <param name="strength">The sum of levels that the called residents shall reach. If need be, members of a higher level are called.</param>
    protected void CallResidents(uint guild, int level, int strength = 0)
    {
        if (Ending is not null) return;
        int missing = Math.Max(FightersOfGuild - Members.Count(member => GuildOf(member) == guild), 0);
        while (level < strength && StrengthAt(level) < strength) level++;
        foreach (var resident in Server.Residents.Pick(missing, level, MayCome))
        {
            Enter(resident, CampOf(guild));
            resident.Resident!.Stay();
        }

        bool MayCome(Role role) => role.Looks.Guild == guild && role.Level >= PkRules.LeastLevel;
        int StrengthAt(int level) => Server.Residents.All.Where(role => MayCome(role) && Resident.IsSociableRole(role))
            .OrderBy(role => Math.Abs((int)role.Level - level)).Take(missing).Sum(role => (int)role.Level);
    }

    void Direct(Resident resident)
    {
        if (!HasBegun) return;
        var (player, post) = (resident.Player, PostOf(resident.Player));
        var enemy = Beings.OfType<IFighter>()
            .Where(one => one is { Master: null, Alive: true } && Terrain.Distance(one, post.X, post.Z) <= Sight && Sides.MayStrike(player, one))
            .MinBy(one => (one is Monster, Distance(player, one)));
        if (enemy is not null && Distance(player, enemy) <= Sight) resident.Attack(enemy);
        else if (Terrain.Distance(player, post.X, post.Z) > AtPost) resident.GoTo(PlaceNear(post.X, post.Z));
    }
}
