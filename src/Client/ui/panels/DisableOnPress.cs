namespace Qinglan;

/// <summary>For scripts: hides its panel, and the cover "Sprite_Box" beside it, when the player presses something else than one of the watched
/// widgets.</summary>
sealed class DisableOnPress : Component
{
    public Widget[]? _wds;

    public override void OnEnable() => _wds = Node.All<Widget>(inactive: true);
    public override void Update() => CheckOrHide();

    public void AddWidgetDetect(Widget widget) => _wds = [.. _wds ?? [], widget];

    public void RemoveWidgetDetect(Widget widget)
    {
        _wds = _wds?.Where(w => !ReferenceEquals(w, widget)).ToArray();
        if (_wds is []) _wds = null;
    }

    public void CheckOrHide()
    {
        if (!PressOutside.Began || Input.LastHit is not { } hit) return;
        if (_wds?.Any(widget => ReferenceEquals(widget.Node, hit)) == true) return;
        Active = false;
        Global.SetActiveSafe(Node.Parent?.FindOrNull("Sprite_Box"), false);
    }
}
