using static Qinglan.Cells;

namespace Qinglan;

/// <summary>Lines ready to be said: by players in the chat, and by pets. The ID is kind * 10000 + level * 100 + number.</summary>
sealed class DataReadTalkSendWords() : TableReader<TalkSendWordsItem>(columns)
{
    static readonly Columns<TalkSendWordsItem> columns = new()
    {
        { "ID", SetId },
    };

    public TalkSendWordsItem getTipData(int key) => RowOrNew(key);

    /// <summary>All lines in the order of the table.</summary>
    public List<TalkSendWordsItem> GetTalkSendWordsList() => [.. data.Values];
    public int getWordsize() => data.Count;

    /// <summary>Hands the lines of players to the chat.</summary>
    public void getWordMData()
    {
        var lines = TalkSendManager.Instance.WordMList;
        lines.Clear();
        lines.AddRange(data.Values.Where(line => line.type == eType_SendWord.eType_WordM));
    }

    /// <summary>The lines of a kind, grouped by their levels.</summary>
    public Dictionary<int, List<TalkSendWordsItem>> GetPetTalkSendWordsList(int type) =>
        data.Values.Where(line => (int)line.type == type).GroupBy(line => line.level).ToDictionary(lines => lines.Key, lines => lines.ToList());

    static void SetId(TalkSendWordsItem row, string text)
    {
        row.id = Int(text);
        row.type = (eType_SendWord)(row.id / 10000);
        row.level = row.id % 10000 / 100;
    }
}

sealed class TalkSendWordsItem
{
    public int id, level;
    public string content0 = "", content1 = "", name = "", sprite = "";
    public eType_SendWord type;
}

enum eType_SendWord { eType_none, eType_WordM, eType_Pet }
