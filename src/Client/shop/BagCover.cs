namespace Qinglan;

/// <summary>Opens and closes shops to which the bag leads. The bag is hidden while such a shop is open, and shown again afterwards.</summary>
static class BagCover
{
    static UIManager Windows => UIManager.Instance;

    /// <summary>Opens a shop. If the bag is open it is only hidden; otherwise all windows close.</summary>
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
