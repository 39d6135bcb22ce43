namespace Realm;

// The player as one who fights.
sealed partial class Player : IFighter
{
    const double RestsAfter = 6, BetweenBreaths = 2;
    /// <summary>Percent of health and mana that come back with each breath at rest; mana comes back a little while he fights.</summary>
    const int HealthOfBreath = 6, ManaOfBreath = 8, ManaInFight = 2;

    /// <summary>When each family of skills can be used again. All basic attacks are one.</summary>
    readonly Dictionary<uint, double> rested = [];
    double free, lastFought = double.MinValue, nextBreath;

    public int Level => (int)Role.Level;
    public int Hp { get; private set; }
    public int Mp { get; private set; }
    public bool Alive => Hp > 0;

    public Buffs Buffs => field ??= new(Server, this);
    public int Value(eFighintPropertyCate kind) => Buffs.Changed(kind, Role.Value(kind));
    public void Heal(int health) => Hp = Math.Min(Hp + health, MaxHp);
    int MaxHp => Value(eFighintPropertyCate.eFPC_MaxHP);
    int MaxMp => Value(eFighintPropertyCate.eFPC_MaxMP);

    /// <summary>Whole again: after the login, a rise of level or a revival.</summary>
    public void Refresh() => (Hp, Mp) = (MaxHp, MaxMp);

    /// <summary>Recovers while he rests.</summary>
    public void Act(double now)
    {
        if (now < nextBreath || !Alive) return;
        nextBreath = now + BetweenBreaths;
        bool rests = now - lastFought > RestsAfter;
        int hp = rests ? Math.Min(Hp + MaxHp * HealthOfBreath / 100, MaxHp) : Hp;
        int mp = Math.Min(Mp + MaxMp * (rests ? ManaOfBreath : ManaInFight) / 100, MaxMp);
        if (hp != Hp) TellHealth(Hp = hp);
        if (mp != Mp) Send(FightMessages.Mana(this, Mp = mp));
    }

    public void Suffer(int damage, IFighter by)
    {
        Hp = Math.Max(Hp - damage, 0);
        lastFought = Server.Timers.Now;
    }

    /// <summary>His client asks him how he wants to rise.</summary>
    public void Fall(IFighter by)
    {
        Buffs.Clear();
        Send(FightMessages.KilledBy(by));
    }

    public Result Rise()
    {
        if (Alive) return Result.Failed;
        Refresh();
        Server.Crowds.Of(Role.Place.Map)?.Tell(this, () => FightMessages.Risen(this));
        Send(FightMessages.Risen(this));
        TellHealth(Hp);
        Send(FightMessages.Mana(this, Mp));
        return Result.Answered;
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

    void TellHealth(int hp)
    {
        Send(FightMessages.Health(this, hp));
        Server.Crowds.Of(Role.Place.Map)?.Tell(this, () => FightMessages.Health(this, hp));
    }
}
