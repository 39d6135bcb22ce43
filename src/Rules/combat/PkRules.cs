namespace Rules;

/// <summary>Which player may attack which, and what it costs to kill one.</summary>
public static class PkRules
{
    /// <summary>Nobody begins a fight with a player below this level.</summary>
    public const int LeastLevel = 30;
    /// <summary>From so much guilt on a name is red.</summary>
    public const int RedName = 20;
    public const int GuiltOfKill = 10, GuiltOfTablet = 10, CrystalsForGuilt = 100;
    /// <summary>Seconds for which an attack allows striking back, and one without need leaves its mark on the name.</summary>
    public const int Grudge = 60;

    /// <param name="HasAttacked">He has attacked the one who asks, not long ago.</param>
    /// <param name="SameGuild">Or the same alliance.</param>
    /// <param name="IsOutlaw">He has attacked somebody harmless, not long ago.</param>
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

    /// <summary>Nobody is blamed for defending himself, or for fighting a murderer or an outlaw.</summary>
    public static bool IsCrime(bool began, int victimsGuilt, bool victimIsOutlaw) => began && victimsGuilt < RedName && !victimIsOutlaw;
}
