namespace Rules;

/// <summary>One stage of the riding art: some cycles of eight steps. Each place of the cycle raises one attribute.</summary>
/// <param name="Places">The amount is what the place gives over the whole stage.</param>
/// <param name="WholeCost">Gold for all steps together; each costs a little more than the one before.</param>
public sealed record RidingStage((int Type, int Amount)[] Places, int Cycles, int FirstCost, int WholeCost)
{
    public const int Pieces = 8, Last = 10;

    public int Steps => Pieces * Cycles;

    /// <param name="done">Steps taken in this stage.</param>
    public int CostAfter(int done) => FirstCost + Divide(WholeCost - Steps * FirstCost, Steps * (Steps - 1) / 2) * done;

    /// <summary>What the step after so many gives.</summary>
    public (int Type, int Amount) GainAfter(int done) => (Places[done % Pieces].Type, Divide(Places[done % Pieces].Amount, Cycles));

    /// <summary>All that the art has given, by attribute, to one who has taken so many steps in the stage of that number.</summary>
    public static Dictionary<int, int> Totals(IReadOnlyList<RidingStage> stages, int stage, int done)
    {
        var gains = stages.Take(stage - 1).SelectMany(finished => finished.Places);
        if (stages.ElementAtOrDefault(stage - 1) is { } current) gains = gains.Concat(Enumerable.Range(0, done).Select(current.GainAfter));
        return gains.GroupBy(gain => gain.Type, gain => gain.Amount).ToDictionary(same => same.Key, same => same.Sum());
    }

    static int Divide(int amount, int by) => by == 0 ? 0 : amount / by;
}
