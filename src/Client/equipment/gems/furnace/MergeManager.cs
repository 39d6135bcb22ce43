using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>Knows all gems, and merges several of one kind into the next.</summary>
sealed class MergeManager() : Merging(GCAskCombineGem.Gems, MSG_MERGE_DISPLAY_LIST, MSG_MERGE_DISPLAY_GEM_INFO)
{
    public static MergeManager Instance => One<MergeManager>.Instance;

    public Dictionary<int, GemVo> GemHash { get; } = [];
    /// <summary>The gems of the bag that have a next level, even if there are too few. Those that allow the most merges come first.</summary>
    public List<GemVo> Gems { get; private set; } = [];
    public GemVo? SelectVo { get; set; }

    public override MergeTerms? Chosen => SelectVo is { } gem
        ? new(gem.Id, gem.Id, gem.MergeNum, gem.MergeGold, gem.MergeNextId, gem.Successrate, gem.IsUseLuckStone, gem.CanMergeCount)
        : null;

    public static ItemTemplate FindItem(int gemId) => ItemTemplate.Of(gemId);
    public static string FindQualityByGemId(int gemId) => BagManager.Instance.getItemBgByType(FindItem(gemId).quality) ?? "";

    public GemVo? GetGemVoById(int id) => GemHash.GetValueOrDefault(id);
    public GemVo? FindItemById(int id) => Gems.Find(gem => gem.Id == id);

    /// <summary>Resets the page of gems when it opens.</summary>
    public void Initial()
    {
        Luck.SetSelectStone(0);
        SelectItem(0);
        UpdateGem();
        Gate.Send(MSG_MERGE_SELECT_INDEX_ITEM);
    }

    public void SortGems()
    {
        var merging = GemHash.Values.Where(gem => gem.IsMergeGoing).ToList();
        foreach (var gem in merging) gem.CanMergeCount = GetNumById(gem.Id) / Math.Max(1, gem.MergeNum);
        Gems = [.. merging.Where(gem => GetNumById(gem.Id) > 0).OrderByDescending(gem => gem.CanMergeCount).ThenBy(gem => gem.Id)];
    }

    /// <param name="id">The gem; 0 for none.</param>
    public void SelectItem(int id)
    {
        SelectVo = FindItemById(id);
        BeginChoice();
    }

    protected override void Sort() => SortGems();
}
