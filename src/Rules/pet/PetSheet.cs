using static Rules.eFighintPropertyCate;

namespace Rules;

/// <summary>The positions of a pet's attributes in its sheet. Aptitudes have the same numbers, up to <see cref="Precise"/>.</summary>
public static class PetSlot
{
    public const int Hp = 0, PDefense = 1, PAttackUpper = 2, Mp = 3, MDefense = 4, MAttackUpper = 5;
    public const int Dodge = 7, Precise = 8, PAttackLower = 9, MAttackLower = 10, Count = 11;

    /// <summary>The numbers of the aptitudes that count. Each raises the attribute with the same number. Number 6, blocking, raises none and is left
    /// out.</summary>
    public static readonly int[] Shown = [Hp, PDefense, PAttackUpper, Mp, MDefense, MAttackUpper, Dodge, Precise];

    /// <summary>The positions of the fighting properties from the maximum of health to dodge, in the order in which messages give them.</summary>
    public static readonly int[] OfProperty = [Hp, Mp, PAttackLower, PAttackUpper, MAttackLower, MAttackUpper, PDefense, MDefense, Precise, Dodge];
}

/// <summary>How much an attribute point counts for a kind of pet. An attribute that two kinds of points raise has two factors.</summary>
public sealed record PetFactors(
    float[] Hp, float[] Mp, float[] PAttackUpper, float[] PAttackLower, float[] MAttackUpper, float[] MAttackLower,
    float[] PDefense, float[] MDefense, float[] Precise, float[] Dodge);

/// <summary>What skills add while a pet is out. The bonuses and the strengthening are listed in the order health, physical defence, physical attack,
/// magic attack, magic defence, mana, an unused place, dodge, precision.</summary>
public sealed class PetBonuses
{
    const int PointCodes = 4;
    static readonly int[] indexOfCode = [0, 1, 3, 2, 0, 5, 2, 3, 1, 4, 8, 7];

    public int[] addPointAttribute { get; } = new int[PetRules.PointKinds];
    public int[] petSkillAttribute { get; } = new int[9];
    public int[] petCZAttribute { get; } = new int[9];

    public void SetSkillAttribute(int type, int value) => Set(petSkillAttribute, type, value);
    public void SetCZSkillAttribute(int type, int value) => Set(petCZAttribute, type, value);

    void Set(int[] bonuses, int code, int value)
    {
        if (code >= 1 && code <= indexOfCode.Length) (code <= PointCodes ? addPointAttribute : bonuses)[indexOfCode[code - 1]] = value;
    }
}

/// <summary>Everything that determines a pet's attributes.</summary>
/// <param name="Percents">How many percent strengthening adds, in the order of the bonuses.</param>
public sealed record PetTraits(PetFactors Factors, int[] Aptitudes, int[] Points, float Growth, int Level, int[] Percents)
{
    public int Feathers { get; init; }
    public int SkillPower { get; init; }
    public PetBonuses Bonuses { get; init; } = new();
    public IReadOnlyDictionary<eFighintPropertyCate, int> Equipment { get; init; } = new Dictionary<eFighintPropertyCate, int>();
}

/// <summary>A pet's attributes, by <see cref="PetSlot"/>, and its power. Windows and fights use the same numbers.</summary>
public sealed class PetSheet
{
    readonly PetTraits pet;

    public PetSheet(PetTraits traits)
    {
        pet = traits;
        ComputeVitalsAndDefences();
        ComputeAttacks();
        ComputeAim();
        foreach (var (property, slot) in PetSlot.OfProperty.Index()) Totals[slot] += Worn(eFPC_MaxHP + property);
        Power = traits.SkillPower + PetRules.PowerOf(Totals);
    }

    /// <summary>The attributes that result from aptitudes, points and growth alone.</summary>
    public int[] Base { get; } = new int[PetSlot.Count];
    public int[] Totals { get; } = new int[PetSlot.Count];
    public float Power { get; }

    /// <summary>The pet's value of a fighting property; 0 for a property that pets lack.</summary>
    public int Value(eFighintPropertyCate kind) => kind is >= eFPC_MaxHP and <= eFPC_Dodge ? Totals[PetSlot.OfProperty[kind - eFPC_MaxHP]] : 0;

