namespace Qinglan;

/// <summary>The fight through a level, to be written: only its record stands.</summary>
sealed partial class FightManager
{
    public static FightManager Instance => One<FightManager>.Instance;

    public FightVo ItemData { get; } = new();
}

sealed partial class FightVo
{
    /// <summary>Seconds since the fight began.</summary>
    public float Time;
}
