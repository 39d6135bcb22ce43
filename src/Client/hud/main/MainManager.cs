namespace Qinglan;

/// <summary>What the panels of the HUD share, and keep when the map changes.</summary>
sealed class MainManager
{
    public static MainManager Instance => One<MainManager>.Instance;

    /// <summary>Newly gained items: those to be announced, and those to be offered for use.</summary>
    public List<ItemInfo> NewItemList { get; } = [];
    public List<ItemInfo> NewItemUseList { get; } = [];

    /// <summary>The character that the target panel shows.</summary>
    public Character? CurrentSelectCharacter { get; private set; }

    public void UpdateCurrentSelectTarget(Character? target) => CurrentSelectCharacter = target;
    public void ClearSelectTarget() => CurrentSelectCharacter = null;

    /// <summary>Called when the player leaves the world, and when his role enters it again after a lost connection: forgets the role's new items, the
    /// counters of its map and its target.</summary>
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

    /// <summary>Whether the player has locked the screen himself, so that only he unlocks it.</summary>
    public bool IsScreenLocked { get; set; }

    // ---- counters of the present map
    public bool isShowSceneCount;
    public string titleSceneCount = "";
    public List<SceneCountVo> SceneCountList { get; } = [];

    // ---- the dragon stone: what the server said last, and the local time then
    public int dragonStoneCDTime;
    public long initXuanLongShiTime;

    // ---- the soul tower: the right way on this floor, the floor, whether its boss is dead, when the tower closes, the rewards
    public uint tagoritem, ceng, koBoss, leftTiem;
    public string allst = "";
    /// <summary>Whether the panel of the soul tower has been opened.</summary>
    public bool isOpenUI;

    /// <summary>Shows the way through the soul tower, or the result once the boss is dead or the way has ended.</summary>
    public void CloseOrOpenUI()
    {
        const int bossDown = 1, wayDone = 4;
        if (koBoss <= bossDown)
            Gate.instance.sendNotification(MsgConstant.MSG_CLOSEOROPEN_MOHUNTA, koBoss != bossDown && tagoritem != wayDone);
    }

    // ---- which parts of the side panel were open before it was hidden, and whether it is hidden
    public bool _tablestate, _teamstate, _taskstate, _firststate;
}

/// <summary>A goal of a map, such as foes to defeat.</summary>
sealed class SceneCountVo
{
    public int Id, Type, Value, ValueMax;
    /// <summary>The goal's title. A cell of the map may follow it: "title|column|row".</summary>
    public string Name = "";
}
