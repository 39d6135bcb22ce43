namespace Qinglan;

sealed class WorldBossManager
{
    public static WorldBossManager Instance => One<WorldBossManager>.Instance;

    /// <summary>For scripts: the activities were opened at the page of the bosses.</summary>
    public bool isWorBosTr;
}
