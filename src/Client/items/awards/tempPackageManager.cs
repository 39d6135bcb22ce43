namespace Qinglan;

/// <summary>Awards that wait until the player claims them, one by one.</summary>
sealed class tempPackageManager
{
    public static tempPackageManager Instance => One<tempPackageManager>.Instance;

    /// <summary>The waiting awards as rows of the table of stored rewards, the oldest first.</summary>
    public readonly List<int> tempAwardList = [];

    public int tempAwardNumber => tempAwardList.Count;

    public StorageRewardItem GetTemplateByTempId(uint templateId) =>
        ConfigDataManager.GetInstance().getRewardTemplate().getStorageReward((int)templateId);

    public void AddTempAward(int index) => tempAwardList.Add(index);
    public void RemoveTempAward(int index) => tempAwardList.Remove(index);

    public void ClaimFirst()
    {
        if (tempAwardList is [var first, ..]) new GetAwardSysAward((uint)first).Send();
    }
}
