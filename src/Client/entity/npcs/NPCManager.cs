namespace Qinglan;

/// <summary>Holds the NPCs of the table for now.</summary>
sealed partial class NPCManager
{
    public static NPCManager Instance => One<NPCManager>.Instance;

    public Dictionary<uint, NPC> NpcHash { get; } = [];
    public NPC? pathFollowNPC;
    public bool IsNpcFollow;

    public NPC? getNPCByID(uint id) => NpcHash.GetValueOrDefault(id);

    public void clearNPC() { }
    public void initNPC(int map) { }
    public void StopInit() { }
}
