namespace Qinglan;

/// <summary>Rewards for which the bag had no room.</summary>
[Unbuilt]
sealed class tempPackageManager
{
    public static tempPackageManager Instance => One<tempPackageManager>.Instance;

    public int tempAwardNumber;

    public readonly List<int> tempAwardList = [];
}
