using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The looks of wings.</summary>
sealed class DataReadWingModel() : TableReader<WingModelVo>(columns)
{
    static readonly Columns<WingModelVo> columns = new()
    {
        { "ID", (row, text) => row.id = UInt(text) },
        { "param", SetCondition },
        { "modelXYZ", (row, text) => row.modelPos = Vector(text) },
        { "Anim_Path", (row, text) => row.anim_path = text },
    };

    readonly WingManager wings = WingManager.Instance;

    protected override WingModelVo Row(int key) => GetOrAdd(wings.WingHashModel, (uint)key);

    /// <summary>Reads the condition that unlocks a look: "id" or "id,value".</summary>
    static void SetCondition(WingModelVo row, string text)
    {
        string[] pieces = Texts(text);
        if (pieces.Length > 2) return;
        row.openCondition.Id = Int(pieces[0]);
        if (pieces.Length == 2) row.openCondition.Value = Int(pieces[1]);
    }
}

sealed class WingModelVo
{
    public uint id;
    public int openType;
    public string name = "", wingModle = "", playEffect = "", describe = "", anim_path = "";
    public Vector3 modelPos, modelScale;
    /// <summary>The condition that unlocks the look. Its numbers mean different things for different types of conditions.</summary>
    public readonly IdStruct openCondition = new();
}
