namespace Qinglan;

/// <summary>Knows what the role and its clone wear, and the tokens, for now.</summary>
sealed partial class BagManager
{
    public static BagManager Instance => One<BagManager>.Instance;

    public readonly Dictionary<eEquipPart, EquipmentStruct> EquipData = [], FenShenEquipData = [];

    public Dictionary<int, DaiBiVo> daiBiHashTable { get; } = [];

    /// <summary>Places that are open.</summary>
    public uint CanUseBagSize;

    public void OpenBag() => FastOpenManager.Open("ui_bag");
}
