namespace Qinglan;

sealed class QuestWindows : Entries<FunctionWindow>
{
    /// <summary>Where the tasks lead that ask for a level.</summary>
    const int HuntingGrounds = 901700;

    public override IEnumerable<FunctionWindow> All => [new(HuntingGrounds, static _ => HookTaskManager.Instance.AskForWindow())];
}
