namespace Realm;

/// <summary>One side of a match.</summary>
/// <param name="faction">The number by which clients tell friend from foe.</param>
/// <param name="x">The column of the cell at which the camp's members arrive and revive. z is its row.</param>
sealed class Camp(uint faction, int x, int z)
{
    public uint Faction => faction;
    public (int X, int Z) Gate => (x, z);
    public int Score { get; set; }
}

/// <summary>How one role does in a match. This is kept when the player leaves.</summary>
sealed class Contestant(Role role, Camp camp)
{
    public Role Role => role;
    public Camp Camp => camp;
    public int Kills { get; set; }
    public int Deaths { get; set; }
    /// <summary>Kills since this role's last death.</summary>
    public int Streak { get; set; }
    /// <summary>The damage that this role and its companions have dealt to other players.</summary>
    public int DamageDealt { get; set; }
    public int DamageTaken { get; set; }
}

/// <summary>
/// A private instance in which camps fight each other. Members of different camps can attack each other whatever their levels, and killing brings no
/// guilt. A camp wins by reaching the winning score, by being the last with somebody in the fight, or by leading when the time is up. A derived class
/// calls the base of each event method that it overrides.
/// </summary>
class Match(Server server, Map map, params Camp[] camps) : PrivateInstance(server, map)
{
    readonly Dictionary<uint, Contestant> contestants = [];

    public IReadOnlyList<Camp> Camps => camps;
    public IEnumerable<Contestant> Contestants => contestants.Values;
    /// <summary>Seconds from the start in which players cannot strike each other yet.</summary>
    public double Countdown { get; init; } = 5;
    /// <summary>Seconds until a fallen player stands at the gate of his camp again. If they are infinite, he is out of the match.</summary>
    public double ReviveSeconds { get; init; } = 5;
    public int PointsPerKill { get; init; } = 1;
    public int WinningScore { get; init; } = int.MaxValue;
    /// <summary>The PK mode that clients are put in, so that they let the player aim at the other camps.</summary>
    public virtual BATTLE_MODE Mode => BATTLE_MODE.BM_CAMP;

    /// <summary>The camp that has won; null before the end and after a draw.</summary>
    public Camp? Winner { get; private set; }
    public bool IsFighting => Ending is null && SecondsPlayed >= Countdown;

    public Contestant? ContestantOf(Player player) => contestants.GetValueOrDefault(player.Role.Id);

    /// <summary>Whether a camp wins when no other camp has anybody left. False if more players may still come.</summary>
    protected virtual bool LastCampWins => true;
    /// <summary>False if fallen players are out of the match: a player who leaves is then out as well.</summary>
    protected override bool KeepsPlaces => double.IsFinite(ReviveSeconds);
    protected override bool RaisesForNothing => double.IsFinite(ReviveSeconds);

    /// <summary>Lets a player enter for this camp. One who comes back stays in his former camp and keeps his score.</summary>
    public bool Enter(Player player, Camp camp)
    {
        Enlist(player, camp);
        return Enter(player);
    }

    /// <summary>Adds a player to a camp before he enters by himself at another place than its gate. He gets his PK mode now, as his client looks at
    /// it as soon as it has the map.</summary>
    public void Enlist(Player player, Camp camp)
    {
        if (Ending is not null) return;
        contestants.TryAdd(player.Role.Id, new(player.Role, camp));
        player.ChangeMode(Mode);
    }

    public void AddScore(Camp camp, int points)
    {
        if (Ending is not null) return;
        camp.Score += points;
        OnScore(camp);
        if (camp.Score >= WinningScore) Win(camp);
    }

    public void Win(Camp camp)
    {
        if (Ending is not null) return;
        Winner = camp;
        Finish(Realm.Ending.Won);
    }

    public override Place EntranceFor(Player player) =>
        ContestantOf(player)?.Camp.Gate is var (x, z) ? PlaceNear(x, z) : base.EntranceFor(player);

    public override bool MayAttack(Player attacker, Player victim) =>
        IsFighting && ContestantOf(attacker) is { } one && ContestantOf(victim) is { } other && one.Camp != other.Camp;

    /// <summary>Counts a blow that a player has taken.</summary>
    public void NoteBlow(IFighter by, IFighter target, int damage)
    {
        if (Ending is not null || by.Leader is not Player attacker || target is not Player victim) return;
        if (ContestantOf(attacker) is not { } dealer || ContestantOf(victim) is not { } taker) return;
        dealer.DamageDealt += damage;
        taker.DamageTaken += damage;
        OnWound(attacker, victim, damage);
    }

    protected virtual void OnWound(Player attacker, Player victim, int damage) { }
    protected virtual void OnScore(Camp camp) { }

    /// <summary>Whether two players fight in the same match, but in different camps. After its end they are no longer opponents.</summary>
    public static bool AreOpponents(Player one, Player other) => one.Instance is Match { Ending: null } match && other.Instance == match
        && match.ContestantOf(one) is { } first && match.ContestantOf(other) is { } second && first.Camp != second.Camp;

    protected override void OnEntered(Player player)
    {
        TellSide(player, Mode);
        // Clients don't let a player strike his team mates, so he cannot stay in a team with his opponents.
        if (player.Team is not { } team || !team.HasOpponentOf(player)) return;
        team.Remove(team.SeatOf(player.Role.Id)!);
        player.Send(ScriptMessages.Notice("队友在对方阵营，您已自动离队"));
    }

    protected override void OnLeft(Player player)
    {
        // A player who has gone to another match has already been given the PK mode of that match.
        if (player.Instance is not Match) TellSide(player, player.ChosenMode);
        player.ForgetAttacks(contestants.Keys);
        LetLastCampWin();
    }

    protected override void OnKill(Kill kill)
    {
        if (kill.Victim is not Player victim || ContestantOf(victim) is not { } loser) return;
        int deaths = ++loser.Deaths;
        loser.Streak = 0;
        After(ReviveSeconds, () =>
        {
            if (Ending is null && victim.Instance == this && !victim.Alive && loser.Deaths == deaths) victim.Travel(EntranceFor(victim));
        });
        if (kill.Victor is { } victor && ContestantOf(victor) is { } killer && killer.Camp != loser.Camp)
        {
            killer.Kills++;
            killer.Streak++;
            AddScore(killer.Camp, PointsPerKill);
        }
        LetLastCampWin();
    }

    protected override void OnPlaceGivenUp() => LetLastCampWin();

    protected override bool RaisesFallen(Ending ending) => double.IsFinite(ReviveSeconds);

    protected override void OnFinished(Ending ending)
    {
        int best = camps.Max(camp => camp.Score);
        if (ending == Realm.Ending.TimeUp && camps.Where(camp => camp.Score == best).ToList() is [var leading]) Winner = leading;
    }

    void LetLastCampWin()
    {
        var fighting = Members.Where(member => member.Alive || double.IsFinite(ReviveSeconds)).Concat(Absent).Select(ContestantOf).OfType<Contestant>();
        if (LastCampWins && !IsClosed && fighting.Select(one => one.Camp).Distinct().ToList() is [var last]) Win(last);
    }

    static void TellSide(Player player, BATTLE_MODE mode)
    {
        player.Send(new FrameWriter(eG2CType.GS_NotifyRoleFaction).U32(player.Faction));
        player.ChangeMode(mode);
    }
}
