namespace Qinglan;

/// <summary>The notice of a gift that the player has received.</summary>
sealed record LingDangTipsVo(uint type, uint itemid, string playername);

/// <summary>Collects such notices on the HUD. Until it does, each one opens the window of gifts at once.</summary>
[Unbuilt]
sealed class TipThanksView : UIBase
{
    public static LingDangTipsVo? currentVo;

    [Unbuilt]
    public static void Setldvo(uint type, uint itemId, string playerName)
    {
        currentVo = new(type, itemId, playerName);
        UIManager.Instance.closeWindow(ShopZSFitemView.Window);
        BagManager.Instance.OpenHuiKuiUI();
    }
}
