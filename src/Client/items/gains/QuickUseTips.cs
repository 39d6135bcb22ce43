/*
 * Shows the item of GuideInfoManager's first entry and closes the window when there is none.
 * Drawing the card and enabling it both end in CountIfDue, which starts the countdown only for an
 * item marked to use itself. The view stores no item: at the end it asks the manager to use
 * whatever entry is first by then.
 */
namespace Qinglan;

/// <summary>Offers a newly gained item for use. Some items use themselves when a countdown ends.</summary>
sealed class QuickUseTips : UIBase
{
    public const int UsesItself = 1;
    const int Seconds = 5;

    [Child("Icon")] Image _itemIcon = null!;
    [Child("frame")] Image frame = null!;
    [Child("LblName")] Label _itemName = null!;
    [Child("ButtonQuick/Label")] Label _stayTime = null!;

    /// <summary>Starts the countdown again: a cut-scene hides the card and stops its countdown.</summary>
    public override void OnEnable()
    {
        base.OnEnable();
        CountIfDue();
    }

    public override void OnOpneUI(object? args) => UpdateShowQuickItem();

    public void UpdateShowQuickItem()
    {
        if (GuideInfoManager.Instance.FindFirst()?.Item is not { } item)
        {
            UIManager.Instance.closeWindow(UiNameConst.ui_quickUse);
            return;
        }
        _itemIcon.Texture = SourceManager.Instance.getTextByIconName(item.icon);
        frame.Sprite = BagManager.Instance.getItemBgByType(item.quality) ?? "";
        (_itemName.Text, _stayTime.Text) = (item.name, "使用");
        CountIfDue();
    }

    void CountIfDue()
    {
        // An enable and a redraw may follow each other closely. Without this stop, two countdowns
        // would run and each would use an item.
        StopRoutines();
        if (GuideInfoManager.Instance.FindFirst()?.Item.isQuick == UsesItself) Run(CountDown());
    }

    IEnumerator CountDown()
    {
        // Shows 5, 4, 3, 2, 1 and 0 and waits a second after each, so the use comes about six
        // seconds after the start.
        for (int second = Seconds; second >= 0; second--)
        {
            _stayTime.Text = $"使用  {second}秒";
            yield return Wait.Seconds(1);
        }
        GuideInfoManager.Instance.UseFirstQuickItem();
    }
}
