using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The NPCs, where they stand and how they look.</summary>
sealed class DataReadNPC() : TableReader<NPC>(columns)
{
    static readonly Columns<NPC> columns = new()
    {
        { "ID", (row, text) => row.npcID = UInt(text) },
        { "NPC_type", (row, text) => row.npcType = (eNpcType)Int(text) },
        { "Is_rotate", (row, text) => row.isrotate = Int(text) },
        { "NPC_name", (row, text) => row.npcName = text },
        { "NPC_show", (row, text) => row.npcShowName = Int(text) },
        { "Name_Height", (row, text) => row.npcNameHeight = Float(text) },
        { "NPC_icon", (row, text) => row.npcIcon = text },
        { "NPC_model", (row, text) => row.npcModel = text },
        { "Animation", (row, text) => row.npcAnimation = text },
        { "MapID", (row, text) => row.mapID = UInt(text) },
        { "PosXZ", SetPlace },
        { "RotationY", (row, text) => row.rotatePosEuler = new(0, Float(text), 0) },
        { "DefaultWord", (row, text) => row.defaultWord = text },
        { "Chatter", (row, text) => row.chatter = text.Split('|') },
        { "parentPos", (row, text) => row.uiPos = Vector(text) },
        { "parentRotate", (row, text) => row.uiRotateEuler = Vector(text) },
        { "parentScale", (row, text) => row.uiScale = Vector(text) },
        { "cameraView", (row, text) => row.caremeView = Float(text) },
        { "PathfindingXZ", (row, text) => row.pathLocatePos = Center(text) },
        { "Sound", (row, text) => row.sound = text },
        { "NPC_color", SetColors },
        { "Action", (row, text) => row.actionId = UInt(text) },
        { "Center", (row, text) => row.center = Vector(text) },
        { "Size", (row, text) => row.size = Vector(text) },
    };

    readonly NPCManager manager = NPCManager.Instance;

    protected override NPC Row(int key) => GetOrAdd(manager.NpcHash, (uint)key);

    static void SetPlace(NPC row, string text)
    {
        (row.GridX, row.GridZ) = Cell(text);
        row.npcPos = PathGrid.Center(row.GridX, row.GridZ);
    }

    static Vector3 Center(string text)
    {
        var (x, z) = Cell(text);
        return PathGrid.Center(x, z);
    }

    /// <summary>Reads a cell: "x,height,z". The height is not used.</summary>
    static (int X, int Z) Cell(string text)
    {
        string[] pieces = Texts(text);
        return (Int(pieces[0]), Int(pieces[2]));
    }

    /// <summary>Reads the colours of the name and of its outline. A bad text leaves the colours as they are.</summary>
    static void SetColors(NPC row, string text)
    {
        if (Texts(text) is not [var name, var outline]) return;
        try
        {
            row.nameColor = Color.Hex(name);
            row.effectColor = Color.Hex(outline);
        }
        catch (FormatException)
        {
        }
    }
}

sealed partial class NPC
{
    public uint npcID, mapID, relateTaskId;
    public int GridX, GridZ;
    public Vector3 npcPos, rotatePosEuler, uiRotateEuler, uiScale, scenarioScale, scenarioPos, scenarioRotate, center,
        size;
    public eNpcType npcType;
    public string npcName = "", npcIcon = "", npcModel = "", npcAnimation = "", defaultWord = "", sound = "";
    /// <summary>The name of a guild, which only the statue of the lord of the city has.</summary>
    public string? guildName;
    /// <summary>What the NPC says to himself while he works.</summary>
    public string[] chatter = [];
    public float npcNameHeight, caremeView;
    /// <summary>1 if the NPC turns to a player who arrives.</summary>
    public int isrotate;
    /// <summary>1 if the map window leaves the NPC out.</summary>
    public int npcShowName;
    /// <summary>If this is not 0, the server decides when the NPC is shown.</summary>
    public int Mutable;
    /// <summary>Where a path to the NPC ends.</summary>
    public Vector3 pathLocatePos;
    /// <summary>Where the NPC's model stands in the dialogue window.</summary>
    public Vector3 uiPos;
    /// <summary>The action that the client asks of the server at this NPC; 0 for none.</summary>
    public uint actionId;

    /// <summary>The kinds of animations that the model lacks, separated by commas.</summary>
    public string No_Animation = "0";
    public Color nameColor = Color.White;
    public Color effectColor = new(0.43f, 0.043f, 0);
}

enum eNpcType
{
    eNone,
    eDialog,
    eLua_Fishing,
    eLua_Npc_Aciton,
    eLua_Transport,
    eTaskTimer,
    eTrap,
    eActionOnly,
    eJiaJu,
    eHuangBangTask,
    eLua_Adore = 99,
}
