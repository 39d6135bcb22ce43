namespace Rules;

public static class PrayerRules
{
    /// <summary>The buff of the first omen. The other omens have the buff numbers that follow.</summary>
    public const int FirstOmen = 160101;
    /// <summary>How many percent an omen adds to the chance of success of the function that it favours.</summary>
    public const int LuckPercent = 5;

    /// <summary>The functions that the first omens favour: stars, advancing, strengthening.</summary>
    static readonly int[] favoured = [FunctionName.Star, FunctionName.Advanced, FunctionName.Strengthen_equip];

    public static bool Favours(int omen, int function) => favoured.ElementAtOrDefault(omen - FirstOmen) == function;

    /// <summary>The omen that favours a function.</summary>
    public static int OmenOf(int function) => FirstOmen + Array.IndexOf(favoured, function);
}
