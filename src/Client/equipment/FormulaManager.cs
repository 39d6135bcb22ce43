namespace Qinglan;

/// <summary>Holds the formulas of the furnace for now.</summary>
[Unbuilt]
sealed class FormulaManager
{
    public static FormulaManager Instance => One<FormulaManager>.Instance;

    public Dictionary<int, FormulaVo> FormulaHash { get; } = [];

    [Unbuilt] public void UpdateGem() { }
}
