namespace Qinglan;

/// <summary>The small map in the corner, to be written.</summary>
sealed partial class MiniMap : Component
{
    public static MiniMap? Instance;

    public void RemoveAllNotice() { }
    public void SetActiveNewHomeModeBtn(bool show) { }
}
