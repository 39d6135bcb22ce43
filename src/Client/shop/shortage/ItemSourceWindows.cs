using static Qinglan.eItemGetPathType;

namespace Qinglan;

/// <summary>The rows of the shortage prompt lead where the same ways in the tips of the item do. Each has a row in the table of functions,
/// with its number as the id.</summary>
sealed class ItemSourceWindows : Entries<FunctionWindow>
{
    public override IEnumerable<FunctionWindow> All =>
        from way in Enum.GetValues<eItemGetPathType>()
        where way is > None and < End
        select new FunctionWindow((int)way, _ => ItemSources.Follow(way, FeebManager.Instance.CheckItem));
}
