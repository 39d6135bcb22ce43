namespace Qinglan;

/// <summary>Holds the places for automatic fighting for now.</summary>
sealed partial class HookTaskManager
{
    public static HookTaskManager Instance => One<HookTaskManager>.Instance;

    public Dictionary<int, HookTaskVo> HookTaskHash { get; } = [];
}
