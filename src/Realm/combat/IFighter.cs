namespace Realm;

/// <summary>Whoever can strike and be struck.</summary>
interface IFighter : IBeing
{
    int Level { get; }
    int Hp { get; }
    bool Alive => Hp > 0;

    /// <summary>Whom a pet or a clone serves: he decides its side and earns its kills.</summary>
    IFighter? Master => null;
    IFighter Leader => Master ?? this;
    /// <summary>Pets have no kind in their key: all of it is their number.</summary>
    bool IsPet => Key >> 32 is not (1 or 2 or 8);

    /// <summary>Including buffs.</summary>
    int Value(eFighintPropertyCate kind);
    Buffs Buffs { get; }

    /// <summary>Takes damage (0 for a miss). Watchers have been told of it before <see cref="Fall"/> follows.</summary>
    void Suffer(int damage, IFighter by);
    void Heal(int health);
    void Fall(IFighter by);
}
