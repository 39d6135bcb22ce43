namespace Qinglan;

/// <summary>A shop that is opened from the bag hides it, and brings it back when it closes.</summary>
static class BagCover
{
    static UIManager Windows => UIManager.Instance;

    /// <summary>Without the bag, all other windows close.</summary>
    public static void Open(string window)
    {
        bool fromBag = Windows.isWindowOpen(BagManager.Window);
        if (fromBag)
        {
            Gate.Send(MsgConstant.MSG_BAG_HIDECAREERMODEL);
            Windows.SetActiveUI(BagManager.Window, false);
        }
        Windows.openWindow(window, isCloseAll: !fromBag);
    }

    public static void Close(string window)
    {
        Windows.closeWindow(window);
        if (Windows.ViewOf<PersonaeView>(BagManager.Window) is not { } bag) return;
        Windows.SetActiveUI(BagManager.Window, true);
        bag.IsOpenBagPanel = true;
        Gate.Send(MsgConstant.MSG_BAG_SHOWCAREERMODEL);
    }
}
