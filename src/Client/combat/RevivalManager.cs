namespace Qinglan;

/// <summary>How defeated players come back, to be written.</summary>
sealed partial class RevivalManager
{
    public static RevivalManager Instance => One<RevivalManager>.Instance;

    /// <summary>How often the player has come back in this map.</summary>
    public int RevivalTimes { get; set; }
}
