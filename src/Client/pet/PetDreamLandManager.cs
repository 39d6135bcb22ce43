namespace Qinglan;

/// <summary>Holds the stages of the dreamland for now.</summary>
[Unbuilt]
sealed partial class PetDreamLandManager
{
    public static PetDreamLandManager Instance => One<PetDreamLandManager>.Instance;

    public Dictionary<int, petDreamLandVo> PetDreamLandHash { get; } = [];
}
