using static Qinglan.eItemGetPathType;

namespace Qinglan;

/// <summary>Opens the windows to which the rows of the prompt for missing items lead. They are the same as in the item's tips. The ID of each row in
/// the table of functions is the number of its enum value.</summary>
sealed class ItemSourceWindows : Entries<FunctionWindow>
{
    public override IEnumerable<FunctionWindow> All =>
        from way in Enum.GetValues<eItemGetPathType>()
        where way is > None and < End
        select new FunctionWindow((int)way, _ => ItemSources.Follow(way, FeebManager.Instance.CheckItem));
}
