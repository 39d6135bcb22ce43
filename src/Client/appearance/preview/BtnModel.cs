namespace Qinglan;

/// <summary>Opens the preview if it is on the icon of an offer or an award, or the list of friends if it is on the shop's gift button.</summary>
sealed class BtnModel : Buttons
{
    public const string ICON = "Icon", ZENGBTN = "zengBtn";

    /// <summary>The ID of what is previewed, and its kind.</summary>
    public int ShopID { get; set; }
    public int ItemTyp { get; set; }

    protected override Dictionary<string, Action> Clicks => new()
    {
        [ICON] = () => BtnModelManager.Instance.ShowItemModel(ItemTyp, ShopID),
        [ZENGBTN] = ChooseFriend,
    };

    static void ChooseFriend()
    {
        UIManager.canOpenWindow = true;
        UIManager.Instance.openWindowAsy<ShopFriendsView>(ShopFriendsView.Window, complete: _ => Gate.Send(MsgConstant.MSG_SHOW_SHOPFRIENDS));
    }
}
