namespace Qinglan;

/// <summary>Knows what each NPC offers.</summary>
sealed partial class NPCFunctionManager
{
    public static NPCFunctionManager Instance => One<NPCFunctionManager>.Instance;

    public Dictionary<int, npcFunction> FunctionHash { get; } = [];
    /// <summary>The functions of each NPC in the order of the table.</summary>
    readonly Dictionary<int, List<int>> _functionOrderHash = [];

    public void addFunctionByID(npcFunction funciton)
    {
        if (!_functionOrderHash.TryGetValue(funciton.npcId, out var ids)) _functionOrderHash[funciton.npcId] = ids = [];
        ids.Add(funciton.id);
    }
}
