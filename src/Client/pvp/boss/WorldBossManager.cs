namespace Qinglan;

sealed class WorldBossManager
{
    public static WorldBossManager Instance => One<WorldBossManager>.Instance;

    /// <summary>Only scripts use this value. It is true if the window of the activities was opened at the page of the bosses.</summary>
    public bool isWorBosTr;
}
