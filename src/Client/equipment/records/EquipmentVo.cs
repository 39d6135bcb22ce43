namespace Qinglan;

/// <summary>A piece of equipment with its rows of the tables, as the pages of growth need it.</summary>
sealed class EquipmentVo
{
    /// <summary>The kind of equipment.</summary>
    public int Id;
    public int InstanceId;
    /// <summary>The position in lists; lower numbers come first.</summary>
    public int SortId;
    public EquipmentStruct InstanceEquipData = new();
    public ItemTemplate Item = new();
    public EquipmentTemplate EquipData = new();
    /// <summary>The kind into which the piece advances; its ID is 0 at the highest quality.</summary>
    public EquipmentTemplate NextAdvanceEquip = new();
    public EquipmentForgeVo? CurStrengThen, NextStrengThen;

    // Only scripts fill these.
    public ItemInfo? Info;
    public ItemTemplate? NextAdvancedItem;
    public int AttackPower;

    /// <summary>The quality, which is the tens digit of the ID.</summary>
    public int Quality => Id % 100 / 10;
    /// <summary>True if the piece can be strengthened further.</summary>
    public bool isNextValue => NextStrengThen is not null;
    public eEquipPart EquipType => EquipData.part;
    public int StrengThenLevel => (int)InstanceEquipData.intensifyLevel;
    public EquipmentPartVo? Part => StrengThenManager.Instance.GetEquipPartByPart(EquipType);
}

/// <summary>Keeps such entries of equipment for scripts, by the piece's place.</summary>
sealed class EquipVoManager
{
    public static EquipVoManager GetEquipVoInstance() => One<EquipVoManager>.Instance;

    public readonly Dictionary<int, EquipmentVo> equipVoDic = [];

    public void AddEquipVo(EquipmentStruct equipStruct)
    {
        if (StrengThenManager.Instance.getEquipVo(equipStruct) is { Id: not 0 } vo) equipVoDic.TryAdd(vo.InstanceId, vo);
    }

    public EquipmentVo? GetDataByInstanced(int equipvoId) => equipVoDic.GetValueOrDefault(equipvoId);
}
