namespace Rules;

public static class TournamentRules
{
    /// <summary>The award package for a place, counted from 1. The first four places have one each, and all later places share the fifth.</summary>
    public static int Award(int place, int mode) => 19_000_000 + (mode + 1) * 100_000 + Math.Max(8 - place, 3);
    public const int BoutMap = 8040, BoutSeconds = 120;
    /// <summary>Rows in the settings of the tournament: the points for a victory and for a defeat.</summary>
    public const int WinRow = 12, LossRow = 13;
    /// <summary>The additional points for a victory in the final of the teams.</summary>
    public const int ChampionBonus = 20;
}
