namespace Qinglan;

/// <summary>Holds the levels of strengthening for now.</summary>
[Unbuilt]
sealed class StrengthenEquipManager
{
    public static StrengthenEquipManager Instance => One<StrengthenEquipManager>.Instance;

    /// <summary>The key is career * 100 + level.</summary>
    public Dictionary<int, StrengthenTemplate> StrengthenEquipData { get; } = [];

    public StrengthenTemplate? GetStrengthenTemp(CHARACTER_CAREER career, int strengthenLvl) =>
        strengthenLvl == 0 ? null : StrengthenEquipData.GetValueOrDefault((int)career * 100 + strengthenLvl);
}
