using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The levels of the guild's demon.</summary>
sealed class DataReadGuildBoss() : TableReader<GuildBossVo>(columns, GuildManager.Instance.XmlGuildBoss)
{
    static readonly Columns<GuildBossVo> columns = new()
    {
        { "ID", (row, text) => row.Id = Int(text) },
        { "Boss_name", (row, text) => row.Boss_name = text },
        { "Boss_prefeb", (row, text) => row.Boss_template = text },
        { "Boss_Animation", (row, text) => row.Boss_Animation = text },
        { "Boss_Size", (row, text) => row.Boss_Size = Float(text) },
        { "Boss_Position_left", (row, text) => row.Boss_Position_left = Vector(text) },
        { "Boss_Position_right", (row, text) => row.Boss_Position_right = Vector(text) },
        { "Boss_Rotation", (row, text) => row.Boss_Rotation = Vector(text) },
        { "Boss_StrengthResource", SetFood },
        { "Boss_Plan", (row, text) => row.Boss_Plan = Int(text) },
        { "Boss_Spend", (row, text) => row.Boss_Spend = Int(text) },
        { "Boss_xingming", (row, text) => row.Boss_xingming = text },
    };

    /// <summary>"item,count,item,count": only the items count.</summary>
    static void SetFood(GuildBossVo row, string text)
    {
        string[] pieces = Texts(text);
        row.Boss_StrengthResource[0] = Int(pieces[0]);
        row.Boss_StrengthResource[1] = Int(pieces[2]);
    }
}

sealed class GuildBossVo
{
    public int Id, Boss_Plan, Boss_Spend;
    public float Boss_Size;
    public string Boss_name = "", Boss_template = "", Boss_Animation = "", Boss_xingming = "";
    public Vector3 Boss_Position_left, Boss_Position_right, Boss_Rotation;
    /// <summary>The items that strengthen it.</summary>
    public int[] Boss_StrengthResource = new int[2];
}
