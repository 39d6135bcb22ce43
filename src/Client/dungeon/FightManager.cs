namespace Qinglan;

/// <summary>The fight through a level, to be written: only its record stands.</summary>
[Unbuilt]
sealed partial class FightManager
{
    public static FightManager Instance => One<FightManager>.Instance;

    public FightVo ItemData { get; } = new();

    public void Clear() => MapID = time = 0;
}

sealed class FightVo
{
    /// <summary>Seconds since the fight began.</summary>
    public float Time;

    /// <summary>Seconds that are left.</summary>
    public float ReTime;
    public bool IsReTime;
}
