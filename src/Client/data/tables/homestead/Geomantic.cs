using static Qinglan.Cells;

namespace Qinglan;

/// <summary>What prayers at home give, by the environment of the home.</summary>
sealed class XML_QiFuFengShui() : TableReader<QiFuFengShuiXMLData>(columns)
{
    static readonly Columns<QiFuFengShuiXMLData> columns = new()
    {
        { "Level", (row, text) => row.QiFuLV = Int(text) },
        { "AddAttribute", AddBonuses },
    };

    /// <summary>In the order of the table, which rises.</summary>
    public List<QiFuFengShuiXMLData> QiFuXMLDatas { get; } = [];

    /// <summary>The best level that so many points reach; null if they reach none.</summary>
    public QiFuFengShuiXMLData? FindDataByEnvironment(int points) => QiFuXMLDatas.FindLast(row => row.Environment <= points);

    protected override void Added(QiFuFengShuiXMLData row) => QiFuXMLDatas.Add(row);

    /// <summary>"property,amount,percent|…": the amount counts, or the percent if it is 0.</summary>
    static void AddBonuses(QiFuFengShuiXMLData row, string text)
    {
        foreach (string bonus in Texts(text, '|'))
        {
            int[] numbers = Ints(bonus);
            bool percent = numbers[1] == 0;
            row.ShuXingType.Add(numbers[0]);
            row.ShuXingValue.Add(numbers[percent ? 2 : 1]);
            row.ValueType.Add(percent ? 1 : 0);
        }
    }
}

sealed class QiFuFengShuiXMLData
{
    public int ID, QiFuLV;
    /// <summary>The points that the level needs.</summary>
    public int Environment;
    public string Name = "";
    /// <summary>The fighting properties that rise, and by how much.</summary>
    public List<int> ShuXingType = [], ShuXingValue = [];
    /// <summary>For each of them: 1 if it is percent.</summary>
    public List<int> ValueType = [];
}
