using static Qinglan.GrowthChecks;
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The pages that can move growth from one piece to another.</summary>
enum ePage { None, AsceningStar, Strengthen, Refine, RuiHuaZhuanYi }

/// <summary>A property that refining can give, with its least and its highest amount.</summary>
readonly record struct PreAttribute(eFighintPropertyCate Type, int MinValue, int MaxValue);

sealed class RefineEquipVo(EquipmentStruct record) : PieceVo(record)
{
    public List<PreAttribute> PreAttribute =>
        RefineEquipManager.Instance.GetAttrByPart(InstanceEquipData.equipPart).FindAll(range => !Careers.Wastes(Item.career, range.Type));
    public List<RefineSkillTemplate> PreSkillRefine => RefineEquipManager.Instance.GetSkillByPart(InstanceEquipData.equipPart);
    public List<AttributeValue> RefineAtrb => InstanceEquipData.RefineAtrb;
    public List<AttributeValue> NextRefineAttr => InstanceEquipData.RefineAtrbNext;
    /// <summary>True while a refining result waits to be saved.</summary>
    public bool IsSave => NextRefineAttr.Count > 0;
}

/// <summary>Rolls the added properties of equipment anew, locks single properties, and moves them to another piece.</summary>
sealed class RefineEquipManager
{
    public const int REFINE_STONE = RefiningRules.Stone, LOCKING_ATTR = RefiningRules.Lock;
    public const string REFINE_INSTANCE_ID = "refine_";
    /// <summary>The price of a lock in diamonds.</summary>
    const int _costNum = RefiningRules.LockPrice;

    public static RefineEquipManager Instance => One<RefineEquipManager>.Instance;

    /// <summary>The two pieces of a transfer. The left piece takes the properties of the right one, which is used up.</summary>
    public RefineEquipVo? _selectVo_Left, _selectVo_Right;

    public Dictionary<int, RefineTemplate> AddAttributeData { get; } = [];
    public Dictionary<int, RefineSkillTemplate> SkillRefineData { get; } = [];
    public List<RefineEquipVo> RefineEquipList { get; private set; } = [];
    public RefineEquipVo? SelectVo { get; set; }

    /// <summary>True while the page of refining is on show, false while that of the transfer is.</summary>
    public bool IsRefinePanel { get; set; } = true;
    /// <summary>The number of the property row whose lock is to change. In a transfer the rows of the right piece follow those of the left
    /// one.</summary>
    public int CurLockAttr { get; set; }
    public bool IsAddLock { get; set; } = true;
    public bool IsCostDiamond { get; set; }
    /// <summary>The page with transfers that was opened last. It gets the answer to a transfer.</summary>
    public ePage CurPage { get; set; }

    public void GetEquipData() =>
        RefineEquipList = [.. PieceVo.Worn.Concat(PieceVo.InBag).Where(piece => piece.RefineAtrb.Count > 0).Select(piece => new RefineEquipVo(piece))];

    public RefineEquipVo? GetRefineVoByInstance(uint inatanceId) => RefineEquipList.Find(vo => vo.instanceId == inatanceId);

    /// <summary>True if the piece is worn, in spite of the method's name.</summary>
    public bool IsBagEquip(uint instanceId) => instanceId >= EquipmentRules.RolePlaces;

    public List<PreAttribute> GetAttrByPart(eEquipPart part) =>
    [
        .. from row in AddAttributeData.Values where row.Part.Contains(part) orderby row.Type select new PreAttribute(row.Type, row.MinValue, row.MaxValue),
    ];

    public List<RefineSkillTemplate> GetSkillByPart(eEquipPart part) =>
        [.. from row in SkillRefineData where row.Value.Part.Contains(part) orderby row.Key select row.Value];

    /// <summary>Adds the properties that a piece has by its quality, as the server does when the piece advances.</summary>
    public void AddRows(EquipmentStruct piece) => piece.RefineAtrb.AddRange(RefiningRules.FirstRows(piece.Item.career, (int)piece.Item.quality,
            (int)piece.Item.usedLevel, [.. GetAttrByPart(EquipmentRules.TablePart(piece.equipPart)).Select(row => row.Type)])
        .Skip(piece.RefineAtrb.Count).Select(type => new AttributeValue(type, AddAttributeData[(int)type].MinValue)));

    /// <summary>True if refining has raised this property: each begins with the least amount that it can have.</summary>
    public static bool IsRolled(AttributeValue row) => row.Value > Instance.AddAttributeData.GetValueOrDefault((int)row.Type)?.MinValue;

    /// <summary>The power of the properties from refining. Each property's power is rounded down by itself.</summary>
    public int GetEquipAddAttrPower(List<AttributeValue> refineAtrb) =>
        refineAtrb.Sum(row => StrengThenManager.Instance.countPower(row.Value, (int)row.Type) / EquipmentRules.PowerUnit);

    /// <summary>Colours the text by the quality that the amount has; null for a property that refining never gives.</summary>
    /// <param name="isTips">True gives the plainest quality a light colour, for tips with a dark ground.</param>
    public string? GetColorByAttributeValue(int key, int attValue, string attString, bool isTips)
    {
        if (!AddAttributeData.TryGetValue(key, out var row)) return null;
        string color = attValue < row.Lv_2[0] ? (isTips ? ColorConst.Color_Bai : ColorConst.Color_hese1)
            : attValue < row.Lv_3[0] ? "20BA27FF"
            : attValue <= row.Lv_3[1] ? "3E97FCFF"
            : attValue < row.Lv_5[0] ? "FF8A01FF"
            : "B516E5FF";
        return ColorConst.Format(color, attString);
    }

