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
    /// <summary>The widget's name is the id.</summary>
    public bool AutoBind;
    /// <summary>A cell of the bag: its list stands still while the pointer shows.</summary>
    public bool AutoBagId;
    /// <summary>Of the opening in the mask; if it is not set, that of the widget, or of what can be touched.</summary>
    public Vector2 Size;
    /// <summary>Where the words stand, seen from the widget, if beside it they would lie over other buttons.</summary>
    public Vector2 Words;
    /// <summary>The step that it shows.</summary>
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

    /// <summary>A mask around a hidden widget would leave nothing to tap.</summary>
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

    /// <summary>Nothing but the widget of a forced step can be tapped, so that others are not pointed at meanwhile.</summary>
    public void CheckIsCloseOnHaveOpenUI() => pointer?.Active = Global.InCurrencyMap() && (vo is { Enforce: true } || !Guide.IsEnforceUI)
        && (vo is not { CloseUI: true } || UIManager.Instance.IsHaveWindow && !UIManager._isOpenRule) && !WouldStopFight;

    /// <summary>The button that lets him fight by himself is shown to him once he no longer does.</summary>
    bool WouldStopFight => AutoPlay.Fights && Node.GetOrNull<BtnAutoFightMsg>() is not null;

    /// <summary>A later group that points at the same widget takes it over.</summary>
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
