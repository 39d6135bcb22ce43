/*
 * Extends three partial classes: both methods only show the notice that the feature is not open,
 * and NetTakeOffEquip ignores its part.
 */
namespace Qinglan;

// What people need of equipment.

sealed partial class GemTransformManager
{
    public static GemTransformManager Instance => One<GemTransformManager>.Instance;

    public void Open() => FastOpenManager.TellNotOpen();
}

partial class EquipmentStruct
{
    public uint u32Durability;
}

partial class ItemManager
{
    public void NetTakeOffEquip(uint part) => FastOpenManager.TellNotOpen();
}
