namespace Qinglan;

/// <summary>What the panels around the world share, and keep from map to map.</summary>
sealed class MainManager
{
    public static MainManager Instance => One<MainManager>.Instance;

    /// <summary>Newly gained items: to be told of, and to be offered for use.</summary>
    public List<ItemInfo> NewItemList { get; } = [];
    public List<ItemInfo> NewItemUseList { get; } = [];

    /// <summary>Whom the target panel shows.</summary>
    public Character? CurrentSelectCharacter { get; private set; }

    public void UpdateCurrentSelectTarget(Character? target) => CurrentSelectCharacter = target;
    public void ClearSelectTarget() => CurrentSelectCharacter = null;

    /// <summary>The logout: the next role has other things, and other goals.</summary>
    public void Clear()
    {
        NewItemList.Clear();
        NewItemUseList.Clear();
        SceneCountList.Clear();
        ClearSelectTarget();
        dragonStoneCDTime = 0;
        initXuanLongShiTime = 0;
        isShowSceneCount = isOpenUI = _firststate = false;
    }

    /// <summary>The player has locked the screen, and only he unlocks it.</summary>
    public bool IsScreenLocked { get; set; }

    // ---- counters of the present map
    public bool isShowSceneCount;
    public string titleSceneCount = "";
    public List<SceneCountVo> SceneCountList { get; } = [];

    // ---- the dragon stone: what the server said last, and the local time then
    public int dragonStoneCDTime;
    public long initXuanLongShiTime;

    // ---- the soul tower: where its way stands, the floor, whether its boss is down, when it ends, what it gives
    public uint tagoritem, ceng, koBoss, leftTiem;
    public string allst = "";
    /// <summary>The panel of the tower has been opened.</summary>
    public bool isOpenUI;

    /// <summary>Shows the way through the tower, or what came of it.</summary>
    public void CloseOrOpenUI()
    {
        const int bossDown = 1, wayDone = 4;
        if (koBoss <= bossDown)
            Gate.instance.sendNotification(MsgConstant.MSG_CLOSEOROPEN_MOHUNTA, koBoss != bossDown && tagoritem != wayDone);
    }

    // ---- which parts of the side panel were open before it was hidden, if it is
    public bool _tablestate, _teamstate, _taskstate, _firststate;
}

/// <summary>A goal of a map, such as foes to defeat.</summary>
sealed class SceneCountVo
{
    public int Id, Type, Value, ValueMax;
    /// <summary>May name a place too: "title|column|row".</summary>
    public string Name = "";
}
