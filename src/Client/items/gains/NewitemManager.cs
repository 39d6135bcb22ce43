namespace Qinglan;

/// <summary>Shows the player what he has gained, and offers to wear or use it.</summary>
sealed class NewitemManager
{
    public const string Window = "ui_new_item", UseWindow = "ui_new_item_use";

    public static NewitemManager Instance => One<NewitemManager>.Instance;

    /// <summary>The item on offer.</summary>
    public ItemInfo? Current { get; set; }

    static List<ItemInfo> Offers => MainManager.Instance.NewItemUseList;

    /// <summary>Lets the icon of a gained item pop up and fly into the bag button.</summary>
    public void NewItemShow(ItemInfo item)
    {
        if (OpenOverHud()) ItemShowControl.StartShowItem(item);
    }

    /// <summary>For scripts: lets the icons of gained items fly one after the other, and names each item in the chat.</summary>
    public void Announce(ItemInfo item)
    {
        MainManager.Instance.NewItemList.Add(item);
        if (OpenOverHud()) Gate.Send(MsgConstant.MSG_NEWITEM_SHOW);
    }

    /// <summary>For scripts: offers to wear or use what lies at a place of the bag.</summary>
    public void Offer(int place)
    {
        if (ItemManager.GetInstance().GetItemByInstanceId(place) is { } item) Offers.Add(new(item));
        NewItemUseShow();
    }

    public void NewItemUseShow()
    {
        if (Offers is not [var first, ..] || first == Current) return;
        Current = first;
        UIManager.Instance.openWindowUI(UseWindow, null);
        Gate.Send(MsgConstant.MSG_NEWITEM_USE_SHOW);
    }

    public void NewItemUseCloseUI()
    {
        Offers.Clear();
        Current = null;
        UIManager.Instance.closeWindow(UseWindow);
    }

    public void QuickEquipItem() => Accept(piece => ItemManager.GetInstance().NetPutEquip((ushort)piece.InstanceId));
    public void QuickUseItem() => Accept(SaleManager.Instance.QuickOpenItem);

    /// <summary>Acts on the offered item, wherever it lies in the bag by now, and goes on to the next offer.</summary>
    void Accept(Action<ItemInfo> act)
    {
        if (Current is not { } offer) return;
        if (ItemManager.GetInstance().FindAgain(offer) is { } item) act(new(item));
        else NetErrorMessage.Show(ResultCodes.NoSuchItem);
        Offers.Remove(offer);
        if (Offers.Count == 0) NewItemUseCloseUI();
        else NewItemUseShow();
    }

    /// <summary>Opens the window for the icons. False if there is no bag button into which they could fly.</summary>
    static bool OpenOverHud()
    {
        if (BagButton.Find() is null) return false;
        UIManager.Instance.openWindowUI(Window, null);
        return true;
    }
}

/// <summary>The button of the main window into which gained items fly.</summary>
static class BagButton
{
    public static Node? Find() => UIManager.Instance.getUIFromMemory(UiNameConst.ui_main)?.FindOrNull("bottom_right/package");

    /// <summary>The bag button's position among the children of another node of the interface.</summary>
    public static Vector3 PositionIn(Node parent)
    {
        var probe = new Node("probe", parent) { WorldPosition = (Find() ?? parent).WorldPosition };
        var position = probe.LocalPosition with { Z = 0 };
        probe.Destroy();
        return position;
    }
}
