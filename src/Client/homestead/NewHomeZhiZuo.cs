namespace Qinglan;

/// <summary>The window in which furniture is made.</summary>
[Unbuilt]
sealed class NewHomeZhiZuo : UIBase
{
    public static NewHomeZhiZuo? Instance => UIManager.Instance.ViewOf<NewHomeZhiZuo>("ui_NewHomeZhiZuo");

    [Unbuilt] public void ShowHeChengItem(JiaJuItemInfo? furniture) { }
}
