namespace Realm;

/// <summary>A guild's own copy of its map. The demon rises when a member steps on the altar, and the beast is fought in the yard.</summary>
sealed class GuildLand(Server server, Map map) : PrivateInstance(server, map)
{
    public const uint MapId = MapIds.GuildLand;
    const int Helpers = 3;
    static readonly (int X, int Z) altar = (12, 20), yard = (28, 19);

    const int MostCheers = 5, PercentOfCheer = 10, Crystals = 100, Diamonds = 2;
    /// <summary>Seconds until a challenger of the beast is offered encouragement. By then his client has loaded the map.</summary>
    const double OfferAfter = 3;
    const double BetweenBeasts = 5;
    /// <summary>Seconds between two demons. By then the sign of the victory has gone from the screen.</summary>
    const double BetweenDemons = 14;

    /// <summary>How often each role has bought encouragement for its fight against the present beast.</summary>
    readonly Dictionary<uint, int> cheers = [];
    /// <summary>The action that follows the death of each monster. It is given the killer's name.</summary>
    readonly Dictionary<Monster, Action<string>> foes = [];
    Monster? beast, demon;
    /// <summary>The players who fight the demon and still see it. Each has been told once to fight automatically. If he then prefers to fight by
    /// hand, he is not told again.</summary>
    readonly HashSet<Player> challengers = [];
    /// <summary>True if the present beast is the special one, for which somebody has paid.</summary>
    bool beastIsSpecial;
    /// <summary>The players who have come for the other beast while this one is being fought, each with the action that raises the other
    /// one.</summary>
    readonly List<(Role Challenger, Action Begin)> waiting = [];

    public static GuildLand Of(Server server, Guild guild) =>
        server.Instances.OwnedBy<GuildLand>(guild.Id) ?? new(server, server.Maps[MapId]!) { Owner = guild.Id };

    /// <summary>Returns why the player cannot set out for a place of his guild; null if he can.</summary>
    public static Result? Refusal(Player player) => player.Guild is null ? GuildRefusal.NoGuild
        : player is { Alive: true, Instance: GuildLand } ? player.Duty
        : player.Hindrance;

    /// <summary>Makes a monster as strong as suits its challenger, as members of all levels meet the same monsters.</summary>
    public static Spot Matched(Spot spot, int level)
    {
        double factor = Math.Pow((level + 5.0) / (spot.Level + 5), 1.2);
        return spot with { Hp = (int)(spot.Hp * factor), Attack = (int)(spot.Attack * factor), Level = level };
    }

    [Answers(eC2GType.C2G_GCEnterGuildReq)]
    public static Result Visit(Player player, ref FrameReader r) => Visit(player, MapId)!.Value;

    [Enters]
    public static Result? Visit(Player player, uint map)
    {
        if (map != MapId) return null;
        if (Refusal(player) is { } refusal) return refusal;
        Of(player.Server, player.Guild!).Enter(player);
        return Result.Answered;
    }

    /// <summary>Takes the player to the beast, which is raised for the first challenger. Some residents of the guild who have nothing else to do come
    /// to help him.</summary>
    public void LeadToBeast(Player player, uint kind, bool special, Action<string> killed)
    {
        player.Travel(PlaceNear(yard.X - 3, yard.Z - 2), this);
        player.Send(FightMessages.FightByHimself());
        After(OfferAfter, () => OfferCheer(player));
        if (beast is not { Alive: true }) Begin();
        else if (beastIsSpecial != special && !waiting.Exists(one => one.Challenger == player.Role)) waiting.Add((player.Role, Begin));

        void Begin()
        {
            waiting.Clear();
            (beast, beastIsSpecial) = (Raise(kind, yard, player, killed), special);
            foreach (var helper in Server.Residents.Pick(Helpers - Residents.Count, player.Level, role => role.Looks.Guild == Owner))
                helper.Travel(PlaceNear(yard.X + 2, yard.Z - 3), this);
        }
    }

    [Performs(GuildActions.CheerForCrystals)]
    public static Result CheerForCrystals(Player player, uint first, uint second) => Cheer(player, Money.Crystals(Crystals), 1);

