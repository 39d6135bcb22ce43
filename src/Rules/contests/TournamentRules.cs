namespace Rules;

public static class TournamentRules
{
    /// <summary>The package for a place from 1 on. The first four have one each, all later ones share the fifth.</summary>
    public static int Award(int place, int mode) => 19_000_000 + (mode + 1) * 100_000 + Math.Max(8 - place, 3);
    public const int BoutMap = 8040, BoutSeconds = 120;
    /// <summary>Rows of the settings: the points for a victory and for a defeat.</summary>
    public const int WinRow = 12, LossRow = 13;
    /// <summary>What the victory in the teams' final brings besides.</summary>
    public const int ChampionBonus = 20;
}
