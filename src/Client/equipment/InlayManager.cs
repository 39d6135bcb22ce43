namespace Qinglan;

/// <summary>Knows which types of gems each part of the body takes, for now.</summary>
sealed partial class InlayManager
{
    public static InlayManager Instance => One<InlayManager>.Instance;

    public readonly Dictionary<eEquipPart, List<GemType>> _equipPartGem = [];
}
