namespace Qinglan;

/// <summary>What the pages of the equipment window share: the worn pieces of role and clone, and which of the two is shown.</summary>
sealed partial class StrengThenManager
{
    public const int MAX_QUALITY = 5;

    public static StrengThenManager Instance => One<StrengThenManager>.Instance;

    readonly List<EquipmentVo> _equips = [], _fenshenEquips = [];

    /// <summary>True if the window shows the clone, or showed it when it was last closed.</summary>
    public bool isFenShen;
    /// <summary>For scripts: true if the tab of strengthening was the last one opened in the equipment window, which may be closed by now.</summary>
    public bool _beSelect;
    /// <summary>True while the luck stone is ticked on the page of advancing.</summary>
    public bool isUseLuckStone;
    /// <summary>The luck stone that was picked for a breakthrough.</summary>
    public ItemInfo? _stoneItemInfo;

    /// <summary>The table rows of the parts of the body. The key is 10001 + 100 * part.</summary>
    public Dictionary<int, EquipmentPartVo> EquipPart { get; } = [];
    /// <summary>The levels of strengthening with breakthroughs. Empty unless a script fills it; see <see cref="GetForgeVo"/> for the key.</summary>
    public Dictionary<int, EquipmentForgeVo> EquipForge { get; set; } = [];

    public string ModelName => BagManager.Instance.ModelName;
    public ModelPos ModelPos => BagManager.Instance.ModelPos;
    public Dictionary<eEquipPart, EquipmentStruct> EquipDatas => BagManager.Instance.EquipData;
    public Dictionary<eEquipPart, EquipmentStruct> FenShenEquipDatas => BagManager.Instance.FenShenEquipData;

    /// <param name="index">The panel with which the page of stars begins. If negative, nothing opens.</param>
    /// <param name="piece">The place of the piece that the page of strengthening begins with; 0 for the first.</param>
    /// <param name="receiver">The place of the piece in the bag that is to get the level of <paramref name="piece"/>; 0 for none.</param>
    public void openEquipUI(Table selectTable, int index, int piece = 0, int receiver = 0)
    {
        AsceningStarManager.Instance.curUpStarLvPanel = index;
        if (index < 0) return;
        UIManager.canOpenWindow = true;
        UIManager.Instance.openWindowAsy<EquipView>(EquipView.Window, isCloseAll: true, complete: view =>
        {
            LuaHelper.GetInstance().AddBaseLuaUIForm(view.Node);
            Gate.Send(MsgConstant.MSG_EQUIP_INIT, selectTable);
            Gate.Send(MsgConstant.MSG_EQUIP_SWITCHING_TABLE, selectTable);
            if (selectTable == Table.Table1) StrengthenEquipManager.Instance.SelectWorn(piece, receiver);
        });
    }

    /// <summary>The piece as the windows show it, with its score counted.</summary>
    public EquipmentVo getEquipVo(EquipmentStruct info)
    {
        var (item, row) = (info.Item, info.Row);
        int level = (int)info.intensifyLevel;
        var vo = new EquipmentVo
        {
            Id = (int)info.templateId,
            InstanceId = info.instanceId,
            SortId = SortIdOf(row.part),
            InstanceEquipData = info,
            Item = item,
            EquipData = row,
            NextAdvanceEquip = EquipmentManager.GetInstance().GetTemplateByTempId(row.EquipmentUpId),
            CurStrengThen = GetForgeVo((int)item.career, level, (int)row.part),
            NextStrengThen = GetForgeVo((int)item.career, level + 1, (int)row.part),
        };
        info.score = GetEquipPower(vo, info);
        return vo;
    }

    public void AddEquipData() => Fill(_equips, EquipDatas.Values);
    public void AddFenShenEquipData() => Fill(_fenshenEquips, FenShenEquipDatas.Values);
    public void EquipDataChange(eEquipPart part) => Renew(_equips, BagManager.Instance.GetEquipByPart(part));
    public void FenShenEquipDataChange(eEquipPart part) => Renew(_fenshenEquips, BagManager.Instance.GetFenShenEquipByPart(part));

    public EquipmentVo? GetVoByInstanceIdInEquip(int id) => _equips.Find(vo => vo.InstanceId == id);
    public EquipmentVo? GetVoByInstanceIdInFenShenEquip(int id) => _fenshenEquips.Find(vo => vo.InstanceId == id);
    public EquipmentVo? GetVoByEquipPart(eEquipPart part) => WornOn(_equips, part);
    public EquipmentVo? GetFenShenVoByEquipPart(eEquipPart part) => WornOn(_fenshenEquips, part);
    public EquipmentVo? GetVoBySelectEquipPart() => EquipView.Instance is { } view ? GetVoByEquipPart(view.CurSelectPart) : null;
    public EquipmentVo? GetFenShenVoBySelectEquipPart() => EquipView.Instance is { } view ? GetFenShenVoByEquipPart(view.CurSelectPart) : null;
    public EquipmentVo? GetFirstVoByEquiped() => _equips.MinBy(vo => vo.InstanceEquipData.equipPart);
    public eEquipPart GetFirstPartByEquiped() => GetFirstVoByEquiped()?.InstanceEquipData.equipPart ?? eEquipPart.eShoes;

    public EquipmentPartVo? GetEquipPartByPart(eEquipPart part) => EquipPart.GetValueOrDefault(10001 + 100 * (int)part);

    /// <summary>How many sockets of this part the role's level has opened.</summary>
    public int GetGemSlotByEquipPart(eEquipPart part) =>
        GetEquipPartByPart(part)?.UnLockLevel.Count(level => level <= CharacterPlayer.character_property.level) ?? 0;

    public EquipmentForgeVo? GetForgeVo(int career, int level, int part) =>
        EquipForge.GetValueOrDefault(10_000_000 + career * 100_000 + part * 1000 + level);

    public ItemTemplate GetItemById(int id) => ItemManager.GetInstance().GetTemplateByTempId((uint)id);

    /// <summary>Called when the player leaves the world, and when his role enters it again after a lost connection: forgets which options and luck
    /// stone he has chosen in the window.</summary>
    public void ClearBreach()
    {
        isFenShen = _useBaoDiStone = _useLuckyStone = false;
        _stoneItemInfo = null;
    }

    void Fill(List<EquipmentVo> list, IEnumerable<EquipmentStruct> worn)
    {
        list.Clear();
        list.AddRange(worn.Select(getEquipVo).OrderBy(vo => vo.SortId));
    }

    /// <summary>Replaces the list's entry for this part of the body. A part that the list does not have yet is not added.</summary>
    void Renew(List<EquipmentVo> list, EquipmentStruct? piece)
    {
        int index = list.FindIndex(vo => vo.InstanceEquipData.equipPart == piece?.equipPart);
        if (index >= 0) list[index] = getEquipVo(piece!);
    }

    static EquipmentVo? WornOn(List<EquipmentVo> list, eEquipPart part) => list.Find(vo => vo.InstanceEquipData.equipPart == part);

    static int SortIdOf(eEquipPart part) => part switch
    {
        eEquipPart.eGreatSword or eEquipPart.eArcher or eEquipPart.eDoublePole => 1,
        eEquipPart.eSuit => 2,
        eEquipPart.eNecklace => 3,
        eEquipPart.eRing => 4,
        eEquipPart.eLeggings => 5,
        eEquipPart.eShoes => 6,
        _ => 0,
    };
}
