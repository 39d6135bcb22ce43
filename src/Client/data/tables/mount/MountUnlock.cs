/*
 * Fills the unlock steps of mounts into row objects obtained from MountManager, and lets each row
 * present its numbered attribute and cost fields as one RidingStage.
 */
using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The steps by which mounts are unlocked and raised.</summary>
sealed class DataReadMountUnLock() : TableReader<MountUnLockVo>(columns)
{
    static readonly Columns<MountUnLockVo> columns = new()
    {
        { "ID", (row, text) => row.id = Int(text) },
        { "mountsname", (row, text) => row.mountsName = text },
    };

    readonly MountManager mounts = MountManager.Instance;

    protected override MountUnLockVo Row(int key) => mounts.GetMountUnLockData(key, true)!;
}

sealed class MountUnLockVo
{
    public int id, occupation, rolelevel, itemID2, number2, upgradenum, mountsID, attrtype1, attrtype2, attrtype3,
        attrtype4, attrtype5, attrtype6, attrtype7, attrtype8, attr1, attr2, attr3, attr4, attr5, attr6, attr7, attr8,
        cost1, cost2;
    public string mountslevel = "", mountsName = "";

    /// <summary>
    /// Builds a new RidingStage from the current fields at each read. It passes on all eight pairs
    /// in order, including those of type 0, which MountPictureVo would leave out of its lists.
    /// </summary>
    public RidingStage Stage => new(
    [
        (attrtype1, attr1), (attrtype2, attr2), (attrtype3, attr3), (attrtype4, attr4),
        (attrtype5, attr5), (attrtype6, attr6), (attrtype7, attr7), (attrtype8, attr8),
    ], upgradenum, cost1, cost2);
}
