namespace Qinglan;

/// <summary>Shows what the server tells of fights, to be written.</summary>
sealed partial class BattleMMOMain
{
    /// <summary>A number rises over whoever was healed.</summary>
    public static void CureAppear(Character healed, int amount) { }
}
