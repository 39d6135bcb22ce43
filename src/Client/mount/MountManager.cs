namespace Qinglan;

/// <summary>Holds the tables of the mounts for now.</summary>
[Unbuilt]
sealed class MountManager
{
    public static MountManager Instance => One<MountManager>.Instance;

    public Dictionary<int, MountVo> mounts { get; } = [];
    public Dictionary<int, MountPictureVo> mountPicture { get; } = [];
    public Dictionary<int, MountSkillVo> mountSkil { get; } = [];
    public Dictionary<int, MountUnLockVo> mountUnLock { get; } = [];

    /// <summary>The mount that a window shows.</summary>
    public Node? shopCurrentMountModel;

    /// <summary>In the order of the tables.</summary>
    public List<MountVo> mountsList { get; } = [];
    public List<MountPictureVo> mountPictureList { get; } = [];
    public List<MountUnLockVo> mountUnLockList { get; } = [];

    public MountVo? GetMountData(int key, bool add) => mounts.Row(key, add, mountsList);
    public MountPictureVo? GetMountPictureData(int key, bool add) => mountPicture.Row(key, add, mountPictureList);
    public MountVo? MountVoByKey(int key) => mounts.GetValueOrDefault(key);
    public MountPictureVo? GetMountPictureDataByID(int key) => mountPicture.GetValueOrDefault(key);
    public MountSkillVo? GetMountSkilData(int key, bool add) => mountSkil.Row(key, add);
    public MountUnLockVo? GetMountUnLockData(int key, bool add) => mountUnLock.Row(key, add, mountUnLockList);

    /// <summary>The player dismounts if a map does not bear his mount; to be written.</summary>
    [Unbuilt] public void LeaveMountFor(MapDataItem map) { }

    /// <summary>Somebody rides with others, to be written.</summary>
    [Unbuilt] public void NotifyMounting(uint rider, byte index, uint main, List<uint> others) { }
    [Unbuilt] public void UpMount(bool bInSate, bool bShowTips) { }
    [Unbuilt] public void downMount(Action? done) { }

    /// <summary>Mounting has just been asked for.</summary>
    public bool isUpmount;

    [Unbuilt] public bool CheckMountState() => false;
    [Unbuilt] public void OpenMount() => FastOpenManager.Open("ui_mounts");

    // Called at the logout.
    [Unbuilt] public void Clear() { }

    [Unbuilt] public void RequireMountOpen(int instanceId) => FastOpenManager.TellNotOpen();
    [Unbuilt] public bool MountOpen(bool showMessage) => FastOpenManager.Instance.CheckFunctionIsOpen(FunctionName.Mounts, showMessage);

    [Unbuilt] public void DownByDialog(bool asked) => FastOpenManager.TellNotOpen();
    [Unbuilt] public void InvitingMount(uint role) => FastOpenManager.TellNotOpen();
    [Unbuilt] public void ApplyMountHelp(Character owner, uint role) => FastOpenManager.TellNotOpen();
    [Unbuilt] public void Click_oneKeyForSit() => FastOpenManager.TellNotOpen();
}
