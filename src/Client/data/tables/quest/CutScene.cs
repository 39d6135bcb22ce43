/*
 * Reads each cut-scene's prefab name, trigger, map and sound flag into a CutSceneVo. Lookups by ID
 * can return null.
 */
using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The cut-scenes and when they play.</summary>
sealed class DataReadCutScene() : TableReader<CutSceneVo>(columns)
{
    static readonly Columns<CutSceneVo> columns = new()
    {
        { "ID", (row, text) => row.id = Int(text) },
        { "CutScenePrefebName", (row, text) => row.cutScenePrefebName = text },
        { "TriggerType", (row, text) => row.triggleType = (eCutSceneTriggerType)Int(text) },
        { "MapID", (row, text) => row.mapid = Int(text) },
        { "sound", (row, text) => row.bSound = Flag(text) },
    };

    public CutSceneVo? getCutSceneVoByID(int id) => RowOrNull(id);
}

sealed class CutSceneVo
{
    public int id, mapid;
    public string cutScenePrefebName = "";
    public eCutSceneTriggerType triggleType;
    public bool bSound;

    public int triggleBody;
}

/// <summary>
/// The TriggerType cell is cast straight to this enum, so the order of the members is part of the
/// table's format: 2 means task.
/// </summary>
enum eCutSceneTriggerType { none, create, task, scene }
