namespace Qinglan;

// Newly gained items that are offered for use, one after the other.
partial class GuideInfoManager
{
    public readonly List<ItemInfo> _triggersQuickItem = [];
    /// <summary>The kind that the card has used last, until the server has answered; else 0.</summary>
    uint asked;

    public void PushTriggerQuickItem(ItemInfo item)
    {
        if (IsFristLogin) return;
        _triggersQuickItem.Add(item);
        Gate.Send(MsgConstant.MSG_QUICK_USE);
    }

    /// <summary>A stack of such items has changed. What the player has refused is offered again only if he has gained more.</summary>
    public void UpdateQuickItem(ItemInfo item, bool isGain)
    {
        if (isGain && _triggersQuickItem.Count == 0) _triggersQuickItem.Add(item);
        for (int i = 0; i < _triggersQuickItem.Count; i++)
            if (_triggersQuickItem[i].Id == item.Id) _triggersQuickItem[i] = item;
    }

    /// <summary>The item to offer now, wherever the bag has it since it was sorted. Entries before it whose items are gone are dropped.</summary>
    public ItemInfo? FindFirst()
    {
        while (_triggersQuickItem is [var first, ..])
        {
            if (Bag.FindAgain(first) is { IsQuick: true } item) return item.instanceId == first.InstanceId ? first : _triggersQuickItem[0] = new(item);
            _triggersQuickItem.RemoveAt(0);
        }
        return null;
    }

    /// <summary>The player has accepted the offer, or its countdown has ended.</summary>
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

    /// <summary>The server has answered a use. What it has refused would be refused each time, as with a full bag.</summary>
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
