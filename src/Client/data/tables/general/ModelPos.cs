using static Qinglan.Cells;

namespace Qinglan;

/// <summary>Where models stand in the previews of windows.</summary>
sealed class DataModelPos() : TableReader<ModelPos>(columns)
{
    static readonly Columns<ModelPos> columns = new()
    {
        { "ID", (row, text) => row.modelID = Int(text) },
        { "pos", (row, text) => row.modelPos = Vector(text) },
        { "rotate", (row, text) => row.modelRolate = Vector(text) },
        { "Scale", (row, text) => row.modelScale = Vector(text) },
    };

    public ModelPos getModelInfo(int key) => RowOrNew(key);
}

sealed class ModelPos
{
    public int modelID;
    public Vector3 modelPos, modelRolate, modelScale;
    /// <summary>The preview camera's field of view.</summary>
    public float cameraView;
    /// <summary>A place for the model in story dialogues. Nothing in the game reads it.</summary>
    public Vector3 scenarioPos, scenarioScale, scenarioRotate;
}
