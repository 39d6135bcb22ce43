namespace Rules;

/// <summary>One stage of the riding art. It consists of several cycles of eight steps, and each of the eight raises one attribute.</summary>
/// <param name="Places">The attributes that the eight steps of a cycle raise. The amount is what all cycles of the stage give together.</param>
/// <param name="WholeCost">The price in gold of all steps together. Each step costs a little more than the one before.</param>
public sealed record RidingStage((int Type, int Amount)[] Places, int Cycles, int FirstCost, int WholeCost)
{
    public const int Pieces = 8, Last = 10;

    public int Steps => Pieces * Cycles;

    /// <param name="done">How many steps the player has already taken in this stage.</param>
    public int CostAfter(int done) => FirstCost + Divide(WholeCost - Steps * FirstCost, Steps * (Steps - 1) / 2) * done;

    /// <summary>What the next step gives after this many steps in the stage.</summary>
    public (int Type, int Amount) GainAfter(int done) => (Places[done % Pieces].Type, Divide(Places[done % Pieces].Amount, Cycles));

    /// <summary>Everything that the riding art has given a player so far, by attribute: all earlier stages, and the steps that he has taken in his
    /// present stage.</summary>
    public static Dictionary<int, int> Totals(IReadOnlyList<RidingStage> stages, int stage, int done)
    {
        var gains = stages.Take(stage - 1).SelectMany(finished => finished.Places);
        if (stages.ElementAtOrDefault(stage - 1) is { } current) gains = gains.Concat(Enumerable.Range(0, done).Select(current.GainAfter));
        return gains.GroupBy(gain => gain.Type, gain => gain.Amount).ToDictionary(same => same.Key, same => same.Sum());
    }

    static int Divide(int amount, int by) => by == 0 ? 0 : amount / by;
}
