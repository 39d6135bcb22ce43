namespace Qinglan;

/// <summary>The part of a window that turns whatever figure stands there.</summary>
sealed class ModelRotationCtr : UIBase
{
    public Node? _trans;

    public override void OnDrag(Vector2 delta)
    {
        _trans = NPCManager.Instance.ModelCamera?.Node.Children.FirstOrDefault();
        if (_trans.Exists) rolRotation.RotateByDrag(_trans, delta);
    }
}
