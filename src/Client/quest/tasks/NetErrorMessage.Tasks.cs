/*
 * Announces a successful daily task request, worded by whether isGiveUpTask is set.
 */
namespace Qinglan;

partial class NetErrorMessage
{
    [ResultOf(eC2GType.C2G_GCAcceptDialyTaskReq)]
    public static bool TaskTakenOrGivenUp(int code)
    {
        var tasks = TaskManager.Instance;
        if (code == Success) ViewHelper.DisplayMessageLanguage(tasks.isGiveUpTask ? "任务放弃成功" : "DialyTask_HaveGet");
        // Cleared on failure too, or a later success could be announced as giving up.
        tasks.isGiveUpTask = false;
        return code == Success;
    }
}
