namespace Qinglan;

/// <summary>Knows which types of gems each part of the body takes, for now.</summary>
[Unbuilt]
sealed class InlayManager
{
    public static InlayManager Instance => One<InlayManager>.Instance;

    public readonly Dictionary<eEquipPart, List<GemType>> _equipPartGem = [];

    /// <summary>The role's own equipment is shown, not the clone's.</summary>
    public bool isRouShenOrFenShenEquip = true;

    [Unbuilt] public InlayEquipVo? GetInlayVoByPart(eEquipPart part) => null;
    [Unbuilt] public InlayEquipVo? GetFenShenInlayVoByPart(eEquipPart part) => null;
    public int GetInlayNumInPart(List<BoolStruct> gems) => gems.Count(socket => socket.Id != 0);

    // Called at the logout.
    [Unbuilt] public void clearInlayData() { }
    [Unbuilt] public void ResertInlayInfo() { }
    [Unbuilt] public void ResertInlayFenShenInfo() { }
}
