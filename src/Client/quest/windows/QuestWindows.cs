/*
 * Lists the hunting grounds function with a delegate that calls HookTaskManager only when run.
 */
namespace Qinglan;

sealed class QuestWindows : Entries<FunctionWindow>
{
    public override IEnumerable<FunctionWindow> All => [new(FunctionName.HuntingGrounds, static _ => HookTaskManager.Instance.AskForWindow())];
}
