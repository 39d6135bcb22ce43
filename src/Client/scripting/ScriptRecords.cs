namespace Qinglan;

/// <summary>A line in the menu that scripts give to a character of the scene.</summary>
sealed class LuaNpcData
{
    public string str = "";
    /// <summary>The server action that the button asks for.</summary>
    public uint actionId;
}

/// <summary>What the player can get back for an activity that he missed: plainly, or for a higher price.</summary>
sealed class FindExpDataFromLua
{
    public uint bianHao;
    public string name = "";
    public string findPrice = "", pFindPrce = "";
    public string findItem = "", pFindItem = "";
}

/// <summary>Marks a node for scripts; does nothing itself.</summary>
sealed class LuaGameStart : Component;
