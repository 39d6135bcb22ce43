namespace Qinglan;

/// <summary>A line of the menu that the server sends for an NPC or for a piece of furniture.</summary>
sealed class LuaNpcData
{
    public string str = "";
    /// <summary>The server action that the line's button asks for.</summary>
    public uint actionId;
}

/// <summary>What the player can get back for an activity that he has missed: some items for gold, others for tickets.</summary>
sealed class FindExpDataFromLua
{
    public uint bianHao;
    public string name = "";
    public string findPrice = "", pFindPrce = "";
    public string findItem = "", pFindItem = "";
}

/// <summary>Marks a node for scripts; does nothing itself.</summary>
sealed class LuaGameStart : Component;
