namespace Realm;

// How the player fights.
sealed partial class Player : IFighter
{
    double lastFought = double.MinValue;

    public int Level => (int)Role.Level;
    public int Hp { get => Role.Hp; private set => Role.Hp = value; }
    public int Mp { get => Role.Mp; private set => Role.Mp = value; }
    public bool Alive => Hp > 0;

    /// <summary>The fighter whom the player has struck last, or who has attacked the player; null once that fight is over.</summary>
    public IFighter? Opponent { get => field is { Alive: true } && Server.Timers.Now - lastFought <= CombatTimeout ? field : null; set; }
    /// <summary>False for a resident who only hunts for himself: his kills earn nothing, and he leaves monsters to the real players.</summary>
    public bool Earns => Resident is not { IsOnHisOwn: true };

    public Buffs Buffs => field ??= new(Server, this);
    public int Value(eFighintPropertyCate kind) => WithAnger(kind, Buffs.Changed(kind, Role.Value(kind)));
    public void Heal(int health) => Hp = Math.Min(Hp + health, MaxHp);
    int MaxHp => Value(eFighintPropertyCate.eFPC_MaxHP);
    int MaxMp => Value(eFighintPropertyCate.eFPC_MaxMP);

    /// <summary>Full health and mana, after a level-up or a revival.</summary>
    public void RestoreFully() => (Hp, Mp) = (MaxHp, MaxMp);

    /// <summary>Called when a feature's share of the attributes has changed. Tells the player and everybody who sees him.</summary>
    public void UpdateAttributes()
    {
        Role.RecomputeAttributes(Server);
        (Hp, Mp) = (Math.Min(Hp, MaxHp), Math.Min(Mp, MaxMp));
        Send(FightMessages.Values(this));
        Instance?.Tell(this, () => RoleMessages.AttributesForOthers(this));
    }

    /// <summary>Whether the player's client knows a fighter: it knows the player, his companions, and everybody in sight with their
    /// companions.</summary>
    public bool Watches(IFighter one) => one.Leader == this || Seen.Contains(one) || Seen.Contains(one.Leader);

    public void Suffer(int damage, IFighter by)
    {
        Hp = Math.Max(Hp - damage, 0);
        lastFought = Server.Timers.Now;
        Opponent ??= by;
        Resident?.Defend(by);
    }

    void TellHealth(int hp) => SendToSelfAndWatchers(() => FightMessages.Health(this, hp));
}
