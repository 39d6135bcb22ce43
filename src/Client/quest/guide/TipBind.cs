namespace Qinglan;

/// <summary>
/// Marks a widget that the guide can point at: <c>bind=4</c> in its layout, before any class that closes the window. The pointer
/// stands above all windows and follows the widget, so no list clips it and no grid moves it.
/// </summary>
sealed class TipBind : Component
{
    const int FramesBetweenChecks = 9, FirstListBind = 101, RowsInView = 5;
    const float SkipOfferDelay = 0.1f;

    public new int Id;
    /// <summary>Whether the name of the widget is the id.</summary>
    public bool AutoBind;
    /// <summary>Whether the widget is a cell of the bag. The list of the bag does not scroll while the pointer is shown.</summary>
    public bool AutoBagId;
    /// <summary>The size of the opening in the mask. If it is not set, the size of the widget or of its touch area is used.</summary>
    public Vector2 Size;
    /// <summary>Where the words stand, counted from the widget. Set it if they would cover other buttons beside the widget.</summary>
    public Vector2 Words;
    /// <summary>The step of the guide that is shown here.</summary>
    public GuideVo? vo;

    TipAnchor? pointer;

    public bool IsStart => pointer.Exists;

    static GuideManager Guide => GuideManager.Instance;

    ScrollView? List => Node.Parent?.Parent?.Parent?.GetOrNull<ScrollView>();

    public override void Start()
    {
        Guide.AddTipBind(this);
        if (!AutoBind || AutoBagId) return;
        if (Cells.TryInt(Node.Name, out int id)) Id = id;
        else Log.Error("AutoBind Faild");
    }

    public override void Update()
    {
        if (IsStart) CheckIsCloseOnHaveOpenUI();
        if (Time.Frame % FramesBetweenChecks != 0 || !Global.InCurrencyMap()) return;
        if ((vo ??= Guide.FindDisplayVo(Id)) is null) return;
        HideOrOpenGuide();
        if (!IsStart)
        {
            Guide.TriggerLock(this);
            ShowTip();
            CheckIsCloseOnHaveOpenUI();
        }
    }

    public override void LateUpdate() => pointer?.Node.WorldPosition = Node.WorldPosition;

    /// <summary>Hides the pointer together with its widget, as a mask around a hidden widget would leave nothing to tap.</summary>
    public override void OnDisable() => pointer?.Active = false;

    public override void OnDestroy()
    {
        Guide.RemoveTipBind(this);
        HideTip(false);
    }

    public override void OnClick()
    {
        if (!IsStart)
        {
            Guide.FindAlone(Id);
            return;
        }
        new Trigger(TriggerType.ButtonClick, Id).Send();
        HideTip(true);
    }

    /// <summary>Shows or hides the pointer. A forced step hides the pointers of all optional ones, as only its own widget can be tapped.</summary>
    public void CheckIsCloseOnHaveOpenUI() => pointer?.Active = Global.InCurrencyMap() && (vo is { Enforce: true } || !Guide.IsEnforceUI)
        && (vo is not { CloseUI: true } || UIManager.Instance.IsHaveWindow && !UIManager._isOpenRule) && !WouldStopFight;

    /// <summary>Whether the pointer would make the player stop his automatic fight. The button for this fight is only pointed at while he is not
    /// fighting automatically.</summary>
    bool WouldStopFight => AutoPlay.Fights && Node.GetOrNull<BtnAutoFightMsg>() is not null;

    /// <summary>If a step of a later group points at the same widget, its pointer replaces the present one.</summary>
    public void HideOrOpenGuide()
    {
        while (Guide.CurNoEnforceStep is { } next && next.TipBindId == Id && next.Group > vo?.Group)
        {
            Guide._onlyBind?.OnHook();
            pointer?.Node.Destroy();
            vo = next;
        }
    }

    public void ShowTip()
    {
        if (vo is null || UIManager.Instance.getRootTrans() is not { } root) return;
        if (vo.Enforce) Gate.Send(MsgConstant.MSG_CLOSE_MEDICINE_PANEL);
        Guide.IsEnforceUI = vo.Enforce;
        if (AutoBagId) List?.Enabled = false;
        if (Id >= FirstListBind && Cells.TryInt(Node.Parent?.Name ?? "", out int row) && row > RowsInView) List?.ScrollTo(new(70, 120));
        if (vo.Trigger == TriggerType.TriggerType9_ShowGuide) Guide.m_TipBinds.Add(this);
        Global.tipBindVo = vo;
        var screen = root.Find("Camera");
        var copy = root.Find(GuideView.PointerPath).Clone(screen, $"Tip_{Id}");
        copy.SetLayer(screen.Layer);
        (copy.Active, copy.WorldPosition) = (true, Node.WorldPosition);
        pointer = copy.Get<TipAnchor>();
        pointer.SetBindData(vo, Size != default ? Size : Node.GetOrNull<Widget>()?.Size ?? Node.GetOrNull<HitBox>()?.Size.AsVector2() ?? new(2), Words);
        if (!vo.Enforce) pointer.TakeClicksFor(Node);
    }

    public Node? GetTipGuideTransform() => pointer.Exists ? pointer.Node : null;

    public void HideTip(bool isClick)
    {
        hideGuide();
        if (!IsStart) return;
        Guide.TriggerUnLock(this);
        if (!isClick && vo is not null) Guide.CheckGroupFinshed(Id, vo.Id, vo.Group, vo.Step);
        if (AutoBagId) List?.Enabled = true;
        pointer!.Leave();
        vo = null;
        pointer = null;
        Guide.IsEnforceUI = false;
        UIManager.Instance.CheckJoyStick();
    }

    public void OnHook() => HideTip(false);

    public void showGuide() => After(SkipOfferDelay, Guide.showJumpGuide);
    public void hideGuide() => Cancel(Guide.showJumpGuide);
}
