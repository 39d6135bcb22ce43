namespace Qinglan;

/// <summary>On the icon of an offer it opens the preview; on the shop's gift button the list of friends.</summary>
sealed class BtnModel : Buttons
{
    public const string ICON = "Icon", ZENGBTN = "zengBtn";

    /// <summary>What is previewed, and of which kind it is.</summary>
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
