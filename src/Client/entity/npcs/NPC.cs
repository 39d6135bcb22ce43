namespace Qinglan;

// The NPC in the world, to be written.
partial class NPC
{
    /// <summary>Null until the player comes near.</summary>
    public Node? _sceneNPC;

    public Vector3 FaceDir => default;
    public void ShowNpcName(bool shown) { }
    public void starLook(Node visitor) { }
    public void stopLook() { }
    public void showTaskDialog(bool isClickFollow) { }
}

partial class NPCManager
{
    public void CreateNPC(NPC npc) { }
}
