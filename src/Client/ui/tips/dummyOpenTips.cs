namespace Qinglan;

/// <summary>Opens the tips on whatever the name of its widget says.</summary>
sealed class dummyOpenTips : Component
{
    public override void OnClick() => UIManager.Instance.openWindow("ui_tips", isCloseAll: false, args: Node.Name);
}
