namespace Qinglan;

sealed class WorldBossManager
{
    public static WorldBossManager Instance => One<WorldBossManager>.Instance;

    /// <summary>Only scripts use this value. It becomes true when the player opens the bosses' page of the activities, or the forge.</summary>
    public bool isWorBosTr;
}
