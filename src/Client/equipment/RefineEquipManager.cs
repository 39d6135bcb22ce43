namespace Qinglan;

/// <summary>Holds what refining can give, for now.</summary>
[Unbuilt]
sealed class RefineEquipManager
{
    public static RefineEquipManager Instance => One<RefineEquipManager>.Instance;

    public Dictionary<int, RefineTemplate> AddAttributeData { get; } = [];
    public Dictionary<int, RefineSkillTemplate> SkillRefineData { get; } = [];
}
