namespace Qinglan;

enum RotationType { Player = 1, Wing, Map, Pet, MonsterReward }

/// <summary>Turns the figure of a window when the player drags across it, or turns pages: those of the map of raids and of bounties, and for scripts
/// also those of wings. A touch turns one page at most.</summary>
sealed class rolRotation : Component
{
    /// <summary>Name of figures that can be turned.</summary>
    public const string Player = "ui_player";
    public const float PRECISION = 0.8f;
    const float PixelsPerShift = 100, Slack = 0.5f;
    const int LastWing = 9, FirstWing = 1;

    static bool _hasDrag, _hasUnPress = true;

    public RotationType type = RotationType.Player;
    /// <summary>How far the page has been dragged. The distance is horizontal, in spite of the name.</summary>
    public float _totalDeltaY;
    /// <summary>What is dragged, and where it stood.</summary>
    public Node? _trans;
    public Vector3 _origPos;
    public Action? _onClick;

    public static bool HasUnPress { get => _hasUnPress; set => _hasUnPress = value; }

    /// <summary>Adds an area around the place of a figure, in which the player can turn it.</summary>
    public static void AddArea(Node foot)
    {
        var area = new Node("drag", foot) { Layer = foot.Layer };
        area.Add<HitBox>(box => (box.Size, box.Center) = (new(260, 420, 0), new(0, 190, 0)));
        area.Add<rolRotation>();
    }

    public void AddOnClickAction(Action? action) => _onClick = action;
    public override void OnClick() => _onClick?.Invoke();

    /// <summary>Ends the last drag at each release, and also at each press: a page that has turned away does not get the release.</summary>
    public override void OnPress(bool down)
    {
        if (down || _hasDrag) (_totalDeltaY, _hasDrag, _hasUnPress) = (0, false, true);
    }

    public override void OnDrag(Vector2 delta)
    {
        if (type != RotationType.Player && !_hasUnPress) return;
        if (!_trans.Exists) Find();
        if (!_trans.Exists) return;
        if (type == RotationType.Player) RotateByDrag(_trans, delta);
        else if (type == RotationType.Wing) DragWing(delta);
        else if (type == RotationType.Map) MapRotation(ref _totalDeltaY, delta);
        else if (type == RotationType.MonsterReward) MonsterRewardRotation(ref _totalDeltaY, delta);
    }

    /// <summary>Turns a figure by a drag. Tiny movements of the finger are ignored.</summary>
    public static void RotateByDrag(Node figure, Vector2 delta)
    {
        if (MathF.Abs(delta.X) > Slack) figure.LocalAngles -= new Vector3(0, delta.X, 0);
    }

    public static void MapRotation(ref float total, Vector2 delta)
    {
        if (PageTurned(ref total, delta) is var way and not 0)
            Gate.instance.sendNotification(way > 0 ? MsgConstant.MSG_RAID_BTN_SHOW_NEXT : MsgConstant.MSG_RAID_BTN_SHOW_PREV);
    }

    public static void MonsterRewardRotation(ref float total, Vector2 delta)
    {
        int way = PageTurned(ref total, delta);
        if (way > 0) MonsterRewardManager.Instance.NextPage();
        else if (way < 0) MonsterRewardManager.Instance.PrevPage();
    }

    /// <summary>The wing follows the finger, as long as there is another one on that side.</summary>
    void DragWing(Vector2 delta)
    {
        _hasDrag = true;
        _totalDeltaY += delta.X / PixelsPerShift;
        int stage = WingManager.Instance.previewLadder;
        if (_totalDeltaY < 0 ? stage > LastWing : stage <= FirstWing) return;
        _trans!.LocalPosition = _origPos + new Vector3(_totalDeltaY, 0, 0);
        int way = PageTurned(ref _totalDeltaY, default);
        if (way == 0) return;
        _trans = null;
        Gate.instance.sendNotification(way > 0 ? MsgConstant.MSG_WING_DRAG_NEXT : MsgConstant.MSG_WING_DRAG_PREV);
    }

    /// <summary>Whether the drag turns the page: 1 for the next page, which comes from the right, -1 for the previous one, 0 for none yet.</summary>
    static int PageTurned(ref float total, Vector2 delta)
    {
        _hasDrag = true;
        total += delta.X / PixelsPerShift;
        if (MathF.Abs(total) <= PRECISION) return 0;
        int way = total < 0 ? 1 : -1;
        (total, _hasUnPress) = (0, false);
        return way;
    }

    void Find()
    {
        _trans = type switch
        {
            RotationType.Player => Figure(Player),
            RotationType.Wing => Figure("wing_ui"),
            RotationType.Pet => Figure("pet_ui"),
            RotationType.Map => UIManager.Instance.Camera2D?.FindOrNull("ui_raid/moveLayer"),
            RotationType.MonsterReward => UIManager.Instance.Camera2D?.FindOrNull("ui_monster_reward/cmdlist/currentcmd/touch"),
            _ => null,
        };
        if (type != RotationType.Player && _trans.Exists) _origPos = _trans.LocalPosition;
    }

    static Node? Figure(string name) => NPCManager.Instance.ModelCamera?.Node.FindOrNull(name);
}
