namespace Qinglan;

// What the main window asks of the features of this folder: their records, and the ways to their windows.

partial class RankManager
{
    public void OpenWindow() => FastOpenManager.Open("ui_rank");
}

sealed partial class WorldBossManager
{
    public static WorldBossManager Instance => One<WorldBossManager>.Instance;

    public bool isWorBosTr;
}

sealed partial class BossManager
{
    public static BossManager Instance => One<BossManager>.Instance;

    public void UseItemInWorldBoss(int kind) => FastOpenManager.TellNotOpen();
}
