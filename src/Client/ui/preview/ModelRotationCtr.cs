namespace Qinglan;

/// <summary>For scripts: an area of a window. When the player drags there, the figure in the window turns.</summary>
sealed class ModelRotationCtr : UIBase
{
    public Node? _trans;

    public override void OnDrag(Vector2 delta)
    {
        _trans = NPCManager.Instance.ModelCamera?.Node.Children.FirstOrDefault();
        if (_trans.Exists) rolRotation.RotateByDrag(_trans, delta);
    }
}
