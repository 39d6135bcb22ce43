namespace Rules;

public static class TournamentRules
{
    /// <summary>The package for a place from 1 on. The first four have one each, all later ones share the fifth.</summary>
    public static int Award(int place, int mode) => 19_000_000 + (mode + 1) * 100_000 + Math.Max(8 - place, 3);
}
