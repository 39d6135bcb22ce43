/*
 * Lists the gems of the bag that can be transformed, lets the player pick one and a target, and
 * asks for the exchange. BtnGemTransformMsg recognises the rows by the prefix in their names,
 * stores the choice in GemTransformManager and then has GemTransformView redraw from it. Choosing
 * a gem drops the former target, so the gem comes first, then the target, then Transform.
 * Afterwards UpdateLeft reloads the list and ResetView drops the old choice.
 */
using static Qinglan.GemTransformManager;

namespace Qinglan;

/// <summary>The window that turns one gem into another: the gems of the bag, the chosen one with what it shall become, and the price.</summary>
sealed class GemTransformView : UIBase
{
    [Child("left/itemList")] ScrollView _scrollView = null!;
    [Child("left/itemList/itemTemp")] Node _itemTemp = null!;
    [Child("left/itemList/Grid")] Node _itemGrid = null!;
    [Child("left/empty")] Node empty = null!;
    [Child("right/washingEquip/left/item/icon")] Image _iconLeft = null!;
    [Child("right/washingEquip/right/item/icon")] Image _iconRight = null!;
    [Child("right/washingEquip/left/item/equipName")] Label _nameLeft = null!;
    [Child("right/washingEquip/right/item/equipName")] Label _nameRight = null!;
    [Child("right/washingEquip/selectTarList")] Node selectTarList = null!;
    [Child("right/washingEquip/selectTarList/itemList")] ScrollView _scrollTransListView = null!;
    [Child("right/washingEquip/selectTarList/itemList/itemTemp")] Node _selectItemTemp = null!;
    [Child("right/washingEquip/selectTarList/itemList/Grid")] Node _selectItemGrid = null!;
    [Child("right/Buttom/expend/numLabel")] Label expendNum = null!;
    [Child("right/Buttom/have/numLabel")] Label haveNum = null!;
    [Child("right/tip")] Node tip = null!;
    [Child("right/tip/uiMainBg (1)/title")] Label tipTitleLabel = null!;
    [Child("right/tip/uiMainBg (1)/Label")] Label tipContentLabel = null!;

    Node? _curSelectObj;

    /// <summary>The open window; null while it is closed.</summary>
    public static GemTransformView? view => UIManager.Instance.ViewOf<GemTransformView>(Window);

    static GemTransformManager Manager => GetInstance();

    public override void OnOpneUI(object? args)
    {
        // The texts carry line breaks as a backslash and the letter n; Replace turns these two
        // characters into a real break.
        tipTitleLabel.Text = LanguageManager.GetText("gen_transform_tip_title").Replace("\\n", "\n");
        tipContentLabel.Text = LanguageManager.GetText("gen_transform_tip_content").Replace("\\n", "\n");
        UpdateLeft();
        ResetView();
        FollowWealth(ShowDiamonds);
    }

    /// <summary>
    /// Reads the bag anew but leaves the chosen gem alone, so its callers go on to ResetView;
    /// otherwise the choice could name a stack that is no longer listed.
    /// </summary>
    public void UpdateLeft()
    {
        Manager.GetGemTransformData();
        ViewHelper.FormatTemplate(_itemTemp, _itemGrid, Manager.gemTransformList, (gem, row) =>
        {
            ShowRow(gem, row, GEM_TRANSFORM_INSTANCE_ID);
            row.Find("itembg/icon/bind").Active = ItemManager.GetInstance().GetItemByInstanceId((int)gem.instanceId)?.bind == BagManager.ITEM_BLIND;
        });
        empty.Active = Manager.gemTransformList.Count == 0;
        _scrollView.Reset();
    }

    /// <param name="entry">The row to mark; null for none.</param>
    public void ShowSelectEffect(Node? entry)
    {
        // The old mark goes before the new one is set, so tapping the marked row again leaves it
        // marked.
        if (_curSelectObj.Exists) _curSelectObj.Find("select").Active = false;
        _curSelectObj = entry;
        entry?.Find("select").Active = true;
    }

    /// <summary>Shows the chosen gem, still without a target.</summary>
    public void UpdateRight()
    {
        if (Manager.currSelectVo is not { } gem) return;
        ShowSlot(_iconLeft, _nameLeft, gem);
        // Choose has set the target to -1, so the right slot is emptied to match.
        ShowSlot(_iconRight, _nameRight, null);
        expendNum.Text = $"{RowOf(gem.templateId)?.price}";
        ShowDiamonds();
    }

    public void UpdateRightRight(int position)
    {
        // A position outside the list, such as -1, yields null and empties the slot.
        if (Manager.currSelectVo is not null) ShowSlot(_iconRight, _nameRight, Manager.transformList.ElementAtOrDefault(position));
    }

