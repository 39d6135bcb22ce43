/*
 * One shared instance carries a public flag, which starts as false.
 */
namespace Qinglan;

[Unbuilt]
sealed class WorldBossManager
{
    public static WorldBossManager Instance => One<WorldBossManager>.Instance;

    public bool isWorBosTr;
}
