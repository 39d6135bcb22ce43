namespace Qinglan;

/// <summary>Holds the titles for now.</summary>
[Unbuilt]
sealed partial class ChenghaoManager
{
    readonly Dictionary<int, ChenghaoVo> titles = [];
    readonly Dictionary<int, List<ChenghaoVo>> groups = [];
    readonly List<ChenghaoVo> groupHeads = [];

    public static ChenghaoManager Instance => One<ChenghaoManager>.Instance;

    /// <summary>In the order of the table.</summary>
    public List<ChenghaoVo> FruitionList { get; } = [];

    public ChenghaoVo? GetChenghaoVoById(int id) => titles.GetValueOrDefault(id);

    /// <summary>Files a title by its ID and its group. A second one with the same ID throws.</summary>
    public void AddChenghao(ChenghaoVo vo)
    {
        titles.Add(vo.id, vo);
        if (!groups.TryGetValue(vo.groupId, out var group))
        {
            groups.Add(vo.groupId, group = []);
            groupHeads.Add(vo);
        }
        group.Add(vo);
    }

    /// <summary>Called when all titles are there.</summary>
    public void PackChenghao() => groupHeads.Sort((a, b) => a.groupId.CompareTo(b.groupId));
}
