namespace Qinglan;

// The NPCs of the map. They are shown only near the player or in his view, except for those about whom the server decides. New ones are created one
// after the other.
partial class testtest
{
    const int NearCells = 8;
    const float BetweenNpcs = 0.14f;
    /// <summary>How far beyond the edge of the view a figure can stand and still reach into it with its body or its name, in tiles.</summary>
    const float Margin = 1.25f;
    /// <summary>The name of an NPC that marks a place for effects, and is never hidden.</summary>
    const string Landmark = "粒子参照物";

    float ATime;
    int preUpdateGridX, preUpdateGridZ;
    Vector2 lookedWith;

    /// <summary>All NPCs of the map.</summary>
    public List<NPC> ZNPCs
    {
        get;
        set => (field, preUpdateGridX) = (value, 0);
    } = [];
    /// <summary>The NPCs near the player that still have to be created.</summary>
    public readonly List<NPC> ANPCs = [];

    public override void FixedUpdate()
    {
        if (ANPCs.Count == 0) return;
        ATime -= Time.Delta;
        if (ATime > 0) return;
        ATime = BetweenNpcs;
        var next = ANPCs[0];
        ANPCs.RemoveAt(0);
        NPCManager.Instance.CreateNPC(next);
    }

    /// <summary>Decides which NPCs are shown, whenever the player has entered another cell or the window has changed its shape.</summary>
    public void CheckShowNPC()
    {
        var player = CharacterPlayer.sPlayerMe!;
        if (player.m_curGridIndexX == preUpdateGridX && player.m_curGridIndexZ == preUpdateGridZ && lookedWith == HalfView) return;
        (preUpdateGridX, preUpdateGridZ, lookedWith) = (player.m_curGridIndexX, player.m_curGridIndexZ, HalfView);
        foreach (var npc in ZNPCs)
            if (npc.Mutable == 0)
                Show(npc, Global.GridDisOfChracter(npc.GridX, npc.GridZ, NearCells) || InSight(npc));
    }

    /// <summary>Whether an NPC is in the player's view, which can reach farther than the usual distance, above all at the map's edge. NPCs must not
    /// suddenly appear in the middle of the window.</summary>
    bool InSight(NPC npc)
    {
        var apart = Vector3.Abs(PathGrid.Center(npc.GridX, npc.GridZ) - Global.cameraMain!.Node.WorldPosition);
        return apart.X < lookedWith.X + Margin && apart.Z < lookedWith.Y + Margin;
    }

    void Show(NPC npc, bool near)
    {
        if (npc._sceneNPC is not { } figure || !figure.Exists)
        {
            if (!near) ANPCs.Remove(npc);
            else if (!ANPCs.Contains(npc)) ANPCs.Add(npc);
        }
        else if (figure.Active != near && (near || figure.Name != Landmark))
        {
            figure.Active = near;
            npc.ShowNpcName(near);
        }
    }
}
