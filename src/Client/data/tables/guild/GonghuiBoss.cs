using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The levels of the beast that a guild raises and fights.</summary>
sealed class DataReadGuildBoss() : TableReader<GuildBossVo>(columns, GuildManager.Instance.XmlGuildBoss)
{
    static readonly Columns<GuildBossVo> columns = new()
    {
        { "ID", (row, text) => row.Id = Int(text) },
        { "Boss_prefeb", (row, text) => row.Boss_template = text },
        { "Boss_StrengthResource", SetFood },
    };

    /// <summary>Reads the items that a victory over the beast brings: "item,count,item,count". The counts are not used.</summary>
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
    /// <summary>The items that a victory over the beast brings.</summary>
    public int[] Boss_StrengthResource = new int[2];
}
