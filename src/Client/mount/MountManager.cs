namespace Qinglan;

enum MountLab { MountLab_none = -1, MountLab_0, MountLab_1 }

/// <summary>What the server has told of the player's mounts and riding art.</summary>
sealed class MountServerSKill
{
    /// <summary>The state of each mount, by its index: 0 locked, 1 unlocked.</summary>
    public readonly int[] mounts = new int[MountManager.MAX_MOUNT_COUNT];
    /// <summary>The level of the riding art; -1 until the server has told it.</summary>
    public int mountSkillLevel = -1;
    /// <summary>The whole cycles completed in this stage of the riding art, and the pieces of the current cycle.</summary>
    public int mountSkillLevelProgress, mountSkillLevelProgress8;

    public int Steps => mountSkillLevelProgress * RidingStage.Pieces + mountSkillLevelProgress8;
}

/// <summary>The tables of the mounts, which mounts the player has, and his riding art. The other files of this class are about riding.</summary>
sealed partial class MountManager
{
    public const uint RideSkillItem1 = 5001901;
    public const int MAX_MOUNT_COUNT = 100, NoMount = 255;
    /// <summary>The states that <see cref="getUnlockMount"/> returns.</summary>
    public const int Locked = 0, Unlocked = 1, Chosen = 2;
    const int RideableType = 2;
    const string NoFirstHorse = "-99992500", NotNow = "-99992504";

    /// <summary>The number of steps that the last request has asked for; 0 once the server has told what they have brought.</summary>
    int currentTimes;

    public static MountManager Instance => One<MountManager>.Instance;

    public Dictionary<int, MountVo> mounts { get; } = [];
    public Dictionary<int, MountPictureVo> mountPicture { get; } = [];
    public Dictionary<int, MountSkillVo> mountSkil { get; } = [];
    public Dictionary<int, MountUnLockVo> mountUnLock { get; } = [];

    /// <summary>The rows of three tables, in their order.</summary>
    public List<MountVo> mountsList { get; } = [];
    public List<MountPictureVo> mountPictureList { get; } = [];
    public List<MountUnLockVo> mountUnLockList { get; } = [];

    /// <summary>The skins that can be ridden, by their index.</summary>
    public List<MountPictureVo> modelPictureList => mountPictureList.FindAll(static picture => picture.type == RideableType);

    /// <summary>The model of the mount that the shop shows.</summary>
    public Node? shopCurrentMountModel;

    public MountServerSKill CurServerData { get; } = new();
    public MountLab SelectLab { get; set; }
    /// <summary>True until the player has his first mount.</summary>
    public bool MountInLock { get; private set; } = true;

    public int CurSelectMountIndex
    {
        get;
        set
        {
            field = value;
            BtnMounts._BtnMounts?.initMount();
            Gate.Send(MsgConstant.MSG_MOUNT_UPDATE_BUTTON_STATE);
        }
    }

    public MountVo? ChosenMount => MountVoByIndex(CurSelectMountIndex);

    public MountVo? GetMountData(int key, bool add) => mounts.Row(key, add, mountsList);
    public MountPictureVo? GetMountPictureData(int key, bool add) => mountPicture.Row(key, add, mountPictureList);
    public MountSkillVo? GetMountSkilData(int key, bool add) => mountSkil.Row(key, add);
    public MountUnLockVo? GetMountUnLockData(int key, bool add) => mountUnLock.Row(key, add, mountUnLockList);
    public MountPictureVo? GetMountPictureDataByID(int key) => mountPicture.GetValueOrDefault(key);
    public MountVo? MountVoByKey(int key) => mounts.GetValueOrDefault(key);

    public MountVo? MountVoByIndex(int index)
    {
        foreach (var mount in mountsList)
            if (mount.index == index) return mount;
        return null;
    }

    public int getUnlockMount(int index) =>
        index is < 0 or >= MAX_MOUNT_COUNT ? Locked : CurServerData.mounts[index] + (index == CurSelectMountIndex ? 1 : 0);

