namespace Qinglan;

/// <summary>Holds the tasks and points of masters and apprentices for now.</summary>
[Unbuilt]
sealed partial class JiangHuManager
{
    public static JiangHuManager Instance => One<JiangHuManager>.Instance;

    /// <summary>The player's master, or whom he is married to, for his title.</summary>
    public string chenghaoMasterName = "";

    public List<Task> masterTaskVoList { get; } = [];

    public Dictionary<int, ShiTuJiFenData> shiTuJiFen { get; } = [];
    /// <summary>The same in the order of the table.</summary>
    public List<ShiTuJiFenData> TeachResultVoList { get; } = [];

    public ShiTuJiFenData? GetShiTuJiFenData(int key, bool add) => shiTuJiFen.Row(key, add, TeachResultVoList);

    public readonly List<MasterDataVo> teacherVoList = [], PupilVoList = [], Applications = [];
    public bool hasScanTask, IsShieldApply;
    [Unbuilt] public int CurTeacherJiFen;

    // Called at the logout.
    [Unbuilt] public void ClearData() { }
}