    void ComputeVitalsAndDefences()
    {
        var f = pet.Factors;
        int feathers = PetRules.GetPetFeatherAttribute(pet.Feathers, 1);
        Base[PetSlot.Hp] = (int)(Grown(PetSlot.Hp, f.Hp, 1, 0) * 10) + 20;
        Totals[PetSlot.Hp] = Raised(PetSlot.Hp, 0) + PetRules.GetPetFeatherAttribute(pet.Feathers, 0);
        Base[PetSlot.Mp] = (int)(Grown(PetSlot.Mp, f.Mp, 3) * 10) + 20;
        Totals[PetSlot.Mp] = RaisedBeforeRounding(PetSlot.Mp, 5);
        Base[PetSlot.PDefense] = (int)(Grown(PetSlot.PDefense, f.PDefense, 0, 2) * 2) + 10;
        Totals[PetSlot.PDefense] = Raised(PetSlot.PDefense, 1) + feathers;
        Base[PetSlot.MDefense] = (int)(Grown(PetSlot.MDefense, f.MDefense, 3, 0) * 2) + 10;
        Totals[PetSlot.MDefense] = Raised(PetSlot.MDefense, 4) + feathers;
    }

    /// <summary>Calculates the attacks. The lower attack depends on the upper one, before feathers and equipment are added to it.</summary>
    void ComputeAttacks()
    {
        var f = pet.Factors;
        int feathers = PetRules.GetPetFeatherAttribute(pet.Feathers, 1);
        Base[PetSlot.PAttackUpper] = (int)Grown(PetSlot.PAttackUpper, f.PAttackUpper, 1) + 50;
        int physical = RaisedBeforeRounding(PetSlot.PAttackUpper, 2);
        Base[PetSlot.PAttackLower] = (int)(Grown(PetSlot.PAttackUpper, f.PAttackLower, 1) + physical / -5f) + 25;
        Totals[PetSlot.PAttackUpper] = physical + feathers + Worn(eFPC_PDAttack);
        Totals[PetSlot.PAttackLower] = RaisedBeforeRounding(PetSlot.PAttackLower, 2) + Worn(eFPC_PDAttack);

        Base[PetSlot.MAttackUpper] = (int)Grown(PetSlot.MAttackUpper, f.MAttackUpper, 3) + 35;
        int magic = Raised(PetSlot.MAttackUpper, 3);
        Base[PetSlot.MAttackLower] = (int)(Grown(PetSlot.MAttackUpper, f.MAttackLower, 3) + magic / -10f) + 25;
        Totals[PetSlot.MAttackUpper] = magic + feathers + Worn(eFPC_MDAttack);
        Totals[PetSlot.MAttackLower] = Raised(PetSlot.MAttackLower, 3) + Worn(eFPC_MDAttack);
    }

    void ComputeAim()
    {
        float byLevel = pet.Level / 3f;
        Totals[PetSlot.Precise] = (int)(Grown(PetSlot.Precise, pet.Factors.Precise, 1, 2) * 0.5 + byLevel) + Bonus(8) + 10;
        Totals[PetSlot.Dodge] = (int)(Grown(PetSlot.Dodge, pet.Factors.Dodge, 2) + byLevel) + Bonus(7) + 10;
    }

    float Grown(int aptitude, float[] factors, int points) =>
        pet.Aptitudes[aptitude] / 1500f * factors.ElementAtOrDefault(0) * Points(points) * pet.Growth;

    float Grown(int aptitude, float[] factors, int first, int second) => pet.Aptitudes[aptitude] / 1500f
        * (factors.ElementAtOrDefault(0) * Points(first) + factors.ElementAtOrDefault(1) * Points(second)) * pet.Growth;

    int Raised(int slot, int bonus) => Base[slot] + (int)(pet.Percents[bonus] / 100f * Base[slot]) + Bonus(bonus);

    int RaisedBeforeRounding(int slot, int bonus) => Base[slot]
        + (int)(pet.Percents[bonus] / 100f * Base[slot] + pet.Bonuses.petSkillAttribute[bonus] + pet.Bonuses.petCZAttribute[bonus]);

    float Points(int kind) => (uint)(pet.Points[kind] + pet.Bonuses.addPointAttribute[kind]);
    int Bonus(int index) => pet.Bonuses.petSkillAttribute[index] + pet.Bonuses.petCZAttribute[index];
    int Worn(eFighintPropertyCate kind) => pet.Equipment.GetValueOrDefault(kind);
}
