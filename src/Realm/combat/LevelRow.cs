using static Rules.eFighintPropertyCate;

namespace Realm;

/// <summary>What a career has at a level, without any equipment.</summary>
/// <param name="CloneShare">Percent of the role's attributes that its clone has.</param>
[Table("Role")]
sealed record LevelRow(
    ulong UpgradeExp = 0,
    int MaxHp = 300,
    int MaxMp = 100,
    int Attack = 30,
    int Defense = 8,
    [Column("eFPC_AttackSpeed")] int AttackSpeed = 10000,
    [Column("fenshen_AddProperty")] int CloneShare = 50)
{
    const int CriticalChance = 8, Luck = 4, MoveSpeed = 1000;
    /// <summary>Percent of health and mana that each regeneration tick restores outside of combat.</summary>
    const int HealthRegenPercent = 6, ManaRegenPercent = 8;

    public static LevelRow? Of(Tables tables, int career, long level) => tables.Row<LevelRow>(career * 10000 + level);

    [AddsAttributes]
    public static void AddShare(Server server, Role role, AttributeSum sum)
    {
        var row = Of(server.Tables, role.Career, role.Level) ?? new();
        sum.Add(eFPC_MaxHP, row.MaxHp);
        sum.Add(eFPC_MaxMP, row.MaxMp);
        sum.Add(eFPC_PAttackDL, row.Attack * 9 / 10);
        sum.Add(eFPC_MAttackDL, row.Attack * 9 / 10);
        sum.Add(eFPC_PAttackUL, row.Attack * 11 / 10);
        sum.Add(eFPC_MAttackUL, row.Attack * 11 / 10);
        sum.Add(eFPC_PDefense, row.Defense);
        sum.Add(eFPC_MDefense, row.Defense);
        sum.Add(eFPC_Precise, 24 + 4 * role.Level);
        sum.Add(eFPC_Dodge, 6 + 2 * role.Level);
        sum.Add(eFPC_AttackSpeed, row.AttackSpeed);
        sum.Add(eFPC_MoveSpeed, MoveSpeed);
        sum.Add(eFPC_HPReplySpeed, row.MaxHp * HealthRegenPercent / 100);
        sum.Add(eFPC_MPReplySpeed, row.MaxMp * ManaRegenPercent / 100);
        sum.Add(eFPC_Knowing, CriticalChance);
        sum.Add(eFPC_n32Lucky, Luck);
    }
}
