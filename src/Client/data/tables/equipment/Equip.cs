/*
 * Maps the text cells of an equipment row onto the fields of an EquipDataItem. Each entry of the
 * column map pairs a column name with a lambda that converts the text and stores it in the row,
 * and getEquipData then hands rows out by key through RowOrNew.
 */
using static Qinglan.Cells;

namespace Qinglan;

/// <summary>Equipment in an older format. No table is registered for this reader, but scripts may fill it.</summary>
sealed class DataReadEquip() : TableReader<EquipDataItem>(columns)
{
    static readonly Columns<EquipDataItem> columns = new()
    {
        { "Part", (row, text) => row.part = Int(text) },
        { "texture", (row, text) => row.texture_name = text },
        { "texture_female", (row, text) => row.texture_female_name = text },
        { "model", (row, text) => row.model_name = text },
        { "mesh", (row, text) => row.mesh_name = text },
        { "effect", (row, text) => row.effect_name = text },
        { "trail", (row, text) => row.weapon_trail_texture = text },
        { "color", (row, text) => row.font_color = text },
        { "attack", (row, text) => row.att_addition = Int(text) },
        { "defense", (row, text) => row.def_addition = Int(text) },
        { "category", (row, text) => row.good_type = (eGoodsType)Int(text) },
        { "qualityLabel", (row, text) => row.quality_name = text },
        { "equiplevel", (row, text) => row.equip_level = Int(text) },
        { "skillID", (row, text) => row.skill_id = text.Trim() },
    };

    public EquipDataItem getEquipData(int key) => RowOrNew(key);
}

sealed class EquipDataItem
{
    /// <summary>
    /// The column map has no entry for id or saleSiliver, so none of its lambdas sets them.
    /// </summary>
    public int id, part, att_addition, def_addition, saleSiliver, equip_level;
    public int quality = 1;
    public string name = "", texture_name = "", texture_female_name = "", model_name = "", mesh_name = "";
    public string effect_name = "", weapon_trail_texture = "", font_color = "", icon = "", quality_name = "", skill_id = "";
    /// <summary>
    /// Starts as 0, which eGoodsType doesn't name. The cast in the category column checks nothing,
    /// so a cell of 7 would be kept as an unnamed 7.
    /// </summary>
    public eGoodsType good_type;
}

enum eGoodsType
{
    Good_Equip = 1,
    Good_Drug = 2,
}
