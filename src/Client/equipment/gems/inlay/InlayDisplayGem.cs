/*
 * Draws one socket of a piece in one of three states. Each public method sets the icon's
 * visibility, the texts and the marks, so a socket can go from any state to another without a
 * reset in between.
 */
namespace Qinglan;

/// <summary>One socket of the chosen piece: locked, open, or with its gem.</summary>
sealed class InlayDisplayGem : Component
{
    [Child("itembg/icon")] Image picture = null!;
    [Child("itembg/add")] Node plus = null!;
    [Child("itembg/lock")] Node padlock = null!;
    [Child("itemName")] Label title = null!;
    [Child("name_attr")] Label raise = null!;
    [Child("lockTip")] Label lockTip = null!;
    [Child("btn_remove")] Node remove = null!;

    public void CanInlay() => ShowEmpty("可镶嵌", open: true);
    public void IsLock(int level) => ShowEmpty($"{level}级解锁", open: false);

    public void DisplayGem(string icon, string name, string atrName, string atrValue)
    {
        (picture.Alpha, picture.Texture) = (1, SourceManager.Instance.getTextByIconName(icon));
        (title.Text, raise.Text, lockTip.Text) = (name, GemRaise.Text(atrName, atrValue), "");
        (remove.Active, plus.Active, padlock.Active) = (true, false, false);
    }

    void ShowEmpty(string tip, bool open)
    {
        // Only the alpha hides the icon, as its texture stays; DisplayGem therefore has to set the
        // alpha back to 1.
        picture.Alpha = 0;
        (title.Text, raise.Text, lockTip.Text) = ("", "", tip);
        (remove.Active, plus.Active, padlock.Active) = (false, open, !open);
    }
}
