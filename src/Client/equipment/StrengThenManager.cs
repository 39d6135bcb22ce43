namespace Qinglan;

/// <summary>Holds the parts of the body that wear equipment, for now.</summary>
sealed class StrengThenManager
{
    public static StrengThenManager Instance => One<StrengThenManager>.Instance;

    public Dictionary<int, EquipmentPartVo> EquipPart { get; } = [];

    /// <summary>Null until equipment can grow.</summary>
    public EquipmentVo? getEquipVo(EquipmentStruct piece) => null;
}
