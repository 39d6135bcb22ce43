/*
 * Draws the worn pieces, the sockets of the chosen piece and the foldable rows of gems that fit
 * it. InlayManager holds the choice and the sorted gems, so it has to be up to date before a draw
 * method runs. DisplayInfo redraws pieces and sockets, DisplayCanGem rebuilds the rows of types,
 * and updateFormuList folds them and lays them out. Changes of bag or level go through ResetData
 * while the page is shown.
 */
namespace Qinglan;

/// <summary>The page of gems in the equipment window: the worn pieces, the sockets of the chosen one, and the gems that fit it.</summary>
sealed class InlayEquipView : HelperView
{
    const int MAXGEMS = EquipmentRules.GemsOfPart;
    /// <summary>The distance between the small gems in the row of a piece.</summary>
    const float GemStep = 38;

    [Child("left/itemList")] ScrollView pieceList = null!;
    [Child("left/itemList/itemTemp")] Node _itemTemp = null!;
    [Child("left/itemList/InlayGrid")] Node _itemGrid = null!;
    [Child("left/nullTip")] Node _nullTip = null!;
    [Child("left/btnRouShen")] Node btnRouShen = null!;
    [Child("left/btnFenShen")] Node btnFenShen = null!;
    [Child("left/select")] Node selectRouShenOrFenShen = null!;
    [Child("middle")] Node _middlePanel = null!;
    [Child("middle/item/itembg/icon")] Image _equipIcon = null!;
    [Child("middle/item/itemName")] Label _equipName = null!;
    [Child("middle/item/level")] Label _equipLevel = null!;
    [Child("right")] Node _rightPanel = null!;
    [Child("right/list")] ScrollView _list = null!;
    [Child("right/list/tagTemp")] Node _tempTemplate = null!;
    [Child("right/list/Grid")] Node _tempGrid = null!;
    [Child("right/none")] Node _noGem = null!;

    /// <summary>The number of the unfolded row; -1 for none.</summary>
    int selectType = -1;

    static InlayManager Inlays => InlayManager.Instance;
    static List<GemType> TypesOfPiece => Inlays._equipPartGem.GetValueOrDefault(Inlays.SelectVo?.EquipType ?? eEquipPart.eNone, []);

    public override ViewMediator Register() => new InlayEquipMediator(this);

    public override void Wake()
    {
        btnRouShen.Events.Click += OnClickRefreshEquips;
        btnFenShen.Events.Click += OnClickRefreshEquips;
        for (int i = 0; i < MAXGEMS; i++) F($"middle/Grid/{i}/itembg/add").Events.Click = static _ => OfferGem();
    }

    public override void OnEnable()
    {
        base.OnEnable();
        NPCManager.Instance.createCamera(false);
        WhileShown(() => Dispatcher.BagItemChange += ResetData, () => Dispatcher.BagItemChange -= ResetData);
        // A new level allows higher gems.
        WhileShown(() => Dispatcher.PlayerLevel += ResetData, () => Dispatcher.PlayerLevel -= ResetData);
        FollowGrowth(DisplayEquipInfo);
    }

    public override void OnDisable()
    {
        base.OnDisable();
        // UpdateView selects piece 0 only while SelectVo is null, so clearing it here, together
        // with the flag below, makes the next opening start at the first piece of the role.
        Inlays.SelectVo = null;
        Inlays._selectType = GemType.None;
        Inlays.isRouShenOrFenShenEquip = true;
        Inlays.currentSelectInInlayView = 0;
        selectRouShenOrFenShen.LocalPosition = btnRouShen.LocalPosition;
    }

    // ---- pieces

    public void OnClickRefreshEquips(Node tab)
    {
        // Both sides are true for the role's tab while the role is shown, and both false for the
        // clone's tab while the clone is shown: the tab is already open.
        if (Inlays.isRouShenOrFenShenEquip == (tab == btnRouShen)) return;
        selectRouShenOrFenShen.LocalPosition = tab.LocalPosition;
        // The flag has to change before SelectPiece, since ShownPieces reads it to decide whose
        // equipment to list. With no pieces there, SelectPiece keeps the former SelectVo, and
        // DisplayInfo hides the panels.
        Inlays.isRouShenOrFenShenEquip = tab == btnRouShen;
        Inlays.SelectPiece(0);
        DisplayInfo();
        pieceList.Reset();
        DisplayCanGem(true);
    }

    public bool IsShowNullPanel()
    {
        bool empty = Inlays.ShownPieces.Count == 0;
        _nullTip.Active = empty;
        _middlePanel.Active = _rightPanel.Active = _itemGrid.Active = !empty;
        return empty;
    }

    public void DisplayInfo()
    {
        DisPlayItemList();
        DisplayEquipInfo();
    }

    public void DisPlayItemList()
    {
        if (!IsShowNullPanel()) ViewHelper.FormatTemplate(_itemTemp, _itemGrid, Inlays.ShownPieces, ShowPiece);
    }

    public void DisplayEquipInfo()
    {
        if (Inlays.SelectVo is not { } piece) return;
        foreach (var row in _itemGrid.Children) row.Find("select").Active = row.Number() == Inlays.currentSelectInInlayView;
        _equipIcon.Texture = IconOf(piece.Item);
        _equipName.Text = piece.Item.name;
        _equipLevel.Text = $"{piece.Item.usedLevel}级  {BagManager.Instance.GetEquipPartString(piece.EquipType)}";
        DsiplayGem(piece);
    }