    // ---- requests

    public void RegisterEvent() => EDispatcher.GetInstance().DialogSure += DialogSure;
    public void CancelEvent() => EDispatcher.GetInstance().DialogSure -= DialogSure;

    public void DialogSure(eDialogSureType type)
    {
        switch (type)
        {
            case eDialogSureType.eRefineLock: AskAddLocking(); break;
            case eDialogSureType.eRefineEquip: Roll(); break;
            case eDialogSureType.eRefineMove: AskMove(); break;
        }
    }

    /// <summary>Asks the server to refine the piece. The player is asked first if he would lose an unsaved result that is better than what the piece
    /// has.</summary>
    public void AskRefine()
    {
        if (SelectVo is not { } piece || !AreStillThere(ShowAnew, piece.InstanceEquipData) || !Owns(REFINE_STONE, 1, "xilian_ItemA_notenough")) return;
        if (piece.IsSave && GetEquipAddAttrPower(piece.RefineAtrb) < GetEquipAddAttrPower(piece.NextRefineAttr))
            UIManager.Instance.ShowDialog(eDialogSureType.eRefineEquip, LanguageManager.GetText("xilian_shuxing_warning"));
        else Roll();
    }

    public void AskSaveAttribute()
    {
        if (SelectVo is { } piece && AreStillThere(ShowAnew, piece.InstanceEquipData) && Holds(piece.IsSave, "xilian_OnAttribute"))
            new GCAskWashEquipConfirmSave { u16BagPos = (ushort)piece.instanceId }.Send();
    }

    public void AskAddLocking()
    {
        const int Rows = EquipmentStruct.RefineSlots;
        bool payable = !IsAddLock || (IsCostDiamond
            ? Holds(CharacterPlayer.character_asset?.diamond >= _costNum, "xilian_money_notenough")
            : Owns(LOCKING_ATTR, 1, "xilian_ItemB_notenough"));
        var piece = IsRefinePanel ? SelectVo : CurLockAttr < Rows ? _selectVo_Left : _selectVo_Right;
        if (!payable || piece is null || !AreStillThere(ShowAnew, piece.InstanceEquipData)) return;
        new GCAskWashEquipLock
        {
            u16BagPos = (ushort)piece.instanceId,
            u8AttrIndex = (byte)(CurLockAttr % Rows),
            bLock = IsAddLock,
            isCost = IsCostDiamond,
        }.Send();
    }

    void Roll()
    {
        if (SelectVo is { } piece && AreStillThere(ShowAnew, piece.InstanceEquipData)) new GCAskWashEquip { u16BagPos = (ushort)piece.instanceId }.Send();
    }

    void AskMove()
    {
        var (left, right) = (_selectVo_Left, _selectVo_Right);
        bool ready = Holds(left is not null && right is not null, "xilian_equip_unll")
            && AreStillThere(ShowAnew, left!.InstanceEquipData, right!.InstanceEquipData)
            && Holds(left.Item.usedLevel >= right.Item.usedLevel, "xilian_level_different")
            && Holds(left.EquipType == right.EquipType, "xilian_Quality_different")
            && Holds(left.instanceId != right.instanceId, "xilian_equip_different")
            && Holds(!IsBagEquip((uint)right.instanceId), "xilian_change_EquipError");
        if (ready) GrowthTransfer.Ask(TransferKind.Refining, left!.instanceId, right!.instanceId);
    }

    void ShowAnew()
    {
        SelectVo = null;
        GetEquipData();
        Gate.Send(MSG_REFINE_EQUIPLIST, false);
        Gate.Send(MSG_DEFULT_SELECT);
    }

    // ---- answers

    public void ResultRefine()
    {
        RenewSelecting(SelectVo);
        Gate.Send(MSG_REFINE_ATTRIBUTE);
    }

    public void RefreshLockAttr()
    {
        ViewHelper.DisplayMessageLanguage(IsAddLock ? "xilian_shuxing_lock" : "xilian_shuxing_unlocked");
        RenewSelecting(SelectVo);
        Gate.Send(MSG_LOCK_REFRESH);
    }

    /// <summary>Called after a transfer. The left piece keeps its place, and so stays selected.</summary>
    public void RefreshRefineMove()
    {
        if (_selectVo_Right is not { } usedUp) return;
        EquipmentManager.GetInstance().Delete(usedUp.instanceId);
        _selectVo_Right = null;
        RenewSelecting(_selectVo_Left);
        ViewHelper.DisplayMessageLanguage("xilian_shuxing_change");
        Gate.Send(MSG_REFINE_EQUIPLIST, true);
        Gate.Send(MSG_REFRESH_REFINEMOVE);
    }

    /// <summary>Passes the answer to a transfer to the page that has asked, as the answer does not say what was moved.</summary>
    public void RefreshCurPage()
    {
        switch (CurPage)
        {
            case ePage.AsceningStar: AsceningStarManager.Instance.ResultEquipAsceStarMove(); break;
            case ePage.Strengthen: StrengthenEquipManager.Instance.ResultEquipMove(); break;
            case ePage.RuiHuaZhuanYi: SharpenView.instance?.RefreshUIPanel(); break;
            default: RefreshRefineMove(); break;
        }
    }

    void RenewSelecting(RefineEquipVo? piece)
    {
        GetEquipData();
        SelectVo = piece is null ? null : GetRefineVoByInstance((uint)piece.instanceId);
    }
}
