/*
 * Shows the two pieces of an inheritance and lets the player pick the giving piece and the kinds
 * of growth. InheritManager holds both pieces and the two flags, and the view reads them anew at
 * each drawing. A change of target or source arrives as MSG_INHERIT_DISPLAT_INFO, and DisplayInfo
 * then redraws everything and clears the kinds. The picker is filled only when it opens, and a tap
 * in it sets the source and closes it.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The page of inheriting in the equipment window: the worn piece, the piece that gives its growth, what is passed on, and the
/// price.</summary>
sealed class InheritView : UIBase
{
    const int MEDICINE_MAX_ONE_ROW = 5;
    static readonly Vector2 firstCell = new(-190, 50), cellStep = new(85, -95);

    [Child("Description")] Node _descObj = null!;
    [Child("Description/Button_Inherit")] Node _button = null!;
    [Child("Description/Top/Item1")] InheritItem _item1 = null!;
    [Child("Description/Top/Item2")] InheritItem _item2 = null!;
    [Child("Description/choose2/Sprite")] Node _boxStrength = null!;
    [Child("Description/choose1/Sprite")] Node _boxRefine = null!;
    [Child("Description/Consume/money")] Label _LabMoney = null!;
    [Child("EquipPanel")] Node _equipPanel = null!;
    [Child("EquipPanel/List/Grid")] Node _equipGrid = null!;
    [Child("EquipPanel/List/item")] Node _equipTemplate = null!;

    static InheritManager Inheriting => InheritManager.Instance;

    public override ViewMediator Register() => new InheritMediator(this);

    public override void Wake()
    {
        RegistUIButton(_button, _ => Inheriting.SendAskEquipInherit());
        RegistUIButton(_item2.Node, _ => Gate.Send(MSG_INHERIT_DISPLAY_EQUIP_LIST));
    }

    public void DisplayInfo()
    {
        // Closes the open picker, as it still lists the pieces that fitted the previous target.
        CloseEquipPanel();
        _descObj.Active = Inheriting.SelectVo is not null;
        F("unworn").Active = !_descObj.Active;
        if (Inheriting.SelectVo is not { } target) return;
        DisplayItemNow(target);
        // Must come before the kinds are reset, as it may drop the source that ShowKinds reads.
        DisplayItemInherit(Inheriting.InheritVo);
        ResertInheritType();
    }

    public void DisplayItemNow(EquipmentVo target) => _item1.DisplayItem(target);

    /// <summary>
    /// A source chosen for an earlier target may be for another part of the body or no longer
    /// stronger, so it is tested again here. If it fails, ResertItem also sets InheritVo to null,
    /// so it can't be sent.
    /// </summary>
    public void DisplayItemInherit(EquipmentVo? source)
    {
        if (source is not null && Inheriting.CanGive(source)) _item2.DisplayItem(source);
        else _item2.ResertItem();
    }

    /// <summary>
    /// What may be passed on depends on the pair of pieces, so no kind stays ticked after either of
    /// them has changed.
    /// </summary>
    public void ResertInheritType()
    {
        Inheriting._isInheritStrenth = Inheriting._isInheritRefine = false;
        ShowKinds();
    }

    /// <summary>
    /// The price depends on the two flags, so this must follow each change to them. With a table
    /// price of 500 it shows 500 for one kind or none, and 1000 for both.
    /// </summary>
    public void UpdateLabelMoney() => _LabMoney.Text = $"{Inheriting.Price}";

    public void SelectInheritType(InheritType type)
    {
        if (Inheriting is not { InheritVo: { } source, SelectVo: { } target }) ViewHelper.DisplayMessageLanguage("Please_Choose_Inherit_Equip");
        else if (type == InheritType.Type_Refine)
            Toggle(ref Inheriting._isInheritRefine, source.InstanceEquipData.RefineAtrb.Count > 0, "Equip_Not_Have_Define");
        else Toggle(ref Inheriting._isInheritStrenth, source.StrengThenLevel > target.StrengThenLevel, "Equip_Strength_Must_Up");
        ShowKinds();

        static void Toggle(ref bool chosen, bool possible, string refusal)
        {
            // The condition matters only for a kind that is not yet chosen; one that is already
            // chosen gets past it.
            if (chosen || possible) chosen = Input.Switched(chosen);
            else ViewHelper.DisplayMessageLanguage(refusal);
        }
    }

    public void DisplayEquipList()
    {
        _equipPanel.Active = true;
        // Cells of the previous opening are still in the grid, since closing the picker only hides
        // it.
        ClearEquipList();
        var sources = Inheriting.GetInheritEquipsInBag();
        F("EquipPanel/empty").Active = sources.Count == 0;
        foreach (var (i, source) in sources.Index())
        {
            var cell = _equipTemplate.Clone(_equipGrid);
            (cell.Active, cell.Name) = (true, $"{source.Id}");
            // Fills rows of five from the top left. Index 7 gives column 2 and row 1, thus x =
            // -190 + 2 * 85 = -20 and y = 50 - 95 = -45. The integer division gives the row.
            cell.LocalPosition = new(firstCell + cellStep * new Vector2(i % MEDICINE_MAX_ONE_ROW, i / MEDICINE_MAX_ONE_ROW), 0);
            cell.Get<InheritEquipItem>().DisplayItem(source);
        }
    }

    public void ClearEquipList() => _equipGrid.DestroyChildren();
    public void CloseEquipPanel() => _equipPanel.Active = false;
    public void DisplayEffect() => Gate.Send(MSG_EQUIP_START_EFFECT, _button.WorldPosition);

    void ShowKinds()
    {
        (_boxStrength.Active, _boxRefine.Active) = (Inheriting._isInheritStrenth, Inheriting._isInheritRefine);
        // Null brings back the first properties, so both slots switch together between these and
        // the refined ones.
        _item1.ShowRefined(Inheriting._isInheritRefine ? Inheriting.SelectVo : null);
        _item2.ShowRefined(Inheriting._isInheritRefine ? Inheriting.InheritVo : null);
        UpdateLabelMoney();
    }
}

sealed class InheritMediator(InheritView view) : ViewMediator<InheritView>(view, MediatorName.INHERIT_MEDIATOR)
{
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_INHERIT_DISPLAT_INFO] = _ => View.DisplayInfo(),
        [MSG_INHERIT_SELECT_ITEM] = With<int>(InheritManager.Instance.SelectRefineItem),
        [MSG_INHERIT_EFFECT_INFO] = _ => View.DisplayEffect(),
        [MSG_INHERIT_CLOSE_EQUIP_PANEL] = _ => View.CloseEquipPanel(),
        [MSG_INHERIT_CHOOSE_STRENGTH] = _ => View.SelectInheritType(InheritType.Type_Strength),
        [MSG_INHERIT_CHOOSE_REFINE] = _ => View.SelectInheritType(InheritType.Type_Refine),
        [MSG_INHERIT_DISPLAY_EQUIP_LIST] = _ => View.DisplayEquipList(),
    };
}
