using static Qinglan.Cells;

namespace Qinglan;

/// <summary>What NPCs offer in their dialogues.</summary>
sealed class DataReadNPCFunction() : TableReader<npcFunction>(columns, NPCFunctionManager.Instance.FunctionHash)
{
    static readonly Columns<npcFunction> columns = new()
    {
        { "ID", (row, text) => row.id = Int(text) },
        { "npcid", SetNpc },
        { "talktitle", (row, text) => row.talkTitle = text },
        { "functiontype", (row, text) => row.type = Int(text) },
        { "functionparam", (row, text) => row.param = text },
        { "MapID", (row, text) => row.mapId = Int(text) },
        { "Game_ID", (row, text) => row.game_ID = UInt(text) },
        { "TeamPlatID", (row, text) => row.dailyID = Int(text) },
    };

    static void SetNpc(npcFunction row, string text)
    {
        row.npcId = Int(text);
        NPCFunctionManager.Instance.addFunctionByID(row);
    }
}

sealed class npcFunction
{
    public int id, functionid, npcId, type, level, dailyID;
    /// <summary>The instance into which this entry of the dialogue leads, if it takes a price or one of the day's visits; else 0.</summary>
    public int mapId;
    public string talkTitle = "", param = "";
    public uint taskId, game_ID;
}
