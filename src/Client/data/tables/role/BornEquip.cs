using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The outfits offered to new roles.</summary>
sealed class DataReadRoleBornEquip() : TableReader<RoleBornEquipData>(columns)
{
    static readonly Columns<RoleBornEquipData> columns = new()
    {
        { "ID", (row, text) => row.id = Int(text) },
        { "num", (row, text) => row.num = Int(text) },
        { "career", (row, text) => row.career = Int(text) },
        { "sex", (row, text) => row.sex = Int(text) },
        { "born_equip", (row, text) => row.born_equip = Int(text) },
        { "icon", (row, text) => row.icon = text },
        { "mesh", (row, text) => row.mesh = text },
        { "texture", (row, text) => row.texture = text },
        { "prefeb", (row, text) => row.prefeb = text },
    };

    readonly RoleManager manager = RoleManager.Instance;

    protected override RoleBornEquipData Row(int key) => manager.GetRoleBornEquipData(key, true)!;
}

sealed class RoleBornEquipData
{
    public int id, num, career, sex, born_equip;
    public string icon = "", mesh = "", texture = "", prefeb = "";
}
