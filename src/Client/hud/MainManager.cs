namespace Qinglan;

/// <summary>What the main window keeps while it is closed, to be written.</summary>
sealed partial class MainManager
{
    public static MainManager Instance => One<MainManager>.Instance;

    /// <summary>The panel of the demon tower has been opened.</summary>
    public bool isOpenUI;
}
