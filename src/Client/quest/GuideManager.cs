namespace Qinglan;

/// <summary>Holds the steps of the guide for now.</summary>
[Unbuilt]
sealed class GuideManager
{
    List<GuideVo> _enforceList = [];
    List<GuideVo> _noEnforceList = [];

    public static GuideManager Instance => One<GuideManager>.Instance;

    public Dictionary<int, GuideVo> Hash { get; } = [];

    /// <summary>Called once the table is read.</summary>
    public void Init()
    {
        _enforceList = [.. Hash.Values.Where(step => step.Enforce).OrderBy(step => step.Id)];
        _noEnforceList = [.. Hash.Values.Where(step => !step.Enforce).OrderBy(step => step.Id)];
    }

    // Called at the logout.
    [Unbuilt] public void ReLogin() { }

    [Unbuilt] public void RefrashPoint(Trigger trigger) { }
}
