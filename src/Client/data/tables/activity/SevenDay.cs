using static Qinglan.Cells;

namespace Qinglan;

/// <summary>What a new role can earn on its first seven days.</summary>
sealed class DataReadSevenAward() : TableReader<SevenAwardVo>(columns, SevenAwardManager.Instance.SevenDayHash)
{
    static readonly Columns<SevenAwardVo> columns = new()
    {
        { "Day", (row, text) => row.day = Int(text) },
        { "type", (row, text) => row.showModelType = Int(text) },
        { "Award", (row, text) => AddBoundAwards(row.award_item, text) },
        { "Mod_1", AddModel },
        { "Mod_2", AddModel },
    };

    /// <summary>Reads a model: "model|position|scale|animations|rotation". Values that are missing at the end keep their defaults.</summary>
    static void AddModel(SevenAwardVo row, string text)
    {
        string[] pieces = Texts(text, '|');
        row.model_item.Add(new(pieces[0],
            pieces.Length > 1 ? Vector(pieces[1]) : Vector3.Zero,
            pieces.Length > 2 ? Vector(pieces[2]) : Vector3.One,
            pieces.Length > 3 ? pieces[3] : "",
            pieces.Length > 4 ? Vector(pieces[^1]) : Vector3.Zero));
    }
}

sealed class SevenAwardVo
{
    public int ID, day, value, showModelType;
    public string name = "", tips = "";
    public AwardState state;
    public List<ItemInfo> award_item = [];
    public List<ItemModel> model_item = [];
}

/// <summary>An award as a model in the window.</summary>
sealed class ItemModel(string path, Vector3 position, Vector3 scale, string animations, Vector3 rotation)
{
    public string path = path, Anim_Path = animations;
    public Vector3 modelXYZ = position, modelScale = scale, rotation = rotation;
}

enum AwardState { eGiftState_None, eGiftState_CanReceive, eGiftState_HaveReceived }
