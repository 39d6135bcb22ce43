namespace Qinglan;

/// <summary>Of the player's divine weapon only the look that he has chosen is known here.</summary>
sealed class ShenBingManager
{
    public static ShenBingManager Instance => One<ShenBingManager>.Instance;

    /// <summary>0 for none.</summary>
    public uint uArtifatExterior;

    public void openWindow() => FastOpenManager.Open("ui_shenbing");
}
