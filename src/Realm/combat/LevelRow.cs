using static Rules.eFighintPropertyCate;

namespace Realm;

/// <summary>What a career has at a level, without any equipment.</summary>
/// <param name="PetShareOfClone">Percent of the pet's attributes that a clone of this level gains while both are out.</param>
[Table("Role")]
sealed record LevelRow(
    ulong UpgradeExp = 0,
    int MaxHp = 300,
    int MaxMp = 100,
    int Attack = 30,
    int Defense = 8,
    [Column("eFPC_AttackSpeed")] int AttackSpeed = 10000,
    [Column("fenshen_AddProperty")] int PetShareOfClone = 50)
{
    const int CriticalChance = 8, Luck = 4, MoveSpeed = 1000;
    /// <summary>Percent of health and mana that each regeneration tick restores outside of combat.</summary>
    const int HealthRegenPercent = 6, ManaRegenPercent = 8;

    public static LevelRow? Of(Tables tables, int career, long level) => tables.Row<LevelRow>(career * 10000 + level);

    [AddsAttributes]
    public static void AddShare(Server server, Role role, AttributeSum sum) =>
        (Of(server.Tables, role.Career, role.Level) ?? new()).AddTo(sum, role.Level);

    public void AddTo(AttributeSum sum, long level)
    {
        sum.Add(eFPC_MaxHP, MaxHp);
        sum.Add(eFPC_MaxMP, MaxMp);
        sum.Add(eFPC_PAttackDL, Attack * 9 / 10);
        sum.Add(eFPC_MAttackDL, Attack * 9 / 10);
        sum.Add(eFPC_PAttackUL, Attack * 11 / 10);
        sum.Add(eFPC_MAttackUL, Attack * 11 / 10);
        sum.Add(eFPC_PDefense, Defense);
        sum.Add(eFPC_MDefense, Defense);
        sum.Add(eFPC_Precise, 24 + 4 * level);
        sum.Add(eFPC_Dodge, 6 + 2 * level);
        sum.Add(eFPC_AttackSpeed, AttackSpeed);
        sum.Add(eFPC_MoveSpeed, MoveSpeed);
        sum.Add(eFPC_HPReplySpeed, MaxHp * HealthRegenPercent / 100);
        sum.Add(eFPC_MPReplySpeed, MaxMp * ManaRegenPercent / 100);
        sum.Add(eFPC_Knowing, CriticalChance);
        sum.Add(eFPC_n32Lucky, Luck);
    }
}
