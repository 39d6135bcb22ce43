namespace Realm;

static class WarRefusal
{
    public const Result BidsClosed = (Result)(-99993400), HasBid = (Result)(-99993401), Defends = (Result)(-99993402),
        NoCityWar = (Result)(-99993403), NotSignedUp = (Result)(-99993404), OnlyDefenders = (Result)(-99993405),
        NotHolder = (Result)(-99993406), NoCastellan = (Result)(-99993407), NotCastellan = (Result)(-99993408),
        EdictUsed = (Result)(-99993409), NoTarget = (Result)(-99993410), Muted = (Result)(-99993411), Jailed = (Result)(-99993412),
        NoGuildWar = (Result)(-99993413), NotPaired = (Result)(-99993414), NotBegun = (Result)(-99993415), OwnFlag = (Result)(-99993416);
}

/// <summary>A map in which guilds fight for flags. It runs only while a player is in it, so the war itself is kept elsewhere.</summary>
/// <param name="camps">One for each guild, with its number, by which clients know the flags of their own.</param>
abstract class WarField(Server server, Map map, Camp[] camps) : Match(server, map, camps)
{
    const int FightersOfGuild = 3;
    /// <summary>Cells: within which a resident attacks, and how near his post he stands.</summary>
    const int Sight = 6, AtPost = 3;

    /// <summary>Goes by the world's clock, so that players can gather before.</summary>
    protected abstract bool HasBegun { get; }
    protected override bool LastCampWins => false;
    protected override bool ShowsClock => true;
    public override BATTLE_MODE Mode => BATTLE_MODE.BM_GUILD;
    /// <summary>The war outlasts the world: nobody may fight while those who have gone with it cannot.</summary>
    public override bool IsStepped => !Server.IsClosed;

    public static uint GuildOf(Camp camp) => camp.Faction;

    /// <summary>Why he cannot go to a war now; null if he can.</summary>
    public static Result? Refusal(Player player) => player.Guild is null ? GuildRefusal.NoGuild
        : player.Level < PkRules.LeastLevel ? Result.LevelTooLow
        : player is { Alive: true, Instance: GuildLand } ? player.Duty
        : player.Hindrance;

    public Camp CampOf(uint guild) => Camps.First(camp => GuildOf(camp) == guild);
    public uint GuildOf(Player fighter) => ContestantOf(fighter) is { } one ? GuildOf(one.Camp) : 0;

    public override bool MayAttack(Player attacker, Player victim) => HasBegun && base.MayAttack(attacker, victim);

    /// <summary>Where a resident shall fight.</summary>
    protected abstract (int X, int Z) PostOf(Player resident);

    /// <summary>Else the field would look as if the war went on.</summary>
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

    /// <summary>Those members who are nearest to the level come to fight, until there are three with those who are here.</summary>
    /// <param name="strength">The sum of their levels that shall be reached: if need be by members of a higher level.</param>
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
