namespace Qinglan;

// How much the bag still takes.
partial class BagManager
{
    public int getBagUnUseSize() => (int)CanUseBagSize - ItemManager.GetInstance().items.Count;
    public bool bagIsFull() => getBagUnUseSize() < 1;

    /// <summary>Counts the free places, and the room on the smallest stack of that kind.</summary>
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
}