    public void DsiplayGem(EquipmentVo piece)
    {
        if (StrengThenManager.Instance.GetEquipPartByPart(InlayManager.WornPart(piece)) is not { } part) return;
        for (int i = 0; i < MAXGEMS; i++)
        {
            var socket = F<InlayDisplayGem>($"middle/Grid/{i}");
            // A missing entry gives 0, so that socket counts as open. With an unlock level of 40,
            // a player of level 39 sees the lock and one of level 40 a free socket; a gem already
            // set is shown without regard to the level.
            int level = part.UnLockLevel.ElementAtOrDefault(i);
            if (MergeManager.Instance.GetGemVoById(Inlays.SocketsOf(piece)!.Gems[i].Id) is { } gem)
            {
                var item = MergeManager.FindItem(gem.Id);
                socket.DisplayGem(item.icon, item.name, GemRaise.PropertyOf(gem), GemRaise.AmountOf(gem));
            }
            else if (CharacterPlayer.character_property.level < level) socket.IsLock(level);
            else socket.CanInlay();
        }
    }

    static void ShowPiece(EquipmentVo piece, Node row)
    {
        row.Get<Image>("icon").Texture = IconOf(piece.Item);
        row.Get<Label>("itemName").Text = ColorConst.GetClearColorString(piece.Item.name);
        row.Get<StrengThenDisplayItem>("icon").Display(piece.InstanceId);
        var holder = row.Find("Grid");
        holder.DestroyChildren();
        // Index runs before Where, so i stays the number of the socket and a gap marks an empty
        // one: gems in sockets 0 and 2 stand at 0 and 76.
        foreach (var (i, socket) in (Inlays.SocketsOf(piece)?.Gems ?? []).Index().Where(one => one.Item.Id != 0))
        {
            var gem = row.Find("ownItem").Clone(holder);
            (gem.Active, gem.LocalPosition) = (true, new(GemStep * i, 0, 0));
            gem.Get<Image>().Texture = IconOf(MergeManager.FindItem(socket.Id));
        }
    }

    static Texture? IconOf(ItemTemplate item) => SourceManager.Instance.getTextByIconName(item.icon);

    // ---- gems

    /// <summary>Tells the player to choose a gem from the list. If none of his gems fits, he is offered the smallest one that does.</summary>
    static void OfferGem()
    {
        // The offer looks at the first type of the piece only. If the table has no gem of that
        // type, MinBy gives null and nothing is offered.
        var smallest = MergeManager.Instance.GemHash.Values.Where(gem => gem.Type == TypesOfPiece.FirstOrDefault()).MinBy(gem => gem.Level);
        if (Inlays.SelectGems.Count > 0) ViewHelper.DisplayMessageLanguage("inlay_no_select_gem");
        else if (smallest is not null) FeebManager.Instance.CheckIsHave((uint)smallest.Id, 1);
    }

    public void ResetData()
    {
        Inlays.ResetData();
        updateFormuList(selectType);
    }

    /// <param name="isDefaultSelect">True unfolds the first row, false the row that was unfolded before.</param>
    public void DisplayCanGem(bool isDefaultSelect)
    {
        // The stacks must be grouped for the present piece first, because displayList takes them
        // from _selectGemsType when a row unfolds below.
        Inlays.ResetData();
        ViewHelper.FormatTemplate(_tempTemplate, _tempGrid, TypesOfPiece, (type, row) =>
        {
            var header = row.Children[0];
            // The header carries the number of its type, and the row its position. For type 3 in
            // the second row, OnClickGem reads 3 from the header and 1 from its parent.
            header.Name = $"{(int)type}";
            header.Get<Label>("Label").Text = Inlays.GetGemNameByType(type);
            header.Events.Click = OnClickGem;
        });
        if (isDefaultSelect && _tempGrid.Children is [var first, ..]) OnClickGem(first.Children[0]);
        else updateFormuList(selectType);
    }

    public void OnClickGem(Node header)
    {
        // displayList fetches the stacks of _selectType, so the type has to be stored before
        // updateFormuList runs.
        Inlays._selectType = (GemType)header.Number();
        selectType = header.Parent.Number();
        updateFormuList(selectType);
        _list.Reset();
    }

    /// <summary>Unfolds one row and folds the others. The rows below it move down.</summary>
    public void updateFormuList(int index)
    {
        float top = 0;
        foreach (var row in _tempGrid.Children)
        {
            var view = row.Get<InlayGemTypeTempView>();
            view.displayList(row.Number() == index);
            row.LocalPosition = new(0, -top, 0);
            // Hight depends on the list that displayList has just set, so it is read after that
            // call. With cells of 60 here and 50 inside the row, two unfolded stacks add 3 × 50 =
            // 150, and the next row starts at -210.
            top += _tempGrid.Get<Grid>().Cell.Y + view.Hight;
        }
        // Folded rows have a height of 0, so the notice speaks for the unfolded row alone, even if
        // another type has gems.
        _noGem.Active = !_tempGrid.Children.Any(row => row.Get<InlayGemTypeTempView>().Hight > 0);
    }
}
