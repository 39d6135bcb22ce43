namespace Qinglan;

/// <summary>Holds the tasks of masters and apprentices for now.</summary>
sealed partial class JiangHuManager
{
    public static JiangHuManager Instance => One<JiangHuManager>.Instance;

    public List<Task> masterTaskVoList { get; } = [];
}
