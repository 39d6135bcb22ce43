namespace Qinglan;

/// <summary>The number by which the guide finds a widget.</summary>
[Unbuilt]
sealed class TipBind : Component
{
    public new int Id;
    public Vector2 Size;
    public bool OutPanel;
}
