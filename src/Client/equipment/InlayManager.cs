namespace Qinglan;

/// <summary>Knows which types of gems each part of the body takes, for now.</summary>
[Unbuilt]
sealed class InlayManager
{
    public static InlayManager Instance => One<InlayManager>.Instance;

    public readonly Dictionary<eEquipPart, List<GemType>> _equipPartGem = [];

    /// <summary>The role's own equipment is shown, not the clone's.</summary>
    public bool isRouShenOrFenShenEquip = true;

    /// <summary>The page of gems is on show.</summary>
    public bool _beSelect;
    /// <summary>The sockets of the role.</summary>
    [Unbuilt] public readonly Dictionary<eEquipPart, InlayEquipVo> Sockets = [];

    [Unbuilt] public void Initial() { }
    [Unbuilt] public void UpdateView() { }
    [Unbuilt] public void RemoveGem(int id) => FastOpenManager.TellNotOpen();

    public InlayEquipVo? GetInlayVoByPart(eEquipPart part) => Sockets.GetValueOrDefault(part);
    [Unbuilt] public InlayEquipVo? GetFenShenInlayVoByPart(eEquipPart part) => null;
    [Unbuilt] public InlayEquipVo? GetOtherInlayVoByPart(eEquipPart part) => null;
    public int GetInlayNumInPart(List<BoolStruct> gems) => gems.Count(socket => socket.Id != 0);

    // Called at the logout.
    [Unbuilt] public void clearInlayData() { }
    [Unbuilt] public void ResertInlayInfo() { }
    [Unbuilt] public void ResertInlayFenShenInfo() { }
}
