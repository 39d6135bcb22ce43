using static Qinglan.MsgConstant;

namespace Qinglan;

enum InheritType { Type_Strength, Type_Refine }

/// <summary>Exchanges the strengthening or the refined properties of a worn piece with those of a piece in the bag.</summary>
sealed class InheritManager
{
    const byte StrengthenBit = 1, RefineBit = 2;

    public static InheritManager Instance => One<InheritManager>.Instance;

    /// <summary>Which kinds of growth the player wants to pass on.</summary>
    public bool _isInheritStrenth, _isInheritRefine;

    /// <summary>The worn piece that receives.</summary>
    public EquipmentVo? SelectVo { get; set; }
    /// <summary>The piece in the bag that gives.</summary>
    public EquipmentVo? InheritVo { get; set; }

    /// <summary>The price in gold. Both kinds of growth together cost twice as much as one.</summary>
    public int Price => ConfigDataManager.GetInstance().getInherit()
        .getInheritData((int)(SelectVo?.Item.usedLevel ?? 0) / EquipmentRules.LevelsOfInheritPrice).money
        * (_isInheritStrenth && _isInheritRefine ? 2 : 1);

    static StrengThenManager Growth => StrengThenManager.Instance;

    /// <summary>Resets the page of inheriting, which begins with the weapon.</summary>
    public void Initial()
    {
        SelectVo = Growth.GetVoByEquipPart(eEquipPart.eGreatSword);
        MarkTarget();
        _isInheritStrenth = _isInheritRefine = false;
    }

    public void SelectRefineItem(int id)
    {
        SelectVo = Growth.GetVoByInstanceIdInEquip(id);
        Gate.Send(MSG_INHERIT_DISPLAT_INFO);
        MarkTarget();
    }

    public void UpdateView()
    {
        SelectRefineItem(SelectVo?.InstanceId ?? 0);
        Gate.Send(MSG_EQUIP_UPDATE_EQUIP_SHOW);
    }

    /// <summary>True if the piece is for the same part of the body as the target, and has growth to pass on.</summary>
    public bool CanGive(EquipmentVo source) => source.EquipType == SelectVo?.EquipType
        && (source.InstanceEquipData.RefineAtrb.Count > 0 || source.StrengThenLevel > SelectVo.StrengThenLevel);

    /// <summary>The pieces in the bag that have something to pass on. They are copies, as counting a piece's score writes into its record.</summary>
    public List<EquipmentVo> GetInheritEquipsInBag() =>
    [
        .. ItemManager.GetInstance().items.Values.Where(item => item.Template.itemType == eItemType.eEquip)
            .Select(item => EquipmentManager.GetInstance().GetDataByItemId(item.instanceId)).OfType<EquipmentStruct>()
            .Select(piece => Growth.getEquipVo(piece.Clone())).Where(CanGive),
    ];

    public void SendAskEquipInherit()
    {
        byte kinds = (byte)((_isInheritStrenth ? StrengthenBit : 0) | (_isInheritRefine ? RefineBit : 0));
        if (InheritVo is null || SelectVo is null) ViewHelper.DisplayMessageLanguage("Please_Choose_Inherit_Equip");
        else if (kinds == 0) ViewHelper.DisplayMessageLanguage("Please_Choose_Inherit_Type");
        else if (GrowthChecks.AreStillThere(ShowAnew, SelectVo.InstanceEquipData, InheritVo.InstanceEquipData)
            && ViewHelper.CheckIsHava(eGoldType.gold, Price, true))
        {
            // Other pages send the same request with other meanings and prices. This action announces that the next one comes from the page of
            // inheriting.
            LuaAction.sendAction(EquipmentActions.AnnounceInheritance, (uint)SelectVo.InstanceId, (uint)InheritVo.InstanceId);
            new GCAskEquipInherit().Send(kinds, SelectVo.InstanceId, InheritVo.InstanceId);
        }
    }

    /// <summary>Called when the growth has been passed on. The new records of both pieces have come before.</summary>
    public void RefineResultCallBack()
    {
        InheritVo = null;
        if (SelectVo is not { } target) return;
        Growth.EquipDataChange(target.InstanceEquipData.equipPart);
        SelectRefineItem(target.InstanceId);
        Gate.Send(MSG_EQUIO_UPDATE_EQUIP_ITEM, SelectVo?.InstanceEquipData);
        ViewHelper.DisplayMessageLanguage("msg_inheritItem_succ");
        Gate.Send(MSG_INHERIT_EFFECT_INFO);
    }

    void ShowAnew()
    {
        InheritVo = null;
        Growth.AddEquipData();
        UpdateView();
    }

    void MarkTarget()
    {
        if (SelectVo is not null) Gate.Send(MSG_EQUIP_SHOW_SELECT_EFFECT, SelectVo.InstanceEquipData.equipPart);
    }
}
