/*
 * Fills the rows that describe the looks of mounts, using row objects that come from MountManager.
 * Setters place the position and rotation columns in the row's vectors. Each row can then list its
 * attribute bonuses as pairs, built from the numbered type and amount fields.
 */
using static Qinglan.Cells;

namespace Qinglan;

/// <summary>How mounts look, and what collecting them gives.</summary>
sealed class DataReadMountPicture() : TableReader<MountPictureVo>(columns)
{
    static readonly Columns<MountPictureVo> columns = new()
    {
        { "ID", (row, text) => row.id = Int(text) },
        { "Position", (row, text) => row.position = Vector(text) },
        { "Rotation", (row, text) => row.rotation = Vector(text) },
        { "MountPos", (row, text) => row.mountpositeion = Vector(text) },
        { "MountRot", (row, text) => row.mountrotation = Vector(text) },
    };

    readonly MountManager mounts = MountManager.Instance;

    /// <summary>
    /// The row is taken from the manager, so that the cells are written into the object that the
    /// manager hands out. The result is relied on not to be null.
    /// </summary>
    protected override MountPictureVo Row(int key) => mounts.GetMountPictureData(key, true)!;
}

sealed class MountPictureVo
{
    public int id, type, Collect_attrtype1, Collect_attr1, Collect_attrtype2, Collect_attr2, Change_attrtype1,
        Change_attr1, Change_attrtype2, Change_attr2, Mounts_ID, NotDisplayWingAndWeapon;
    public float size;
    public string gradicon = "", icon = "", model = "", name = "", dec = "", decname = "", get = "";
    public Vector3 position, rotation, mountpositeion, mountrotation;

    /// <summary>The attributes that the look gives to a player who owns it, and to a player who has chosen it.</summary>
    public (int Type, int Amount)[] WhenOwned => Given((Collect_attrtype1, Collect_attr1), (Collect_attrtype2, Collect_attr2));
    public (int Type, int Amount)[] WhenChosen => Given((Change_attrtype1, Change_attr1), (Change_attrtype2, Change_attr2));

    /// <summary>
    /// Drops the pairs whose type is 0, which marks an unused slot, and keeps the order of the
    /// others. (5, 100) and (0, 0) give an array with only (5, 100); without a used slot the array
    /// is empty. An amount of 0 does not remove a pair.
    /// </summary>
    static (int Type, int Amount)[] Given(params (int Type, int Amount)[] pairs) => Array.FindAll(pairs, pair => pair.Type != 0);
}
