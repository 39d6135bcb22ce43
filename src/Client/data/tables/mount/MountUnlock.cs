using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The steps by which mounts are unlocked and raised.</summary>
sealed class DataReadMountUnLock() : TableReader<MountUnLockVo>(columns)
{
    static readonly Columns<MountUnLockVo> columns = new()
    {
        { "ID", (row, text) => row.id = Int(text) },
        { "occupation", (row, text) => row.occupation = Int(text) },
        { "rolelevel", (row, text) => row.rolelevel = Int(text) },
        { "mountslevel", (row, text) => row.mountslevel = text },
        { "mountsname", (row, text) => row.mountsName = text },
        { "itemID2", (row, text) => row.itemID2 = Int(text) },
        { "number2", (row, text) => row.number2 = Int(text) },
        { "upgradenum", (row, text) => row.upgradenum = Int(text) },
        { "mountsID", (row, text) => row.mountsID = Int(text) },
        { "attrtype1", (row, text) => row.attrtype1 = Int(text) },
        { "attrtype2", (row, text) => row.attrtype2 = Int(text) },
        { "attrtype3", (row, text) => row.attrtype3 = Int(text) },
        { "attrtype4", (row, text) => row.attrtype4 = Int(text) },
        { "attrtype5", (row, text) => row.attrtype5 = Int(text) },
        { "attrtype6", (row, text) => row.attrtype6 = Int(text) },
        { "attrtype7", (row, text) => row.attrtype7 = Int(text) },
        { "attrtype8", (row, text) => row.attrtype8 = Int(text) },
        { "attr1", (row, text) => row.attr1 = Int(text) },
        { "attr2", (row, text) => row.attr2 = Int(text) },
        { "attr3", (row, text) => row.attr3 = Int(text) },
        { "attr4", (row, text) => row.attr4 = Int(text) },
        { "attr5", (row, text) => row.attr5 = Int(text) },
        { "attr6", (row, text) => row.attr6 = Int(text) },
        { "attr7", (row, text) => row.attr7 = Int(text) },
        { "attr8", (row, text) => row.attr8 = Int(text) },
        { "cost1", (row, text) => row.cost1 = Int(text) },
        { "cost2", (row, text) => row.cost2 = Int(text) },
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

    public RidingStage Stage => new(
    [
        (attrtype1, attr1), (attrtype2, attr2), (attrtype3, attr3), (attrtype4, attr4),
        (attrtype5, attr5), (attrtype6, attr6), (attrtype7, attr7), (attrtype8, attr8),
    ], upgradenum, cost1, cost2);
}
