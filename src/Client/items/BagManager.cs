namespace Qinglan;

/// <summary>Knows what the role and its clone wear, and the tokens, for now.</summary>
[Unbuilt]
sealed partial class BagManager
{
    public static BagManager Instance => One<BagManager>.Instance;

    public Dictionary<int, DaiBiVo> daiBiHashTable { get; } = [];

    /// <summary>Places that are open.</summary>
    public uint CanUseBagSize;

    [Unbuilt] public void OpenBag() => FastOpenManager.Open("ui_bag");

    // Called at the logout.
    [Unbuilt] public void Reset() => ForgetWorn();
}
