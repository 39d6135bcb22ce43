namespace Qinglan;

sealed class BossManager
{
    public static BossManager Instance => One<BossManager>.Instance;

    public void UseItemInWorldBoss(int kind) => FastOpenManager.TellNotOpen();
}