    [Performs(GuildActions.CheerForDiamonds)]
    public static Result CheerForDiamonds(Player player, uint first, uint second) => Cheer(player, Money.Diamonds(Diamonds), 2);

    static Result Cheer(Player player, Goods price, int times)
    {
        if (player.Instance is not GuildLand { beast.Alive: true } land) return Result.NotAllowed;
        int after = land.CheersOf(player) + times;
        if (after > MostCheers) return Result.AtMaximum;
        if (player.Pay(price) is { Refused: true } refusal) return refusal;
        land.cheers[player.Role.Id] = after;
        land.OfferCheer(player);
        return Result.Answered;
    }

    void OfferCheer(Player player)
    {
        if (player.Instance != this || beast is not { Alive: true }) return;
        int percent = CheersOf(player) * PercentOfCheer;
        player.Send(ScriptMessages.Of(ScriptType.OfferCheering, GuildActions.CheerForCrystals, GuildActions.CheerForDiamonds,
            $"对灵兽的伤害已提高{percent}%，至多{MostCheers * PercentOfCheer}%"
            + $"|元宝鼓舞：{Crystals}元宝，提高{PercentOfCheer}%|灵玉鼓舞：{Diamonds}灵玉，提高{2 * PercentOfCheer}%"));
    }

    /// <summary>Players cannot attack each other here. The map's row does not call it safe, though, as clients allow no automatic fights in safe
    /// maps, not even against the beast.</summary>
    public override bool MayAttack(Player attacker, Player victim) => false;

    public override Blow Strengthen(IFighter by, Blow blow) => by.Leader is Player player && !blow.Cures
        ? blow with { Damage = blow.Damage + blow.Damage * CheersOf(player) * PercentOfCheer / 100 } : blow;

    int CheersOf(Player player) => cheers.GetValueOrDefault(player.Role.Id);

    protected override bool HasTurn(Player player) => !GuildActivities.HasWon(player, GuildActivities.Demon);

    protected override void OnStarted() => Every(0.5, () =>
    {
        if (demon is null && Players.FirstOrDefault(ChallengesDemon) is { } challenger)
        {
            demon = Raise(GuildRules.Demon, (altar.X, altar.Z + 2), challenger, _ => WinDemon());
            BeginTurns();
        }
        if (demon is not { Alive: true }) return true;
        challengers.RemoveWhere(one => !one.Seen.Contains(demon));
        // Only players who see the demon are told to fight automatically. The others would run to the beast.
        foreach (var player in Players)
            if (player.Seen.Contains(demon) && !player.IsPassenger && ChallengesDemon(player) && challengers.Add(player))
                player.Send(FightMessages.FightByHimself());
        return true;
    });

    /// <summary>Pays the victory over the demon. A winner who had begun with yesterday's turn still has today's and may still stand on the altar. In
    /// this case the next demon waits until the sign of the victory has gone.</summary>
    void WinDemon()
    {
        GuildActivities.WinDemon(Participants);
        After(Participants.Any(HasTurn) ? BetweenDemons : 0, () => demon = null);
    }

    protected override void OnKill(Kill kill)
    {
        if (kill.Victim == beast)
        {
            cheers.Clear();
            After(BetweenBeasts, RaiseNext);
        }
        if (kill.Victim is Monster monster && foes.Remove(monster, out var killed))
            killed((kill.By.Leader as Player ?? Participants[0]).Role.Name);
        if (kill.Victim is Player fallen && kill.By == demon) GuildActivities.LoseToDemon(fallen);
    }

    void RaiseNext()
    {
        if (waiting.Find(one => Participants.Any(player => player.Role == one.Challenger)).Begin is not { } begin) return;
        begin();
        foreach (var player in Players) OfferCheer(player);
    }

    static bool ChallengesDemon(Player player) =>
        player.Alive && Terrain.Distance(player, altar.X, altar.Z) <= GuildRules.AltarReach && GuildActivities.MayFightDemon(player);

    Monster Raise(uint kind, (int X, int Z) cell, Player challenger, Action<string> killed)
    {
        var monster = Spawn(Matched(Spots.At(Server, kind, cell.X, cell.Z), challenger.Level));
        foes[monster] = killed;
        return monster;
    }
}
