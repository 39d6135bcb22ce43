namespace Qinglan;

/// <summary>Opens the tips about the thing after which its widget is named.</summary>
sealed class dummyOpenTips : Component
{
    public override void OnClick() => UIManager.Instance.openWindow("ui_tips", isCloseAll: false, args: Node.Name);
}
