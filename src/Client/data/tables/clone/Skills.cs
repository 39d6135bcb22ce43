using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The skills that the clone can learn.</summary>
sealed class DataReadfFenShenLearningSkill() :
    TableReader<FenShenSkillXmlInfo>(columns, FenShenManager.Instance.FenShenSkillHashtable)
{
    static readonly Columns<FenShenSkillXmlInfo> columns = new()
    {
        { "WeaponType", (row, text) => row.career = (CHARACTER_CAREER)Int(text) },
        { "LevelItem", SetItem },
    };

    readonly FenShenManager clone = FenShenManager.Instance;

    public override void appendOver(int key) => clone.AllFenShenSkillXmlList.Add(clone.FenShenSkillHashtable[key]);

    /// <summary>Reads the item that the next level takes, written as "item,count". Without a valid count, the count is 0.</summary>
    static void SetItem(FenShenSkillXmlInfo row, string text)
    {
        string[] pieces = Texts(text);
        row.LevelItem = new(Int(pieces[0]), pieces.Length == 2 ? Int(pieces[1]) : 0);
    }
}

sealed class FenShenSkillXmlInfo
{
    public int ID, Order, LeftOrRight, UnlockTheLevel;
    public CHARACTER_CAREER career;
    public IdStruct? LevelItem;
    /// <summary>True for the first skills in the order, and for those that follow a skill that the clone has learned.</summary>
    public bool isCanLight;

    public int Family => ID / 100;
    /// <summary>The skill's level; 0 for a skill that is not learned.</summary>
    public int Level => ID % 100;
}
