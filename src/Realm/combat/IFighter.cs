namespace Realm;

/// <summary>Whoever can strike and be struck.</summary>
interface IFighter : IBeing
{
    int Level { get; }
    int Hp { get; }
    bool Alive => Hp > 0;

    /// <summary>With all that lies on him.</summary>
    int Value(eFighintPropertyCate kind);
    Buffs Buffs { get; }

    /// <summary>Loses health and knows by whom. Everybody has been told when <see cref="Fall"/> follows.</summary>
    void Suffer(int damage, IFighter by);
    void Heal(int health);
    void Fall(IFighter by);
}
