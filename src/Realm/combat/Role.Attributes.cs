using System.Globalization;
using static Rules.eFighintPropertyCate;

namespace Realm;

// A role's level and attributes.
sealed partial class Role
{
    const int AttributeCount = eFighintPropertyCate.eFpc_End - eFighintPropertyCate.eFPC_MaxHP;
    const int CriticalChance = 8, Luck = 4;
    /// <summary>Percent of health and mana that each regeneration tick restores outside of combat.</summary>
    const int HealthRegenPercent = 6, ManaRegenPercent = 8;

    readonly int[] attributes = new int[AttributeCount];

    public uint Level { get; set; } = 1;
    public ulong Exp { get; set; }

    /// <summary>In the order of the wire, from the most health on.</summary>
    public int[] Attributes() => attributes;
    public int Value(eFighintPropertyCate kind) => attributes[kind - eFPC_MaxHP];

    /// <summary>Computes the attributes from the level and the inner arts.</summary>
    public void RecomputeAttributes(Tables tables)
    {
        var row = GrowthRow(tables, Level);
        int attack = Number("attack", 30), defence = Number("defense", 8), level = (int)Level;
        Set(eFPC_MaxHP, Number("maxHP", 300));
        Set(eFPC_MaxMP, Number("maxMP", 100));
        Set(eFPC_PAttackDL, attack * 9 / 10);
        Set(eFPC_MAttackDL, attack * 9 / 10);
        Set(eFPC_PAttackUL, attack * 11 / 10);
        Set(eFPC_MAttackUL, attack * 11 / 10);
        Set(eFPC_PDefense, defence);
        Set(eFPC_MDefense, defence);
        Set(eFPC_Precise, 24 + 4 * level);
        Set(eFPC_Dodge, 6 + 2 * level);
        Set(eFPC_AttackSpeed, Number("eFPC_AttackSpeed", 10000));
        Set(eFPC_MoveSpeed, 1000);
        Set(eFPC_HPReplySpeed, Value(eFPC_MaxHP) * HealthRegenPercent / 100);
        Set(eFPC_MPReplySpeed, Value(eFPC_MaxMP) * ManaRegenPercent / 100);
        Set(eFPC_Knowing, CriticalChance);
        Set(eFPC_n32Lucky, Luck);
        AddArts(tables);

        int Number(string column, int without) =>
            row?.TryGetValue(column, out string? text) == true ? (int)double.Parse(text, CultureInfo.InvariantCulture) : without;
        void Set(eFighintPropertyCate kind, int value) => attributes[kind - eFPC_MaxHP] = value;
    }

    /// <summary>Experience that leads to the next level; 0 at the highest.</summary>
    public ulong ExpOfLevel(Tables tables) =>
        GrowthRow(tables, Level + 1) is not null && GrowthRow(tables, Level)?.GetValueOrDefault("upgradeExp") is { } text
            ? ulong.Parse(text, CultureInfo.InvariantCulture)
            : 0;

    /// <summary>The combat power shown to players.</summary>
    public uint Power => (uint)(Value(eFPC_MaxHP) / 5 + (Value(eFPC_PAttackUL) + Value(eFPC_PDefense)) * 5);

    Dictionary<string, string>? GrowthRow(Tables tables, uint level) => tables["Role"].GetValueOrDefault(Career * 10000 + (int)level);
}
