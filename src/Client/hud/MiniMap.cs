namespace Qinglan;

/// <summary>The small map in the corner, to be written.</summary>
sealed partial class MiniMap : Component
{
    public static MiniMap? Instance;

    /// <summary>The way that the player walks, its end first. The map window shows it too.</summary>
    public static List<Vector3> m_kFoundPointContainer = [];

    public void RemoveAllNotice() { }
    public void SetActiveNewHomeModeBtn(bool show) { }
}
