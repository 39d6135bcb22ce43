using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The chapters of the story dungeons.</summary>
sealed class DataReadChapter() : TableReader<ChapterVo>(columns, RaidManager.Instance.ChapterHash)
{
    static readonly Columns<ChapterVo> columns = new()
    {
        { "ID", (row, text) => row.chanpterID = Int(text) },
        { "zj_shunxu", (row, text) => row.chapterSequence = Int(text) },
        { "zj_mingcheng", (row, text) => row.chapterName = text },
        { "bg_image", (row, text) => row.chapterIcon = text },
        { "zj_nandu", (row, text) => row.chapterType = Int(text) },
        { "jiangli", (row, text) => AddBoundItems(row.itemInfoList, text) },
    };

    readonly RaidManager raids = RaidManager.Instance;

    public override void appendOver(int key) => raids.initChapterList(key);
}

sealed partial class ChapterVo
{
    public int chanpterID;
    public string chapterName = "", chapterIcon = "";
    public List<ItemInfo> itemInfoList = [];
    public List<MapVo> mapVos = [];
    /// <summary>The place of this chapter among all chapters.</summary>
    public int chapterSequence;
    /// <summary>The difficulty: 1 for normal chapters, anything else for hard ones.</summary>
    public int chapterType;
}
