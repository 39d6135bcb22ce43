/*
 * Passes each use of an item to FastOpenManager.TellNotOpen, whatever its kind.
 */
namespace Qinglan;

[Unbuilt]
sealed class BossManager
{
    public static BossManager Instance => One<BossManager>.Instance;

    [Unbuilt] public void UseItemInWorldBoss(int kind) => FastOpenManager.TellNotOpen();

    [Unbuilt] public void UpdateBuffInfo(int count) { }
}
