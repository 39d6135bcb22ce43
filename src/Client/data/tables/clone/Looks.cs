/*
 * Reads the clone's looks into FenShenManager: the base reader works on YuanShenHuanHuaHashtable,
 * the entries in columns turn cells into fields, and appendOver then lists the row in
 * AllFenShenHuanHuaXmlList. Table and list share the same row objects, so a change made through
 * one shows in the other.
 */
using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The looks that the clone can take.</summary>
sealed class DataReadFenShenHuanHua() :
    TableReader<FenShenHuanHuaInfo>(columns, FenShenManager.Instance.YuanShenHuanHuaHashtable)
{
    /// <summary>
    /// The M_Texture columns fill the woman's paths, as the M_Model columns fill the man's. Each
    /// attribute cell starts a new list, so reading it again replaces the old values; a text
    /// without a comma, such as "0", leaves the list empty.
    /// </summary>
    static readonly Columns<FenShenHuanHuaInfo> columns = new()
    {
        { "M_Model_wuxuan", (row, text) => row.ManWuXuanModelPath = text },
        { "M_Texture_wuxuan", (row, text) => row.WomanWuXuanModelPath = text },
        { "M_Model_momei", (row, text) => row.ManMoMeiModelPath = text },
        { "M_Texture_momei", (row, text) => row.WomanMoMeiModelPath = text },
        { "M_Model_jianxian", (row, text) => row.ManJianXianModelPath = text },
        { "M_Texture_jianxian", (row, text) => row.WomanJianXianModelPath = text },
        { "M_Model_wuxuan_icon", (row, text) => row.ManWuXuanIconPath = text },
        { "M_Texture_wuxuan_icon", (row, text) => row.WomanWuXuanIconPath = text },
        { "M_Model_momei_icon", (row, text) => row.ManMoMeiIconPath = text },
        { "M_Texture_momei_icon", (row, text) => row.WomanMoMeiIconPath = text },
        { "M_Model_jianxian_icon", (row, text) => row.ManJianXianIconPath = text },
        { "M_Texture_jianxian_icon", (row, text) => row.WomanJianXianIconPath = text },
        { "tips", (row, text) => row.huanhuaTips = text },
        { "scaling", (row, text) => row.scaleRate = Float(text) },
        { "ZhanLi_1", (row, text) => row.ZhanLi1 = Int(text) },
        { "ZhanLi_2", (row, text) => row.ZhanLi2 = Int(text) },
        { "unlocked_type", (row, text) => row.unlocked_type = Pair(text) },
        { "unlocked_value", (row, text) => FenShenGrowth.ReadAttributes(row.unlockAttributes = [], text) },
        { "avatar_value", (row, text) => FenShenGrowth.ReadAttributes(row.avatarAttributes = [], text) },
    };

    readonly FenShenManager clone = FenShenManager.Instance;

    /// <summary>
    /// The row must already be in the table under this key. A second call with the same key adds it
    /// to the list again.
    /// </summary>
    public override void appendOver(int key) => clone.AllFenShenHuanHuaXmlList.Add(clone.YuanShenHuanHuaHashtable[key]);
}

sealed class FenShenHuanHuaInfo
{
    public int ID, ZhanLi1, ZhanLi2;
    public float scaleRate;
    public string ManWuXuanModelPath = "", WomanWuXuanModelPath = "", ManMoMeiModelPath = "",
        WomanMoMeiModelPath = "", ManJianXianModelPath = "", WomanJianXianModelPath = "", ManWuXuanIconPath = "",
        WomanWuXuanIconPath = "", ManMoMeiIconPath = "", WomanMoMeiIconPath = "", ManJianXianIconPath = "",
        WomanJianXianIconPath = "", name = "", huanhuaTips = "";
    public List<AttributeValue> unlockAttributes = [], avatarAttributes = [];
    /// <summary>
    /// Null until its cell is read. Unlike need_item in FenShenGrowth, the text goes to Pair
    /// without a check for a comma.
    /// </summary>
    public IdStruct? unlocked_type;
}
