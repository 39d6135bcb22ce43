namespace Qinglan;

/// <summary>A level of strengthening, and what it costs.</summary>
sealed partial class EquipmentForgeVo
{
    public List<TypeStruct> ConsumeItem = [];
}
