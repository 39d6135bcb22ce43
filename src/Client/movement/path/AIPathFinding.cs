namespace Qinglan;

/// <summary>Leads a character along a way that was found, to be written.</summary>
sealed partial class AIPathFinding : Component
{
    /// <summary>What is left of the way.</summary>
    public List<Vector3> M_kFoundPointContainer = [];
    /// <summary>Whoever steers may leave the way now.</summary>
    public bool jyk_stopPursue;

    public void StopPathFinding(bool changesScene) { }
}
