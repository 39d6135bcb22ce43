namespace Qinglan;

/// <summary>Holds the parts of the body that wear equipment, for now.</summary>
[Unbuilt]
sealed class StrengThenManager
{
    public static StrengThenManager Instance => One<StrengThenManager>.Instance;

    public Dictionary<int, EquipmentPartVo> EquipPart { get; } = [];

    /// <summary>Null until equipment can grow.</summary>
    [Unbuilt] public EquipmentVo? getEquipVo(EquipmentStruct piece) => null;

    // Called at the logout.
    [Unbuilt] public void ClearBreach() { }
}
