namespace Qinglan;

/// <summary>The window of gifts to friends.</summary>
[Unbuilt]
sealed class ShopZSFitemView : UIBase
{
    public const string Window = "ui_ItemFriends";
}
