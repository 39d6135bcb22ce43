namespace Qinglan;

/// <summary>Holds the tables of the Pandora activity for now.</summary>
[Unbuilt]
sealed class PandoraManager
{
    public static PandoraManager Instance => One<PandoraManager>.Instance;

    /// <summary>In the order of the table.</summary>
    public List<PandoraVo> PandoraList { get; } = [];
    public Dictionary<int, PandoraVo> DicPandora { get; } = [];
    public Dictionary<int, PandoraNumVo> DicPandoraNum { get; } = [];
}
