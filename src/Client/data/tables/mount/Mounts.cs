/*
 * Reads the mounts into row objects that MountManager supplies. Listed columns go to their
 * setters, while the remaining ones arrive in Other and become attributes of the mount. This makes
 * the list of columns decide what counts as an attribute, so it has to be kept in step with the
 * table.
 */
using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The mounts that players can ride.</summary>
sealed class DataReadMountBase() : TableReader<MountVo>(columns)
{
    /// <summary>
    /// A new plain column needs an entry here even if nothing uses it yet. Otherwise its cell
    /// reaches Other, and a value with two parts, such as "4,7", would be added to the mount's
    /// attributes.
    /// </summary>
    static readonly Columns<MountVo> columns = new()
    {
        { "ID", (row, text) => row.id = Int(text) },
        { "taxis", (row, text) => row.index = Int(text) },
        { "Pic_ID", (row, text) => row.Pic_ID = Int(text) },
        { "show", (row, text) => row.lockShow = Int(text) },
        { "Model", (row, text) => row.model = text },
        { "roleLevel", (row, text) => row.roleLevel = Int(text) },
        { "GoAnyWhere", (row, text) => row.goAnyWhere = Int(text) },
        { "openreason", (row, text) => row.openreason = Int(text) },
        { "openvalue", (row, text) => row.openvalue = Int(text) },
        { "member", (row, text) => row.rideNum = Int(text) },
        { "speed", (row, text) => row.speed = Float(text) },
        { "name", (row, text) => row.name = text },
        { "dec", (row, text) => row.des = text },
        { "getway", (row, text) => row.getway = text },
        { "idle_before", (row, text) => row.idle_before = text },
        { "run_before", (row, text) => row.run_before = text },
        { "idle_after", (row, text) => row.idle_after = text },
        { "run_after", (row, text) => row.run_after = text },
        { "caree", (row, text) => row.career = (CHARACTER_CAREER)Int(text) },
        { "location", (row, text) => SetPlace(ref row.pos, text) },
        { "scale", (row, text) => SetPlace(ref row.scale, text) },
        { "namehigh", (row, text) => row.nameHeight = Float(text) },
        { "bone", (row, text) => row.des = text },
        { "bone1", (row, text) => row.des = text },
    };

    readonly MountManager mounts = MountManager.Instance;

    /// <summary>
    /// The key is the row's ID, not the index by which client and server name the mount.
    /// </summary>
    protected override MountVo Row(int key) => mounts.GetMountData(key, true)!;

    /// <summary>Reads an attribute. Every column that is not listed above holds one: "property,amount".</summary>
    protected override void Other(MountVo row, string name, string value)
    {
        // Only a cell with exactly two parts counts: "3,120" adds property 3 with amount 120, and
        // an empty or longer cell is passed over. Entries are appended, so two columns with the
        // same property give two entries rather than a sum.
        if (Texts(value) is [var property, var amount]) row.attribe.Add(new(Int(property), Int(amount)));
    }

    /// <summary>
    /// The vector is passed by reference because it is a struct; otherwise only a local copy would
    /// change. "1,0,2" sets x, y and z in that order. With any other number of parts the field
    /// keeps its value, which in a new row is zero on each axis, for the scale too.
    /// </summary>
    static void SetPlace(ref Vector3 place, string text)
    {
        if (Texts(text) is [var x, var y, var z]) place = new(Float(x), Float(y), Float(z));
    }
}

sealed class MountVo
{
    public int id, Pic_ID, lockShow, roleLevel, goAnyWhere, openreason, openvalue;
    public float speed, nameHeight;
    public string model = "", name = "", des = "", getway = "", idle_before = "", run_before = "", idle_after = "",
        run_after = "";
    public Vector3 pos, scale;
    /// <summary>The number by which client and server name the mount, from 0.</summary>
    public int index;
    /// <summary>How many players can ride the mount together.</summary>
    public int rideNum;
    public CHARACTER_CAREER career;
    /// <summary>
    /// Holds the attributes in the order in which Other receives their columns.
    /// </summary>
    public List<IdStruct> attribe = [];
}
