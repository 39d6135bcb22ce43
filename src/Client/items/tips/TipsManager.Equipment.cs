namespace Qinglan;

// The tips of equipment.
partial class TipsManager
{
    [Unbuilt] public void NetPutEquip() { }
    [Unbuilt] void PrepareEquipInfo(ItemInfo piece) { }
}
