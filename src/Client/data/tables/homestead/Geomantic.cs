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

    /// <summary>All levels in the order of the table, which begins with the lowest.</summary>
    public List<QiFuFengShuiXMLData> QiFuXMLDatas { get; } = [];

    /// <summary>The best level for which these points are enough; null if there is none.</summary>
    public QiFuFengShuiXMLData? FindDataByEnvironment(int points) => QiFuXMLDatas.FindLast(row => row.Environment <= points);

    protected override void Added(QiFuFengShuiXMLData row) => QiFuXMLDatas.Add(row);

    /// <summary>Reads the bonuses: "property,amount,percent|…". If the amount is 0, the percent counts.</summary>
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
    /// <summary>For each of the fighting properties that rise: 1 if its value is in percent.</summary>
    public List<int> ValueType = [];
}
