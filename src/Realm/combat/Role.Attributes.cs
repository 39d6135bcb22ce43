using static Rules.eFighintPropertyCate;

namespace Realm;

// A role's level and attributes.
sealed partial class Role
{
    int[] attributes = new int[AttributeSum.Count];

    public uint Level { get; set; } = 1;
    public ulong Exp { get; set; }

    /// <summary>The combat power. It is saved, so that roles can be ranked while they are offline.</summary>
    public uint Power { get; private set; }

    /// <summary>The values of all attributes in the order of the wire, beginning with the maximum of health. All are 0 until they are first
    /// computed.</summary>
    public int[] Attributes() => attributes;

    public int Value(eFighintPropertyCate kind) => attributes[kind - eFPC_MaxHP];

    /// <summary>Computes the attributes without telling any client. For a role in the world call <see cref="Player.UpdateAttributes"/>.</summary>
    public void RecomputeAttributes(Server server)
    {
        var sum = AttributeSum.Of(server, this);
        var priced = sum.Totals().Select((value, i) => ((int)eFPC_MaxHP + i, value));
        Power = (uint)Math.Clamp(CombatPower.Of(priced, kind => server.Row<PowerFactorRow>(kind)?.Factor ?? 0) + sum.ExtraPower, 0, int.MaxValue);
        attributes = sum.Strengths();
    }

    /// <summary>The experience that the role needs for its next level; 0 at the highest.</summary>
    public ulong ExpOfLevel(Tables tables) =>
        LevelRow.Of(tables, Career, Level + 1) is null ? 0 : LevelRow.Of(tables, Career, Level)?.UpgradeExp ?? 0;
}

[Table("ZhanLi")]
sealed record PowerFactorRow(int Factor);
