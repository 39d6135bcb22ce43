namespace Realm;

/// <summary>A being that can strike and be struck.</summary>
interface IFighter : IBeing
{
    int Level { get; }
    int Hp { get; }
    bool Alive => Hp > 0;

    /// <summary>The master of a pet or a clone, who decides its side and earns its kills; null for all others.</summary>
    IFighter? Master => null;
    IFighter Leader => Master ?? this;
    /// <summary>The key of a pet is its number alone. All other keys have the kind of the fighter in their upper half.</summary>
    bool IsPet => Key >> 32 is not (1 or 2 or 8);

    /// <summary>The current value of an attribute, including buffs.</summary>
    int Value(eFighintPropertyCate kind);
    Buffs Buffs { get; }

    /// <summary>Takes damage (0 for a miss). The players who see the fighter have been told of the damage before <see cref="Fall"/>
    /// follows.</summary>
    void Suffer(int damage, IFighter by);
    void Heal(int health);
    void Fall(IFighter by);
}
