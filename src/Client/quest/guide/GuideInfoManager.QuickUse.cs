namespace Qinglan;

// Newly gained items that are offered for use, one after the other.
partial class GuideInfoManager
{
    public readonly List<ItemInfo> _triggersQuickItem = [];
    /// <summary>The id of the item that the player has used last by the card; 0 once the server has answered.</summary>
    uint asked;

    public void PushTriggerQuickItem(ItemInfo item)
    {
        if (IsFristLogin) return;
        _triggersQuickItem.Add(item);
        Gate.Send(MsgConstant.MSG_QUICK_USE);
    }

    /// <summary>Called when a stack of items that can be offered has changed. What the player has refused is offered again only if he has gained more
    /// of it.</summary>
    public void UpdateQuickItem(ItemInfo item, bool isGain)
    {
        if (isGain && _triggersQuickItem.Count == 0) _triggersQuickItem.Add(item);
        for (int i = 0; i < _triggersQuickItem.Count; i++)
            if (_triggersQuickItem[i].Id == item.Id) _triggersQuickItem[i] = item;
    }

    /// <summary>The item that is offered next. It is found again even if the bag has been sorted. Entries whose items are gone are dropped.</summary>
    public ItemInfo? FindFirst()
    {
        while (_triggersQuickItem is [var first, ..])
        {
            if (Bag.FindAgain(first) is { IsQuick: true } item) return item.instanceId == first.InstanceId ? first : _triggersQuickItem[0] = new(item);
            _triggersQuickItem.RemoveAt(0);
        }
        return null;
    }

    /// <summary>Called when the player has accepted the offer, or when its countdown has ended.</summary>
    public void UseFirstQuickItem()
    {
        if (FindFirst() is { } item)
        {
            asked = item.Id;
            if (item.Num == 1) _triggersQuickItem.RemoveAt(0);
            SaleManager.Instance.ShowOpenInfo(item, 0);
        }
        Gate.Send(MsgConstant.MSG_QUICK_USE);
    }

    /// <summary>Called when the server has answered the use of an item. A refused item is no longer offered, as the server would refuse it each time,
    /// for example because the bag is full.</summary>
    public void EndQuickUse(bool refused)
    {
        if (refused && _triggersQuickItem.RemoveAll(item => item.Id == asked) > 0) Gate.Send(MsgConstant.MSG_QUICK_USE);
        asked = 0;
    }

    public void RefuseQuickItems()
    {
        clearQuickUseData();
        Gate.Send(MsgConstant.MSG_QUICK_USE);
    }

    public void clearQuickUseData() => _triggersQuickItem.Clear();
}
