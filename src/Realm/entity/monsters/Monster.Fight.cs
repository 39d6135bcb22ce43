using static Rules.eFighintPropertyCate;

namespace Realm;

// The monster as one who fights.
sealed partial class Monster
{
    const double BetweenBlows = 2, Lies = 1, Surprise = 0.4;
    const int Reach = 2, Leash = 12;

    IFighter? enemy;
    double specialRested;

    public int Hp { get; private set; } = spot.Hp;
    public Spot Spot => spot;
    public int Level => spot.Level;
    public bool Alive => Hp > 0;

    public Buffs Buffs => field ??= new(server, this);
    public void Heal(int health) => Hp = Math.Min(Hp + health, spot.Hp);
    public int Value(eFighintPropertyCate kind) => Buffs.Changed(kind, kind switch
    {
        eFPC_MaxHP => spot.Hp,
        eFPC_PAttackDL or eFPC_MAttackDL => spot.Attack * 9 / 10,
        eFPC_PAttackUL or eFPC_MAttackUL => spot.Attack * 11 / 10,
        eFPC_PDefense or eFPC_MDefense => spot.Defence,
        eFPC_Precise => spot.Precise,
        eFPC_Dodge => spot.Dodge,
        _ => 0,
    });

    public void Suffer(int damage, IFighter by)
    {
        Hp = Math.Max(Hp - damage, 0);
        IsClaimed |= by.Leader is Player;
        if (enemy is not null) return;
        enemy = by;
        // However long it meant to rest.
        due = Math.Min(due, server.Timers.Now + Surprise);
    }

    public void Fall(IFighter by)
    {
        if (!crowd.Beings.Contains(this)) return;
        crowd.Remove(this, dead: true);
        server.Timers.After(spot.Back + Lies, () => crowd.Add(new Monster(server, crowd, spot)));
    }

    void Fight(IFighter with)
    {
        if (Crowd.Distance(this, with) > Reach)
        {
            Step(with.X, with.Z);
            return;
        }
        due += BetweenBlows;
        bool special = spot.Special != 0 && specialRested <= server.Timers.Now;
        if (special) specialRested = server.Timers.Now + spot.SpecialRest;
        if (server.Skills[special ? spot.Special : spot.Skill] is not { } skill) return;
        var (x, z) = (with.X, with.Z);
        crowd.Tell(this, () => skill.Announced ? FightMessages.Announce(this, skill, with) : BeingMessages.Cast(this, skill.Id, x, z));
        new Cast(server, crowd, this, skill, x, z, with).Begin();
    }
}