    public void ResetView()
    {
        Manager.Choose(null);
        ShowSelectEffect(null);
        ShowSlot(_iconLeft, _nameLeft, null);
        ShowSlot(_iconRight, _nameRight, null);
        expendNum.Text = "--/--";
    }

    public void ShowTransformList()
    {
        selectTarList.Active = true;
        // GetTransformListByCurrSelectVo also stores its result in transformList. The rows come
        // from that same list, so the position that ChooseTarget takes from a row finds the right
        // target there.
        ViewHelper.FormatTemplate(_selectItemTemp, _selectItemGrid, Manager.GetTransformListByCurrSelectVo(),
            (target, row) => ShowRow(target, row, SELECT_TRANSFORM_INSTANCE_ID));
        _scrollTransListView.Reset();
    }

    public void CloseSelectList() => selectTarList.Active = false;
    public void ShowTip() => tip.Active = Input.Switched(tip.Active);

    void ShowDiamonds() => haveNum.Text = $"{CharacterPlayer.character_asset!.diamond}";

    static void ShowRow(GemTransformVo gem, Node row, string prefix)
    {
        // A gem with instance 17 gets the name gemtransform_17, which ChooseGem parses. Targets
        // have instance 0 and share the name select_0, so they are told apart by the position of
        // their row.
        row.Children[0].Name = prefix + gem.instanceId;
        ShowSlot(row.Get<Image>("itembg/icon"), row.Get<Label>("itemName"), gem);
        row.Get<Label>("level").Text = gem.Item.FunctionDis;
    }

    static void ShowSlot(Image icon, Label name, GemTransformVo? gem)
    {
        icon.Texture = gem is null ? null : SourceManager.Instance.getTextByIconName(gem.Item.icon);
        name.Text = ColorConst.GetClearColorString(gem?.Item.name ?? "");
    }
}

sealed class BtnGemTransformMsg : Buttons
{
    const string SELECT_TAR = "selectTar", SELECT_BTN_CLOSE = "selectBtnClose", TIP_CLOSE = "tipClose", BTN_TIP = "btnTip";
    const string BTN_TRANSFORM = "btnTransform", BTN_CLOSE = "btnCloseEquipProduce";

    static GemTransformManager Manager => GetInstance();
    static GemTransformView? View => GemTransformView.view;

    protected override Dictionary<string, Action> Clicks => new()
    {
        [BTN_CLOSE] = Manager.Close,
        [SELECT_TAR] = ListTargets,
        [SELECT_BTN_CLOSE] = () => View?.CloseSelectList(),
        [TIP_CLOSE] = () => View?.ShowTip(),
        [BTN_TIP] = () => View?.ShowTip(),
        [BTN_TRANSFORM] = Transform,
    };

    /// <summary>
    /// The underscore belongs to the prefix, so the fixed names selectTar and selectBtnClose do not
    /// match select_.
    /// </summary>
    protected override Action? NodeClick => Node.Name.StartsWith(GEM_TRANSFORM_INSTANCE_ID, StringComparison.Ordinal) ? ChooseGem
        : Node.Name.StartsWith(SELECT_TRANSFORM_INSTANCE_ID, StringComparison.Ordinal) ? ChooseTarget
        : base.NodeClick;

    /// <summary>Chooses a gem and closes the list of targets, which still offers those of the previous gem.</summary>
    void ChooseGem()
    {
        // uint.Parse needs plain digits after the prefix, as ShowRow wrote them. If that gem has
        // left the list, Find gives null, Choose clears the choice and UpdateRight returns without
        // drawing.
        Manager.Choose(Manager.GetGemTransformVoByInstance(uint.Parse(Node.Name[GEM_TRANSFORM_INSTANCE_ID.Length..])));
        View?.ShowSelectEffect(Node.Parent);
        View?.UpdateRight();
        View?.CloseSelectList();
    }

    void ChooseTarget()
    {
        Manager.currSelectTransVo = Node.Parent.Number();
        View?.UpdateRightRight(Manager.currSelectTransVo);
        View?.CloseSelectList();
    }

    static void ListTargets()
    {
        if (Manager.currSelectVo is null) ViewHelper.DisplayMessageLanguage("gemtransform_notselectsrc");
        else View?.ShowTransformList();
    }

    static void Transform()
    {
        // The gem is checked first because a target is a position in that gem's list. Positions
        // start at 0, so -1 asks the player for a target. SendActionMsg then checks that the stack
        // is still in the bag, and otherwise renews the window instead of sending.
        if (Manager.currSelectVo is null) ViewHelper.DisplayMessageLanguage("gemtransform_notselectsrc");
        else if (Manager.currSelectTransVo < 0) ViewHelper.DisplayMessageLanguage("gemtransform_notselecttar");
        else Manager.SendActionMsg();
    }
}
