namespace Qinglan;

/// <summary>The tips of a piece of equipment.</summary>
[Unbuilt]
sealed class DescriptionEquipView : UIBase
{
    [Unbuilt] public void OpenJYtips(ItemInfo piece) { }
    [Unbuilt] public void ShwoHszInfo(ItemInfo piece) { }
}
