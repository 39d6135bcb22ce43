namespace Qinglan;

/// <summary>Of the player's divine weapon only the look that he has chosen is known here.</summary>
[Unbuilt]
sealed class ShenBingManager
{
    public static ShenBingManager Instance => One<ShenBingManager>.Instance;

    /// <summary>0 for none.</summary>
    public uint uArtifatExterior;

    [Unbuilt] public void openWindow() => FastOpenManager.Open("ui_shenbing");

    [Unbuilt] public bool bOpen;
}
