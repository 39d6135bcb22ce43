/*
 * Reads the outfits for new roles into rows that RoleManager supplies. Only ID is mapped here;
 * other columns are left to the base reader.
 */
using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The outfits offered to new roles.</summary>
sealed class DataReadRoleBornEquip() : TableReader<RoleBornEquipData>(columns)
{
    static readonly Columns<RoleBornEquipData> columns = new()
    {
        { "ID", (row, text) => row.id = Int(text) },
    };

    readonly RoleManager manager = RoleManager.Instance;

    /// <summary>
    /// The manager must return a row when passed true, because null is ruled out here.
    /// </summary>
    protected override RoleBornEquipData Row(int key) => manager.GetRoleBornEquipData(key, true)!;
}

sealed class RoleBornEquipData
{
    public int id, num, career, sex, born_equip;
    public string icon = "", mesh = "", texture = "", prefeb = "";
}
