namespace Qinglan;

/// <summary>While the player arranges his home: lists each kind of furniture with its number in store, and confirms, turns or takes back the piece
/// that he drags.</summary>
sealed class NewHomeHouseView : NewHomeWindow
{
    const int Styles = 5, Kinds = 9, FirstCourtyardKind = 6;
    /// <summary>How high the bar stands above its piece, in halves of the screen's height.</summary>
    const float y = 0.35f;
    /// <summary>The highest place of the bar, as a share of the screen's height.</summary>
    const float HighestBar = 0.88f;

    [Child("JiaJuTopUI")] Node JiaJuTopUI = null!;
    [Child("JiaJuTopUI/gou")] Image DuiHao = null!;
    [Child("YeQianLiang")] Node StyleLiang = null!;
    [Child("StyleLiang")] Node KindLiang = null!;
    [Child("items/item")] Node tempItem = null!;

    /// <summary>What is listed: indoors or courtyard, the style, the kind.</summary>
    int Param1 = HomeRules.Indoors, Param2 = 1, Param3 = 1;

    /// <summary>Whether the player presses a style, a kind or a piece of the lists. Meanwhile he drags no furniture.</summary>
    public bool PressUI;
    public Vector3 selectItemOldPos, selectItemOldTurn;

    public static NewHomeHouseView? instance => UIManager.Instance.ViewOf<NewHomeHouseView>(UiNameConst.ui_NewHomeHouseView);

    static ItemManager Items => ItemManager.GetInstance();
    public bool canPos => !ChongDiePos && !OutMapPos;
    public JiaJuItemInfo? nowSelectInfo => nowSelectItem?.OwnerNPC is { } piece ? Items.FindJiaJuByNPCid((int)piece.npcID) : null;

    /// <summary>Whether the selected piece overlaps another one.</summary>
    public bool ChongDiePos { get; set => SetGouGray(ref field, value); }
    /// <summary>Whether the selected piece stands on ground that is not allowed for it.</summary>
    public bool OutMapPos { get; set => SetGouGray(ref field, value); }

    /// <summary>The selected piece. If the player leaves a piece without confirming its new place, it returns to the old one, which is the only place
    /// that the server knows. A new piece is still unknown to the server, and stays if it may stand there.</summary>
    public NPCAction? nowSelectItem
    {
        get => field.Exists ? field : null;
        set
        {
            if (field is { Exists: true, OwnerNPC: { } piece } && (piece.InstanceId != 0 || !canPos)) field.PutBack(selectItemOldPos, selectItemOldTurn);
            field = value;
            if (value is not null) (selectItemOldPos, selectItemOldTurn) = (value.Node.LocalPosition, value.Node.LocalAngles);
            // No event reports that an overlap has ended because the other piece was removed.
            ChongDiePos = false;
            JiaJuTopUI.Active = value is not null;
        }
    }

    public override void OnOpneUI(object? args)
    {
        OnTap("Back", GoOutHome);
        OnTap("JiaJuTopUI/gou", ClickDuiHao);
        OnTap("JiaJuTopUI/cha", ClickCuoHao);
        OnTap("JiaJuTopUI/rotate", ClickXuanZhuan);
        foreach (var button in F("HomeViewSwitch").Children) OnPressed(button, () => Choose(ref Param2, StyleLiang, button));
        foreach (var button in F("HomeViewKinds").Children) OnPressed(button, () => Choose(ref Param3, KindLiang, button));
        SetStyleAndKindBtnActive();
        MoveHud(away: true);
    }

    /// <summary>Runs however the window is closed. Removes the new pieces that were not confirmed, and shows the HUD again.</summary>
    public override void OnDisable()
    {
        base.OnDisable();
        DelYuLanNPC();
        MoveHud(away: false);
    }

    static void MoveHud(bool away)
    {
        foreach (var view in (ReadOnlySpan<Component?>)[MainView.mainView, ShortcutView._shortCutView])
            if (view.Exists) Global.MoveOutView2(view.Node, away);
    }

    public override void LateUpdate()
    {
        if (HomeType == 0)
        {
            UIManager.Instance.closeWindow(UiNameConst.ui_NewHomeHouseView);
            return;
        }
        if (HomeType != Param1) SetStyleAndKindBtnActive();
        // A change between house and courtyard shows the HUD again, so it has to be moved away once more.
        MoveHud(away: true);
        JiaJuTopUI.Active = nowSelectItem is not null;
        if (nowSelectItem is not { } piece || !Global.camera.Exists || UIManager.Instance.GetUICamera() is not { } camera) return;
        var above = Global.camera.ToScreen(piece.Node.WorldPosition) + new Vector3(0, y * App.ScreenSize.Y / 2, 0);
        // There is no room for the bar above a piece that hangs on the wall, so it stands lower.
        if (above.Y > App.ScreenSize.Y * HighestBar) above.Y -= y * App.ScreenSize.Y * 0.7f;
        JiaJuTopUI.WorldPosition = camera.ToWorld(above) with { Z = 0 };
    }

