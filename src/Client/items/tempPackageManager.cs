namespace Qinglan;

/// <summary>Rewards for which the bag had no room.</summary>
sealed class tempPackageManager
{
    public static tempPackageManager Instance => One<tempPackageManager>.Instance;

    public int tempAwardNumber;
}
