namespace Realm;

// The player as one who fights.
sealed partial class Player : IFighter
{
    /// <summary>When each family of skills can be used again. All basic attacks are one.</summary>
    readonly Dictionary<uint, double> rested = [];
    double free, lastFought = double.MinValue;

    public int Level => (int)Role.Level;
    public int Hp { get => Role.Hp; private set => Role.Hp = value; }
    public int Mp { get => Role.Mp; private set => Role.Mp = value; }
    public bool Alive => Hp > 0;

    public Buffs Buffs => field ??= new(Server, this);
    public int Value(eFighintPropertyCate kind) => WithAnger(kind, Buffs.Changed(kind, Role.Value(kind)));
    public void Heal(int health) => Hp = Math.Min(Hp + health, MaxHp);
    int MaxHp => Value(eFighintPropertyCate.eFPC_MaxHP);
    int MaxMp => Value(eFighintPropertyCate.eFPC_MaxMP);

    /// <summary>Whole again: after a rise of level or a revival.</summary>
    public void Refresh() => (Hp, Mp) = (MaxHp, MaxMp);

    /// <summary>Whether his client knows of somebody: himself, his companions, and all in sight with theirs.</summary>
    public bool Watches(IFighter one) => one.Leader == this || Seen.Contains(one) || Seen.Contains(one.Leader);

    public void Suffer(int damage, IFighter by)
    {
        Hp = Math.Max(Hp - damage, 0);
        lastFought = Server.Timers.Now;
    }

    /// <summary>Pays for a skill. False if he is dead, busy or exhausted, or if the skill still rests.</summary>
    public bool Spend(Skill skill)
    {
        // What the network has delayed comes sooner after the last one than it was sent.
        const double patience = 0.2;
        double now = Server.Timers.Now + patience;
        uint family = skill.Basic ? 0 : skill.Family;
        if (!Alive || Buffs.Holds || now < free || now < rested.GetValueOrDefault(family) || Mp < skill.Mana || Hp <= skill.Health) return false;
        now -= patience;
        (free, rested[family], lastFought) = (now + skill.Holds, now + skill.Rest, now);
        if (skill.Mana > 0) Send(FightMessages.Mana(this, Mp -= skill.Mana));
        if (skill.Health > 0) TellHealth(Hp -= skill.Health);
        return true;
    }

    void TellHealth(int hp) => TellAround(() => FightMessages.Health(this, hp));
}
