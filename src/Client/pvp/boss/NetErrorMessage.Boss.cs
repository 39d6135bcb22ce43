/*
 * Updates the buff info only when the server reports a successful purchase.
 */
namespace Qinglan;

partial class NetErrorMessage
{
    [ResultOf(eC2GType.C2G_AskUseItemInWorldBoss)]
    public static bool BossBuffBought(int code)
    {
        if (code == Success) BossManager.Instance.UpdateBuffInfo();
        return code == Success;
    }
}
