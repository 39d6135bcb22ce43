using static Qinglan.GrowthChecks;
using static Qinglan.MsgConstant;

namespace Qinglan;

sealed class StrengthenEquipVo(EquipmentStruct record) : PieceVo(record)
{
    /// <summary>The table row of the piece's level; null at level 0.</summary>
    public StrengthenTemplate? CurStrengthen => StrengthenEquipManager.Instance.GetStrengthenTemp(Item.career, StrengThenLevel);
    public StrengthenTemplate? NextStrengthen => StrengthenEquipManager.Instance.GetStrengthenTemp(Item.career, StrengThenLevel + 1);
    public bool isNextStrengthen => NextStrengthen is not null;

    /// <summary>True if the piece may have the next level, and the player has the material and the gold for it.</summary>
    public bool CanRiseNow => NextStrengthen is { ConsumeItem: { } material } next && Item.usedLevel >= next.LimitLevelMax
        && Owned(material.Id) >= material.Num && OwnedGold >= next.SpendGoldMoney;
}

/// <summary>Strengthens equipment level by level, and moves the level of one piece to another.</summary>
sealed class StrengthenEquipManager
{
    public const string EQUIP_STRENGTHEN = "strengthen_";
    const string ItemShort = "qianghua_ItemA_notenough", GoldShort = "qianghua_gold_notenough";

    public static StrengthenEquipManager Instance => One<StrengthenEquipManager>.Instance;

    /// <summary>True while the page lists worn pieces, false while it lists those in the bag.</summary>
    public bool _isEquip = true;
    /// <summary>The lucky item that the player adds; 0 for none.</summary>
    public int _luckyItemId;
    public bool _isUseBless;
    /// <summary>The two pieces of a transfer: the left one gives its level to the right one.</summary>
    public StrengthenEquipVo? _selectItemVo_Left, _selectItemVo_Right;

    /// <summary>The table of strengthening. The key is career * 100 + level.</summary>
    public Dictionary<int, StrengthenTemplate> StrengthenEquipData { get; } = [];
    public List<StrengthenEquipVo> Equips { get; private set; } = [];
    public List<StrengthenEquipVo> EquipsBag { get; private set; } = [];
    public StrengthenEquipVo? SelectVo { get; set; }

    public List<StrengthenEquipVo> Listed => _isEquip ? Equips : EquipsBag;

    public void GetEquipData() => Equips = [.. PieceVo.Worn.Select(piece => new StrengthenEquipVo(piece))];
    public void GetBagEquipData() => EquipsBag = [.. PieceVo.InBag.Select(piece => new StrengthenEquipVo(piece))];

    public StrengthenTemplate? GetStrengthenTemp(CHARACTER_CAREER career, int strengthenLvl) =>
        strengthenLvl == 0 ? null : StrengthenEquipData.GetValueOrDefault((int)career * 100 + strengthenLvl);

    public StrengthenEquipVo? GetVoByInstanceIdInEquip(int instanceId) => Listed.Find(vo => vo.instanceId == instanceId);

    /// <summary>The worn pieces of the role or of the clone; null if neither wears anything.</summary>
    public List<StrengthenEquipVo>? GetRouShenOrFenShenEquipData(bool isRouShen) =>
        Equips.Count == 0 ? null : Equips.FindAll(vo => vo.instanceId < EquipmentRules.ClonePlaces == isRouShen);

    /// <summary>The properties that a level of strengthening gives a part of the body, for the career of the selected piece.</summary>
    public List<AttributeValue>? GetAttributeByEquipPart(eEquipPart part, int strengthenLv) =>
        SelectVo is null ? null : GetStrengthenTemp(SelectVo.Item.career, strengthenLv)?.StrengthenValue.GetValueOrDefault(part);

    /// <inheritdoc cref="LimitOf"/>
    public int GetMaxStrengthenLv(StrengthenEquipVo selectVo) => LimitOf(selectVo, selectVo.CurStrengthen, selectVo.NextStrengthen);

    public void SelectRow(int instanceId, Node row)
    {
        SelectVo = GetVoByInstanceIdInEquip(instanceId);
        _luckyItemId = 0;
        _isUseBless = false;
        Gate.Send(MSG_DISPLAYEQUIP);
        Gate.Send(MSG_STRENGTHEN_SELECT, row);
    }

    /// <summary>The table row of a piece's level; null at level 0.</summary>
    public StrengthenTemplate? RowOf(EquipmentStruct piece) => GetStrengthenTemp(piece.Item.career, (int)piece.intensifyLevel);

    public bool CanHave(EquipmentStruct piece, uint level) =>
        GetStrengthenTemp(piece.Item.career, (int)level) is { } row && piece.Item.usedLevel >= row.LimitLevelMax;