    // ---- the list

    public void SetStyleAndKindBtnActive()
    {
        if (HomeType != Param1) (Param1, Param2, Param3) = (HomeType, 1, HomeType == HomeRules.Courtyard ? FirstCourtyardKind : 1);
        var pieces = Items.JiaJuData.FindAll(piece => piece.JiaJuType == Param1);
        for (int style = 1; style <= Styles; style++) F($"HomeViewSwitch/{style}").Active = pieces.Exists(piece => piece.JiaJuStyle == style);
        for (int kind = 1; kind <= Kinds; kind++) F($"HomeViewKinds/{kind}").Active = pieces.Exists(piece => piece.JiaJuClass == kind);
        Mark(StyleLiang, F($"HomeViewSwitch/{Param2}"));
        Choose(ref Param3, KindLiang, F($"HomeViewKinds/{Param3}"));
    }

    public void ShowJiaJuItem()
    {
        ViewHelper.FormatTemplate(tempItem, F("items/grid"), Items.FindTheStyleAndKindJiaJu(Param1, Param2, Param3), (JiaJuItemInfo piece, Node cell) =>
        {
            cell.Get<Image>("jiajuPic").Texture = SourceManager.Instance.getTextByIconName(piece.ItemPlate?.icon);
            cell.Get<Label>("jiajuNum").Text = $"{piece.nCanUseNum}";
            OnPressed(cell, () => ShowTips(piece, cell));
        });
        F<ScrollView>("items").Reset();
    }

    static void ShowTips(JiaJuItemInfo piece, Node cell)
    {
        TipsManager.Instance.TipsOpenWindow = TipsOpenWindowType.NewHomeHouseView;
        TipsManager.Instance.ShowCommonInfo(new ItemInfo(piece.ID, 0, (uint)piece.nCanUseNum, 0), cell);
    }

    void Choose(ref int listed, Node marker, Node button)
    {
        listed = button.Number();
        ShowJiaJuItem();
        Mark(marker, button);
    }

    void OnPressed(Node widget, Action action)
    {
        widget.Events.Press = (_, down) => PressUI = down;
        widget.Events.Click = _ => action();
    }

    // ---- the selected piece

    public void UseJiaJuItem(ItemInfo item)
    {
        if (Items.FindJiaJuById(item.Id) is not { } kind) return;
        if (HomeRules.IsStyleClass(kind.JiaJuClass))
        {
            FastOpenManager.Open(NewHomeYuLan.Window, args: item);
            return;
        }
        DelYuLanNPC();
        if (AStarAlgorithm.GetInstance().GamePointToIndex(Me.mirroPos, out int x, out int z))
            NPCManager.Instance.SaveDynamicNPC(0, (uint)kind.NPCid, x, z, 0, false);
    }

    static bool IsPreview(NPC npc) => npc is { InstanceId: 0, npcType: eNpcType.eJiaJu };

    /// <summary>Removes the new pieces whose places the player has not confirmed. The server does not know these pieces.</summary>
    public void DelYuLanNPC()
    {
        var standing = NPCManager.Instance.instanceNPCs;
        foreach (var preview in standing.FindAll(IsPreview))
        {
            preview.RemoveFigure();
            standing.Remove(preview);
        }
        nowSelectItem = null;
    }

    void SetGouGray(ref bool flag, bool value)
    {
        flag = value;
        DuiHao.Color = canPos ? ColorConst.Color_White_Color : ColorConst.Color_Red_Color;
    }

    public void ClickXuanZhuan()
    {
        if (nowSelectItem is not { OwnerNPC: { } piece } action) return;
        action.Node.LocalAngles = piece.rotatePosEuler = new(0, (piece.rotatePosEuler.Y + 180) % 360, 0);
    }

    public void ClickDuiHao()
    {
        if (!canPos || nowSelectItem?.OwnerNPC is not { } piece || nowSelectInfo is not { } kind) return;
        var (action, id) = piece.InstanceId == 0 ? (FurnitureAction.Place, kind.ID) : (FurnitureAction.Move, piece.InstanceId);
        NetBase.GetInstance().Require902((uint)action, id, piece.GridX, piece.GridZ, (int)piece.rotatePosEuler.Y);
        (selectItemOldPos, selectItemOldTurn) = (nowSelectItem.Node.LocalPosition, nowSelectItem.Node.LocalAngles);
        FinishWith(piece);
    }

    public void ClickCuoHao()
    {
        if (nowSelectItem?.OwnerNPC is not { } piece) return;
        if (piece.InstanceId != 0) NetBase.GetInstance().Require902((uint)FurnitureAction.TakeBack, piece.InstanceId, 0, 0, 0);
        FinishWith(piece);
    }

    /// <summary>Ends the work on a piece. If a new piece without a confirmed place still stands there, it is selected again.</summary>
    void FinishWith(NPC piece)
    {
        if (piece.InstanceId == 0) DelYuLanNPC();
        else nowSelectItem = NPCManager.Instance.instanceNPCs.Find(IsPreview)?.Action;
    }
}
