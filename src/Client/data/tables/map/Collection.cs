/*
 * Reads the things to gather into the XmlCollectionList of CollectionManager, converting times and
 * splitting positions, rotations and sizes into numbers on the way.
 */
using static Qinglan.Cells;

namespace Qinglan;

/// <summary>What can be gathered in the world. Times are in milliseconds in the file, and in whole seconds in the records.</summary>
sealed class DataReadCollection() : TableReader<CollectionVo>(columns, CollectionManager.Instance.XmlCollectionList)
{
    /// <summary>
    /// The division by 1000 is done on integers, before the result becomes a float, so the rest is
    /// dropped: 2500 gives 2, and 999 gives 0.
    /// </summary>
    static readonly Columns<CollectionVo> columns = new()
    {
        { "ID", (row, text) => row.id = Int(text) },
        { "srandItem", (row, text) => row.srandItem = Int(text) / 1000 },
        { "srandMonster", (row, text) => row.srandMonster = Int(text) / 1000 },
        { "collectTime", (row, text) => row.collectTime = Int(text) / 1000 },
        { "refreshCD", (row, text) => row.refreshCD = Int(text) / 1000 },
        { "prefabPath", (row, text) => row.templatePath = text },
        { "XYZPos", (row, text) => row.pos = Vector(text) },
        { "XYZRotation", (row, text) => row.rot = Vector(text) },
        { "Size", (row, text) => row.size = [.. Floats(text)] },
        { "Collection_size", (row, text) => row.collectSize = Vector(text) },
    };
}

sealed class CollectionVo
{
    public int id, itemID, level, monsterID, mapID, taskID, bind, notice, quickcollect;
    /// <summary>
    /// Keeps as many numbers as the cell lists, whereas collectSize is a single vector.
    /// </summary>
    public List<float> size = [];
    public float srandItem, srandMonster, collectTime, refreshCD;
    public Collection_Type type;
    public string templatePath = "", icon = "", name = "", dongzuo = "", tools = "";
    public Vector3 pos, rot, collectSize;
}

enum Collection_Type
{
    /// <summary>
    /// Numbering starts at 1, so a record whose type was never set holds 0, which matches no
    /// member.
    /// </summary>
    Collection_Type_Task = 1,
    Collection_Type_Normal,
    Collection_Type_Active,
    Collection_Type_Home,
    Collection_Type_GuildWar,
    Collection_Type6,
}
