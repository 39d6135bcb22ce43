namespace Qinglan;

/// <summary>A point that takes the player to another map when he walks into it.</summary>
sealed class TransferTrigger : Component
{
    public uint nMapId;
    /// <summary>The kind of task to which this point belongs. Without a kind the point does nothing.</summary>
    public TaskType taskType;

    /// <summary>A point whose layout names its map gets its board at once.</summary>
    public override void Start()
    {
        if (nMapId != 0 && Node.GetOrNull<TransferPointHUD>() is null) SetTransferInfo(nMapId, taskType);
    }

    public void SetTransferInfo(uint mapId, TaskType type)
    {
        (nMapId, taskType) = (mapId, type);
        var board = Node.GetOrAdd<TransferPointHUD>();
        board.GenerateHeadUI(board.headBoardName = ConfigDataManager.GetInstance().getMapConfig().getMapData((int)mapId).name);
    }

    public override void OnEnter(HitArea other)
    {
        if (other.Node.GetOrNull<CharacterPlayer>() is not { } me || nMapId == 0 || taskType == TaskType.TaskType_None) return;
        TaskManager.Instance.IsTaskFollow = false;
        me.PathFinding?.Abandon();
        if (taskType != TaskType.TaskType_QuMo)
        {
            MessageManager.Instance.sendMessageChangeScene((int)nMapId, true, true);
            return;
        }
        ShortcutManager.Instance.ChangeFightAutoState(false, false);
        if (MessageManager.Instance.CheckChangeScene((int)nMapId, true)) LuaAction.sendAction(LuaAction.ACTION_GET_Task_Exorcism, nMapId, 0);
    }
}

/// <summary>The board over a transfer point. While the player is near, it shows the name of the map to which the point leads.</summary>
[Order(200)]
sealed class TransferPointHUD : Component
{
    const string Board = "UI/Prefab/HeadBoard/transfer_point_head_board";
    const float Near = 7, UsualHeight = 0.7f;

    public string headBoardName = "", backgroundName = "";
    public bool m_bVisible = true;

    Overhead? board;
    float fboxHeight;

    public Node? headPanel => board.Exists ? board.Node : null;

    bool IsWanted => m_bVisible && CharacterPlayer.sPlayerMe is { Exists: true } me
        && Vector3.Distance(me.Node.WorldPosition, Node.WorldPosition) <= Near
        && MainView.mainView is { Exists: true, Active: true } && Global.InCurrencyMap() && VirtualJoyStickProperty.IsJoyStickEnable();

    public override void Start()
    {
        if (headBoardName.Length > 0) GenerateHeadUI(headBoardName);
    }

    public override void OnEnable() => EDispatcher.GetInstance().HUDNeedHideShow += OnHUDNeedHideShow;

    public override void OnDisable()
    {
        EDispatcher.GetInstance().HUDNeedHideShow -= OnHUDNeedHideShow;
        headPanel?.Active = false;
    }

    public override void OnDestroy() => headPanel?.Destroy();

    public override void LateUpdate()
    {
        if (!board.Exists) return;
        if (IsWanted) board.Follow(Node.WorldPosition + new Vector3(0, fboxHeight, 0));
        else board.Active = false;
    }

    public void OnHUDNeedHideShow(bool visible) => m_bVisible = visible;

    public void GenerateHeadUI(string name)
    {
        if (!board.Exists && (board = Overhead.Make(Board, Node.Name + "_headboard")) is null) return;
        fboxHeight = Node.GetOrNull<HitCapsule>()?.Height ?? UsualHeight;
        if (backgroundName.Length > 0) board.Node.GetOrNull<Image>("background_panel/background")?.Sprite = backgroundName;
        SetHeadUIData(name);
    }

    public void SetHeadUIData(string name) => headPanel?.GetOrNull<Label>("name")?.Text = name;
}
