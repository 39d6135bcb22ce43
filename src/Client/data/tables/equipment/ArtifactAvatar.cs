/*
 * Reads the looks of the divine weapon and finds them again by ID or by equipment. No manager's
 * table is passed to the base reader, so lookups go through this reader's own rows and find
 * nothing before the table is read.
 */
using static Qinglan.Cells;

namespace Qinglan;

/// <summary>Other looks of the divine weapon, with the places of the model in three views of its window.</summary>
sealed class DataReadArtifactAvatar() : TableReader<ShenbingHuanhuaVo>(columns)
{
    /// <summary>
    /// One unlocked_type cell fills two fields: "2,30" gives unlocked_type 2 and unlocked_lvl_itm
    /// 30.
    /// </summary>
    static readonly Columns<ShenbingHuanhuaVo> columns = new()
    {
        { "profession", (row, text) => row.carr = Int(text) },
        { "unlocked_type", (row, text) => TwoInts(text, ref row.unlocked_type, ref row.unlocked_lvl_itm) },
        { "unlocked_value", (row, text) => FillPairs(row.unlocked_value_num, row.unlocked_value, text) },
        { "avatar_value", (row, text) => FillPairs(row.avatar_value_num, row.avatar_value, text) },
        { "move_tongyong", (row, text) => row.position_tongyong = Vector(text) },
        { "rotate_tongyong", (row, text) => row.rotation_tongyong = Vector(text) },
        { "move_huanhua", (row, text) => row.position_huanhua = Vector(text) },
        { "rotate_huanhua", (row, text) => row.rotation_huanhua = Vector(text) },
        { "move_hecheng", (row, text) => row.position_hecheng = Vector(text) },
        { "rotate_hecheng", (row, text) => row.rotation_hecheng = Vector(text) },
        { "ZhanLi_1", (row, text) => row.jieSuoZhanLi = Int(text) },
        { "ZhanLi_2", (row, text) => row.huanHuaZhanLi = Int(text) },
    };

    public ShenbingHuanhuaVo? GetShenbingHuanhuaVo(int id) => RowOrNull(id);

    /// <summary>
    /// Scans the rows one by one, as they are not keyed by equipment, and returns the first match
    /// or null. An ID of 0 matches a row whose equip_id was never set.
    /// </summary>
    public ShenbingHuanhuaVo? GetShenbingHuanhuaVoByEquipID(int EquipID) =>
        data.Values.FirstOrDefault(row => row.equip_id == EquipID);
}

sealed class ShenbingHuanhuaVo
{
    public int ID, carr, unlocked_type, unlocked_lvl_itm, equip_type, equip_id, jieSuoZhanLi, huanHuaZhanLi;
    /// <summary>
    /// Each array and its _num partner are filled from one cell and belong together by index;
    /// places without a pair stay 0.
    /// </summary>
    public int[] unlocked_value_num = new int[6], unlocked_value = new int[6], avatar_value_num = new int[6],
        avatar_value = new int[6];
    public string avatar_model = "", name = "", tips = "", icon = "";
    public Vector3 position_tongyong, rotation_tongyong, position_huanhua, rotation_huanhua, position_hecheng,
        rotation_hecheng;
    public float scale_tongyong, scale_huanhua, scale_hecheng;
}