    /// <summary>Selects a worn piece. Nothing changes if no such piece is worn.</summary>
    /// <param name="receiver">The piece in the bag to which the level is to be moved; 0 for none.</param>
    public void SelectWorn(int instanceId, int receiver)
    {
        if (Equips.Find(piece => piece.instanceId == instanceId) is not { } worn) return;
        SelectVo = worn;
        Gate.Send(MSG_SHOWEQUIPLIST, false);
        Gate.Send(MSG_DISPLAYEQUIP);
        if (EquipsBag.Find(piece => piece.instanceId == receiver) is not { } target) return;
        _selectItemVo_Left = worn;
        _selectItemVo_Right = target;
        Gate.Send(MSG_STRENGTHEN_MOVE);
    }

    public void AskEquipStrengthen()
    {
        if (!Holds(SelectVo is not null, "qianghua_equip_unll") || !AreStillThere(ShowAnew, SelectVo!.InstanceEquipData)
            || SelectVo.NextStrengthen is not { ConsumeItem: { } material } next) return;
        bool ready = Owns(material.Id, material.Num, ItemShort)
            && Holds(OwnedGold >= next.SpendGoldMoney, GoldShort)
            && (!_isUseBless || Owns(next.BlessItemUsed, 1, ItemShort))
            && (_luckyItemId == 0 || Owns(next.LuckyItemUsed, 1, ItemShort));
        if (!ready) return;
        new GCAskIntensifyEquip
        {
            u16bagPos = (ushort)SelectVo.instanceId,
            u32LuckStoneId = (uint)_luckyItemId,
            u8UseBaoDiStone = Convert.ToByte(_isUseBless),
            option = GCAskIntensifyEquip.Strengthen,
        }.Send();
        AudioManager.Instance.PlayUIAudio("Sound/ui/qianghua");
    }

    public void AskEquipMove()
    {
        if (_selectItemVo_Left is not { } source || _selectItemVo_Right is not { } target)
        {
            ViewHelper.DisplayMessageLanguage("请先选择两个需要转移的装备");
            return;
        }
        if (!AreStillThere(ShowAnew, source.InstanceEquipData, target.InstanceEquipData)) return;
        var row = source.CurStrengthen;
        bool ready = Holds(row is not null, "qianghua_level_notenough")
            && Holds(source.EquipType == target.EquipType, "qianghua_part_different")
            && Holds(target.StrengThenLevel < source.StrengThenLevel, "qianghua_change_notenough")
            && Holds(target.Item.usedLevel >= row!.LimitLevelMax, "超过了被附加装备的最大强化等级")
            && Holds(OwnedGold >= row.TransferMoney, GoldShort);
        if (ready) GrowthTransfer.Ask(TransferKind.Strengthening, target.instanceId, source.instanceId);
    }

    /// <param name="result_2">0 if the attempt has succeeded, 1 if it has failed.</param>
    public void ResultEquipStrengthen(int result_2)
    {
        RenewList();
        if (SelectVo is { } before)
        {
            SelectVo = GetVoByInstanceIdInEquip(before.instanceId);
            int level = (SelectVo ?? before).StrengThenLevel;
            if (result_2 == NetErrorMessage.Failure)
                ViewHelper.DisplayMessageLanguage(level == before.StrengThenLevel ? "强化失败" : "qianghua_lost", level);
        }
        Gate.Send(MSG_DISPLAYEQUIP);
    }

    public void ResultEquipMove()
    {
        ViewHelper.DisplayMessageLanguage("qianghua_change_success");
        RenewList();
        RenewChosen();
        Gate.Send(MSG_REFRESH_MOVE);
    }

    /// <summary>Updates the selected piece and the two pieces of a transfer to their present records.</summary>
    public void RenewChosen()
    {
        SelectVo = Renewed(SelectVo);
        _selectItemVo_Left = Renewed(_selectItemVo_Left);
        _selectItemVo_Right = Renewed(_selectItemVo_Right);

        static StrengthenEquipVo? Renewed(StrengthenEquipVo? vo) => PieceVo.Renewed(vo, piece => new(piece));
    }

    public void ClearStrengthenData()
    {
        Equips = [];
        EquipsBag = [];
        _isEquip = true;
        _luckyItemId = 0;
        _isUseBless = false;
        SelectVo = _selectItemVo_Left = _selectItemVo_Right = null;
    }

    void ShowAnew()
    {
        RenewList();
        Gate.Send(MSG_DEFAULT_EQUIP);
    }

    /// <summary>Builds both lists anew, as the two pieces of a transfer may stand in different lists.</summary>
    public void RenewList()
    {
        GetEquipData();
        GetBagEquipData();
        Gate.Send(_isEquip ? MSG_SHOWEQUIPLIST : MSG_SHOWEQUIP_BAGLIST, false);
    }
}
