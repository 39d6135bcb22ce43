namespace Qinglan;

/// <summary>Keeps the texts that wait for the column of messages.</summary>
sealed class DisMesManager
{
    public static DisMesManager Instance => One<DisMesManager>.Instance;

    public Queue<string> Message { get; } = [];
    /// <summary>Those of the waiting texts that are shown at the side.</summary>
    public HashSet<string> Routine { get; } = [];

    /// <summary>A text of the column has gone. Only scripts read this.</summary>
    public bool isTiaoZi;
}