    public void setUnLockMount(int index, int state)
    {
        if (index is < 0 or >= MAX_MOUNT_COUNT) return;
        CurServerData.mounts[index] = state;
        if (index == 0 && state == Unlocked) MountInLock = false;
    }

    public bool MountOpen(bool bShowMsg)
    {
        if (MountInLock && bShowMsg && !FollowsLeader && FastOpenManager.Instance.CheckFunctionIsOpen(FunctionName.Mounts, true))
            ViewHelper.DisplayMessageLanguage(NoFirstHorse);
        return !MountInLock;
    }

    /// <summary>True if the player may take the next step of the riding art, and the bag holds enough material for it.</summary>
    public bool CheckMountState() => CurServerData.mountSkillLevel < RidingStage.Last
        && GetMountUnLockData(CurServerData.mountSkillLevel, false) is { } stage
        && CharacterPlayer.character_property.getLevel() >= stage.rolelevel
        && ItemManager.GetInstance().GetItemNumById(RideSkillItem1) >= stage.number2;

    public void updateLevel(int level, int progress, int progress8)
    {
        var (art, view) = (CurServerData, MountView.mountView);
        int steps = level == art.mountSkillLevel ? progress * RidingStage.Pieces + progress8 - art.Steps : currentTimes;
        if (steps == 1 || steps == RidingStage.Pieces) view?.Practice.ShowBaGua(steps == 1 ? art.mountSkillLevelProgress8 + 1 : steps);
        if (view is not null && art.mountSkillLevel != -1 && art.mountSkillLevel < level)
        {
            ViewHelper.DisplayMessageLanguage("MOUNT_SKILL_UP");
            AudioManager.Instance.PlayResult(succeeded: true);
        }
        (art.mountSkillLevel, art.mountSkillLevelProgress, art.mountSkillLevelProgress8) = (level, progress, progress8);
        // The player may have had material for fewer than the eight steps.
        if (currentTimes == RidingStage.Pieces && steps < currentTimes) view?.Practice.ResetBaGua();
        currentTimes = 0;
        view?.Practice.SetMask();
    }

    public void LearnMountSkill(bool bMore)
    {
        if (CurServerData.mountSkillLevel >= RidingStage.Last)
        {
            ViewHelper.DisplayMessage("当前阶数已满");
            return;
        }
        if (Refuses(MountInLock ? NoFirstHorse : null)) return;
        if (MountView.mountView?.Practice.IsItemEnough() != true) return;
        currentTimes = bMore ? RidingStage.Pieces : 1;
        new GCAskUpRideSkillAttri(currentTimes).Send();
        Global.isXiuXi = true;
    }

    public void RequireMountOpen(int bagPos) => new GSNotifyRequestMountOpen((uint)bagPos).Send();

    public void ShowMountUnlock(int index)
    {
        if (modelPictureList.ElementAtOrDefault(index) is { } skin)
            UIManager.Instance.OpenAlone(() => UIManager.Instance.openWindowUI(DialogMountView.Window, skin));
    }

    /// <param name="opened">Called with the window once it has loaded.</param>
    public void OpenMount(Action<MountView>? opened = null)
    {
        SelectLab = MountLab.MountLab_none;
        UIManager.canOpenWindow = true;
        UIManager.Instance.openWindowAsy(MountView.Window, isCloseAll: true, complete: opened);
    }

    public void CloseMount() => UIManager.Instance.closeWindow(MountView.Window);

    /// <summary>Called when the player leaves the world, and when his role enters it again after a lost connection. What is not reset here is
    /// replaced by what the server then sends.</summary>
    public void Clear()
    {
        (CurServerData.mountSkillLevel, CurServerData.mountSkillLevelProgress, CurServerData.mountSkillLevelProgress8) = (-1, 0, 0);
        MountInLock = true;
        currentTimes = 0;
    }
}
