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

    /// <summary>The page lists worn pieces, not those in the bag.</summary>
    public bool _isEquip = true;

    [Unbuilt]
    public List<EquipmentStruct>? GetRouShenOrFenShenEquipData(bool isRouShen) =>
        [.. (isRouShen ? BagManager.Instance.EquipData : BagManager.Instance.FenShenEquipData).Values];

    [Unbuilt] public void GetEquipData() { }
    [Unbuilt] public void GetBagEquipData() { }
    [Unbuilt] public void SelectRow(int instanceId, Node row) { }
    [Unbuilt] public void AskEquipStrengthen() => FastOpenManager.TellNotOpen();
    [Unbuilt] public void AskEquipMove() => FastOpenManager.TellNotOpen();

    /// <summary>The server's answer to strengthening; false if the player is to read the text of its code.</summary>
    [Unbuilt] public bool TakeResult(int code) => false;
}
