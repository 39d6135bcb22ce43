namespace Rules;

/// <summary>Which player may attack which, and what it costs to kill one.</summary>
public static class PkRules
{
    /// <summary>Players below this level cannot be attacked first.</summary>
    public const int LeastLevel = 30;
    /// <summary>A player with at least this much guilt has a red name.</summary>
    public const int RedName = 20;
    public const int GuiltOfKill = 10, GuiltOfTablet = 10, CrystalsForGuilt = 100;
    /// <summary>Seconds for which an attacked player may strike back, and for which the name of an attacker is marked if his victim was
    /// harmless.</summary>
    public const int Grudge = 60;

    /// <param name="HasAttacked">True if the opponent has recently attacked the player who wants to attack him.</param>
    /// <param name="SameGuild">True if both players are in the same guild or the same alliance.</param>
    /// <param name="IsOutlaw">True if the opponent has recently attacked a harmless player.</param>
    public readonly record struct Opponent(int Level, int Guilt, bool HasAttacked, bool SameGuild = false, bool SameCamp = true, bool IsOutlaw = false);

    public static bool MayAttack(BATTLE_MODE mode, in Opponent other) => mode switch
    {
        BATTLE_MODE.BM_PEASE => other.HasAttacked,
        _ when other.Level < LeastLevel => false,
        BATTLE_MODE.BM_GOODWILL => other.Guilt >= RedName || other.IsOutlaw || other.HasAttacked,
        BATTLE_MODE.BM_UNION or BATTLE_MODE.BM_BUND => !other.SameGuild,
        BATTLE_MODE.BM_CAMP => !other.SameCamp,
        _ => true,
    };

    /// <summary>Whether killing a player is a crime. It is none in self-defence, or if the victim is a murderer or an outlaw.</summary>
    public static bool IsCrime(bool began, int victimsGuilt, bool victimIsOutlaw) => began && victimsGuilt < RedName && !victimIsOutlaw;
}
