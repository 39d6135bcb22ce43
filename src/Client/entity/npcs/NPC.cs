namespace Qinglan;

// The NPC in the world, to be written.
partial class NPC
{
    /// <summary>Null until the player comes near.</summary>
    public Node? _sceneNPC;

    public void ShowNpcName(bool shown) { }
}

partial class NPCManager
{
    public void CreateNPC(NPC npc) { }
}
