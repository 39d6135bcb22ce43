namespace Qinglan;

/// <summary>A level of strengthening, and what it costs.</summary>
sealed class EquipmentForgeVo
{
    public List<TypeStruct> ConsumeItem = [];
}
