namespace Qinglan;

/// <summary>The row of one type of gems. Unfolded it lists the stacks of the bag, and a tap on one sets its gem.</summary>
sealed class InlayGemTypeTempView : Component
{
    static readonly Vector3 _dowm = new(1, -1, 1), _Up = Vector3.One;

    [Child("itemGrid")] Node _grid = null!;
    [Child("itemTemp")] Node _template = null!;
    [Child("nomal/tag")] Node _jianTou = null!;
    [Child("itemBtn")] Node itemBtn = null!;
    [Child("itemBtn/itemName")] Label _itemName = null!;
    [Child("itemBtn/attriLabel")] Label _itemAttr = null!;

    List<InlayVo> _gemTypeList = [];

    /// <summary>For scripts: true while the row is unfolded.</summary>
    public bool bSelect { get; private set; }

    /// <summary>How much the unfolded stacks, and the button to make more gems, add to the row's height.</summary>
    public int Hight => _gemTypeList.Count == 0 ? 0 : (int)(_grid.Get<Grid>().Cell.Y * (_gemTypeList.Count + 1));

    static InlayManager Inlays => InlayManager.Instance;

    public void displayList(bool show)
    {
        bSelect = show;
        _jianTou.LocalScale = show ? _Up : _dowm;
        _gemTypeList = show ? Inlays._selectGemsType.GetValueOrDefault(Inlays._selectType, []) : [];
        itemBtn.Active = _gemTypeList.Count > 0;
        _itemName.Text = $"合成{Inlays.GetGemNameByType(Inlays._selectType)}";
        ViewHelper.FormatTemplate(_template, _grid, _gemTypeList, ShowStack);
    }

    public void OnSelectProduce(Node cell)
    {
        if (_gemTypeList.ElementAtOrDefault(cell.Number()) is not { } stack) return;
        Inlays.SelectGemItem(stack.ItemInfo.InstanceId);
        Inlays.InlayGem();
    }

    void ShowStack(InlayVo stack, Node cell)
    {
        string property = GemRaise.PropertyOf(stack.Gem);
        // The picture takes no taps, so that a tap on it chooses the gem around it.
        cell.Get<HitArea>("itembg").Enabled = false;
        cell.Get<Image>("itembg/icon").Texture = SourceManager.Instance.getTextByIconName(stack.GemItem.icon);
        cell.Get<Label>("itemName").Text = stack.GemItem.name;
        cell.Get<Label>("num").Text = $"{stack.ItemInfo.Num}";
        cell.Get<Label>("attriLabel").Text = GemRaise.Text(property, GemRaise.AmountOf(stack.Gem));
        cell.Find("bind").Active = stack.ItemInfo.Bind == BagManager.ITEM_BLIND;
        cell.Events.Click = OnSelectProduce;
        _itemAttr.Text = $"提升{property}";
    }
}
