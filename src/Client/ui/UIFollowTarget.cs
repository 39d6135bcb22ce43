namespace Qinglan;

/// <summary>For scripts: keeps a widget on the screen where its target in the world is seen.</summary>
sealed class UIFollowTarget : Component
{
    public Node? target;
    public Camera? gameCamera;

    public override void LateUpdate()
    {
        if (!target.Exists || !gameCamera.Exists || UIManager.Instance.GetUICamera() is not { } view) return;
        Node.WorldPosition = view.ToWorld(gameCamera.ToScreen(target.WorldPosition)) with { Z = Node.WorldPosition.Z };
    }
}
