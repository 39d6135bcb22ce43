namespace Qinglan;

/// <summary>Keeps how the player's run through a level goes.</summary>
sealed class AwardManager
{
    public static AwardManager Instance => One<AwardManager>.Instance;

    public AwardVo Vo { get; set; } = new();

    /// <summary>The player leaves the level.</summary>
    public void ClearOtherInfo() => Vo.IsUseRevive = false;
}

sealed class AwardVo
{
    /// <summary>A revival that was bought lowers the grade.</summary>
    public bool IsUseRevive;
}
