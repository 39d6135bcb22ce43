namespace Qinglan;

/// <summary>Keeps the texts that wait for the column of messages.</summary>
sealed class DisMesManager
{
    public static DisMesManager Instance => One<DisMesManager>.Instance;

    public Queue<string> Message { get; } = [];
    /// <summary>The waiting texts that will be shown at the side of the screen.</summary>
    public HashSet<string> Routine { get; } = [];

    /// <summary>Whether a text of the column has disappeared. Only Lua scripts may read this.</summary>
    public bool isTiaoZi;
}
