namespace Qinglan;

/// <summary>How far a piece of equipment has grown.</summary>
[Unbuilt]
sealed class EquipmentVo
{
    /// <summary>It can be strengthened further.</summary>
    public bool isNextValue;
    public EquipmentForgeVo? CurStrengThen;
    public eEquipPart EquipType;
}
