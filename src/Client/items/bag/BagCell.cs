using static Rules.eItemType;

namespace Qinglan;

/// <summary>A place of the bag: its item with marks (better than the worn one, not wearable, expired, cooling down), or a lock.</summary>
class BagCell : ItemCell
{
    const string TickBox = "HSicon", Tick = "HSicon/Sprite";

    /// <summary>The stack in the cell; null while the cell is empty.</summary>
    public ItemStruct? Stack { get; private set; }
    public bool IsLocked { get; private set; }

    public void SetLock(bool isLock) => SetActive("lock", IsLocked = isLock);

    public override void Show(ItemStruct? item)
    {
        base.Show(Stack = item);
        bool equipment = Item?.itemType == eEquip, fits = equipment && EquipmentMarks.FitsCareer(Item!);
        SetActive("balance", fits && EquipmentMarks.CompareWithWorn(item!) > 0);
        SetActive("sprite_mask", equipment && (!fits || EquipmentMarks.IsWornOut(item)));
        Cancel(ShowExpiry);
        ShowExpiry();
        if (item is { endTime: > 0, IsExpired: false }) Every(1, 1, ShowExpiry);
        ShowCoolDown();
        ShowTickBox();
        GuideMarks.MarkInBag(Node.Find(Icon), Item);
    }

    /// <summary>Shows a box to tick on an item that can be sold, while the recycling page is open.</summary>
    public void ShowTickBox()
    {
        if (Node.FindOrNull(TickBox) is not { } box) return;
        var recycling = HuiShouManager.Instance;
        box.Active = recycling.isShowHS && Stack is not null && HuiShouManager.CanRecycle(Stack);
        BtnTipsMsg.On(box).Hold(Stack?.instanceId ?? 0);
        SetActive(Tick, box.Active && recycling.IsTicked(Stack!.instanceId));
    }

    void ShowExpiry()
    {
        bool expired = Stack?.IsExpired == true;
        SetActive("overdue", expired);
        SetActive("mengban", expired);
        if (expired) Cancel(ShowExpiry);
    }

    void ShowCoolDown()
    {
        bool potion = Item?.itemType is eHPMedicine or eMPMedicine or eAngerMedicine or eAbidanceHPMedicine;
        int seconds = potion ? BuffManager.Instance.getMediciCDEndTimeByType(Item!.param6) : 0;
        if (seconds > 0) Node.GetOrAdd<BagItemMask>().DisplayItem(Item!.usedCD, seconds);
        else Node.GetOrNull<BagItemMask>()?.ResertItem();
    }
}
