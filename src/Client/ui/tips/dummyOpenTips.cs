namespace Qinglan;

/// <summary>For scripts: opens the window for the tips of items, and passes it the name of the widget.</summary>
sealed class dummyOpenTips : Component
{
    public override void OnClick() => UIManager.Instance.openWindow("ui_tips", isCloseAll: false, args: Node.Name);
}
