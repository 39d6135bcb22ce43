namespace Qinglan;

// The room in the bag, and buying more places.
partial class BagManager
{
    /// <summary>The number of open places.</summary>
    public uint CanUseBagSize;
    /// <summary>The last place that the player wants to open, counted from 0.</summary>
    public int askOpenBagSize;

    public int getBagUnUseSize() => (int)CanUseBagSize - ItemManager.GetInstance().items.Count;
    public bool bagIsFull() => getBagUnUseSize() < 1;

    /// <summary>True if the bag has room for this many items. Free places count, and the room on the smallest stack of that kind.</summary>
    public bool CheckCanAddItemToBag(uint itemid, int addNum)
    {
        var bag = ItemManager.GetInstance();
        var kind = bag.GetTemplateByTempId(itemid);
        if (kind.id == 0) return false;
        long stack = kind.overlapNum, smallest = long.MaxValue;
        foreach (var item in bag.items.Values)
            if (item.tempId == itemid) smallest = Math.Min(smallest, item.num);
        long rest = smallest == long.MaxValue ? addNum : smallest + addNum - stack;
        if (rest < 1) return smallest != long.MaxValue || !bagIsFull();
        return getBagUnUseSize() >= (stack == 0 ? 1 : (rest + stack - 1) / stack);
    }

    /// <summary>True if the bag has room for a crafted item, perhaps because its materials free a place. The server takes one stack after the other,
    /// so only the first stack of each material is checked.</summary>
    public bool CheckCanMake(uint itemid, int addNum, IEnumerable<(uint Id, long Count)> materials, bool boundFirst) =>
        CheckCanAddItemToBag(itemid, addNum)
        || materials.Any(material => ItemManager.GetInstance().GetItemsByIempId((int)material.Id)
            .MinBy(stack => (stack.bind == ITEM_BLIND != boundFirst, stack.instanceId))?.num <= material.Count);

    public void SetSize(uint places)
    {
        CanUseBagSize = places;
        Gate.Send(MsgConstant.MSG_RUSH_BAG);
        EDispatcher.GetInstance().OnBagItemChange();
        Gate.Send(MsgConstant.MSG_MAIN_UPDATE_BAG_FULL_NOTIFY);
    }

    /// <summary>Asks the player whether he will pay for a bag of this size, or of as many places as his VIP level allows.</summary>
    public void OfferPlaces(int size, eDialogTime timer)
    {
        var (open, vip) = ((int)CanUseBagSize, VipManager.Instance);
        if (size <= open) return;
        if (vip.BagMaxSize <= open)
        {
            ViewHelper.DisplayMessage(ViewHelper.FormatLanguage("bag_needs_vip", vip.LevelForBag(open + 1)));
            return;
        }
        size = Math.Min(size, vip.BagMaxSize);
        var prices = ConfigDataManager.GetInstance().GetBag();
        int cost = Enumerable.Range(open, size - open).Sum(place => prices.getBagData(place).money);
        var currency = (eGoldType)prices.getBagData(size).type;
        if (!ViewHelper.CheckIsHava(currency, cost, true)) return;
        askOpenBagSize = size - 1;
        string question = ViewHelper.FormatLanguage("please_sure_buy_bag_size", cost, ViewHelper.GetCurrentNameByType(currency), size - open);
        UIManager.Instance.ShowDialog(eDialogSureType.eBuyBagSize, question, null, timer);
    }

    public void SendAskBuyBagSize() => new GCAskBuyBagSize((ushort)askOpenBagSize).Send();
}
